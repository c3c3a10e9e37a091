/*
 * Plays the toy list, the toy page and the ways leading from them in the running game, and checks
 * what the player sees against what the account holds. xUnit builds the class anew for each case,
 * so the constructor gives the player a tin-soldier before every test. A test then sets money,
 * pieces or levels straight through the managers, goes to a page by tap or through MenuLoader, and
 * waits for it before reading anything there. Rebuilding the scene replaces its pages, so they
 * have to be looked up again afterwards.
 */
namespace TinAndThread.Tests;

/// <summary>From the home page to a stronger toy, by taps alone.</summary>
public sealed class HeroesTests : AtHome
{
    const string Toy = "tin-soldier";

    readonly PlayableUnitConfig toy;

    public HeroesTests()
    {
        toy = Player.GetUnitManager().CreateUnitConfig(Data(Toy));
    }

    /// <summary>
    /// Looked up afresh at each use, so it follows a rebuilt page. The ! checks nothing: before the
    /// page is open this is null, so wait for UnitDetail first.
    /// </summary>
    static UnitDetail Screen => Scenes.GetCurrentMenu<UnitDetail>()!;
    static PlayableUnitData Data(string name) => GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == name);
    /// <summary>
    /// Reads the level from the local save rather than from memory. A unit that isn't saved gives
    /// 0, so an expected 1 also proves that the unit was written.
    /// </summary>
    static int SavedLevel(PlayableUnitConfig unit) =>
        AccountJson.Read(UserHelper.GetAccountLocalSave())!.player!.unitInventory!.content!.Find(saved => saved.id == unit.unitData!.internalId)?.level ?? 0;

    /// <summary>
    /// Sets the two balances rather than adding to them: after a gift of 50 gold and a price of 30,
    /// exactly 20 are left.
    /// </summary>
    static void Give(long gold, long nectar)
    {
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, gold, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.NECTAR, nectar, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
    }

    static void Have(PlayableUnitData unit, int pieces) => Player.GetInventoryManager().SetShardQuantityForUnit(unit.internalId, pieces, ReceivableSourceEnum.GIFT);

    /// <summary>
    /// Waits for UnitList by type, so it suits a player without a gun; the tests that create
    /// cork-cannon before tapping HEROES wait for ShooterUnitList or IUnitList instead.
    /// </summary>
    void OpenFromHome(PlayableUnitConfig unit)
    {
        host.Tap("HEROES");
        host.Until(() => Scenes.GetCurrentMenu<UnitList>() is not null, "the list", 300);
        Settle();
        host.Tap(unit.unitData!.GetNameLoca());
        host.Until(() => Scenes.GetCurrentMenu<UnitDetail>() is not null, "the toy", 300);
        Settle();
    }

    [Fact]
    public void WhoHasAGunFindsItsShelfBesideTheToys()
    {
        Player.GetUnitManager().CreateUnitConfig(Data("cork-cannon"));
        host.Tap("HEROES");
        host.Until(() => Scenes.GetCurrentMenu<ShooterUnitList>() is not null, "the list", 300);
        Settle();
        host.Tap(TextProvider.GetText("HANGAR_GUNS"));
        Settle();
        host.Tap(Data("cork-cannon").GetNameLoca());
        host.Until(() => Scenes.GetCurrentMenu<UnitDetail>() is not null, "the gun", 300);
    }

    [Fact]
    public void WhoHasFoughtForAGunComesBackToItsShelf()
    {
        var gun = Player.GetUnitManager().CreateUnitConfig(Data("cork-cannon"));
        MenuLoader.GetInstance()!.OpenMenu(UnitList.Whole());
        Settle();
        host.Tap(TextProvider.GetText("HANGAR_GUNS"));
        Settle();
        host.Tap(gun.unitData!.GetNameLoca());
        host.Until(() => Scenes.GetCurrentMenu<UnitDetail>() is not null, "the gun", 300);
        Settle();
        ComeBackFromABattle();
        Scenes.NavigationGoBack();
        host.Until(() => Scenes.GetCurrentMenu<ShooterUnitList>() is not null, "the list again", 300);
        Settle();
        // No tab is chosen here: the list has to open by itself on the shelf it was left on,
        // although the scene was rebuilt in between.
        Assert.True(host.CanTap(gun.unitData.GetNameLoca()));
    }

    /// <summary>
    /// Fights nothing: it rebuilds the menu scene, as happens after a battle. The old page is a
    /// UnitDetail too, so the wait compares with the one seen before and ends only at a new
    /// instance.
    /// </summary>
    void ComeBackFromABattle()
    {
        var seen = Screen;
        Scenes.StartRoutine(Scenes.ReconstructScene(SceneType.MENU, keeploadingScreen: false));
        host.Until(() => Scenes.GetCurrentMenu<UnitDetail>() is { } again && again != seen, "the toy again", 300);
        Settle();
    }

    [Fact]
    public void AFilterHoldsForItsOwnShelfAlsoAfterALookAtAToy()
    {
        Player.GetUnitManager().CreateUnitConfig(Data("cork-cannon"));
        MenuLoader.GetInstance()!.OpenMenu(new ShooterUnitListMenuData { startingTab = ShooterUnitList.Guns });
        Settle();
        // The gun shelf is narrowed to a trait that cork-cannon lacks, so the gun must vanish
        // there while the toy shelf, whose filter wasn't touched, keeps tin-soldier.
        Shelf(ShooterUnitList.Guns).FilterChange(TraitEnum.Gunship_Secondary);
        Check();
        Scenes.GetCurrentMenu<ShooterUnitList>()!.GetUnitButton(toy.unitData!)!.Click();
        Settle();
        Assert.NotNull(Scenes.GetCurrentMenu<UnitDetail>());
        Scenes.NavigationGoBack();
        Settle();
        Check();

        void Check()
        {
            Scenes.GetCurrentMenu<ShooterUnitList>()!.SelectTab(ShooterUnitList.Toys);
            Settle();
            Assert.Null(Shelf(ShooterUnitList.Guns).unitList.GetUnitButton(Data("cork-cannon")));
            Assert.NotNull(Shelf(ShooterUnitList.Toys).unitList.GetUnitButton(toy.unitData!));
        }

        // The tab number doubles as the position among the shelves, and hidden shelves have to be
        // counted in, because the gun shelf is read while the toy shelf is open.
        static UnitShelf Shelf(int tab) => Scenes.GetCurrentMenu<ShooterUnitList>()!.Object.All<UnitShelf>(alsoInactive: true).ElementAt(tab);
    }

    [Fact]
    public void TheHeaderCountsThoseBehindTheFilterAlsoAfterALookAtAToy()
    {
        host.Tap("HEROES");
        host.Until(() => Scenes.GetCurrentMenu<UnitList>() is not null, "the list", 300);
        Settle();
        var all = Count();
        Scenes.GetCurrentMenu<UnitList>()!.Object.All<UnitShelf>().Single().FilterChange(toy.unitData!.rarity);
        var filtered = Count();
        // Without this, a filter that hides nobody would let the last comparison pass even if the
        // header forgot the filter.
        Assert.NotEqual(all, filtered);
        Scenes.GetCurrentMenu<UnitList>()!.GetUnitButton(toy.unitData)!.Click();
        host.Until(() => Scenes.GetCurrentMenu<UnitDetail>() is not null, "the toy", 300);
        Settle();
        Scenes.NavigationGoBack();
        Settle();
        Assert.Equal(filtered, Count());

        static string Count() => Header.GetInstance()!.FindActiveHeaderComponent<AvailableUnitComponent>()!.numberAvailableUnit.PlainText;
    }

    /// <summary>It can stand by nobody in a castle or in the arena.</summary>
    [Fact]
    public void AStrongGunMakesNoFoeStronger()
    {
        var before = Measure();
        Player.GetUnitManager().CreateUnitConfig(Data("cork-cannon")).UpdateStats(3, 60, 0, [], 0);
        Assert.Equal(before, Measure());

        static (int, long, int) Measure()
        {
            // Each measure enters through a new AccountCastle, so nothing the first one holds can
            // hide a change made by the gun.
            var run = new AccountCastle().Enter(GameDataManager.Current!.GetRegistryCastleData().Records.First());
            return (ArenaRivals.OwnPower, run.playerPowerAtStart, run.baseLvl);
        }
    }

    [Fact]
    public void WhoIsReadyToJoinIsInViewAlsoAfterALevel()
    {
        var friend = Data("bear-medic");
        // With 200 pieces, a toy this test doesn't create is ready to join. They are set before
        // the list opens; the level raised on another toy in between must not push the friend out
        // of view.
        Have(friend, 200);
        OpenFromHome(toy);
        Give(gold: 50, nectar: 100);
        host.Tap("UNIT_LEVEL_UP");
        Scenes.NavigationGoBack();
        Settle();
        host.RunSeconds(1);
        Assert.True(host.CanTap(friend.GetNameLoca()));
    }

    [Fact]
    public void APaidLevelMakesAToyStrongerForGood()
    {
        Give(gold: 50, nectar: 100);
        var (power, attack) = (toy.GetPower(), toy.GetBattleLibBaseStats().attack);
        OpenFromHome(toy);
        var receipts = Receipts.Collect();
        host.Tap("UNIT_LEVEL_UP");
        // Going from level 1 to 2 costs 30 gold and 8 nectar: 50 - 30 = 20 and 100 - 8 = 92. The
        // receipts are collected from before the tap, or both payments would be missed.
        Assert.Equal((2, 20L, 92L), (toy.level, Held(CurrencyEnum.GOLD), Held(CurrencyEnum.NECTAR)));
        Assert.Equal(["8 NECTAR", "30 GOLD"], receipts.Paid);
        Assert.True(toy.GetPower() > power && toy.GetBattleLibBaseStats().attack > attack);
        Assert.True(host.Shows(TextProvider.BigNumbers(toy.GetPower())));
        Assert.Equal(2, SavedLevel(toy));

        // The next level costs 50: nothing happens, and the player is told what is missing.
        host.Tap("UNIT_LEVEL_UP");
        host.Tap("UNIT_LEVEL_UP");
        Assert.True(host.Shows(TextProvider.GetText("MATERIALS_ERROR_BUTTONS")));
        Assert.Equal((2, 20L, 92L), (toy.level, Held(CurrencyEnum.GOLD), Held(CurrencyEnum.NECTAR)));
    }

    /// <summary>Those beside it stand at the window.</summary>
    [Fact]
    public void AToyMayHaveAPlaceOfItsOwn()
    {
        const string place = "world/gift-room";
        // Set before the page opens. The next toy has another background, so the picture must go
        // when leafing on and come back on the welcome page, which is given the same unit data.
        toy.unitData!.unitDetailBackground = new(place);
        OpenFromHome(toy);
        Assert.True(IsShown());
        Screen.OnNextUnitButtonClick();
        host.Run(3);
        Assert.False(IsShown());
        MenuLoader.GetInstance()!.OpenMenu(new NewUnitMenuData(toy.unitData, static () => { }));
        host.Until(static () => Scenes.GetCurrentMenu<MenuNewUnit>() is not null, "the welcome", 300);
        Settle();
        Assert.True(IsShown());

        bool IsShown() => host.World.Scenes.All<Image>().Any(static image => image is { Picture.Id: place, IsEnabled: true });
    }

    [Fact]
    public void WhoLeafsThroughTheToysComesBackToTheSamePage()
    {
        OpenFromHome(toy);
        host.Tap(TextProvider.GetText("UNIT_TAB_SKILLS"));
        host.Run(2);
        var last = ScreenReader.Middle(Screen.Object.All<UnitDetailSkill>().Last());
        Screen.OnNextUnitButtonClick();
        host.Run(2);
        Screen.OnPreviousUnitButtonClick();
        host.Run(2);
        // The middle of the last skill stands in for the open tab and its layout: leafing one on
        // and one back must restore it together with the toy.
        Assert.Equal((toy, last), (Screen.Config, ScreenReader.Middle(Screen.Object.All<UnitDetailSkill>().Last())));
    }

    [Fact]
    public void WhatHasNoEntryIsShownPlainlyAndWhatHasNoLockIsOpen()
    {
        var data = GameDataManager.Current!;
        data.rarityDatas.Clear();
        data.classDatas.Clear();
        data.traitDatas.Clear();
        data.features.Clear();
        host.Tap("HEROES");
        host.Until(() => Scenes.GetCurrentMenu<UnitList>() is not null, "the list", 300);
        Settle();
        // With no features listed, both entries can be tapped: a feature without an entry counts
        // as open rather than locked.
        Assert.True(host.CanTap("LINKED_LVL_TITLE") && host.CanTap("CRUSH_MACHINE_HEADER"));
        Have(Data("bramble"), 32);
        MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(null, Data("bramble")));
        host.Until(() => Scenes.GetCurrentMenu<UnitDetail>() is not null, "the toy", 300);
        Settle();
        host.Tap("UNIT_UNLOCK");
        host.Until(() => host.CanTap("GREAT"), "its welcome", 600);
    }

    /// <summary>
    /// The neighbours keep the order the list had when the toy was opened: levels 30, 20, 10.
    /// Raising the middle one to 50 would put it first if the order were made again, and the step
    /// onward would then reach toy instead of last. Owning a gun brings up the other kind of list,
    /// so both are tried.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoRaisesAToyStillFindsItsNeighbours(bool hasGun)
    {
        if (hasGun) Player.GetUnitManager().CreateUnitConfig(Data("cork-cannon"));
        Give(gold: 1_000_000, nectar: 1_000_000);
        PlayableUnitConfig next = Player.GetUnitManager().CreateUnitConfig(Data("bear-medic")), last = Player.GetUnitManager().CreateUnitConfig(Data("nut-knight"));
        foreach (var (unit, level) in new[] { (toy, 30), (next, 20), (last, 10) }) unit.UpdateStats(3, level, 0, [], 0);
        host.Tap("HEROES");
        host.Until(() => Scenes.CurrentMenu is IUnitList, "the list", 300);
        Settle();
        // Also whom a filter hides stands there.
        if (!hasGun) host.Tap(Scenes.CurrentMenu!.Object.All<FilterButton>().First(button => toy.unitData!.traitMask.Equals(button.Value)));
        host.Tap(toy.unitData!.GetNameLoca());
        host.Until(() => Scenes.GetCurrentMenu<UnitDetail>() is not null, "the toy", 300);
        Settle();
        Screen.OnNextUnitButtonClick();
        Assert.Equal(next, Screen.Config);
        next.UpdateStats(3, 50, 0, [], 0);
        host.Tap("UNIT_LEVEL_UP");
        Screen.OnNextUnitButtonClick();
        Assert.Equal(last, Screen.Config);
        Screen.OnPreviousUnitButtonClick();
        Screen.OnPreviousUnitButtonClick();
        Assert.Equal(toy, Screen.Config);
    }

    [Fact]
    public void AFilterShowsOnlyWhatIsChosenUntilAllAreWanted()
    {
        host.Tap("HEROES");
        host.Until(() => Scenes.GetCurrentMenu<UnitList>() is not null, "the list", 300);
        Settle();
        var list = Scenes.GetCurrentMenu<UnitList>()!;
        // The initialisers run from left to right: all is counted before a filter is set, and
        // Water is added on top of Medic, so waterMedics counts those that are both.
        int all = list.unitList.Count, medics = Choose(TraitEnum.Medic), waterMedics = Choose(ClassEnum.Water);
        Assert.Equal(All(unit => unit.traitMask == TraitEnum.Medic), medics);
        Assert.Equal(All(unit => unit.traitMask == TraitEnum.Medic && unit.classMask == ClassEnum.Water), waterMedics);
        Assert.True(waterMedics < medics && medics < all);

        // As after a battle.
        Scenes.StartRoutine(Scenes.ReconstructScene(SceneType.MENU, keeploadingScreen: false));
        host.Until(() => Scenes.GetCurrentMenu<UnitList>() is { } again && again != list, "the list again", 300);
        Settle();
        list = Scenes.GetCurrentMenu<UnitList>()!;
        Assert.Equal(waterMedics, list.unitList.Count);
        host.Tap("FILTER_ALL");
        Assert.Equal(all, list.unitList.Count);

        int Choose(Enum value)
        {
            // Equals on a boxed enum compares the type as well as the number, so a trait can't be
            // mistaken for a class with the same value.
            host.Tap(list.Object.All<FilterButton>().First(button => value.Equals(button.Value)));
            return list.unitList.Count;
        }

        static int All(Func<PlayableUnitData, bool> isWanted) => GameDataManager.Current!.GetPlayableUnitDataList().Values.Count(unit => !unit.hideInUnitList && isWanted(unit));
    }

    [Fact]
    public void TheListKnowsWhatWasWonWhileAToyWasLookedAt()
    {
        OpenFromHome(toy);
        ComeBackFromABattle();
        // The pieces come while the toy's page is open, after the rebuild, so the list has to show
        // them on the way back: 7 held of the 20 that the second star costs.
        Have(toy.unitData!, 7);
        Scenes.NavigationGoBack();
        host.Until(() => Scenes.GetCurrentMenu<UnitList>() is not null, "the list again", 300);
        Settle();
        Assert.True(host.Shows("7/20"));
    }

    /// <summary>
    /// Star 2 costs 20 pieces: 20 leave 0, 25 leave 5. With 19 the button offers UNIT_FIND instead,
    /// the tap leads to the ways to find more, and star and pieces stay at 1 and 19.
    /// </summary>
    [Theory]
    [InlineData(20, 2, 0)]
    [InlineData(25, 2, 5)]
    [InlineData(19, 1, 19)]
    public void AStarCostsPiecesOfTheToy(int pieces, int star, int left)
    {
        Have(toy.unitData!, pieces);
        OpenFromHome(toy);
        host.Tap(pieces < 20 ? "UNIT_FIND" : "UNIT_EVOLVE");
        Assert.Equal(pieces < 20, Scenes.CurrentNavigationData is FindShortcutData);
        Assert.Equal((star, left), (toy.star, Player.GetInventoryManager().GetShardQuantityForUnit(toy.unitData!.internalId)));
        // Star and pieces are checked before this wait, so they have to be booked at the tap and
        // not at the end of the animation.
        if (pieces >= 20) host.Until(Screen.IsStarUpAnimationFinished, "the star has landed", 300);
    }

    [Fact]
    public void AToyWithAllItsPiecesWakesUpAndIsWelcomed()
    {
        var sleeper = Data("bramble");
        // Waking costs 30 of the 32 pieces and leaves 2. The player has no config for this toy
        // yet, so the page is opened with null and the unit data alone.
        Have(sleeper, 32);
        MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(null, sleeper));
        host.Until(() => Scenes.GetCurrentMenu<UnitDetail>() is not null, "the toy", 300);
        Settle();
        host.Tap("UNIT_UNLOCK");
        host.Until(() => Scenes.GetCurrentMenu<MenuNewUnit>() is not null, "its welcome", 300);
        host.Until(() => host.CanTap("GREAT"), "a look at it", 300);
        host.Tap("GREAT");
        host.Until(() => Scenes.GetCurrentMenu<UnitDetail>() is not null, "the toy again", 300);
        Settle();
        Assert.True(host.CanTap("UNIT_LEVEL_UP"));
        Assert.Equal((1, 2, 2), (Screen.UnitLevel, Screen.StarLevel, Player.GetInventoryManager().GetShardQuantityForUnit(sleeper.internalId)));
        Assert.Equal(1, SavedLevel(Screen.Config!));
    }

    [Fact]
    public void ANewToyIsWelcomedAlsoWhenThePageIsBuiltAnewMeanwhile()
    {
        UserHelper.FinishFtue(true);
        FtueManager.GetInstance()!.isComplete = true;
        // There is no wait between this call and the rebuild below: the welcome is asked for just
        // as the scene is about to be replaced, and must still come up afterwards.
        NewUnitsManager.GetInstance()!.Show([toy.unitData!]);
        // As when a battle can't begin.
        Scenes.StartRoutine(Scenes.ReconstructScene(SceneType.MENU, keeploadingScreen: false));
        host.Until(() => host.CanTap("GREAT"), "its welcome", 900);
    }

    [Fact]
    public void ANewSkillIsCelebrated()
    {
        Give(gold: 1_000_000, nectar: 1_000_000);
        toy.UpdateLevel(9);
        OpenFromHome(toy);
        // Whoever taps on doesn't tap it away.
        var button = ScreenReader.Middle(host.Find("UNIT_LEVEL_UP")!);
        for (var tap = 0; tap < 4; tap++)
        {
            // Taps a fixed point, measured once, as the popup may cover the button by the later
            // taps. Four taps 0.15 seconds apart take 0.6 seconds, and the celebration has to
            // outlast them.
            host.Tap(button);
            host.RunSeconds(0.15f);
        }
        host.Until(() => host.CanTap("GREAT"), "the new skill", 300);
        Assert.True(host.Shows(TextProvider.GetText(toy.unitData!.GetActionSkill(1, 1)!.nameLoca)));
        host.Tap("GREAT");
        Assert.False(Screen.HasPendingOrRunningSkillUp());
    }

    /// <summary>A forced way to another page, or back to this one, may come in the middle of them.</summary>
    [Theory, InlineData(ScreenType.UNIT_DETAIL), InlineData(ScreenType.HOME)]
    public void AForcedWayLeavesNoCelebrationThatCannotBeClosed(ScreenType target)
    {
        OpenFromHome(toy);
        // Starts the run of celebrations directly, without paying for levels, so the forced way
        // cuts in while the first one is open.
        Screen.DisplaySkillUpSequence(2, 30);
        host.Until(() => host.CanTap("GREAT"), "the first skill", 300);
        Scenes.ForceBackMenu(target, needTransition: target == ScreenType.HOME);
        host.RunSeconds(1.5f);
        Assert.Equal(target, Scenes.CurrentMenu!.Data!.screenType);
        Assert.Equal(target == ScreenType.UNIT_DETAIL, host.CanTap("GREAT"));
        // Closes what is left one by one. The limit of 10 ends the loop if a popup refuses to
        // close, and the check below then fails instead of the test hanging.
        for (var left = 10; left > 0 && host.CanTap("GREAT"); left--)
        {
            host.Tap("GREAT");
            host.RunSeconds(1.5f);
        }
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
    }

    [Fact]
    public void WhoFightsForPiecesComesBackToTheirToy()
    {
        // The battle is played out by AUTO and has to end in victory, so the outcome rests on
        // these four stars and level 60.
        toy.UpdateStats(4, 60, 0, [], 0);
        var pieces = Player.GetInventoryManager().GetShardQuantityForUnit(toy.unitData!.internalId);
        OpenFromHome(toy);
        host.Tap("UNIT_FIND");
        host.Until(() => Scenes.GetCurrentMenu<FindShortcutMenu>() is not null, "the ways to its pieces", 300);
        Settle();
        host.Tap("BATTLE");
        // He has not been in that region yet.
        foreach (var step in new[] { "SKIP", "REGION_ENTER", "TEAM_START" }) host.Tap(step, patience: 3000);
        host.Tap("AUTO", patience: 3000);
        host.Until(() => host.CanTap("CONTINUE"), "the victory");
        host.RunSeconds(3);
        host.Tap("CONTINUE");
        host.Until(() => Scenes.GetCurrentMenu<FindShortcutMenu>() is not null, "the ways to its pieces", 3000);
        Settle();
        Assert.True(Player.GetInventoryManager().GetShardQuantityForUnit(toy.unitData.internalId) > pieces);
        host.Press(Key.Back);
        Settle();
        Assert.Equal(toy.unitData, Screen.UnitData);
    }

    /// <summary>A toy's page names the battles with its pieces, and leads straight there.</summary>
    [Fact]
    public void NoWayLeadsAroundTheMirrorsDoor()
    {
        var (history, battles) = (Player.GetBattleHistoryManager(), GameDataManager.Current!.GetBattleDataList());
        var mirror = GameDataManager.Current.GetRegionList(BattleModeEnum.MIRROR)!.regionList[0];
        // The region is registered first, so the refusal that follows is down to the missing
        // battle of MirrorUnlockId and not to an unregistered region.
        history.RegisterRegion(mirror.internalId);
        Assert.False(history.IsUnlocked(mirror.GetBattleDatas()[0]!));
        history.FinishBattle(battles[MenuLoader.MirrorUnlockId], 3, []);
        Assert.True(history.IsUnlocked(mirror.GetBattleDatas()[0]!));
    }

    [Fact]
    public void PiecesOfAGunAreWonBehindTheMatchboxesAndSoldInTheShop()
    {
        foreach (var battle in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.Take(4).SelectMany(region => region.GetBattleDatas())) Player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(Player.GetUnitManager().CreateUnitConfig(Data("cork-cannon"))));
        host.Until(() => Scenes.GetCurrentMenu<UnitDetail>() is not null, "the gun", 300);
        Settle();
        host.Tap("UNIT_FIND");
        host.Until(() => Scenes.GetCurrentMenu<FindShortcutMenu>() is not null, "the ways to its pieces", 300);
        Settle();
        // Distinct folds several battles into one entry, and the order counts: Section stands
        // first, and FIND_GO below is expected to lead to the shop.
        Assert.Equal([ShortcutEnum.Section, ShortcutEnum.Battle], Scenes.GetCurrentMenu<FindShortcutMenu>()!.Object.All<ShortcutPanel>().Select(way => way.GetShortcutEnum()).Distinct());
        host.Tap("FIND_GO");
        host.Until(() => Scenes.GetCurrentMenu<MenuShop>() is not null, "the shop", 300);
        Settle();
        Assert.True(host.CanTap("CORK_CANNON_PIECES"));
    }

    [Fact]
    public void ASkillSaysWhatItMakesOfAnAttack()
    {
        toy.UpdateStats(4, 60, 0, [], 0);
        OpenFromHome(toy);
        host.Tap(TextProvider.GetText("UNIT_TAB_SKILLS"));
        host.Tap(TextProvider.GetText("CORK_SHOT"));
        host.RunSeconds(0.5f);
        Assert.True(host.Shows("= " + TextProvider.BigNumbers(toy.GetAttack())));
    }

    /// <summary>With enough stars the levels end before the stars do.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    public void TheLastLevelAsksForNothingMore(int stars)
    {
        Give(gold: 1_000_000, nectar: 1_000_000);
        // Stars and level are set together: at the highest level, 100, neither five nor seven
        // stars may bring a call for one more, here 6 or 8.
        toy.UpdateStats(stars, GameConstants.maxUnitLevel, 0, [], 0);
        OpenFromHome(toy);
        Assert.True(host.Shows("/ 100"));
        Assert.False(host.Shows(TextProvider.GetText("MATERIALS_ERROR_STARS_REQUIRED", $"{stars + 1}")));
        host.Tap("UNIT_LEVEL_UP");
        Assert.True(host.Shows(TextProvider.GetText("MATERIALS_ERROR_MAXED_OUT")));
        Assert.Equal((GameConstants.maxUnitLevel, 1_000_000L), (toy.level, Held(CurrencyEnum.GOLD)));
    }

    [Fact]
    public void AKeyRaisesOneLevel()
    {
        Give(gold: 1_000_000, nectar: 1_000_000);
        OpenFromHome(toy);
        host.Tap("UNIT_LEVEL_UP");
        Focus.Set(host.Find("UNIT_LEVEL_UP")!.Object.GetInParents<Button>());
        host.Press(Key.Enter);
        // One tap leads from 1 to 2, one key press from 2 to 3. A 4 would mean that the press had
        // counted twice.
        Assert.Equal((3, 3), (toy.level, SavedLevel(toy)));
    }

    [Fact]
    public void WhoSpentTheLastForANewSkillIsToldWhatIsMissing()
    {
        toy.UpdateLevel(9);
        // The price depends on the level, so it is read after UpdateLevel(9). Exactly that much is
        // given, which leaves nothing for the level after 10.
        Give(toy.GetLevelingCost(CurrencyEnum.GOLD), toy.GetLevelingCost(CurrencyEnum.NECTAR));
        OpenFromHome(toy);
        host.Tap("UNIT_LEVEL_UP");
        host.Until(() => host.CanTap("GREAT"), "the new skill", 300);
        host.Tap("GREAT");
        host.RunSeconds(1);
        host.Tap("UNIT_LEVEL_UP");
        Assert.Equal((10, true), (toy.level, host.Shows(TextProvider.GetText("MATERIALS_ERROR_INSUFFICIENT"))));
    }

    [Fact]
    public void WhoSpentTheLastWithAKeyIsToldWhatIsMissing()
    {
        Give(gold: 50, nectar: 100);
        OpenFromHome(toy);
        Focus.Set(host.Find("UNIT_LEVEL_UP")!.Object.GetInParents<Button>());
        host.Press(Key.Enter);
        // The first press pays 30 of the 50 gold and must not complain yet, though the 20 left are
        // too few for the next level at 50. The complaint belongs to the second press.
        Assert.Equal((2, false), (toy.level, host.Shows(TextProvider.GetText("MATERIALS_ERROR_BUTTONS"))));
        host.Press(Key.Enter);
        Assert.True(host.Shows(TextProvider.GetText("MATERIALS_ERROR_BUTTONS")));
    }

    /// <summary>
    /// A held press stops at the next multiple of five: 1 goes to 5, and 17 goes to 20.
    /// </summary>
    [Theory]
    [InlineData(1, 5)]
    [InlineData(17, 20)]
    public void AHeldButtonRaisesLevelAfterLevelToTheNextFifth(int from, int to)
    {
        Give(gold: 1_000_000, nectar: 1_000_000);
        toy.UpdateStats(1, from, 0, [], 0);
        OpenFromHome(toy);
        var button = ScreenReader.Middle(host.Find("UNIT_LEVEL_UP")!);
        host.World.Input.Press(Input.Mouse, button);
        host.Until(() => toy.level == to, "the last level of the press", 300);
        // The button stays held for another second, which shows that the raising has really
        // stopped at this level; the release comes after.
        host.RunSeconds(1);
        host.World.Input.Release(Input.Mouse, button);
        host.Run(3);
        Assert.Equal((to, to), (toy.level, SavedLevel(toy)));
        // At 20 a toy with one star has used up its levels, so the page asks for a second star; at
        // 5 it must not.
        Assert.Equal(to == GameConstants.maxLevelPerStarLevel, host.Shows(TextProvider.GetText("MATERIALS_ERROR_STARS_REQUIRED", "2")));
    }
}
