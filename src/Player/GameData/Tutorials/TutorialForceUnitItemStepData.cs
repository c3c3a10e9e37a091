/*
 * Adds a unit to a forced action; it may be null.
 */
namespace TinAndThread;

public sealed partial class TutorialForceUnitItemStepData : TutorialForceActionStepData
{
    public PlayableUnitData? unitData;
}
