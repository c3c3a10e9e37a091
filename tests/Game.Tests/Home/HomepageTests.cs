/*
 * Plays the home page through a headless host: its locked ways, the doors that open after a
 * battle, the guest after the story, the update notice and the layout in wide windows. A test
 * usually writes wins into the battle history, comes home or reopens the page so that it reads
 * them, lets some frames or seconds pass, and then looks at what is shown or where a tap leads.
 * Several tests also change the loaded game data, which must happen before the page is opened
 * again.
 */
namespace TinAndThread.Tests;

public sealed class HomepageTests : AtHome
{
    /// <summary>
    /// Looked up on each use, and null while another menu is current despite the mark. Two tests
    /// rely on that to see whether the player has stayed at home or come back.
    /// </summary>
    static Homepage Home => SceneFieldManager.GetInstance()!.GetCurrentMenu<Homepage>()!;

    [Fact]
    public void AWayShowsWhichBattleOpensItAndOpensWithIt()
    {
        var battle = GameDataManager.Current!.GetBattleDataList()[1];
        var way = Home.modes.First(mode => mode.battleID >= 0);
        (Home.modeLockedId, way.battleID) = (-1, battle.internalId);
        // The page takes in the changed battle only when it is enabled again.
        Reopen();
        host.Tap(way.modeButton.condition!);
        Assert.True(host.Shows(TextProvider.GetText("LOCKED_MODE_BUTTON", battle.GetNameLoca())));

        Player.GetBattleHistoryManager().FinishBattle(battle, 3, []);
        Reopen();
        host.RunSeconds(3);
        Assert.False(way.modeButton.condition!.Object.IsActive);
        // The battle is noted as shown, which is how the page knows that this lock has already
        // gone.
        Assert.Contains(battle.internalId, UserHelper.GetBattleIDAnim());
    }

    /// <summary>And nobody who is faster than the lock stands before a closed door.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhoComesHomeFromTheRightBattleSeesOnceHowALockGoes(bool isInAHurry)
    {
        WinUpTo(Way(ScreenType.EVENTS).battleID);
        ComeHome();
        // The battle is won, yet the lock is still there on arrival, because the player is to see
        // it go.
        Assert.True(IsLocked(ScreenType.EVENTS));
        if (isInAHurry)
        {
            host.Tap(Way(ScreenType.EVENTS).modeButton.condition!);
            // The tap falls on the lock itself and must lead into the events without waiting for
            // it to vanish.
            host.Until(static () => Scenes.GetCurrentMenu<MenuEvents>() is not null, "the events", 300);
            return;
        }
        host.RunSeconds(2);
        Assert.False(IsLocked(ScreenType.EVENTS));
        // On the second visit the way is open from the start, with no time given for a lock to go.
        ComeHome();
        Assert.False(IsLocked(ScreenType.EVENTS));
    }

    [Fact]
    public void AWayThatSleepsTonightSaysSoAlsoWhenItHasJustOpened()
    {
        WinUpTo(Way(ScreenType.MIRROR).battleID);
        SetMirrorDay(isToday: false);
        ComeHome();
        // Time for the lock to go, so that what is tapped next is the notice that the way sleeps
        // tonight.
        host.RunSeconds(2);
        host.Tap(Way(ScreenType.MIRROR).modeButton.condition!);
        Assert.True(host.Shows(TextProvider.GetText("EVENT_OPENS_IN", TimeSyncManager.GetTimeString(Mirrors.GetMillisecondsBeforeChange(), upRounded: true)!)));
        // The tap has only shown the waiting time and has not led away from home.
        Assert.NotNull(Home);
    }

    static GameModeConfigData Mirrors => GameDataManager.Current!.GetRegistryGameModeConfig().GetGameModeConfigData(BattleModeEnum.MIRROR)!;
    /// <summary>
    /// Leaves one weekday in the shared configuration. The day after tomorrow is used rather than
    /// tomorrow, so the way stays closed even if midnight passes during the test.
    /// </summary>
    static void SetMirrorDay(bool isToday) => Mirrors.weekdays = [new DateTime(TickSpan.Now).AddDays(isToday ? 0 : 2).DayOfWeek];
    static MenuWithUnlockButtons.UnlockHomepageButton Way(ScreenType opens) => Home.modes.First(mode => mode.modeButton.openType == opens);
    static bool IsLocked(ScreenType opens) => Way(opens).modeButton.condition!.Object.IsActive;

