namespace TinAndThread;

/// <summary>The skills of a playable unit.</summary>
public sealed class PlayableUnitSkillList
{
    /// <summary>The first, the second and the family passive.</summary>
    public List<MultiLevelSkill> passiveSkills = [];

    /// <summary>The action skills A to E.</summary>
    public List<MultiLevelSkill> actionSkills = [];
    public MultiLevelSkill? ultimateSkills;
}

/// <summary>One skill: an entry for each of its levels.</summary>
public sealed class MultiLevelSkill
{
    public List<SkillData> skillList = [];

    public MultiLevelSkill() { }
    public MultiLevelSkill(List<SkillData> skillList) => this.skillList = skillList;

    internal SkillData? Get(int level) => level > skillList.Count ? null : GetLast(level);
    internal SkillData? GetLast(int level) => level <= 0 || skillList.Count == 0 ? null : skillList[Math.Min(level, skillList.Count) - 1];
}
