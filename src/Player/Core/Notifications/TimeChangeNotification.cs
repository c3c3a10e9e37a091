namespace TinAndThread;

public sealed class TimeChangeNotification(long serverTimeDifference) : Notification(Type.TIME_CHANGED)
{
    /// <summary>Milliseconds by which local time is ahead of server time.</summary>
    public long serverTimeDifference = serverTimeDifference;

    public override bool IsEquals(object? obj) =>
        obj is TimeChangeNotification other && base.IsEquals(obj) && other.serverTimeDifference == serverTimeDifference;
}
