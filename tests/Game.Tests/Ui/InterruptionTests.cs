/*
 * Tests how popups that ask to be shown wait for a screen whose configuration admits them. Two
 * wishes of different types stand in a headless game, and the constructor sets which screens admit
 * which type and in what order. A test calls Ask, opens or leaves screens, and steps frames until
 * a popup or a resting screen appears. Ask announces a wish, Run later opens its popup, and
 * closing that popup leads to Heard, which may announce the wish again.
 */
namespace TinAndThread.Tests;

/// <summary>Things that want to be shown when the player arrives on a screen.</summary>
public sealed class InterruptionTests : IDisposable
{
    /// <summary>Opens a popup and waits until the player has closed it.</summary>
    abstract class Wish<T>(ScreenInterruptionType type, ScreenType popup) : ScreenInterruption<T> where T : Wish<T>
    {
        public override ScreenInterruptionType Type => type;

        /// <summary>
        /// Counts the requests not yet answered, including the one whose popup is open: it falls
        /// when a popup has closed, not when it opens.
        /// </summary>
        int asked;

        /// <summary>
        /// Announces only on the step from zero to one. Further calls are just counted, and Heard
        /// announces them one after another.
        /// </summary>
        public void Ask()
        {
            if (asked++ == 0) Announce();
        }

        public override void Run()
        {
            (IsWaiting, IsRunning) = (false, true);
            // The callback is handed over through betweenInit, as part of the opening, so that
            // Heard is in place before anybody can close the popup.
            PopupManager.OpenPopup(new NavigationLayerData(SceneType.MENU, popup), betweenInit: opened => opened.AddOnPostCloseCallback(Heard));
        }

        /// <summary>
        /// After two calls of Ask the count is 2: the first close leaves 1 and announces again, the
        /// second leaves 0 and announces nothing. IsRunning is cleared first, so the wish is not
        /// marked as running when it is announced anew.
        /// </summary>
        void Heard()
        {
            IsRunning = false;
            if (--asked > 0) Announce();
        }
    }

    sealed class Promotion() : Wish<Promotion>(ScreenInterruptionType.SHOP_POPUP, ScreenType.RATING_UPDATE_POPUP);
    sealed class Difficulty() : Wish<Difficulty>(ScreenInterruptionType.EVENT_DIFFICULTY, ScreenType.RATING_POPUP);

    readonly HeadlessHost host = new(GameWorld.Create(), 320, 180);
    readonly Promotion promotion = new();
    readonly Difficulty difficulty = new();

    public InterruptionTests()
    {
        GameServices.StartAtHome();
        DLCManager.GetInstance()!.CheckForUpdates(fTUEMode: false);
        host.World.Scenes.Keep(new SceneObject("Wishes", promotion, difficulty));
        var manager = ScreenInterruptionManager.GetInstance()!;
        manager.mayInterrupt = () => true;
        // Neither wish has the type TUTORIAL, so a screen without an entry of its own in the
        // configuration shows neither of them.
        manager.defaultInterruptionList = [ScreenInterruptionType.TUTORIAL];
        // The list puts the difficulty before the promotion, the reverse of the order in which the
        // first test asks for them.
        manager.interruptionsConfig = new() { [ScreenType.SETTINGS] = [ScreenInterruptionType.EVENT_DIFFICULTY, ScreenInterruptionType.SHOP_POPUP] };
        host.Run(2);
        host.Until(IsFree, "the home page");
    }

