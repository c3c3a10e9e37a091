/*
 * Holds the state that the tracking methods share, and lets waiting events through once tracking
 * may begin. Before InitializeTracker, tutorial steps go into a list and the opening of the
 * program into a flag; InitializeTracker sets isInit, replays both through their own methods and
 * then empties them. The other methods here set first-time flags in UserHelper or pass its ids on.
 */
namespace TinAndThread;

/// <summary>
/// Notes what happens in the game. First steps and the start of the program may come before the player has agreed to the terms:
/// they wait until <see cref="InitializeTracker"/>.
/// </summary>
public static partial class TrackingManager
{
    public enum MISSION_STATUS { STARTED, COMPLETED, FAILED, ABANDONED, TIME_OUT }
    public enum UiActionType { OPEN, OK, CLOSE }
    public enum TrackingMode { Development, Production }

    public sealed class TrackingConfig
    {
        public string analyticsId = "";
        public string pushServiceId = "";
    }

    sealed class State
    {
        /// <summary>
        /// Once openSent is set, further calls of AppOpenEvent do nothing; missedOpenEvent only
        /// says that an opening waits, however often it was reported.
        /// </summary>
        public bool isInit, missedOpenEvent, openSent;
        public readonly List<(TutorialStepData Step, int Id)> missedFtueEvent = [];
        public IAnalytics Analytics = new LocalAnalytics();
    }

    static readonly GameLocal<State> state = new(() => new State());

    /// <summary>
    /// Has a name for each status; a new status needs one too, or a lookup by index throws.
    /// </summary>
    static readonly Dictionary<MISSION_STATUS, string> missionStatus = new()
    {
        [MISSION_STATUS.STARTED] = "missionStarted", [MISSION_STATUS.COMPLETED] = "missionCompleted", [MISSION_STATUS.FAILED] = "missionFailed",
        [MISSION_STATUS.ABANDONED] = "missionAbandoned", [MISSION_STATUS.TIME_OUT] = "missionTimeOut",
    };

    /// <summary>Where reports go; by default they are only counted.</summary>
    public static IAnalytics Analytics { get => state.Value.Analytics; set => state.Value.Analytics = value; }

    public static void InitializeTracker()
    {
        var now = state.Value;
        if (now.isInit) return;
        // Must come before the loop: otherwise TrackFtue would add each step to the list that is
        // being walked, which throws, and AppOpenEvent would only set its flag again.
        now.isInit = true;
        foreach (var (step, id) in now.missedFtueEvent) TrackFtue(step, id);
        now.missedFtueEvent.Clear();
        if (now.missedOpenEvent) AppOpenEvent();
        now.missedOpenEvent = false;
    }

    public static void AppOpenEvent()
    {
        var now = state.Value;
        if (now.openSent) return;
        if (!now.isInit)
        {
            now.missedOpenEvent = true;
            return;
        }
        if (!UserHelper.GetFirstInteraction()) UserHelper.SetFirstInteraction(true);
        now.openSent = true;
    }

    public static void ExtraDownloadCompletionEvent()
    {
        if (!UserHelper.GetFirstDLCCompletion()) UserHelper.SetFirstDLCCompletion(true);
    }

    public static void LoadPrepareEvent()
    {
        if (!UserHelper.GetFirstDLCLoad()) UserHelper.SetFirstDLCLoad(true);
    }

    /// <summary>
    /// There is one flag per placement, and it is written only while it isn't set yet.
    /// </summary>
    public static void ClickAdsEvent(string adPlacement)
    {
        if (!UserHelper.GetFirstAdsPlacementInteraction(adPlacement)) UserHelper.SetFirstAdsPlacementInteraction(adPlacement, true);
    }

    public static string GetOpenId() => UserHelper.GetOpenId();
    public static string GetAccountId() => UserHelper.GetAccountId();
}
