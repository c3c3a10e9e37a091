namespace TinAndThread;

public sealed partial class TutorialForceLevelUpStepData : TutorialForceButtonStepData
{
    public PlayableUnitData unitData = null!;
    public int targetLevel;

    /// <summary>The player may go on past the target afterwards.</summary>
    public bool unlockLevelUpAfterStep;
}