    public void Dispose()
    {
        // A logged error fails a test even when its own assertions held. The log has to be read
        // while the host still exists.
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    static ScreenType? Popup => MenuManager.GetInstance()!.ActivePopup?.Data.screenType;
    static bool IsFree() => SceneFieldManager.IsAtRest;
    static bool IsBlocked => PopupManager.GetInstance()!.blockingPanel.IsActive;

    /// <summary>
    /// The wishes are asked for at home, where nothing may show, and answered on the settings
    /// screen in the order of its list, not in the order of asking.
    /// </summary>
    [Fact]
    public void TheyWaitForTheirScreenAndRunInItsOrder()
    {
        promotion.Ask();
        difficulty.Ask();
        host.Run(5);
        Assert.Null(Popup);
        Assert.False(IsBlocked);

        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        host.Run(5);
        Assert.Null(Popup);
        // Input is already held back although no popup is up yet. The panel has to go as soon as a
        // popup shows, or the player could not close it.
        Assert.True(IsBlocked);
        foreach (var expected in new[] { ScreenType.RATING_POPUP, ScreenType.RATING_UPDATE_POPUP })
        {
            host.Until(() => Popup is not null, "a popup", 120);
            Assert.Equal(expected, Popup);
            Assert.False(IsBlocked);
            MenuManager.GetInstance()!.ActivePopup!.Close();
        }
        host.Run(5);
        Assert.Null(Popup);
        Assert.False(IsBlocked);
        Assert.False(ScreenInterruptionManager.GetInstance()!.IsBusy);
    }

    /// <summary>
    /// The player leaves after five frames, before the popup has come. The panel must not follow
    /// him to the next page, and the wish must still be waiting.
    /// </summary>
    [Fact]
    public void WhoLeavesTheScreenInTimeIsNotHeldBack()
    {
        promotion.Ask();
        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        host.Run(5);
        SceneFieldManager.GetInstance()!.OpenDLCScene();
        host.Run(5);
        host.Until(IsFree, "the download page");
        host.Run(5);
        Assert.False(IsBlocked);
        Assert.True(promotion.IsWaiting);
    }

    /// <summary>
    /// Records an intro, a tutorial state and a finished battle, which give the story map something
    /// to tell. Call it before the map is opened.
    /// </summary>
    static void GiveTheMapNews()
    {
        GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].SaveIntroCinematic();
        TutorialManager.GetInstance()!.SaveState("rug-meadows");
        UserInfo.Get()!.GetBattleHistoryManager().FinishBattle(GameDataManager.Current.GetBattleDataList()[1], 3, []);
    }

    /// <summary>What he has left is not awaited any more.</summary>
    [Fact]
    public void WhoHurriesOnWhileTheMapTellsItsNewsHearsWhatWaitsOnTheNextPage()
    {
        ScreenInterruptionManager.GetInstance()!.interruptionsConfig[ScreenType.WORLD_MAP] = [ScreenInterruptionType.SHOP_POPUP];
        GiveTheMapNews();
        promotion.Ask();
        MenuLoader.BasicMenuOpen(ScreenType.STORY_MAP);
        host.Until(static () => SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuStory>() is { IsReadyForDisplay: true } && IsFree(), "the map");
        // Makes sure that the map is in the middle of its news. Without this the test could pass
        // without ever leaving a locked page.
        Assert.True(MenuManager.GetInstance()!.AreActionsLocked);
        MenuLoader.BasicMenuOpen(ScreenType.WORLD_MAP);
        host.Until(static () => Popup == ScreenType.RATING_UPDATE_POPUP, "what has waited", 600);
        Assert.False(IsBlocked);
    }

    /// <summary>The map tells its news after the answer, and what has waited comes after the news.</summary>
    [Fact]
    public void WhatIsAskedBeforeTheMapHasNewsToTellCanBeAnswered()
    {
        ScreenInterruptionManager.GetInstance()!.interruptionsConfig[ScreenType.STORY_MAP] = [ScreenInterruptionType.SHOP_POPUP];
        GiveTheMapNews();
        MenuLoader.BasicMenuOpen(ScreenType.STORY_MAP);
        // Waits just until the menu exists, not until the curtain is open, so that the question
        // below comes before the map starts on its news.
        host.Until(static () => SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuStory>() is not null, "the map", 120);
        promotion.Ask();
        var question = GenericErrorPopup.ShowError("OK", "OK")!;
        host.Until(IsFree, "the open curtain");
        host.RunSeconds(1);
        // A second after the curtain has opened the question is still up, so the panel must be off
        // for the player to answer it.
        Assert.False(IsBlocked);
        question.Close();
        host.Until(static () => Popup == ScreenType.RATING_UPDATE_POPUP, "what has waited");
        Assert.False(MenuManager.GetInstance()!.AreActionsLocked);
    }

    /// <summary>
    /// Two requests make one announcement. Closing the first popup announces the second, and the
    /// player leaves in the same frame, so the wish has to be still waiting on the download page.
    /// </summary>
    [Fact]
    public void WhoFollowsTheFirstElsewhereHearsTheSecondLater()
    {
        promotion.Ask();
        promotion.Ask();
        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        host.Until(() => Popup is not null, "a popup", 120);
        MenuManager.GetInstance()!.ActivePopup!.Close();
        SceneFieldManager.GetInstance()!.OpenDLCScene();
        host.Run(5);
        host.Until(IsFree, "the download page");
        host.Run(5);
        Assert.True(promotion.IsWaiting);
    }
}
