namespace TinAndThread;

public enum EventAdType { BOOST, IDLE, POTION, REFILL }

public sealed class AdWatchedNotification(EventAdType adType, List<Receivable> loots) : Notification(Type.AD_WATCHED)
{
    public EventAdType adType = adType;
    public List<Receivable> loots = loots;

    public override bool IsEquals(object? obj) => false;
}
