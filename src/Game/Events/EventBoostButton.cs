namespace TinAndThread;

/// <summary>Tells whether an event pays more, and leads to the sponsor's card that makes it do so.</summary>
public sealed class EventBoostButton : Component
{
    public required Button button;

    RulesEventData? eventData;

    public static EventBoostButton Make()
    {
        var button = Ui.Button("", Look.Second, null, "mark-sponsor", 76).Width(330);
        var boost = button.With(new EventBoostButton { button = button });
        button.Clicked += boost.OnClick;
        return boost;
    }

    /// <param name="canGather">There is something left to find.</param>
    public void Show(RulesEventData shown, bool canGather = true)
    {
        eventData = shown;
        Object.IsActive = canGather && shown.boostAd.ad is not null && shown.IsCurrentGameplayRunning();
        var left = EventManager.GetBoostDuration(shown);
        button.Label!.Text = TextProvider.GetText(shown.boostAd.title) + (left > 0 ? "  " + TimeSyncManager.GetCountdown(TimeSpan.FromMilliseconds(left)) : "");
        button.Look = left == 0 ? Look.Second : Look.Reward;
        button.Icon!.Object.IsActive = left == 0;
    }

    void OnClick()
    {
        if (eventData is null || MenuManager.GetInstance() is not { IsPopupActive: false, CurrentMenu.CanOpenHeaderPopup: true }) return;
        var left = EventManager.GetBoostDuration(eventData);
        if (left == 0) PopupManager.OpenPopup(new EventMenuNavigationData(ScreenType.HERO_EVENT_BOOST_POPUP, eventData, false));
        else if (UserInfo.Get()!.GetEventHistoryManager().IsPatron(eventData)) PopupManager.NotifyUserLoca("EVENT_BOOSTED_NOTIF_PURCHASE");
        else if (left < 0) PopupManager.NotifyUserLoca("HERO_EVENT_BOOSTED_NOTIF");
        else PopupManager.NotifyUserLoca("EVENT_BOOSTED_NOTIF_DURATION", TimeSyncManager.GetTimeString(left, upRounded: true) ?? "");
    }
}

/// <summary>The same in the header, for the event that the player is in. Only the button hides: its place notices when there is something to boost.</summary>
public sealed class EventBoostHeader : HeaderComponent
{
    readonly EventBoostButton boost = EventBoostButton.Make();

    [Template("header/EVENT_BOOST")]
    static SceneObject Template()
    {
        var header = new EventBoostHeader();
        return Ui.Row(0, header.boost.button).With(header).Object;
    }

    public override void Refresh()
    {
        if (EventItemComponent.Event is RulesEventData shown) boost.Show(shown);
        else boost.Object.IsActive = false;
    }

    protected override void OnEnabled() => Repeat(1, 1, Refresh);
}
