/*
 * Builds the events for tutorial steps, screen and popup visits, products viewed and ads, and
 * hands each to RecordEvent. Tutorial steps that come before InitializeTracker wait in the shared
 * state and go through TrackFtue a second time; screen and popup visits in that time are dropped.
 * The helpers at the end read the player and the open screen at the moment of the call, and have a
 * fallback for when there is none.
 */
namespace TinAndThread;

public static partial class TrackingManager
{
    public static void TrackFtue(TutorialStepData ftueStepData, int ftueId)
    {
        if (!state.Value.isInit)
        {
            // Only the step object and its number are kept, so the names are read from it when
            // InitializeTracker calls this method again.
            state.Value.missedFtueEvent.Add((ftueStepData, ftueId));
            return;
        }
        var gameEvent = new GameEvent("ftueStepCompleted");
        gameEvent.AddParam("ftue_fileName", ftueStepData.AssetName);
        gameEvent.AddParam("ftue_stepId", $"ftue_{ftueId}");
        gameEvent.AddParam("ftue_stepName", ftueStepData.stepName);
        RecordEvent(gameEvent);
        // Sent besides the event above, with the step as part of the name: step 7 gives
        // "ftueStepCompleted:7".
        Analytics.CustomEvent($"ftueStepCompleted:{ftueId}");
    }

    public static void TrackScreenVisit(ScreenType screen, UiActionType action, string historyOfNavigation)
    {
        if (state.Value.isInit) TrackInteraction($"Menu_{screen}", action, historyOfNavigation);
    }

    public static void TrackPopup(ScreenType screen, UiActionType action, string historyOfNavigation)
    {
        if (state.Value.isInit) TrackInteraction($"Popup_{screen}", action, historyOfNavigation);
    }

    public static void TrackInteraction(string name, UiActionType action, string historyOfNavigation, string? uiName = null)
    {
        var gameEvent = new GameEvent("uiInteraction");
        gameEvent.AddParam("uiLocation", name);
        gameEvent.AddParam("uiAction", action.ToString());
        gameEvent.AddParam("uiHistory", historyOfNavigation);
        gameEvent.AddParam("averageFPS", Framerate.AverageFPS);
        if (uiName is not null) gameEvent.AddParam("uiName", uiName);
        RecordEvent(gameEvent);
    }

    public static void TrackProductViewed(ShopData shopData)
    {
        var gameEvent = new GameEvent("productViewed");
        gameEvent.AddParam("viewedProductID", shopData.GetIapPackage());
        gameEvent.AddParam("viewedProductName", shopData.AssetName);
        gameEvent.AddParam("userLevel", UserLevel);
        gameEvent.AddParam("uiHistory", History(removeLast: true));
        RecordEvent(gameEvent);
    }

    /// <summary>
    /// The parameter state hides the static field of that name here, so the status is the outcome
    /// of the ad.
    /// </summary>
    public static void TrackAdView(string trackingName, string placementId, AdsShowCompletionState state)
    {
        var gameEvent = new GameEvent("adView");
        gameEvent.AddParam("placementName", trackingName);
        gameEvent.AddParam("placementId", placementId);
        gameEvent.AddParam("status", state.ToString());
        gameEvent.AddParam("userLevel", UserLevel);
        gameEvent.AddParam("uiHistory", History(removeLast: false));
        TrackCurrencies(gameEvent);
        RecordEvent(gameEvent);
    }

    static int UserLevel => UserInfo.Get()?.GetLevel() ?? 0;

    static string History(bool removeLast) => IScreens.Current?.GetStringNavigation(removeLast) ?? "";

    /// <summary>
    /// Without a player the balance keys are absent, not zero. Otherwise each currency gives two
    /// keys: HARD, named gem, becomes gemBalance and gemTotal.
    /// </summary>
    static void TrackCurrencies(GameEvent gameEvent)
    {
        if (UserInfo.Get()?.GetCurrencyManager() is not { } currencies) return;
        foreach (var (name, currency) in new[] { ("nectar", CurrencyEnum.NECTAR), ("gold", CurrencyEnum.GOLD), ("gem", CurrencyEnum.HARD) })
        {
            gameEvent.AddParam(name + "Balance", currencies.GetCurrency(currency));
            gameEvent.AddParam(name + "Total", currencies.GetCurrencyTotal(currency));
        }
    }
}
