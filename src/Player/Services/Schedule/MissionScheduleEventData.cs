/*
 * Ties an occurrence to a mission list, whose number alone decides equality.
 */
namespace TinAndThread;

public sealed class MissionScheduleEventData : BaseScheduleEventData
{
    public int missionListId;

    public override bool Equals(BaseScheduleEventData? other) => other is MissionScheduleEventData data && data.missionListId == missionListId;
}
