/*
 * Ties an occurrence to a castle; a missing number equals -1 in comparisons.
 */
namespace TinAndThread;

public sealed class CastleScheduleEventData : BaseScheduleEventData
{
    public int? castleId;

    public int CastleId => castleId ?? -1;

    public override bool Equals(BaseScheduleEventData? other) => other is CastleScheduleEventData data && data.CastleId == CastleId;
}
