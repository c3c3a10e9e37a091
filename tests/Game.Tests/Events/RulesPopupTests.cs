/*
 * Tests the page and the popup that explain an event, with its rules, bonuses, prizes and ranking,
 * for the most part with the arena. A test either opens the page directly, with an
 * OpeningEventData that names the tab, or enters the arena through EventManager and meets the
 * rules as a popup. Tests that read a board start the event first and then take the board from the
 * player's event history. Changes to the shared game data, such as a bonus, a blessing or the
 * ranking's schedule, are made before the page opens.
 */
namespace TinAndThread.Tests;

public sealed class RulesPopupTests : AtHome
{
    [Theory]
    [InlineData("winter-fair", 4)]
    [InlineData("bookshelf-trail", 2)]
    public void OnlyEventsWithARankingTellOfPlacesAndPrizes(string name, int pages)
    {
        var told = (RulesEventData)GameDataManager.Current!.GetRegistryEventData().Records.Single(record => record.AssetName == name);
        MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.RULES_REWARDS_MENU, told, RulesRewardsMenu.Rules));
        host.Until(() => MenuManager.GetInstance()!.CurrentMenu is RulesRewardsMenu && SceneFieldManager.IsAtRest, "the rules");
        // The number of tabs tells the events apart: four where there is a ranking, two where
        // there is none.
        Assert.Equal(pages, MenuManager.GetInstance()!.CurrentMenu!.Object.All<Tab>().Count());
    }

    [Fact]
    public void WhoLooksAtAToyFromTheBonusPageFindsThatPageAgain()
    {
        var arena = GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First();
        var stars = GameDataManager.Current.GetItemDataList().Values.First(static item => item.AssetName == "castle-stars");
        // With ~0 every bit of classType is set, so the bonus is not tied to one class and the
        // bonus tab has toys to click.
        arena.eventSharedData.eventScore.eventBoost.Add(new() { classType = (ClassEnum)~0, multiplier = 0.1f, itemData = stars });
        ScheduleManager.GetInstance()!.UpdateSchedule();
        EventManager.GetInstance()!.Go(arena);
        Settle();
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is RulesRewardsPopup, "the rules");
        host.Tap(TextProvider.GetText("EVENT_BONUS_TAB"));
        host.RunSeconds(0.5f);
        MenuManager.GetInstance()!.ActivePopup!.Object.All<UnitMiniItem>().First().Get<Button>()!.Click();
        host.Until(() => SceneFieldManager.IsAtRest && MenuManager.GetInstance()!.CurrentMenu?.Data.screenType == ScreenType.UNIT_DETAIL, "the toy");
        host.Press(Key.Back);
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is RulesRewardsPopup, "the rules again");
        host.RunSeconds(0.5f);
        // Finding toys again shows that the popup has come back on its bonus tab and not just on
        // its rules.
        Assert.NotEmpty(MenuManager.GetInstance()!.ActivePopup!.Object.All<UnitMiniItem>());
    }

    [Fact]
    public void NobodyFightsInTheArenaBeforeHeKnowsItsRules()
    {
        ScheduleManager.GetInstance()!.UpdateSchedule();
        EventManager.GetInstance()!.Go(GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First());
        host.Until(static () => MenuManager.GetInstance()!.CurrentMenu is MenuPvpEvent, "the arena");
        // Tries up to 200 times, until a popup is there. Each turn taps the fight button if that
        // is possible and otherwise lets the game run on, so the button is pressed as early as it
        // can be.
        for (var i = 0; i < 200 && MenuManager.GetInstance()!.ActivePopup is null; i++)
            if (host.CanTap("ARENA_FIGHT")) host.Tap("ARENA_FIGHT");
            else host.Run();
        Assert.IsType<RulesRewardsPopup>(MenuManager.GetInstance()!.ActivePopup);
        // The rules lie over the arena, which is still the current menu, so none of the taps has
        // led into a fight.
        Assert.IsType<MenuPvpEvent>(MenuManager.GetInstance()!.CurrentMenu);
    }

    [Fact]
    public void WhoComesBackAsTheOwnerOfABlessedToyIsLedToRaiseIt()
    {
        var arena = GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First();
        // Needs a toy that is shown in the list and that the player does not own, for which
        // GetUnitConfig gives null. The page then offers the way to get it.
        var toy = GameDataManager.Current!.GetPlayableUnitDataList().Values.First(toy => !toy.hideInUnitList && Player.GetUnitManager().GetUnitConfig(toy) is null);
        var blessing = GameDataManager.Current!.GetRegistryBlessingData().Records.First(static blessing => blessing.gunsAdditionalData is null);
        (blessing.targetType, blessing.targetUnit) = (BlessingData.TargetType.SpecificUnit, toy.unitNameReference);
        // The blessing was tied to this one toy just before, so the bonus page has a button that
        // leads to it.
        arena.blessings.Add(blessing);
        MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.RULES_REWARDS_MENU, arena, RulesRewardsMenu.Bonus));
        Settle();
        host.Tap("GO_BUTTON_GET_UNIT");
        host.Until(() => SceneFieldManager.IsAtRest && MenuManager.GetInstance()!.CurrentMenu?.Data.screenType == ScreenType.UNIT_DETAIL, "the toy");
        // The player gets the toy while its own page is open. The event page was left with a
        // button to get it, and on the return that button must offer to improve it.
        Player.GetUnitManager().CreateUnitConfig(toy);
        host.Press(Key.Back);
        host.Until(() => SceneFieldManager.IsAtRest && MenuManager.GetInstance()!.CurrentMenu is RulesRewardsMenu, "the page about the event");
        Assert.True(host.Shows(TextProvider.GetText("GO_BUTTON_IMPROVE_UNIT")));
    }

    [Fact]
    public void WhoComesBackToThePrizesSeesTheirTimeRun()
    {
        var arena = GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First();
        ScheduleManager.GetInstance()!.UpdateSchedule();
        Player.GetEventHistoryManager().StartEvent(arena, (_, isError) => Assert.False(isError));
        MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.PVP_GOALS, arena, RulesRewardsMenu.Prizes));
        Settle();
        // Another page is opened and left again, because the time has to run on a page that was
        // come back to, not only on one freshly opened.
        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        Settle();
        host.Press(Key.Back);
        host.Until(() => SceneFieldManager.IsAtRest && MenuManager.GetInstance()!.CurrentMenu is RulesRewardsMenu, "the prizes");
        host.World.Clock.Skip(TimeSpan.FromHours(2));
        host.RunSeconds(2);
        // Worked out only after the two hours have passed, so a label that stood still since the
        // return would not match.
        var left = TimeSyncManager.GetTimeString(TickSpan.MillisecondsBefore(Player.GetEventHistoryManager().GetBoard(arena)!.endTimeTick), upRounded: true);
        Assert.Contains(left, MenuManager.GetInstance()!.CurrentMenu!.Object.All<Label>().Select(static label => label.Text));
    }

    [Fact]
    public void ARankingOfEachNightFollowsTheLastUnderTheOpenPage()
    {
        var (arena, schedule) = (GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First(), ScheduleManager.GetInstance()!);
        // The ranking's schedule is found by the leaderboard data that it shares with the arena;
        // Single demands exactly one such entry.
        var ranking = GameDataManager.Current!.schedule.schedulerElements.OfType<LeaderboardSchedule>().Single(element => element.item == arena.eventSharedData.leaderBoardData);
        (ranking.eventData, ranking.timingType) = (arena, LocalSchedulerElement.TimingType.DAYS);
        // The ranking now follows the days. The schedule has to be updated with this before the
        // event starts, so that the first board already ends with its night.
        schedule.UpdateSchedule();
        Player.GetEventHistoryManager().StartEvent(arena, (_, isError) => Assert.False(isError));
        var first = Player.GetEventHistoryManager().GetBoard(arena)!;
        MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.PVP_GOALS, arena, RulesRewardsMenu.Prizes));
        Settle();
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        host.RunSeconds(3);
        var next = Player.GetEventHistoryManager().GetBoard(arena)!;
        // The new board begins on the very tick on which the first one ended, so no time lies
        // between them, and the open page must not call the ranking expired.
        Assert.Equal(first.endTimeTick, next.startTimeTick);
        Assert.False(host.Shows(TextProvider.GetText("SHOP_ITEM_EXPIRED")));
    }

    [Fact]
    public void WhoIsAboutToReadTheRankingWhenTheWeekEndsStillFindsHisPlace()
    {
        var arena = GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First();
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        Player.GetEventHistoryManager().StartEvent(arena, (_, isError) => Assert.False(isError));
        var place = Player.GetEventHistoryManager().GetBoard(arena)!;
        MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.PVP_GOALS, arena, RulesRewardsMenu.Prizes));
        Settle();
        // Lands exactly on the end of the board, not after it, while the page of prizes is still
        // open.
        host.World.Clock.Skip(new TimeSpan(place.endTimeTick - TickSpan.Now));
        host.RunSeconds(3);
        Assert.True(host.Shows(TextProvider.GetText("SHOP_ITEM_EXPIRED")));
        // The board was taken before the end, and its rank must still be on the page beside the
        // word that the time is up.
        Assert.True(host.Shows($"{place.GetRank()}"));
        // The ranking is opened only after its end, so its rows must still be there and not give
        // way to the text for an empty board.
        host.Tap(TextProvider.GetText("LEADERBOARD"));
        host.RunSeconds(1);
        Assert.False(host.Shows(TextProvider.GetText("BOARD_EMPTY")));
    }
}
