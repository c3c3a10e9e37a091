namespace BattleLib;

public sealed partial class Skill
{
    public int GetModelRefId() => modelRefId;
    public int GetSkillId() => skillId;
    public IReadOnlyList<SkillEffectData> GetSkillEffectList() => skillEffectDatas;
    public Blessing? GetParentBlessing() => parentBlessing;

    public SkillType GetSkillType() => skillType;
    public void SetSkillType(SkillType type) => skillType = type;
    public UnitActionTargetSide GetSkillTargetSide() => targetSide;
    public void SetSkilltargetSide(UnitActionTargetSide side) => targetSide = side;
    public object? GetClientReference() => clientRef;
    public void SetClientRef(object? reference) => clientRef = reference;

    public int GetCoolDown() => cooldown;
    public void SetCoolDown(int turns) => cooldown = turns;
    public int GetCurrentCoolDownValue() => currentCooldownValue;
    public void SetCurrentCoolDownValue(int turns) => currentCooldownValue = turns;
    public int GetPassivePriority() => passivePriority;
    public void SetPassivePriority(int priority) => passivePriority = priority;

    public bool GetFirstUsage() => firstUsage;
    public void SetFirstUsage(bool value) => firstUsage = value;
    public bool GetReapplyOnNewOpponentWave() => reapplyOnNewOpponentWave;
    public void SetReapplyOnNewOpponentWave(bool value) => reapplyOnNewOpponentWave = value;
    public bool GetApplyOnSummonUnit() => applyOnSummonUnit;
    public void SetApplyOnSummonUnit(bool value) => applyOnSummonUnit = value;
    public bool GetRemoveOnLeaveBattlefield() => removeOnLeaveBattlefield;
    public void SetRemoveOnLeaveBattlefield(bool value) => removeOnLeaveBattlefield = value;
    public bool GetRestartOnRespawn() => restartOnRespawn;
    public void SetRestartOnRespawn(bool value) => restartOnRespawn = value;

    public void SetUltimateSkillGain(float value) => ultimateSkillEnergyGain = value;
    public void AddUltimateSkillGain(float value) => ultimateSkillEnergyGain += value;

    public void SetFlags(SkillInfoFlags added) => flags |= added;
    public void UnsetFlags(SkillInfoFlags removed) => flags &= ~removed;
    public bool IsFlagSet(SkillInfoFlags flag) => (flags & flag) != 0;
}
