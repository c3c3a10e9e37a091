/*
 * Builds the services that outlive single screens and opens the first screen. Start and
 * StartAtHome both begin with Place, which reads the settings, makes the services, keeps the scene
 * objects "Player" and "Start-up", and ends with Connect. Start then loads the splash scene and
 * leaves the rest to it, while StartAtHome does at once what a tap there would set going. Connect
 * reaches managers through GetInstance()!, so it has to come after they are placed.
 */
namespace TinAndThread;

/// <summary>Everything that lives as long as the game runs, tied together, and the first screen.</summary>
public static class GameServices
{
    public static void Start()
    {
        Place();
        World.Current.Scenes.Load(SceneFieldManager.SceneName(SceneType.SPLASH));
    }

    /// <summary>Right to the home page, with an account; for tests and for trying a screen out.</summary>
    public static void StartAtHome()
    {
        Place();
        // Set here directly, because the start screen, whose routine waits until
        // GameDataManager.Current is there, is passed over.
        GameDataManager.Current = GameContent.Load(World.Current.Content);
        DLCManager.GetInstance()!.OnDownloadFinished(success: true);
        User.GetInstance()!.CheckAccount();
        SceneFieldManager.GetInstance()!.OpenMenuScene();
    }

    public static void Place()
    {
        GameContent.ReadSettings(World.Current.Content);
        CoreServices.Place();
        PlatformServices.Place();
        World.Current.Scenes.Keep(new SceneObject("Player",
            new NetworkHelper(), new User(), new ScheduleManager(), new ShopManager(), new PromoPopupManager(), new EventManager(), new LevelUpPopupManager(), new NewUnitsManager(), new DailyLoginPopupManager(), new DoorPopupManager(), new MinigamePopupManager(), new PromoPopupInterruption()));
        NavigationScenes.PlaceNavigation();
        // POST_BATTLE_EVENT stands in the lists of HOME, STORY_MAP, MIRROR and SPECIAL_EVENT;
        // PostBattleEventManager.Run still checks whether its plan belongs to the current screen.
        World.Current.Scenes.Keep(new SceneObject("Start-up",
            new GameManager(), new TutorialManager(), new TutorialStepHelper(), new FtueManager(), new DialogInterruption(), new EventDifficultyPopupManager(), new PostBattleEventManager(), new ScreenInterruptionManager
            {
                mayInterrupt = MayInterrupt,
                defaultInterruptionList = [ScreenInterruptionType.TUTORIAL, ScreenInterruptionType.SHOP_POPUP],
                interruptionsConfig =
                {
                    [ScreenType.HOME] = [ScreenInterruptionType.NEW_UNIT, ScreenInterruptionType.LEVEL_UP_POPUP, ScreenInterruptionType.POST_BATTLE_EVENT, ScreenInterruptionType.DOOR, ScreenInterruptionType.MINIGAME_POPUP, ScreenInterruptionType.DAILY_LOGIN_POPUP, ScreenInterruptionType.TUTORIAL, ScreenInterruptionType.SHOP_POPUP],
                    [ScreenType.STORY_MAP] = [ScreenInterruptionType.NEW_UNIT, ScreenInterruptionType.LEVEL_UP_POPUP, ScreenInterruptionType.POST_BATTLE_EVENT],
                    [ScreenType.MIRROR] = [ScreenInterruptionType.NEW_UNIT, ScreenInterruptionType.POST_BATTLE_EVENT],
                    [ScreenType.MINING] = [ScreenInterruptionType.DIALOG],
                    [ScreenType.HERO_EVENT] = [ScreenInterruptionType.DIALOG, ScreenInterruptionType.EVENT_DIFFICULTY],
                    [ScreenType.SPECIAL_EVENT] = [ScreenInterruptionType.DIALOG, ScreenInterruptionType.NEW_UNIT, ScreenInterruptionType.POST_BATTLE_EVENT, ScreenInterruptionType.EVENT_DIFFICULTY],
                    [ScreenType.PVP_MENU] = [ScreenInterruptionType.DIALOG],
                    [ScreenType.FACTION_TOWER] = [ScreenInterruptionType.DIALOG],
                },
            }));
        Connect();
    }

    /// <summary>
    /// False until the first steps are complete, and also while there is no FtueManager. It is
    /// handed over as a function, so the answer follows the player's progress.
    /// </summary>
    static bool MayInterrupt() => FtueManager.GetInstance() is { isComplete: true };

    static void Connect()
    {
        // The lines are put together at each call, so they show the navigation of that moment;
        // without a SceneFieldManager its place stays empty.
        DeveloperViews.About = static () =>
        [
            $"Version {Versioning.GetGameVersion()} on {Environment.OSVersion.Platform}, built {Versioning.GetBuildDate()}",
            $"Branch {Versioning.GetBuildBranch()}, commit {Versioning.GetBuildCommitHash()}",
            $"Screens {SceneFieldManager.GetInstance()?.GetStringNavigation(removeLastNav: false)}",
            "Delete ends this account",
        ];
        DeveloperViews.Reset = static () =>
        {
            User.GetInstance()!.ResetGuestAccount(forceSplash: true);
            PopupManager.NotifyUser("Account Reset");
        };
        DLCManager.GetInstance()!.Host = new GameDlcHost();
        TextProvider.GetInstance()!.PreferredLanguage = UserHelper.GetLang;
        // Each Connect adds a handler, so Place must run only once for the same manager, or a
        // visit would be tracked twice.
        SceneFieldManager.GetInstance()!.ScreenVisited += visit =>
        {
            if (visit.IsPopup) TrackingManager.TrackPopup(visit.Screen, TrackingManager.UiActionType.OPEN, visit.History);
            else TrackingManager.TrackScreenVisit(visit.Screen, TrackingManager.UiActionType.OPEN, visit.History);
        };
    }
}
