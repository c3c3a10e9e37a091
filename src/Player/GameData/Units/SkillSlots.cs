using BattleLib;

namespace TinAndThread;

/// <summary>Where the skill of each kind stands in the lists of a unit.</summary>
public static class SkillSlots
{
    public static readonly SkillType[] Actions = [SkillType.ActionA, SkillType.ActionB, SkillType.ActionC, SkillType.ActionD, SkillType.ActionE];
    public static readonly SkillType[] Passives = [SkillType.Passive1, SkillType.Passive2, SkillType.PassiveFamily];

    /// <summary>-1 for a skill of another kind.</summary>
    public static int ActionIndex(this SkillType type) => Array.IndexOf(Actions, type);
    public static int PassiveIndex(this SkillType type) => Array.IndexOf(Passives, type);
}