    /// <summary>
    /// Wins the battles 1 to last with three stars each. The ids must run without a gap, and a last
    /// below 1 wins nothing.
    /// </summary>
    void WinUpTo(int last)
    {
        for (var id = 1; id <= last; id++) Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[id], 3, []);
    }

    /// <summary>
    /// Loads the home scene afresh, unlike Reopen, which only switches the present page off and on.
    /// </summary>
    void ComeHome()
    {
        Scenes.ForceBackScene(new NavigationLayerData(SceneType.MENU, ScreenType.HOME), true);
        host.Run(3);
        Settle();
    }

    [Theory]
    [InlineData(GameDataManager.LockedFeature.Feature.MIRROR, ScreenType.MIRROR)]
    [InlineData(GameDataManager.LockedFeature.Feature.SHOOTER, ScreenType.HANGAR_MENU)]
    [InlineData(GameDataManager.LockedFeature.Feature.CRUSH_MACHINE, ScreenType.CRUSH_MACHINE)]
    public void AGreatDoorOpensWithAWordAndLeadsIn(GameDataManager.LockedFeature.Feature feature, ScreenType behind)
    {
        FtueManager.GetInstance()!.isComplete = true;
        // Needed for the mirror, which would otherwise sleep behind its open door; the other two
        // rows don't depend on it.
        SetMirrorDay(isToday: true);
        var door = GameDataManager.Current!.features.Find(door => door.type == feature)!;
        Player.GetBattleHistoryManager().FinishBattle(door.battle!, 3, []);
        // The same battle is reported first with 2 and then with 1, and only the 1 makes the door
        // speak. The silent case has to come first, because the other one puts the door's word on
        // the screen.
        NotificationManager.GetInstance()!.Notify(new BattleCompletedNotification(door.BattleId, 2), forced: true);
        host.RunSeconds(1);
        Assert.False(host.Shows(TextProvider.GetText(door.promiseLoca)));
        NotificationManager.GetInstance()!.Notify(new BattleCompletedNotification(door.BattleId, 1), forced: true);
        host.Tap("DOOR_GO");
        host.Until(() => Scenes.CurrentNavigationData?.screenType == behind, "what lies behind it", 300);
        Settle();
    }

    /// <summary>The map leads into the hangar as well.</summary>
    [Fact]
    public void ADoorThatThePlayerHasUsedSaysNothingMore()
    {
        FtueManager.GetInstance()!.isComplete = true;
        var door = GameDataManager.Current!.features.Find(static door => door.type == GameDataManager.LockedFeature.Feature.SHOOTER)!;
        Player.GetBattleHistoryManager().FinishBattle(door.battle!, 3, []);
        // This visit is what silences the door. The notification sent at the end is the same one
        // that makes it speak in AGreatDoorOpensWithAWordAndLeadsIn.
        Home.OnHangar();
        host.Until(static () => Scenes.CurrentNavigationData?.screenType == ScreenType.HANGAR_MENU, "the hangar", 300);
        host.Tap("SKIP");
        Settle();
        Scenes.NavigationGoBack();
        host.Until(static () => Home is not null, "the way back", 300);
        Settle();
        NotificationManager.GetInstance()!.Notify(new BattleCompletedNotification(door.BattleId, 1), forced: true);
        host.RunSeconds(2);
        Assert.False(host.Shows(TextProvider.GetText(door.promiseLoca)));
    }

    /// <summary>
    /// Three stars in each battle of the normal regions, so that neither an open battle nor a
    /// missing star is left for the home page to point to.
    /// </summary>
    static void WinTheStory()
    {
        foreach (var battle in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(static region => region.GetBattleDatas())) Player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
    }

    [Fact]
    public void AfterTheStoryAGuestSpeaksOnceAnEveningAndWhenHeIsTouched()
    {
        WinTheStory();
        ComeHome();
        host.Until(IsHeard, "his greeting", 300);
        // He has greeted on the first visit, so for four seconds of the second one he must stay
        // silent, until he is touched.
        ComeHome();
        host.RunSeconds(4);
        Assert.False(IsHeard());
        host.Tap(Window.GetInChildren<Button>()!);
        Assert.True(IsHeard());
    }

    SceneObject Window => host.World.Scenes.All<NightLight>().Single().Object;
    /// <summary>
    /// His window holds a label only while he speaks.
    /// </summary>
    bool IsHeard() => Window.GetInChildren<Label>() is not null;

    [Fact]
    public void AfterTheStoryTheWayLeadsUpTheBeanstalk()
    {
        WinTheStory();
        Scenes.ForceBackMenu(ScreenType.HOME, true);
        MenuLoader.BasicMenuOpen(ScreenType.HOME);
        Settle();
        Assert.True(host.Shows(TextProvider.GetText("HOME_LEAF", "1", "100")));
        // With the story done the battle button leads straight to the team, with no map in
        // between.
        host.Tap("BATTLE");
        host.Until(static () => Scenes.GetCurrentMenu<EditTeam>() is not null, "the team for the first leaf", 300);
    }

    /// <summary>The next battle may ask for more than a victory.</summary>
    [Fact]
    public void WhoeverMissesStarsIsLedToThemAndNotUpTheBeanstalk()
    {
        var story = GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas();
        // The third battle now asks for all stars of the one before. Two wins with two stars leave
        // it closed, so the home page has to offer the second battle again, although it is won.
        story[2]!.unlockConditions[0].require3Stars = true;
        foreach (var battle in story.Take(2)) Player.GetBattleHistoryManager().FinishBattle(battle!, 2, []);
        Scenes.ForceBackMenu(ScreenType.HOME, true);
        MenuLoader.BasicMenuOpen(ScreenType.HOME);
        Settle();
        Assert.Equal((true, false), (host.Shows(story[1]!.GetNameLoca()), host.Shows(TextProvider.GetText("HOME_LEAF", "1", "100"))));
    }

    [Fact]
    public void ARoomWithoutMusicOfItsOwnOpensAllTheSame()
    {
        // Cuts the list to two entries, so that opening the shop must cope with music that isn't
        // there.
        Array.Resize(ref StaticGameConfigData.Current!.musicConfigs, 2);
        MenuLoader.BasicMenuOpen(ScreenType.SHOP);
        Settle();
        Assert.Equal(ScreenType.SHOP, Scenes.CurrentNavigationData!.screenType);
    }

    [Fact]
    public void WhomNewerContentAwaitsIsToldOnceAndGoesToFetchIt()
    {
        FtueManager.GetInstance()!.isComplete = true;
        DLCManager.GetInstance()!.SetDLCActiveDataRevision("m-next");
        ComeHome();
        Assert.Single(MenuManager.GetInstance()!.Object.All<GenericErrorPopup>());
        Assert.True(host.Shows(TextProvider.GetText("DLC_UPDATE_TITLE")));
        // Back must not close the notice, for the OK tapped next belongs to it.
        host.Press(Key.Back);
        host.Tap("OK");
        host.Until(static () => Scenes.CurrentSceneType == SceneType.SPLASH, "the start", 300);
    }

    /// <summary>On two screens side by side, too, nothing lies on the leader's name, and his hat stays in the window.</summary>
    [Theory, InlineData(1920), InlineData(2560), InlineData(3840)]
    public void TheLeaderIsSeenInWindowsOfAllWidths(int width)
    {
        var leader = GameDataManager.Current!.GetPlayableUnitDataList().Values.First(static toy => toy.AssetName == "tin-soldier");
        Player.GetUnitManager().CreateUnitConfig(leader);
        Reopen();
        host.World.Screen.Resize(width, 1080);
        host.Run(5);
        // The plate is the nearest image around the label with the leader's name. Its far corner
        // may not reach below the start of the first mode button, and the top of the figure must
        // lie within the window's height of 1080, which is the same in all three cases.
        var plate = host.Find(leader.GetNameLoca())!.Object.GetInParents<Image>()!.Rect;
        var figure = host.World.Scenes.All<Figure>().Single(figure => figure.Object.Name == leader.AssetName);
        Assert.InRange(plate.ToWorld(plate.Size).Y, 0, Home.modes[0].modeButton.Transform.ToWorld(default).Y);
        Assert.InRange(figure.Transform.ToWorld(new(0, figure.Look.Box.Top)).Y, 0, 1080);
    }

    /// <summary>
    /// Switching the page off and on makes it read its state again without leaving the scene; the
    /// three frames let the change arrive.
    /// </summary>
    void Reopen()
    {
        Home.Object.IsActive = false;
        Home.Object.IsActive = true;
        host.Run(3);
    }
}
