using System.Collections;

namespace TinAndThread;

/// <summary>
/// Watches over the screen of an event. When the event ends under it, a word tells so and leads home; when only its battles are over,
/// the player may still look around and collect.
/// </summary>
public sealed class EventMenuInterrupt : Component
{
    static readonly Notification.Type[] changes = [Notification.Type.EVENT_UPDATE, Notification.Type.GAMEPLAY_UPDATE, Notification.Type.APPLICATION_RESUME];

    /// <summary>The word when another opening of the event has begun meanwhile.</summary>
    public string resetGameplayPopupTitle = "EVENT_INFO_POPUP_TITLE", resetGameplayPopupText = "EVENT_RESET_CASTLE_TITLE";
    public string endEventPopupTitle = "EVENT_INFO_POPUP_TITLE", endEventPopupText = "EVENT_IS_ALREADY_ENDED";

    /// <summary>What else may end this event.</summary>
    public Notification.Type[] additionalNotifications = [];

    /// <summary>Before the word is shown.</summary>
    public Action? onGameplayEnd;
    EventData? eventData;
    Routine? gameplayEnding;
    bool closingPopup, endingPopupShown;

    /// <summary>Called by a menu's Init, again when it shows another event. Who has just entered hears the event's first words.</summary>
    public static EventMenuInterrupt Watch(BaseMenu menu, EventData eventData, bool justStarted)
    {
        if (justStarted && eventData.StartDialog is { } dialog) DialogInterruption.GetInstance()!.AddDialog(EventEntering.ScreenOf(eventData), dialog);
        if (menu.Get<EventMenuInterrupt>() is not { } watch) menu.Object.Add(watch = new());
        watch.eventData = eventData;
        AdsManager.GetInstance()?.LoadRewarded((eventData as RulesEventData)?.GetAdsPlacementIds());
        if (watch.IsRunning) watch.CheckEnds();
        return watch;
    }

    protected override void OnEnabled()
    {
        CheckEnds();
        this.Hears([.. changes, .. additionalNotifications], CheckEnds);
    }

    protected override void OnDisabled() => (closingPopup, gameplayEnding) = (false, null);

    void CheckEnds()
    {
        if (!CheckEndOfEvent()) CheckEndOfGameplay();
    }

    /// <summary>Whether the end is being told.</summary>
    bool CheckEndOfEvent()
    {
        if (closingPopup) return true;
        if (eventData is null || eventData.IsEventEnteredAndRunning()) return false;
        gameplayEnding?.Stop();
        StartRoutine(Tell(hasEnded: true, forceBack: true));
        return true;
    }

    void CheckEndOfGameplay()
    {
        if (eventData is null || eventData.IsCurrentGameplayRunning()) return;
        var hasReopened = eventData.IsGameplayRunning();
        if (!hasReopened && endingPopupShown) return;
        gameplayEnding = StartRoutine(Tell(hasEnded: false, forceBack: hasReopened));
    }

    IEnumerator Tell(bool hasEnded, bool forceBack)
    {
        yield return null;
        if (closingPopup) yield break;
        (closingPopup, endingPopupShown) = (true, true);
        onGameplayEnd?.Invoke();
        if (eventData is HeroEventData { WaitingCastle: { } next }) next.isAnnounced = true;
        // The next occurrence may have begun in the same moment.
        var isClosed = hasEnded && EventManager.GetInstance()?.FindEventState(eventData!) != EventData.EventState.RUNNING;
        var (title, text) = isClosed ? (endEventPopupTitle, endEventPopupText) : (resetGameplayPopupTitle, resetGameplayPopupText);
        BasePopup? word = forceBack
            ? GenericErrorPopup.ShowError(title, text)
            : PopupManager.OpenPopup<BasePopup>(new RulesEventEndingLayerData(SceneType.MENU, ScreenType.HERO_EVENT_ENDING, eventData!));
        TutorialManager.GetInstance()!.StopCurrentTutorial();
        while (word.Exists()) yield return null;
        while (MenuManager.GetInstance()?.ActivePopup is { } popup)
        {
            popup.ForceClose();
            yield return null;
        }
        closingPopup = false;
        if (forceBack) ForceBackHome();
        else CheckEndOfEvent();
    }

    static void ForceBackHome()
    {
        SceneFieldManager.GetInstance()?.ClearNavigationReplacer();
        SceneFieldManager.GetInstance()!.ForceBackMenu(ScreenType.HOME, needTransition: true);
    }
}
