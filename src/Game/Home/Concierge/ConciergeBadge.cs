namespace TinAndThread;

/// <summary>All that waits behind one door, as at the porter's desk, in one number.</summary>
public sealed class ConciergeBadge : BadgeUpdaterBase
{
    public List<DynamicBadge> tracked = [];

    IEnumerable<DynamicBadge> Available => tracked.Where(badge => badge.IsAvaible());

    public override int ComputeValue() => Available.Sum(badge => badge.updater.ComputeValue());
    public override int UpdateValue(Notification notification) => Available.Sum(badge => badge.updater.UpdateValue(notification));

    public override void OnEnable()
    {
        foreach (var badge in Available) badge.updater.OnEnable();
    }
}
