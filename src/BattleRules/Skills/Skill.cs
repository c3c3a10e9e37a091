namespace BattleLib;

/// <summary>One ability of a unit: an ordered list of effects, and the computation of what one use of it does.</summary>
public sealed partial class Skill
{
    [Flags]
    public enum SkillInfoFlags
    {
        /// <summary>Used from range: the unit does not move to its target.</summary>
        Distance = 1,
        CannotTargetSelf = 2,
        CannotTargetOthers = 4,
        CanTargetDeadUnits = 8,
        CanTargetEmptySlot = 16,
        CannotTargetAliveUnit = 32,
        CannotTargetOwnedUnit = 64,
        CannotTargetMercenary = 128,
    }

    static int modelRefIdCpt;

    public SkillType skillType;
    public UnitActionTargetSide targetSide;

    /// <summary>In the order of application. Never changed in place: a skill may be given effects while it is being used.</summary>
    public List<SkillEffectData> skillEffectDatas;
    public SkillInfoFlags flags;

    /// <summary>The record that the skill was made from; -1 without one.</summary>
    public int skillId = -1;

    /// <summary>The game's record of this skill; never read by the rules.</summary>
    public object? clientRef;

    /// <summary>Energy that a successful use earns, before the multiplier of the unit.</summary>
    public float ultimateSkillEnergyGain;
    public bool isInfluencedByElements;
    public bool isInfluencedByElementsDirty = true;

    /// <summary>Turns to wait after a use.</summary>
    public int cooldown;

    /// <summary>Turns still to wait.</summary>
    public int currentCooldownValue;

    /// <summary>Order among passives and among blessings, highest first.</summary>
    public int passivePriority;
    public bool firstUsage;
    public bool reapplyOnNewOpponentWave;
    public bool applyOnSummonUnit;
    public bool removeOnLeaveBattlefield;
    public bool restartOnRespawn;
    public Blessing? parentBlessing;

    /// <summary>Shared by a skill and all its clones.</summary>
    public int modelRefId = -1;

    bool isHandingDownBlessing;

    public Skill(int skillId, List<SkillEffectData> skillEffectDatas, int modelRefId = 0)
    {
        this.skillId = skillId;
        this.skillEffectDatas = SkillEffectDatasReorder(skillEffectDatas);
        this.modelRefId = modelRefId != 0 ? modelRefId : Interlocked.Increment(ref modelRefIdCpt);
    }

    /// <summary>A copy with its own cooldown, which shares the effects.</summary>
    public Skill Clone()
    {
        var clone = ShallowCopy();
        clone.skillEffectDatas = [.. skillEffectDatas];
        clone.isInfluencedByElementsDirty = true;
        clone.parentBlessing = null;
        return clone;
    }

    /// <summary>The same objects in a new skill, for copies that decide themselves what they share.</summary>
    internal Skill ShallowCopy() => (Skill)MemberwiseClone();

    /// <summary>Stuns come first, so that the other effects find their target stunned.</summary>
    static List<SkillEffectData> SkillEffectDatasReorder(List<SkillEffectData> effects) =>
    [
        .. effects.FindAll(static data => data.type == SkillEffectType.Stun),
        .. effects.FindAll(static data => data.type != SkillEffectType.Stun),
    ];

    public UnitActionTargetSide GetSkillTargetSideNoDefault() => targetSide switch
    {
        UnitActionTargetSide.ActionDefault when skillType == SkillType.ActionB => UnitActionTargetSide.Self,
        UnitActionTargetSide.ActionDefault => UnitActionTargetSide.Opponent,
        _ => targetSide,
    };

    public bool IsPassive() => IsPassive(skillType);
    public static bool IsPassive(SkillType type) => type is SkillType.Passive1 or SkillType.Passive2 or SkillType.PassiveFamily;
    public static bool IsAfflicted(Unit unit) => unit.HasEffect(SkillEffectType.Stun) || unit.HasEffect(SkillEffectType.Freeze);

    /// <summary>The turn in which an action is used counts down too; a counter is used in the turn of the opponent.</summary>
    public void StartCooldown()
    {
        if (cooldown != 0) currentCooldownValue = skillType == SkillType.Counter ? cooldown : cooldown + 1;
    }

    public void decreaseCurrentCooldownValue(int value)
    {
        if (currentCooldownValue > 0) currentCooldownValue = Math.Max(0, currentCooldownValue - value);
    }

    /// <summary>The blessing reaches the effects, and through them the skills that they launch.</summary>
    public void SetParentBlessing(Blessing? blessing)
    {
        if (isHandingDownBlessing)
        {
            BattleLog.Warn($"Skill {skillId} is linked to itself through its effects");
            return;
        }

        isHandingDownBlessing = true;
        parentBlessing = blessing;
        foreach (var data in skillEffectDatas)
            data.SetParentBlessing(blessing);
        isHandingDownBlessing = false;
    }

    public void AddEffect(SkillEffectData data)
    {
        if (skillEffectDatas.Contains(data)) return;
        skillEffectDatas = [.. skillEffectDatas, data];
        isInfluencedByElementsDirty = true;
    }

    public void RemoveEffect(SkillEffectData data)
    {
        skillEffectDatas = skillEffectDatas.FindAll(other => other != data);
        isInfluencedByElementsDirty = true;
    }

    public bool IsInfluencedByElements()
    {
        if (!isInfluencedByElementsDirty) return isInfluencedByElements;
        isInfluencedByElementsDirty = false;
        return isInfluencedByElements = skillEffectDatas.Exists(static data =>
            ElementalModifierHelper.IsEffectTypeInfluencedByElements(data.type) && !data.DoesNeutralDamage());
    }
}
