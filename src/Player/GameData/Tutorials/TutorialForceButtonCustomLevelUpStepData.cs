namespace TinAndThread;

/// <summary>Points at the second button when the first unit is the weaker one.</summary>
public sealed partial class TutorialForceButtonCustomLevelUpStepData : TutorialForceButtonStepData
{
    public string secondArrowButtonName = "";
    public PlayableUnitData? firstUnit;
    public PlayableUnitData? secondUnit;
}
