namespace TinAndThread;

/// <summary>One night of an event: how long it lasts, and the way in.</summary>
public sealed class EventButton : Component
{
    const float Size = 112;
    static readonly PictureReference usualIcon = new("ui/icon-nav-castle");

    Label text = null!, time = null!;
    SceneObject timer = null!, badge = null!;
    LoadedImage icon = null!;
    Image background = null!;
    ScheduleEvent? scheduleEvent;
    EventData? eventData;

    public static EventButton Make() => Ui.For<EventButton>(button => Ui.Touchable(() => button.OnClick(), Ui.Column(2,
        Ui.Layers(
            button.background = Ui.Picture("ui/feature-button", Size, Size).At(Align.Centre),
            (button.icon = LoadedImage.Icon(86, 86)).icon!.At(Align.Centre, 0, -4),
            button.badge = Badge.Mark().At(Align.TopRight, 6, -6).Object).Size(Size, Size),
        button.timer = Ui.Piece(Kit.Chip, (button.time = Ui.Text("", Style.Label.Sized(23))).Aligned(Align.Centre).Shrinks(16).In((10, 0))).Size(Size + 8, 42).Object,
        (button.text = Ui.Paragraph("", Style.Picture.Sized(20))).Aligned(Align.Top)).Width(Size + 8))).Object.Get<EventButton>()!;

    public void Init(ScheduleEvent scheduled, EventData shown)
    {
        (scheduleEvent, eventData) = (scheduled, shown);
        icon.LoadIcon(shown.eventSharedData.icon ?? usualIcon);
        background.Object.IsActive = shown.eventSharedData.buttonBg;
        badge.IsActive = UserInfo.Get()?.GetEventHistoryManager().enteredEvents.GetValueOrDefault(shown.internalId)?.schedulerEventId != scheduled.id;
        Object.IsActive = true;
        RefreshTimer();
    }

    public void Clear()
    {
        (scheduleEvent, eventData) = (null, null);
        Object.IsActive = false;
    }

    protected override void OnEnabled() => Repeat(1, 1, RefreshTimer);

    /// <summary>Once its battles are over there may still be something to fetch.</summary>
    void RefreshTimer()
    {
        if (scheduleEvent is null || eventData is null) return;
        var left = eventData switch
        {
            HeroEventData hero => UserInfo.Get()!.GetCastleHistoryManager().GetRemainingTimeOnAllCastle(hero.castleData.internalId),
            _ => EventManager.GetInstance()?.GetRemainingGameplayTime(eventData.internalId),
        };
        var isOver = eventData.GetCurrentEventState(scheduleEvent) != EventData.EventState.RUNNING;
        text.Object.IsActive = isOver || eventData.showTextDescription;
        text.Key = isOver ? "EVENT_LOOK" : eventData.EventName;
        if (isOver) badge.IsActive = false;
        left ??= scheduleEvent.getRemainingTime();
        timer.IsActive = left is not null;
        time.Text = left ?? "";
    }

    void OnClick()
    {
        if (scheduleEvent is not null && eventData is not null && MenuManager.GetInstance()?.CurrentMenu?.CanInteract != false) EventManager.GetInstance()!.OpenEvent(eventData, scheduleEvent);
    }
}
