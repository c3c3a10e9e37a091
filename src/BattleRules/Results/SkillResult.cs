namespace BattleLib;

/// <summary>Everything that one action, turn start or turn end did. The battle view plays it back, the recorder keeps it.</summary>
public sealed class SkillResult
{
    /// <summary>The skill used; null in the results of turn starts and turn ends.</summary>
    public Skill? skill;

    /// <summary>One entry per slot touched, in the order in which the slots were first touched.</summary>
    public List<UnitEffect> unitEffects = [];

    /// <summary>Every reaction that the action caused, in order.</summary>
    public List<LinkedUnitSkillResult> linkedSkillResults = [];

    /// <summary>Net change of the acting unit's ultimate gauge by the action itself.</summary>
    public float energyUnitOnAction;

    public Dictionary<Unit, float> energyUnitOnHit = [];
    public Dictionary<Unit, float> energyUnitOnKill = [];
    public SkillResultStatus status = SkillResultStatus.Success;

    /// <summary>The effect on the acting unit that prevented the skill.</summary>
    public SkillEffect? statusSourceEffect;

    /// <summary>The effect whose imposed AI chose the action.</summary>
    public SkillEffect? forcedActionSourceEffect;

    /// <summary>Lets every unit that assisted within this action assist again.</summary>
    public void ResetLinkedAssists()
    {
        foreach (var linked in linkedSkillResults)
        {
            linked.unitSlot.unit?.ResetAssist();
            linked.skillResult?.ResetLinkedAssists();
        }
    }
}
