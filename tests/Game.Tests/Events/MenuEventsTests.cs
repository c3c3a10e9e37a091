/*
 * Plays the events page, the mine, the arena and the fair in a headless game and checks what the
 * clock, the tickets and finished battles change there. GoToTheEvents and GoToTheFair bring the
 * tests to their start: they skip to a fitting time, update the schedule and write battles into
 * the history as finished. The clock is moved before the schedule is updated, so that the schedule
 * is worked out for the new time. From there the tests steer by taps, the back key or
 * EventManager, and read the current menu, the header and the player's state.
 */
namespace TinAndThread.Tests;

/// <summary>The way from home to the mine, and what a dig there changes.</summary>
public sealed class MenuEventsTests : AtHome
{
    /// <summary>
    /// The anchor of a round of four days. It is cut to a whole day where it is used, so its hour
    /// does not count.
    /// </summary>
    static readonly DateTime night = new(2026, 3, 2, 20, 0, 0, DateTimeKind.Utc);

    static MiningEventData Mine => GameDataManager.Current!.GetRegistryEventData().Records.OfType<MiningEventData>().First(mine => mine.MiningEventType == MiningEventData.MiningType.GOLD);
    static ScreenType? Menu => MenuManager.GetInstance()!.CurrentMenu?.Data.screenType;
    static BattleHistoryManager History => Player.GetBattleHistoryManager();

    /// <summary>On a night on which the mine has buttons, after the first lord.</summary>
    void GoToTheEvents()
    {
        var clock = host.World.Clock;
        // Skips to the next day that lies a multiple of four days from the anchor. Five days after
        // it, 5 % 4 is 1 and three days are skipped; one day before it, -1 gives (4 + 1) % 4, so
        // one. On a fitting day the outer % 4 turns 4 into 0 and the clock stays.
        clock.Skip(TimeSpan.FromDays((4 - (TickSpan.Now / TimeSpan.TicksPerDay - night.Ticks / TimeSpan.TicksPerDay) % 4) % 4));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        foreach (var battle in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas()) History.FinishBattle(battle!, 3, []);
        MenuLoader.BasicMenuOpen(ScreenType.EVENTS);
        Settle();
    }

    [Fact]
    public void ANewcomerDigsOpensTheNextTunnelAndIsLedHomeWhenTheMineCloses()
    {
        GoToTheEvents();
        host.Tap("EVENT_GO_MINING");
        Settle();
        Assert.Equal((ScreenType.MINING, 3), (Menu, Mine.TryResource.GetQuantity()));
        var signs = host.World.Scenes.All<MiningEventBattleEntry>().Select(static tunnel => tunnel.BannerIndex).ToList();
        // Pairs each sign with the next one, so no two neighbours may look alike. Signs 0, 1, 1
        // would give (0, 1) and (1, 1), and the second pair would fail.
        Assert.DoesNotContain(signs.Zip(signs.Skip(1)), static pair => pair.First == pair.Second);

        // Tickets may go and come while the page is open.
        HaveTickets(0);
        // There is nothing to pay with, so the tap must leave the player in the mine. With three
        // tickets the same button leads to the team.
        host.Tap("MINE_DIG");
        Settle();
        Assert.Equal(ScreenType.MINING, Menu);
        HaveTickets(3);
        host.Tap("MINE_DIG");
        Settle();
        Assert.Equal(ScreenType.EDIT_TEAM, Menu);
        host.Press(Key.Back);
        Settle();

        // Written into the history instead of being fought. It has to open the second tunnel and
        // leave the third shut.
        History.FinishBattle(Mine.Battles[0]!, 3, []);
        Assert.True(History.CheckUnlockedBattle(Mine.Battles[1]!));
        Assert.False(History.CheckUnlockedBattle(Mine.Battles[2]!));

        // Without a ticket the poster promises nothing, but the mine stays open.
        HaveTickets(0);
        host.Press(Key.Back);
        Settle();
        host.Tap("EVENT_TRIES_SPENT");
        Settle();
        Assert.Equal(ScreenType.MINING, Menu);

        // The mine's night is over a day later. The player is told so first, and is led home once
        // he closes the popup.
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is GenericErrorPopup, "the word of the end");
        host.RunSeconds(2);
        MenuManager.GetInstance()!.ActivePopup!.Close();
        host.Until(() => Menu == ScreenType.HOME, "the home page");

