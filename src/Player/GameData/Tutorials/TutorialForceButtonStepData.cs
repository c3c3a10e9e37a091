/*
 * Adds a button name to a forced action, empty until set.
 */
namespace TinAndThread;

public partial class TutorialForceButtonStepData : TutorialForceActionStepData
{
    public string buttonName = "";
}
