namespace TinAndThread;

/// <summary>A way to one event from another page, there only as long as the event is.</summary>
public abstract class PresetEventButton<T> : LoadedImage where T : EventData
{
    public enum ButtonState { NORMAL, END_OF_EVENT, HIDE }

    public Label? buttonText;
    public UiTimer? timer;

    /// <summary>The number of its record.</summary>
    public int eventId = -1;

    /// <summary>After these it looks again whether it should be there.</summary>
    protected readonly List<Notification.Type> notifs =
    [
        Notification.Type.EVENT_UPDATE, Notification.Type.TIME_CHANGED, Notification.Type.ACCOUNT_LOADED, Notification.Type.APPLICATION_RESUME,
        Notification.Type.ITEM_UPDATE, Notification.Type.BATTLE_COMPLETED, Notification.Type.SCHEDULEDEVENT_UPDATED,
    ];

    protected ScheduleEvent? scheduleEvent;
    protected T? eventData;

    /// <summary>The event runs; whether it can be played is up to its kind.</summary>
    protected abstract ButtonState CheckGameplay(T eventData, ScheduleEvent scheduleEvent);

    /// <summary>A poster with its name and how long it is still there.</summary>
    protected static TButton Make<TButton>(TButton button, float size = 150) where TButton : PresetEventButton<T>
    {
        var picture = Ui.Make(new Image(), []);
        Label name = Ui.Text("", Style.Picture.Sized(25)).Aligned(Align.Centre).Shrinks(16), left = Ui.Text("", Style.Picture.Sized(21));
        var clock = Ui.Piece(Kit.Chip, Ui.Row(4, Ui.Icon("mark-clock", 32), left).Pad(6, 0, 14, 0)).Height(38);
        (button.icon, button.buttonText, button.timer) = (picture, name, clock.With(new UiTimer { timerText = left, container = clock }));
        return Ui.Touchable(button.OnButtonClick, Ui.Column(4,
            Ui.Layers(Ui.Glow(Palette.Gold.WithAlpha(120)).Fill(-26), Ui.Medallion(size, picture), clock.At(Align.Bottom, 0, 12)).Size(size, size),
            name.Size(size + 40, 40)).Stretched(false).Aligned(Align.Centre)).With(button);
    }

    public void OnButtonClick()
    {
        if (eventData is not null && MenuManager.GetInstance()?.CurrentMenu?.CanInteract != false) EventManager.GetInstance()!.OnEventButton(eventData);
    }

    public void CheckActivation()
    {
        if (eventData is null) return;
        scheduleEvent = Find();
        Display(eventData.eventSharedData.unlockCondtion.ConditionIsLocked() ? ButtonState.HIDE
            : eventData.eventSharedData.isTutorial ? eventData.TutoEventIsVisible() ? ButtonState.NORMAL : ButtonState.HIDE
            : scheduleEvent is null ? ButtonState.HIDE : CheckGameplay(eventData, scheduleEvent));
    }

    public void Display(ButtonState state)
    {
        Object.IsActive = state != ButtonState.HIDE;
        if (buttonText is null || state == ButtonState.HIDE) return;
        buttonText.Key = state == ButtonState.END_OF_EVENT ? "EVENT_HERO_BUTTON_END" : eventData!.EventName;
        buttonText.Object.IsActive = eventData!.showTextDescription || !eventData.IsGameplayRunning();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        eventData = GameDataManager.Current?.GetRegistryEventData().Get(eventId) as T;
        if (eventData is null)
        {
            Log.Error($"EventButton ERROR: set eventId does not corresponds to any existing event: {eventId}");
            Display(ButtonState.HIDE);
            return;
        }
        this.Hears([.. notifs], CheckActivation);
        LoadIcon(eventData.eventSharedData.icon);
        CheckActivation();
    }

    protected override void OnEnabled() => Repeat(0, 1, RefreshTimer);

    void RefreshTimer()
    {
        var left = scheduleEvent is null || eventData is null ? null : EventManager.GetInstance()?.GetRemainingGameplayTime(eventData.internalId) ?? scheduleEvent.getRemainingTime();
        NullCheck.SetActive(timer?.Container, left is not null);
        if (left is not null) timer?.UpdateTimer(left);
    }

    /// <summary>The occurrence that runs, its announcement left out.</summary>
    ScheduleEvent? Find() => ScheduleManager.GetInstance()?.eventList.Values.LastOrDefault(scheduled =>
        scheduled.IsActiveAndRunning() && scheduled.GetDataAsIfKindMatch<EventScheduleEventData>(ScheduleManager.Kind.PlayerEvent) is { } data && data.eventId == eventData!.schedulerId
        && !EventManager.IsEventAnnouncing(scheduled.startTimeTicks, scheduled.endTimeTicks, data.subEventStartTimeTicks));
}
