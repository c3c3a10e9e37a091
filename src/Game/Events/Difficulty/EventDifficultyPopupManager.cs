namespace TinAndThread;

/// <summary>Announces each moon that the player's way has opened since he was last asked, on the page of its event.</summary>
public sealed class EventDifficultyPopupManager : ScreenInterruption<EventDifficultyPopupManager>
{
    readonly Queue<int> difficulties = [];
    EventData? eventData;

    public override ScreenInterruptionType Type => ScreenInterruptionType.EVENT_DIFFICULTY;

    [Template("event/moon-1")]
    static SceneObject First() => Moon(1);

    [Template("event/moon-2")]
    static SceneObject Second() => Moon(2);

    [Template("event/moon-3")]
    static SceneObject Third() => Moon(3);

    [Template("event/moon-4")]
    static SceneObject Fourth() => Moon(4);

    /// <summary>It rises behind whoever is strongest under it.</summary>
    static SceneObject Moon(int number) => Ui.Layers(
        Ui.Picture($"world/moon-{number}", 560, 560).At(Align.Centre), Ui.Figure(EventDifficulty.foes[number - 1], 300, 310).At(Align.Centre, 0, 110)).Size(480, 480).At(Align.Centre).Object;

    protected override void OnStarted() => this.Hears<MenuLoadedNotification>([Notification.Type.MENU_LOADED], OnMenuLoaded);

    void OnMenuLoaded(MenuLoadedNotification loaded)
    {
        if (loaded.screenType is not (ScreenType.SPECIAL_EVENT or ScreenType.HERO_EVENT)) return;
        eventData = UserInfo.Get()?.GetEventHistoryManager().GetCurrentEventData();
        if (eventData is not IDifficultyEvent levels) return;
        IsWaiting = false;
        difficulties.Clear();
        for (var i = 0; i < levels.Difficulties.Count; i++)
            if (levels.Difficulties[i] is { Available: true, HasUnlockCondition: true } && !IDifficultyEvent.Difficulty.HasPopupBeenSeen(eventData, i)) difficulties.Enqueue(i);
        if (difficulties.Count > 0) Announce();
    }

    public override void Run()
    {
        IsWaiting = difficulties.Count > 1;
        var shown = difficulties.Dequeue();
        var name = ((IDifficultyEvent)eventData!).Difficulties[shown] is SpecialEventData.Difficulty special ? TextProvider.GetText(special.power) : TextProvider.GetText(EventDifficulty.NameOf(shown));
        // Before it closes: the page below comes back first, and would announce it again.
        UserHelper.SetEventDifficultyPopupSeen(eventData!.internalId, UserInfo.Get()!.GetEventHistoryManager().enteredEvents.GetValueOrDefault(eventData.internalId)?.schedulerEventId ?? -1, shown);
        RunWhileOpen(PopupManager.OpenPopup<UnlockPopup>(new UnlockPopupNavigationData(("EVENT_DIFFICULTY_POPUP", name), new($"event/moon-{EventDifficulty.MoonOf(shown)}"))));
    }

    public override void Reset()
    {
        base.Reset();
        difficulties.Clear();
    }
}
