namespace TinAndThread;

/// <summary>A badge that keeps itself up to date.</summary>
public sealed class ButtonBadge : Badge
{
    public DynamicBadge badge = new();

    /// <summary>After these the number may be another.</summary>
    public Notification.Type[] notifs = [];

    protected override void OnEnabled()
    {
        if (!badge.IsAvaible()) return;
        this.Hears<Notification>(notifs, news => UpdateText(badge.updater.UpdateValue(news)));
        badge.updater.OnEnable();
        UpdateText(badge.updater.ComputeValue());
    }
}

/// <summary>What a badge counts, and from when on.</summary>
public sealed class DynamicBadge
{
    /// <summary>To be won first; -1 for none.</summary>
    public int battleID = -1;
    public BadgeUpdaterBase updater = new();
    bool? available;

    /// <summary>The first answer stays.</summary>
    public bool IsAvaible() => available ??= battleID < 0 || UserInfo.Get()?.GetBattleHistoryManager().IsBattleFinished(battleID) == true;
}
