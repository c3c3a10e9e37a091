/*
 * Ties an occurrence to a leaderboard and its event; equality compares the raw numbers, so null
 * differs from -1.
 */
namespace TinAndThread;

public sealed class LeaderboardScheduleEventData : BaseScheduleEventData
{
    public int? eventId;
    public int? id;

    public int EventId => eventId ?? -1;
    public int Id => id ?? -1;

    public override bool Equals(BaseScheduleEventData? other) => other is LeaderboardScheduleEventData data && data.eventId == eventId && data.id == id;
}
