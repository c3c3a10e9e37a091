using System.Numerics;

namespace TinAndThread;

/// <summary>How dark shall it be? Asked at the beginning of each run, and again from the event's own page.</summary>
public sealed class EventDifficultyMenu : BaseMenu
{
    public sealed class NavigationData(EventData eventData, bool fromEvent, bool justStarted) : NavigationLayerData(SceneType.MENU, ScreenType.EVENT_DIFFICULTY)
    {
        public EventData eventData = eventData;

        /// <summary>The event's page is open below.</summary>
        public bool fromEvent = fromEvent;
        public bool justStarted = justStarted;

        /// <summary>The choice was made: on the way back this page is passed over.</summary>
        public bool closeAtEnable;
    }

    const float Gap = 28, Widest = 1856;

    LayerLayout place = null!;
    StackLayout difficultyContainer = null!;
    NavigationData diffData = null!;
    bool blocked;

    int RunId => UserInfo.Get()!.GetEventHistoryManager().enteredEvents.GetValueOrDefault(diffData.eventData.internalId)?.schedulerEventId ?? -1;

    [Screen(ScreenType.EVENT_DIFFICULTY)]
    static SceneObject Template() => Ui.For<EventDifficultyMenu>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GAMEPLAY_EVENT_TIMER, HeaderSide.LEFT), new(HeaderEnum.ICON_LIST, HeaderSide.LEFT),
            new(HeaderEnum.EVENT_SCORE_ITEM, HeaderSide.RIGHT), new(HeaderEnum.EVENT_GACHA_ITEM, HeaderSide.RIGHT),
        ];
        return Ui.Layers(
            menu.place = Ui.Layers().Fill(),
            Ui.Colour(Palette.Veil.WithAlpha(150)).Fill(),
            Ui.Safe(
                Ui.Text("EVENT_DIFFICULTY_DESC", Style.Hero).At(Align.Top, 0, 156),
                (menu.difficultyContainer = Ui.Row(Gap)).At(Align.Centre, 0, 96))).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        diffData = (NavigationData)navigationData;
        var eventData = diffData.eventData;
        var levels = (IDifficultyEvent)eventData;
        place.Object.Add((levels.DifficultyBg is { } own ? Room.Of(own.id) : EventPlace.Of(eventData)).Object);
        // More than four are smaller, so that all are seen.
        difficultyContainer.Rect.Scale = new Vector2(MathF.Min(1, Widest / (levels.Difficulties.Count * (EventDifficulty.Width + Gap) - Gap)));
        var chosen = diffData.justStarted ? -1 : UserHelper.GetEventDifficulty(eventData.internalId).Difficulty;
        for (var i = 0; i < levels.Difficulties.Count; i++)
        {
            var (number, level) = (i, levels.Difficulties[i]);
            var hasBeenSeen = IDifficultyEvent.Difficulty.HasBeenSeen(eventData, i);
            var isNew = level is { Available: true, HasUnlockCondition: true } && !hasBeenSeen;
            difficultyContainer.Object.Add(EventDifficulty.Make(i, eventData, level, i == chosen, isNew, () => OpenDifficulty(number)).Object);
            if (!level.Available || hasBeenSeen) continue;
            UserHelper.SetEventDifficultySeen(eventData.internalId, RunId, i);
            UserHelper.SetEventDifficultyPopupSeen(eventData.internalId, RunId, i);
        }
    }

    public override void InitHeader()
    {
        EventItemComponent.Event = diffData.eventData;
        base.InitHeader();
        headerInstance?.SetTitle(diffData.eventData.EventName);
        var (word, toys) = ((IDifficultyEvent)diffData.eventData).GetHeaderIconList();
        headerInstance?.SetIconList(toys, word);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (diffData?.closeAtEnable == true) StartRoutine(PassOver());

        System.Collections.IEnumerator PassOver()
        {
            yield return null;
            Back();
        }
    }

    void OpenDifficulty(int difficulty)
    {
        if (blocked) return;
        blocked = true;
        var eventData = diffData.eventData;
        if (!eventData.IsEventEnteredAndRunning())
        {
            GenericErrorPopup.ShowError("EVENT_INFO_POPUP_TITLE", "EVENT_IS_ALREADY_ENDED")?.AddOnPostCloseCallback(Back);
            return;
        }
        if (diffData.fromEvent && difficulty == UserHelper.GetEventDifficulty(eventData.internalId).Difficulty)
        {
            Back();
            return;
        }
        if (eventData is HeroEventData castle && castle.GetAccountCastle() is { HasBegun: true })
        {
            blocked = false;
            PopupManager.NotifyUserLoca("BALL_DIFFICULTY_STAYS");
            return;
        }
        UserHelper.SetEventDifficulty(eventData.internalId, RunId, difficulty);
        var entry = new EventMenuNavigationData(EventEntering.ScreenOf(eventData), eventData, diffData.justStarted);
        diffData.closeAtEnable = true;
        if (diffData.fromEvent) MenuLoader.GetInstance()!.ForceBackMenuReconstruct(entry, autoFadeOut: false);
        else MenuLoader.GetInstance()!.OpenMenu(entry);
    }
}
