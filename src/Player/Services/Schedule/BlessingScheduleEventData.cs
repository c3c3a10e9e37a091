namespace TinAndThread;

/// <summary>A blessing for the battles of one event, or of some modes.</summary>
public sealed class BlessingScheduleEventData : BaseScheduleEventData
{
    public int? eventId;

    /// <summary>The numbers of <see cref="BattleModeEnum"/>.</summary>
    public List<int>? battleMode;
    public int? blessingId;

    public int EventId => eventId ?? -1;
    public int BlessingId => blessingId ?? -1;
    public IReadOnlyList<int> BattleMode => battleMode ?? [];

    public override bool Equals(BaseScheduleEventData? other) =>
        other is BlessingScheduleEventData data && data.eventId == eventId && data.blessingId == blessingId && data.BattleMode.SequenceEqual(BattleMode);
}
