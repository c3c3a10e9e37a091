/*
 * Drives the whole game without a window through menus, popups and scenes, and checks where the
 * player ends. The constructor starts at home, and a test then makes requests through the menu
 * loader, the popup manager or the scene manager. Settle follows nearly every request: it waits
 * for the transition and asserts that the screen is visible and can be touched. Results are read
 * from the current menu, the active popup and the navigation history. Dispose fails a test on any
 * logged error except the refusal of a screen that lacks its arguments.
 */
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace TinAndThread.Tests;

/// <summary>Walks the net of screens as a player does, and never finds the screen black or the fingers held back.</summary>
public sealed class NavigationTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create(), 320, 180);

    public NavigationTests()
    {
        GameServices.StartAtHome();
        // The intro and tutorial of each region are recorded beforehand, since several tests pass
        // through the story map.
        foreach (var region in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList)
        {
            region.SaveIntroCinematic();
            TutorialManager.GetInstance()!.SaveState(region.AssetName);
        }
        Settle();
    }

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static MenuManager Menus => MenuManager.GetInstance()!;

    /// <summary>Screens that need arguments refuse an entry without them.</summary>
    static bool IsRefusal(string error) => error.Contains("cannot open: System.InvalidCastException");

    public void Dispose()
    {
        Assert.DoesNotContain(host.World.Log.Errors, static error => !IsRefusal(error));
        host.Dispose();
    }

    /// <summary>The fade is open again, nothing loads, the screen shows something, and a finger would reach it.</summary>
    void Settle()
    {
        // Two frames let the request begin. Otherwise the wait could end on the old screen, before
        // anything has changed.
        host.Run(2);
        host.AwaitScreen();
        host.Run(2);
        Assert.False(PopupManager.GetInstance()!.blockingPanel.IsActive);
        Assert.False(IsBlack());
    }

    /// <summary>
    /// One pixel whose channels add up to 60 or more is enough to count as not black: (19, 19, 19)
    /// is still dark, (20, 20, 20) is not.
    /// </summary>
    bool IsBlack()
    {
        using var picture = host.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        return pixels.Pixels.All(static colour => colour.Red + colour.Green + colour.Blue < 60);
    }

    void Back()
    {
        host.Press(Key.Back);
        Settle();
    }

    void AssertAtHome()
    {
        Assert.Equal(ScreenType.HOME, Menus.CurrentMenu!.Data.screenType);
        Assert.True(Menus.CurrentMenu.Object.IsActiveInTree);
        Assert.False(Menus.IsPopupActive);
        Assert.Equal("HOME", History);
    }

    /// <summary>
    /// Runs from the oldest entry to the current one, so home comes first, as in "HOME MIRROR".
    /// </summary>
    static string History => string.Join(" ", Scenes.NavigationHistories.Select(entry => entry.screenType));

    [Fact]
    public void EveryScreenOpensAndTheBackKeyLeadsHome()
    {
        // A type without a page opens either way.
        foreach (var (type, isPopup) in from type in Enum.GetValues<ScreenType>() where type != ScreenType.HOME
            from isPopup in new[] { true, false } where !isPopup || PopupManager.HasPopupPrefab(type) select (type, isPopup))
        {
            // Refusals stay in the log, so a new one is recognised by a higher count. A refused
            // screen has not opened, and then the player must simply still be at home.
            var refusals = host.World.Log.Errors.Count(IsRefusal);
            if (isPopup) PopupManager.BasicOpenPopup(type);
            else MenuLoader.BasicMenuOpen(type);
            Settle();
            if ((isPopup || MenuLoader.HasMenu(type)) && host.World.Log.Errors.Count(IsRefusal) == refusals)
            {
                NavigationLayer opened = isPopup ? Menus.ActivePopup! : Menus.CurrentMenu!;
                Assert.Equal(type, opened.Data.screenType);
                Assert.True(opened.Object.IsActiveInTree);
                Back();
                // The back key may leave a popup that cannot be clicked away, so that one is
                // closed directly.
                if (Menus.ActivePopup is { canClickToClose: false } question) question.Close();
                Settle();
            }
            AssertAtHome();
        }
    }

    /// <summary>
    /// Each round makes two to four requests, with 0 to 44 frames after each, so that they meet a
    /// transition at different moments. The fixed seed repeats the same sequence on every run.
    /// </summary>
    [Fact]
    public void ChangesOfSceneThatOvertakeEachOtherEndInTheLastOne()
    {
        var random = new Random(7);
        // The names in the list below are those of the scenes each way ends in. The last one drawn
        // is what the round expects.
        var battle = FirstBattle(random);
        (string Scene, Action Open)[] ways =
        [
            ("menu", Scenes.OpenMenuScene), ("dlc", Scenes.OpenDLCScene), ("splash", Scenes.OpenSplashScene), ("battle", () => Scenes.StartBattle(battle)),
            ("menu", () => Scenes.ForceBackScene(new NavigationLayerData(SceneType.MENU, ScreenType.HOME), goBackInHistoryIfAlreadyPresent: false)),
        ];
        for (var round = 0; round < 40; round++)
        {
            var expected = "";
            for (var requests = random.Next(2, 5); requests > 0; requests--)
            {
                (expected, var open) = ways[random.Next(ways.Length)];
                open();
                host.Run(random.Next(45));
                // What opens by itself in the middle of it must not decide where the player ends.
                if (random.Next(3) == 0 && MenuManager.GetInstance() is not null) PopupManager.BasicOpenPopup(ScreenType.VIP_POPUP);
            }
            Settle();
            Assert.Equal(expected, host.World.Scenes.Active.Name);
            // Going home after each round shows that navigation still works after the overtaking,
            // and gives the next round the same start.
            Scenes.OpenMenuScene();
            Settle();
            Assert.Equal("menu", host.World.Scenes.Active.Name);
            Assert.Equal(ScreenType.HOME, Menus.CurrentMenu!.Data.screenType);
        }
    }

    [Fact]
    public void TheCurtainHoldsFingersUntilItIsGone()
    {
        Scenes.OpenMenuScene();
        // The curtain has to be moving first, for the loop below would end at once if it were
        // still in standby.
        host.Until(Scenes.fading.IsFadingIn, "the curtain closes");
        while (!Scenes.fading.IsInStandBy())
        {
            // The point is the middle of the 320 by 180 screen. It is checked in each frame, so a
            // gap of a single frame would be found.
            Assert.Same(Scenes.fading.image, Pointers.At(new(160, 90)));
            host.Run();
        }
        Assert.NotSame(Scenes.fading.image, Pointers.At(new(160, 90)));
    }

    [Theory, InlineData("menu"), InlineData("load")]
    public void AWayBackThatIsOvertakenOpensNothing(string onTheWay)
    {
        Scenes.ForceBackScene(new NavigationLayerData(SceneType.MENU, ScreenType.MAGIC_BEAN), goBackInHistoryIfAlreadyPresent: true);
        // The battle is requested while this scene is active, so the way back is overtaken either
        // at its start or during loading.
        host.Until(() => host.World.Scenes.Active.Name == onTheWay, onTheWay);
        Scenes.StartBattle(FirstBattle(new Random(7)));
        Settle();
        // MAGIC_BEAN must not be in the history, as its page was never reached.
        Assert.Equal("HOME", History);
    }

    /// <summary>A mission has sent the player there, and a battle there would lead back the same way.</summary>
    [Fact]
    public void ABattleElsewhereKnowsNothingOfAMissionsWay()
    {
        MissionWay.Go(new MissionData { goType = MissionGoScreenType.MIRROR });
        Settle();
        Assert.Equal("HOME MIRROR", History);
        // Home drops the mirror from the history, so the battle below starts from a way that has
        // nothing to do with the mission.
        Scenes.ForceBackMenu(ScreenType.HOME, needTransition: true);
        Settle();
        MenuLoader.BasicMenuOpen(ScreenType.STORY_MAP);
        Settle();
        Scenes.StartBattle(FirstBattle(new Random(7)));
        Settle();
        Assert.Equal("HOME STORY_MAP", History);
    }

    /// <summary>Else the game would hold every place that was ever seen.</summary>
    [Fact]
    public void ThePicturesOfABattleGoWithIt()
    {
        // Asks for the same picture in the same size each time, so another instance after the
        // battle means that the first was not kept.
        static SKImage Window() => Pictures.Get("grounds/meadows/1-window").Raster(61, 37);
        Scenes.StartBattle(FirstBattle(new Random(7)));
        Settle();
        var painted = Window();
        Scenes.OpenMenuScene();
        Settle();
        Assert.NotSame(painted, Window());
    }

    /// <summary>Whatever still called such a page or pointed to it would keep all of it.</summary>
    [Fact]
    public void APageGoesWithItsPlayer()
    {
        ScreenType[] screens = [ScreenType.MISSIONS, ScreenType.EVENTS, ScreenType.MAGIC_BEAN, ScreenType.GUILD_HALL, ScreenType.INBOX, ScreenType.SHOP, ScreenType.LINKED_LVL, ScreenType.CONCIERGE, ScreenType.STORY_MAP];
        // ToList makes all visits happen here. Left lazy, they would run after the collection and
        // prove nothing.
        var pages = screens.Select(Visit).ToList();
        GC.Collect();
        // Compares the screens, not the references, so a failure names the pages that are still
        // held.
        Assert.Empty(screens.Where((_, i) => pages[i].IsAlive));

        // Kept out of line so that no reference to the page lingers in the frame of the test,
        // where it would keep the page alive during the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Visit(ScreenType screen)
        {
            MenuLoader.BasicMenuOpen(screen);
            Settle();
            Assert.Equal(screen, Menus.CurrentMenu!.Data.screenType);
            var page = new WeakReference(Menus.CurrentMenu);
            Scenes.NavigationGoBack();
            Settle();
            return page;
        }
    }

    /// <summary>
    /// The teams come from the given random source, so callers with an equal seed fight with the
    /// same ones.
    /// </summary>
    static BattleLaunchConfig FirstBattle(Random random) =>
        new(GameDataManager.Current!.GetBattleDataList()[1], StagedBattle.AnyTeams(random), 7, () => true, restartBattle: null);

    [Fact]
    public void GoingBackIntoASceneBuildsItsMenusAgain()
    {
        MenuLoader.BasicMenuOpen(ScreenType.STORY_MAP);
        Settle();
        MenuLoader.BasicMenuOpen(ScreenType.EDIT_TEAM);
        Settle();
        Scenes.OpenDLCScene();
        Settle();
        Scenes.NavigationGoBack();
        Settle();
        // Team editing needs what the map gives it, so the way back ends on the map.
        Assert.Equal("HOME STORY_MAP", History);
        Assert.Equal(ScreenType.STORY_MAP, Menus.CurrentMenu!.Data.screenType);
        Back();
        Assert.Equal(ScreenType.HOME, Menus.CurrentMenu!.Data.screenType);
    }

    /// <summary>
    /// The history is HOME MIRROR UNIT_LIST SETTINGS before the return, and going to MIRROR cuts
    /// off the last two instead of adding a second MIRROR.
    /// </summary>
    [Fact]
    public void AReturnToAnOpenScreenForgetsWhatCameAfterIt()
    {
        foreach (var type in new[] { ScreenType.MIRROR, ScreenType.UNIT_LIST, ScreenType.SETTINGS })
        {
            MenuLoader.BasicMenuOpen(type);
            Settle();
        }
        Scenes.ForceBackMenu(ScreenType.MIRROR, needTransition: true);
        Settle();
        Assert.Equal("HOME MIRROR", History);
        Assert.Equal(ScreenType.MIRROR, Menus.CurrentMenu!.Data.screenType);

        // Home is reached as well when the history is not to be searched for it.
        Scenes.ForceBackScene(new NavigationLayerData(SceneType.MENU, ScreenType.HOME), goBackInHistoryIfAlreadyPresent: false);
        Settle();
        Assert.Equal(ScreenType.HOME, Menus.CurrentMenu!.Data.screenType);
    }

    [Fact]
    public void APopupIsClosedOnceAndOnlyWhenItIsOnTop()
    {
        var closed = new List<string>();
        var lower = PopupManager.OpenPopup<BasePopup>(new NavigationLayerData(SceneType.MENU, ScreenType.VIP_POPUP))!;
        lower.AddOnCloseCallback(() => closed.Add("close"));
        lower.AddOnPostCloseCallback(() => closed.Add("gone"));
        PopupManager.BasicOpenPopup(ScreenType.LANGUAGE_POPUP);
        host.Run(3);
        // The language popup lies above, so the return button of the lower one must do nothing.
        lower.OnReturnButton();
        Assert.Empty(closed);
        Back();
        lower.Close();
        lower.Close();
        // The close callback answers both calls of Close, while the one for after closing is heard
        // once. Both come without a frame in between.
        Assert.Equal(["close", "gone", "close"], closed);
        host.Run(2);
        Assert.False(Menus.popupOverlay.IsActive);
    }

    /// <summary>
    /// Closing the lower popup must not take the upper one with it, and the back key must still
    /// reach that one and lead home.
    /// </summary>
    [Fact]
    public void APopupThatClosesUnderAnotherLeavesThatOneClosable()
    {
        var lower = PopupManager.OpenPopup<BasePopup>(new NavigationLayerData(SceneType.MENU, ScreenType.VIP_POPUP))!;
        PopupManager.BasicOpenPopup(ScreenType.LANGUAGE_POPUP);
        host.Run(3);
        lower.Close();
        host.Run(3);
        Assert.Equal(ScreenType.LANGUAGE_POPUP, Menus.ActivePopup!.Data.screenType);
        Back();
        AssertAtHome();
    }

    /// <summary>
    /// EDIT_TEAM lies below CONCIERGE when the scene changes. The way back restores the top menu,
    /// and the next step leads straight home.
    /// </summary>
    [Fact]
    public void MenusThatAChangeOfSceneLeavesBehindAreNotGoneBackTo()
    {
        foreach (var type in new[] { ScreenType.EDIT_TEAM, ScreenType.CONCIERGE })
        {
            MenuLoader.BasicMenuOpen(type);
            Settle();
        }
        Scenes.OpenDLCScene();
        Settle();
        Scenes.NavigationGoBack();
        Settle();
        Assert.Equal("HOME CONCIERGE", History);
        Back();
        AssertAtHome();
    }

    [Fact]
    public void AMenuWithoutAFadeIsShownAtOnce()
    {
        MenuLoader.GetInstance()!.OpenMenu(new NavigationLayerData(SceneType.MENU, ScreenType.PORTAL_MENU), needTransition: false);
        // A single frame instead of Settle, which would wait for a fade and so hide it.
        host.Run();
        Assert.True(Menus.CurrentMenu!.Object.IsActiveInTree);
        Assert.Equal(ScreenType.PORTAL_MENU, Menus.CurrentMenu.Data.screenType);
    }

    [Fact]
    public void WhoIsLedThroughTheFirstStepsCannotWalkAway()
    {
        MenuLoader.BasicMenuOpen(ScreenType.CONCIERGE);
        Settle();
        var steps = FtueManager.GetInstance()!;
        (steps.isRunning, steps.isComplete) = (true, false);
        Back();
        Assert.Equal("HOME CONCIERGE", History);
        // The refused step back is not silent: the player gets a notification.
        Assert.NotEmpty(PopupManager.GetInstance()!.notificationNode.Children);
        // With the steps no longer running the same key works again, although isComplete is still
        // false.
        steps.isRunning = false;
        Back();
        AssertAtHome();
    }
}
