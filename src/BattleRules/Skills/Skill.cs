namespace BattleLib;

/// <summary>One ability of a unit: an ordered list of effects, and the computation of what one use of it does.</summary>
public sealed class Skill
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

    public SkillType skillType;
    public UnitActionTargetSide targetSide;
    public List<SkillEffectData> skillEffectDatas;
    public SkillInfoFlags flags;
    public int skillId = -1;

    /// <summary>The game's record of this skill; never read by the rules.</summary>
    public object? clientRef;
    public float ultimateSkillEnergyGain;
    public bool isInfluencedByElements;
    public bool isInfluencedByElementsDirty = true;
    public int cooldown;
    public int currentCooldownValue;
    public int passivePriority;
    public bool firstUsage;
    public bool reapplyOnNewOpponentWave;
    public bool applyOnSummonUnit;
    public bool removeOnLeaveBattlefield;
    public bool restartOnRespawn;
    public Blessing? parentBlessing;
    public int modelRefId = -1;

    public Skill(int skillId, List<SkillEffectData> skillEffectDatas, int modelRefId = 0) => throw new NotImplementedException();

    public UnitActionTargetSide GetSkillTargetSideNoDefault() => throw new NotImplementedException();
    public bool IsPassive() => throw new NotImplementedException();
    public bool IsFlagSet(SkillInfoFlags flag) => (flags & flag) != 0;
    public void StartCooldown() => throw new NotImplementedException();
    public void decreaseCurrentCooldownValue(int value) => throw new NotImplementedException();
    public void AddUltimateSkillGain(float value) => ultimateSkillEnergyGain += value;
    public void SetParentBlessing(Blessing blessing) => throw new NotImplementedException();
    public void AddEffect(SkillEffectData data) => throw new NotImplementedException();
    public void RemoveEffect(SkillEffectData data) => throw new NotImplementedException();
    public Skill Clone() => throw new NotImplementedException();

    /// <summary>The same objects in a new skill, for copies that decide themselves what they share.</summary>
    internal Skill ShallowCopy() => (Skill)MemberwiseClone();

    public SkillResult CalculateEffect(UnitSlot sender, UnitSlot target, bool bypassSkillPrevention, IReadOnlyList<UnitSlot>? forcedTargets,
        bool ignoreCounters, bool allowPostActions, UnitSlot? baseSender) => throw new NotImplementedException();
}
