namespace BattleLib;

/// <summary>Describes one effect of a skill. Shared by the skill, its clones and the effects built from it.</summary>
public sealed class SkillEffectData
{
    public SkillEffectCategory category;
    public SkillEffectTarget target;
    public LineTypeTarget lineType;
    public SkillEffectType type;
    public float hardValue;
    public float dynamicValue;
    public Stats dynamicStat;
    public Source dynamicSource;
    public float secondaryValue;

    /// <summary>Turns that the effect lasts once attached; 0 or less is instant.</summary>
    public int duration;

    /// <summary>Chance to land in percent.</summary>
    public int probabilty = 100;
    public bool boolValue;

    /// <summary>The game's record; never read by the rules.</summary>
    public object? clientRef;
    public SkillEffectFlags flags;
    public Skill? linkedSkill;
    public bool isPassive;
    public bool isBlessing;
    public List<SkillEffectCondition>? startConditions;
    public List<SkillEffectCondition>? triggerConditions;
    public UnitConfig? linkedUnitConfig;
    public UnitAI? linkedUnitAI;
    public bool canBeUseOnlyOneTime;
    public bool isAlreadyUse;
    public Blessing? parentBlessing;
    public bool removeWhenSourceLeaveBattle;
    public bool reapplyOnNewOpponentWave;
    public bool restartOnRespawn;

    public SkillEffectData(SkillEffectCategory category, SkillEffectTarget target, SkillEffectType type, float hardValue, float dynamicValue,
        Stats dynamicStat, Source dynamicSource, float secondaryValue, int duration, SkillEffectFlags flags, Skill? linkedSkill, bool isPassive,
        bool boolValue, bool canBeUseOnlyOneTime, bool isBlessing, LineTypeTarget lineType, int probabilty) => throw new NotImplementedException();

    public bool IsStackable() => (flags & SkillEffectFlags.Stackable) != 0;
    public bool KeepAfterDeath() => (flags & SkillEffectFlags.KeepAfterDeath) != 0;
    public IReadOnlyList<UnitSlot> GetTarget(UnitSlot sender, UnitSlot? target) => throw new NotImplementedException();
    public bool IsStartConditionValidated(Unit? source, Unit? effectTarget, Unit? skillTarget) => throw new NotImplementedException();
    public bool IsTriggerConditionValidated(Unit? source, Unit? effectTarget) => throw new NotImplementedException();

    /// <summary>The same objects in a new description, for copies that decide themselves what they share.</summary>
    internal SkillEffectData ShallowCopy() => (SkillEffectData)MemberwiseClone();
}
