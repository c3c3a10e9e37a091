namespace TinAndThread;

/// <summary>A sponsor's card makes an event pay more for a while.</summary>
public sealed class EventBoostButton : Component
{
    public required Button button;

    RulesEventData? eventData;
    bool isWatching;

    public static EventBoostButton Make()
    {
        var button = Ui.Button("", Look.Second, null, "mark-sponsor", 76).Width(330);
        var boost = button.With(new EventBoostButton { button = button });
        button.Clicked += boost.Watch;
        return boost;
    }

    public void Show(RulesEventData shown)
    {
        eventData = shown;
        Object.IsActive = shown.boostAd.ad is not null && shown.IsCurrentGameplayRunning();
        var left = EventManager.GetBoostDuration(shown);
        button.Label!.Text = TextProvider.GetText(shown.boostAd.title) + (left > 0 ? "  " + TimeSpan.FromMilliseconds(left).ToString(@"mm\:ss") : "");
        button.Look = left == 0 ? Look.Second : Look.Reward;
    }

    void Watch()
    {
        if (isWatching || eventData is null) return;
        if (EventManager.GetBoostDuration(eventData) != 0)
        {
            PopupManager.NotifyUserLoca("EVENT_BOOSTED_NOTIF");
            return;
        }
        isWatching = true;
        AdsManager.GetInstance()?.ShowRewarded(eventData.boostAd.GetTrackingName() ?? "", eventData.boostAd.GetIdForCurrentPlatform() ?? "", null, state =>
        {
            isWatching = false;
            if (state.IsEarned()) AdsNetworkHelper.RequestBoost(eventData.boostAd.ID, _ => Show(eventData), () => PopupManager.NotifyUserLoca("ACTION_NOT_AVAILABLE"));
        });
    }
}
