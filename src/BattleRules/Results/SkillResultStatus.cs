namespace BattleLib;

public enum SkillResultStatus
{
    Success = 0,
    Prevented = 1,
}
