using BattleLib;

namespace TinAndThread;

/// <summary>A unit that only ever fights against the player. Its skills do not change with its level.</summary>
public sealed class MobUnitData : UnitData
{
    public SkillData? passiveSkill;
    public SkillData? ultimateSkill;

    /// <summary>The action skills, A first.</summary>
    public List<SkillData?> actionSkills = [null, null];
    public int overallSkillLevel;

    /// <summary>What somebody says after a battle that it has decided, and what helps next time. The harmless leave no lesson.</summary>
    public string lessonLoca = "";

    public SkillData? GetSkill(SkillType type, int skillLevel) => type switch
    {
        SkillType.Ultimate => ultimateSkill,
        SkillType.Passive1 => passiveSkill,
        _ => type.ActionIndex() is >= 0 and var index ? actionSkills.ElementAtOrDefault(index) : null,
    };

    public List<SkillData?> GetActionSkills() => actionSkills;
    public SkillData? GetUltimateSkill() => ultimateSkill;
    public SkillData? GetPassiveSkill() => passiveSkill;
    public int GetOverallSkillLevel() => overallSkillLevel;
}
