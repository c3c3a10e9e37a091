using BattleLib;

namespace TinAndThread;

/// <summary>What an effect does, for any skill that uses it.</summary>
public sealed partial class SkillEffectData : RegistryDataObject
{
    /// <summary>The labels under which a summary of blessings lists the dynamic value, by the kind of effect.</summary>
    public static readonly IReadOnlyDictionary<string, string> boostLoca = new Dictionary<string, string>
    {
        [nameof(SkillEffectType.HpBuff)] = "EFFECT_BONUS_HP",
        [nameof(SkillEffectType.AttackModifier)] = "EFFECT_BONUS_ATK",
        [nameof(SkillEffectType.InflictedDamageModifierOnUnitCount)] = "EFFECT_BONUS_DEALT",
        [nameof(SkillEffectType.ReceivedDamageModifierOnCurrentOnUnitCount)] = "EFFECT_BONUS_RECEIVED",
        [nameof(SkillEffectType.UltimateGaugeBuffOnUnitCount)] = "EFFECT_BONUS_ULTIMATE",
        [nameof(SkillEffectType.CategoryChanceModifierOnUnitCount)] = "EFFECT_BONUS_RESIST_EFFECTS",
        [$"{nameof(SkillEffectType.EffectTypeResistanceModifierOnUnitCount)}_{nameof(SkillEffectType.Damage)}"] = "EFFECT_BONUS_RESIST_DAMAGE",
    };

    public string nameLoca = "";
    public string descriptionLoca = "";
    public PictureReference? iconRef;

    /// <summary>The same icon inside texts.</summary>
    public string iconName = "";

    /// <summary>The text over the launcher or the target when the effect lands.</summary>
    public SkillEffectFxTarget ingameTextTarget;
    public string ingameText = "";
    public SkillEffectFxList skillFx = new();
    public SkillEffectCategory category = SkillEffectCategory.Instant;
    public SkillEffectTarget target = SkillEffectTarget.SelectedEnnemy;
    public LineTypeTarget lineType = LineTypeTarget.FRONT;
    public SkillEffectType type = SkillEffectType.Damage;
    public List<SkillEffectCondition> triggerConditions = [];
    public bool passiveEffect;
    public bool passiveApplyOnlyOneTime;

    /// <summary>The value is the fixed part and the factor on a stat of the sender or the target.</summary>
    public float hardValue;
    public float dynamicValue;
    public Stats dynamicStat = Stats.Attack;
    public Source dynamicSource = Source.Sender;
    public float secondaryValue;

    /// <summary>Turns; 0 is at once.</summary>
    public int duration;
    public SkillEffectFlags flags;

    /// <summary>What the effect launches, brings in, or lets decide.</summary>
    public SkillData? linkedSkill;
    public AbstractUnitConfig? linkedUnit;
    public UnitAIData? linkedAI;
    public string textValue = "";
    public bool boolValue;

    /// <summary>The label of the effect in a summary of blessings; none when it is not listed. Of resistances it matters what is resisted.</summary>
    public string? BoostLabel => boostLoca.GetValueOrDefault(type == SkillEffectType.EffectTypeResistanceModifierOnUnitCount ? $"{type}_{(SkillEffectType)(int)hardValue}" : $"{type}");

    /// <summary>It does as much as so many parts of its sender's attack, and nothing else counts.</summary>
    public bool IsShareOfAttack => hardValue == 0 && dynamicValue > 0 && dynamicStat == Stats.Attack && dynamicSource == Source.Sender && type is
        SkillEffectType.Damage or SkillEffectType.Drain or SkillEffectType.Bomb or SkillEffectType.Burn or SkillEffectType.Poison or SkillEffectType.Heal or SkillEffectType.Regen or SkillEffectType.Shield;

    /// <summary>The effect for the rules, with new skills, units and AIs of its own.</summary>
    public BattleLib.SkillEffectData GenerateBattleLibSkillEffect()
    {
        ReportUnnumberedLink();
        var effect = new BattleLib.SkillEffectData(category, target, type, hardValue, dynamicValue, dynamicStat, dynamicSource, secondaryValue, duration, flags,
            SkillFactory.CreateSkill(linkedSkill, false), passiveEffect, boolValue, passiveApplyOnlyOneTime, (category & SkillEffectCategory.Blessing) != 0, lineType, 100);
        if (triggerConditions.Count > 0) effect.triggerConditions = triggerConditions;
        if (linkedUnit is not null)
        {
            effect.linkedUnitConfig = linkedUnit.GenerateBattleLibUnitConfig();
            effect.linkedUnitAI = linkedUnit.CreateUnitAI() ?? UnitAIFactory.CreateUnitAI(null);
        }
        if (linkedAI is not null) effect.linkedUnitAI = UnitAIFactory.CreateUnitAI(linkedAI);
        return effect;
    }

    /// <summary>Reactions tell the skills that they launch apart by their numbers.</summary>
    void ReportUnnumberedLink()
    {
        if (linkedSkill is not { internalId: -1 } || type is not (SkillEffectType.Counter or SkillEffectType.CounterEffectType or SkillEffectType.ReactionOnCondition)) return;
        var effect = type == SkillEffectType.ReactionOnCondition ? "reaction on condition" : "counter";
        Log.Error($"[SKILL][ERROR] skill id is -1 on {linkedSkill.AssetName} can have a problem with {effect} effect");
    }

    public string GetNameLoca() => nameLoca;
    public string GetDescriptionLoca() => descriptionLoca;
    public PictureReference? GetIcon() => iconRef;
    public string GetIconName() => iconName;
    public SkillEffectCategory GetCategory() => category;
    public SkillEffectTarget GetTarget() => target;
    public SkillEffectType GetSkillEffectType() => type;
    public float GetHardValue() => hardValue;
    public float GetDynamicValue() => dynamicValue;
    public float GetSecondaryValue() => secondaryValue;
    public Stats GetDynamicStat() => dynamicStat;
    public Source GetDynamicSource() => dynamicSource;
    public int GetDuration() => duration;
    public SkillEffectFxList GetSkillFx() => skillFx;
    public SkillEffectFlags GetFlags() => flags;
    public SkillEffectFxTarget GetIngameTextTarget() => ingameTextTarget;
    public string GetIngameText() => ingameText;
    public SkillData? GetLinkedSkill() => linkedSkill;
    public bool IsPassiveEffect() => passiveEffect;
    public bool IsPassiveEffectApplyOnlyOneTime() => passiveApplyOnlyOneTime;
    public AbstractUnitConfig? GetAbstractUnitConfig() => linkedUnit;
    public UnitAIData? GetLinkedAI() => linkedAI;
    public List<SkillEffectCondition> GetTriggerConditions() => triggerConditions;
    public string getTextValue() => textValue;
    public bool getBoolValue() => boolValue;
    public UnitData? GetLinkedUnitData() => linkedUnit?.GetUnitData();

    protected override void OnLoaded()
    {
        if (duration > 0) category &= ~SkillEffectCategory.Instant;
        iconRef ??= RecordPictures.OfStatus(this);
        EffectTexts.Complete(this);
        RecordVisuals.Complete(this);
    }

    public bool HasFx() => skillFx.fxList.Count > 0;
    public bool HasVisualRepresentation() => iconRef is not null || HasFx();
}
