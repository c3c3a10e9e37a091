namespace BattleLib;

/// <summary>The kind of a skill. Single bits, so that sets of kinds can be tested with a mask.</summary>
[Flags]
public enum SkillType
{
    ActionA = 1,
    ActionB = 2,
    Ultimate = 4,
    Passive1 = 8,
    Counter = 16,
    ActionC = 32,
    ActionD = 64,
    ActionE = 128,
    Passive2 = 256,
    PassiveFamily = 512,
}
