namespace BattleLib;

/// <summary>Describes one effect of a skill. Shared by the skill, its clones and the effects built from it.</summary>
public sealed partial class SkillEffectData
{
    public SkillEffectCategory category;
    public SkillEffectTarget target;

    /// <summary>Lines that the target kind reads the slots of a player from.</summary>
    public LineTypeTarget lineType;
    public SkillEffectType type;

    /// <summary>Fixed part of the value.</summary>
    public float hardValue;

    /// <summary>Factor on the chosen stat of the chosen unit.</summary>
    public float dynamicValue;
    public Stats dynamicStat;
    public Source dynamicSource;

    /// <summary>A second number, whose meaning depends on the kind.</summary>
    public float secondaryValue;

    /// <summary>Turns that the effect lasts once attached; 0 or less is instant.</summary>
    public int duration;

    /// <summary>Chance to land in percent.</summary>
    public int probabilty = 100;

    /// <summary>A switch, whose meaning depends on the kind.</summary>
    public bool boolValue;

    /// <summary>The game's record; never read by the rules.</summary>
    public object? clientRef;
    public SkillEffectFlags flags;

    /// <summary>Launched or granted by the effect.</summary>
    public Skill? linkedSkill;
    public bool isPassive;
    public bool isBlessing;

    /// <summary>All must hold for the effect to reach a unit.</summary>
    public List<SkillEffectCondition>? startConditions;

    /// <summary>All must hold for an attached effect to act.</summary>
    public List<SkillEffectCondition>? triggerConditions;

    /// <summary>Whom an effect summons, or turns its target into.</summary>
    public UnitConfig? linkedUnitConfig;
    public UnitAI? linkedUnitAI;

    /// <summary>Only one use of the skill in a battle brings the effect.</summary>
    public bool canBeUseOnlyOneTime;
    public bool isAlreadyUse;
    public Blessing? parentBlessing;
    public bool removeWhenSourceLeaveBattle;
    public bool reapplyOnNewOpponentWave;
    public bool restartOnRespawn;

    public SkillEffectData(SkillEffectCategory category, SkillEffectTarget target, SkillEffectType type, float hardValue, float dynamicValue,
        Stats dynamicStat, Source dynamicSource, float secondaryValue, int duration, SkillEffectFlags flags, Skill? linkedSkill, bool isPassive,
        bool boolValue, bool canBeUseOnlyOneTime, bool isBlessing, LineTypeTarget lineType, int probabilty)
    {
        this.category = category;
        this.target = target;
        this.type = type;
        this.hardValue = hardValue;
        this.dynamicValue = dynamicValue;
        this.dynamicStat = dynamicStat;
        this.dynamicSource = dynamicSource;
        this.secondaryValue = secondaryValue;
        this.duration = duration;
        this.flags = flags;
        this.linkedSkill = linkedSkill;
        this.isPassive = isPassive;
        this.boolValue = boolValue;
        this.canBeUseOnlyOneTime = canBeUseOnlyOneTime;
        this.isBlessing = isBlessing || (category & SkillEffectCategory.Blessing) != 0;
        this.lineType = lineType;
        this.probabilty = probabilty;
    }

    /// <summary>The same objects in a new description, for copies that decide themselves what they share.</summary>
    internal SkillEffectData ShallowCopy() => (SkillEffectData)MemberwiseClone();

    public bool IsInstanteEffect() => duration < 1;
    public bool HasTriggerConditions() => triggerConditions is { Count: > 0 };

    public void ForceAsPassive() => isPassive = true;
    public void ForceAsBlessing() => isBlessing = true;
    public void NowItsUsed() => isAlreadyUse = true;

    /// <summary>The blessing reaches the linked skill too.</summary>
    public void SetParentBlessing(Blessing? blessing)
    {
        parentBlessing = blessing;
        linkedSkill?.SetParentBlessing(blessing);
    }
}