        EventManager.GetInstance()!.Go(GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First());
        host.Until(() => Menu == ScreenType.PVP_MENU, "the arena");
        host.RunSeconds(1);
        Assert.NotNull(Header.GetInstance()!.FindActiveHeaderComponent<EventTimerComponent>()!.Object.GetInChildren<Label>());

        void HaveTickets(int count)
        {
            // Sets the number held and does not add to it, so 0 takes all the tickets away.
            Player.GetInventoryManager().UpdateItem(Mine.TryResource.itemType, Mine.TryResource.internalId, count, false, 0, 0);
            // The open page needs a moment to take in the new number before the next tap.
            host.RunSeconds(1.1f);
        }
    }

    [Fact]
    public void TheTicketsStandWhereTheyWereLeftForALookAtAnotherTab()
    {
        foreach (var battle in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(static region => region.GetBattleDatas())) History.FinishBattle(battle!, 3, []);
        GoToTheEvents();
        var tickets = host.World.Scenes.All<MenuEventItem>().First().Object.GetInParents<ScrollView>()!;
        host.Tap(TextProvider.GetText("MENU_EVENT_INACTIVE_TAB"));
        host.RunSeconds(1);
        tickets.Position = tickets.Farthest with { Y = 0 };
        var left = tickets.Position;
        // Makes sure that the list could scroll at all; otherwise the comparison at the end would
        // hold for a list that never moved.
        Assert.True(left.X > 0);
        host.Tap(TextProvider.GetText("MENU_EVENT_ACTIVE_TAB"));
        host.RunSeconds(1);
        // Both tabs share one ScrollView. The other tab has to start at the beginning, and the
        // first gets its own position back when it is chosen again.
        Assert.Equal(default, tickets.Position);
        host.Tap(TextProvider.GetText("MENU_EVENT_INACTIVE_TAB"));
        host.RunSeconds(1);
        Assert.Equal(left, tickets.Position);
    }

    [Fact]
    public void WhoseCalendarEndsUnderTheOpenPageSeesThatOfTheNextWeek()
    {
        // In the whole game the account is loaded last, and hears last of what has opened.
        Player.GetDailyLoginManager().StartScheduleListening();
        GoToTheEvents();
        Assert.Contains(TextProvider.GetText("EVENT_CALENDAR_DESC"), Tickets());
        // The week passes while the page stays open, and nothing opens it anew. The page itself
        // has to put the next calendar in the place of the one that ended.
        host.World.Clock.Skip(TimeSpan.FromDays(7));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        host.RunSeconds(1);
        Assert.Contains(TextProvider.GetText("EVENT_CALENDAR_DESC"), Tickets());

        List<string> Tickets() => [.. host.World.Scenes.All<MenuEventItem>().SelectMany(static ticket => ticket.Object.All<Label>()).Select(static label => label.Text)];
    }

    [Fact]
    public void WhoComesBackFromTheArenaIsInTheMineAgain()
    {
        GoToTheEvents();
        host.Tap("EVENT_GO_MINING");
        Settle();
        EventManager.GetInstance()!.Go(GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First());
        host.Until(() => Menu == ScreenType.PVP_MENU, "the arena");
        Settle();
        // Goes back one screen at a time, so the test does not depend on how many pages lie
        // between the arena and the mine.
        while (Menu != ScreenType.MINING)
        {
            host.Press(Key.Back);
            host.RunSeconds(1);
        }
        Settle();
        // The arena was entered in between, so the way back must restore the current event as well
        // as the screen. No ticket was spent, hence 3 of 3 in the header.
        Assert.Equal(Mine, Player.GetEventHistoryManager().GetCurrentEventData());
        Assert.Equal("3/3", ((EventItemComponent)Header.GetInstance()!.FindActiveHeaderComponent(HeaderEnum.MINING_TRY)!).count.text.Text);
    }

    static List<RegionData> Story => GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList;

    /// <summary>After four regions, on the second evening of the fair.</summary>
    SeasonalEventData GoToTheFair()
    {
        var fair = GameDataManager.Current!.GetRegistryEventData().Records.OfType<SeasonalEventData>().First();
        // Skips to the next full round of 14 days since a fixed moment, reckoned in days with
        // their fraction. If 3.5 days of a round have passed, 10.5 are skipped. Exactly at the
        // start of a round the remainder is 0 and a whole 14 days are skipped, so the clock does
        // move in that case too.
        host.World.Clock.Skip(TimeSpan.FromDays(14 - (TickSpan.Now - new DateTime(2026, 1, 10, 18, 0, 0, DateTimeKind.Utc).Ticks) / (double)TimeSpan.TicksPerDay % 14));
        host.RunSeconds(1);
        ScheduleManager.GetInstance()!.UpdateSchedule();
        foreach (var battle in Story.Take(4).SelectMany(region => region.GetBattleDatas())) History.FinishBattle(battle!, 3, []);
        // Fails here, and not in some later tap, if the skip did not land inside the fair.
        Assert.Equal(EventData.EventState.RUNNING, EventManager.GetInstance()!.FindEventState(fair));
        EventManager.GetInstance()!.Go(fair);
        Settle();
        // The choice of difficulty may or may not come up; either way the method goes on to the
        // fair.
        if (Menu == ScreenType.EVENT_DIFFICULTY) host.Tap("EVENT_DIFFICULTY_GO");
        Settle();
        return fair;
    }

    [Fact]
    public void ASponsorsCardDoublesTheStarsAndAfterTheLastFightNobodyTakesAToken()
    {
        var fair = GoToTheFair();
        host.Tap(TextProvider.GetText("FAIR_BOOST"));
        host.RunSeconds(1);
        host.Tap("ENERGY_WATCH");
        host.Tap("SPONSOR_CLOSE", patience: 1200);
        host.Until(() => MenuManager.GetInstance() is { IsPopupActive: false }, "the map");
        // The boost has been running since the film, so the time left may be a little under
        // BoostTime, but not above it.
        Assert.InRange(EventManager.GetBoostDuration(fair), 1, AdsNetworkHelper.BoostTime);
        Assert.Equal(2, BattleSettlement.GetAdBoost(fair));

        var tokens = EventEnergy.Get(fair);
        // Moves to one minute after the end of the fights. The tokens were counted just before, so
        // that the last check can tell whether the tap on the battle took one.
        host.World.Clock.Skip(new TimeSpan(EventManager.GetInstance()!.GetGameplay(fair.internalId)!.endTimeTick - TickSpan.Now + TimeSpan.TicksPerMinute));
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is RulesEventEndingPopup, "the word of the end");
        MenuManager.GetInstance()!.ActivePopup!.Close();
        host.RunSeconds(2);
        host.Tap(TextProvider.GetText("FAIR_MIDNIGHT"));
        host.RunSeconds(1);
        host.Tap("BATTLE");
        host.RunSeconds(2);
        Assert.Equal((ScreenType.SPECIAL_EVENT, tokens), (Menu, EventEnergy.Get(fair)));
    }

    [Fact]
    public void ATokenThatHasComeBackPaysForTheNextFightAndForAnotherTry()
    {
        var fair = GoToTheFair();
        // Takes the tokens one by one up to the limit. Every payment must succeed, so the player
        // has to start with a full store.
        for (var spent = 0; spent < fair.energyConfig.Limit; spent++) Assert.True(OfflineHelper.TakeCosts([new Cost(fair.energyConfig.Item, 1)], 0, 0));
        // The tokens were spent without the page, so the header is told, and the wait lets the
        // button on the page follow.
        Header.GetInstance()!.IncrementCurrencies();
        host.RunSeconds(2);
        var fight = host.World.Scenes.All<BattleButton>().Single().CostButton;
        var again = RetryButton.Make(static () => { });
        MenuManager.GetInstance()!.CurrentMenu!.Object.Add(again.Object);
        var lost = new BattleLaunchConfig(fair.GetRegion(0).GetBattleDatas()[0]!, [], 0, static () => true, null);
        Check(CostButton.State.CAN_NOT_BUY, static price => price.ressourceMissingColor);

        // RefillTime is in milliseconds, and a single one of them has to bring back enough for a
        // fight.
        host.World.Clock.Skip(TimeSpan.FromMilliseconds(fair.energyConfig.RefillTime));
        host.RunSeconds(2);
        Check(CostButton.State.CAN_BUY, static price => price.ressourceAvailableColor);
        Assert.True(OfflineHelper.CanPay(lost.battle.costs));

        void Check(CostButton.State state, Func<UICost, SkiaSharp.SKColor> colour)
        {
            // The button for another try is initialised anew at each check, while the one on the
            // page has to have changed by itself. Both must agree in state and in the colour of
            // the price.
            again.Init(lost, null);
            foreach (var button in new[] { fight, again.cost! }) Assert.Equal((state, colour(button.uiCosts[0])), (button.CurrentState, button.uiCosts[0].text.Colour));
        }
    }

    [Fact]
    public void WhoHasAllTokensSpendsNoCardOnMore()
    {
        var fair = GoToTheFair();
        PopupManager.OpenPopup(new EnergyEventLayerData(fair));
        host.RunSeconds(1);
        // With a full store the button reads ENERGY_FULL but can still be clicked. The click has
        // to be answered with a message, and the tokens stay at the limit.
        MenuManager.GetInstance()!.ActivePopup!.Object.All<Button>().Single(static button => button.Text == TextProvider.GetText("ENERGY_FULL")).Click();
        host.RunSeconds(1);
        Assert.True(host.Shows(TextProvider.GetText("SEASONAL_REFILL_BUY_FULL")));
        Assert.Equal(fair.energyConfig.Limit, EventEnergy.Get(fair));
    }

    [Fact]
    public void WhoseFairClosesWhileHeChoosesAMoonIsLedBackHoweverHeClosesTheWord()
    {
        var fair = GoToTheFair();
        host.Tap(TextProvider.GetText("FAIR_MIDNIGHT"));
        Settle();
        Assert.Equal(ScreenType.EVENT_DIFFICULTY, Menu);
        // The fair closes while the choice of difficulty is open. The check below makes sure of
        // that, so the next tap really meets an event that has ended.
        host.World.Clock.Skip(TimeSpan.FromDays(13));
        host.RunSeconds(1);
        Assert.False(fair.IsEventEnteredAndRunning());
        host.Tap("EVENT_DIFFICULTY_CONTINUE");
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is GenericErrorPopup, "the word of the end");
        host.RunSeconds(1);
        // Closes the popup by the back key and not by its own button, since both have to lead away
        // from the choice.
        host.Press(Key.Back);
        host.Until(() => Menu != ScreenType.EVENT_DIFFICULTY, "the way back");
    }

    [Fact]
    public void TheFairTellsOnceOfAMoonThatHasOpened()
    {
        var fair = GoToTheFair();
        Assert.Equal((ScreenType.SPECIAL_EVENT, 0), (Menu, EventDifficultyBadge.ComputeValue(fair)));

        foreach (var battle in Story.SelectMany(region => region.GetBattleDatas())) History.FinishBattle(battle!, 3, []);
        // After four regions the badge showed 0. With the whole story finished, one or two moons
        // must have opened.
        Assert.InRange(EventDifficultyBadge.ComputeValue(fair), 1, 2);
        // Leaves the fair for its stall, so that the back key below enters the fair's page anew,
        // where the news is told.
        host.Tap("EVENT_STALL");
        Settle();
        // Nothing interrupts a newcomer.
        FtueManager.GetInstance()!.isComplete = true;
        host.Press(Key.Back);
        var told = 0;
        // Closes the news until none follows. The badge shows 2 at most, while this loop can count
        // to 3, so a popup that keeps coming back ends the loop and fails the comparison below.
        while (told <= 2)
        {
            Settle();
            host.RunSeconds(1);
            if (MenuManager.GetInstance()!.ActivePopup is not UnlockPopup news) break;
            told++;
            news.Close();
        }
        // The badge is read again after the news was closed and must still show its number: one
        // popup for each moon it counts.
        Assert.Equal(EventDifficultyBadge.ComputeValue(fair), told);
        Assert.Equal(ScreenType.SPECIAL_EVENT, Menu);
    }
}
