/*
 * Checks fights that are settled at once instead of being played: what opens them, what they cost
 * and bring, and how daily limits hold them back. The tests prepare history, tickets and events in
 * a begun game and then ask InstantFightNetworkHelper through Answer. The mining tunnel, shared by
 * several tests, must be won with a result of 3 before it can be repeated. The last test looks
 * only at the schedule that opens the mines.
 */
namespace TinAndThread.Tests;

public class InstantFightTests
{
    readonly PlayedGame game = PlayedGame.Begin();
    /// <summary>
    /// Initialisers run from top to bottom, so the current data is read after the game above has
    /// begun.
    /// </summary>
    readonly BattleData tunnel = GameDataManager.Current!.GetRegistryEventData().Records.OfType<MiningEventData>().First().Battles[0]!;
    BattleHistoryManager History => game.Player.GetBattleHistoryManager();

    void Hold(ItemData item, int quantity) => game.Player.GetInventoryManager().UpdateItem(item.itemType, item.internalId, quantity, false, 0, 0);

    /// <summary>
    /// The callback must be called before ask returns; otherwise null comes back in spite of the
    /// return type, and the caller fails on first use.
    /// </summary>
    static NetworkResult Answer(Action<NetworkCallback> ask)
    {
        NetworkResult? answer = null;
        ask(result => answer = result);
        return answer!;
    }

    /// <summary>
    /// Despite its name, countReplayId carries how many fights are wanted.
    /// </summary>
    NetworkResult Fight(int times) => Answer(answered => InstantFightNetworkHelper.Fight(new() { battleId = tunnel.internalId, countReplayId = times }, answered));

    [Fact]
    public void AKnownTunnelPaysForEveryTicket()
    {
        game.Player.GetIdleManager().AddTower(GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleIds()[0]);
        var ticket = tunnel.costs[0].item;
        // This is the night of its mine.
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        game.Player.GetEventHistoryManager().StartEvent(GameDataManager.Current.GetRegistryEventData().GetEventOf(tunnel)!, static (_, isError) => Assert.False(isError));
        // Held only after the event has started, because starting it hands out free tickets and
        // the count below needs exactly 3.
        Hold(ticket, 3);
        var gold = game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD);
        History.FinishBattle(tunnel, 2, []);
        // A result of 2 does not open instant fights; the 3 recorded next does.
        Assert.NotNull(Fight(1).error);
        History.FinishBattle(tunnel, 3, []);

        var response = Fight(2).GetResponse<InstantFightRequestResponse>()!;
        // Two fights use 2 of 3 tickets and answer with one list of loot for each fight.
        Assert.Equal((1, 2), (ticket.GetQuantity(), response.loots.Count));
        var gain = game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD) - gold;
        Assert.True(gain > 0);
        // Two fights are asked for with one ticket left. The request is refused whole: neither the
        // ticket nor the gold may change, not even for the one fight that could be paid.
        Assert.NotNull(Fight(2).error);
        Assert.Equal((1, gain), (ticket.GetQuantity(), game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD) - gold));
    }

    [Fact]
    public void WhatItBringsCountsForMissionsAsInAFight()
    {
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        game.Player.GetEventHistoryManager().StartEvent(GameDataManager.Current!.GetRegistryEventData().GetEventOf(tunnel)!, static (_, isError) => Assert.False(isError));
        Hold(tunnel.costs[0].item, 2);
        History.FinishBattle(tunnel, 3, []);
        var found = GameDataManager.Current.GetPlayableUnitDataList().Values.First().ShardItem!;
        // Replaces the tunnel's own loot by 3 sure shards, so that two fights bring exactly 6.
        tunnel.loots = [new() { dropType = Loot.DropType.COMBINED, lootData = new SimpleLootData { itemData = found, quantity = 3 } }];
        // The item comes first and the mode second. The same list defines the objective and later
        // asks for its count.
        List<int> wanted = [found.internalId, (int)tunnel.mode];
        GameDataManager.Current.GetMissionListDataList()[1].missions.Add(new() { stepType = MissionObjectiveType.COLLECT_ITEM_IN_MODE, stepParams = wanted });
        Assert.Null(Fight(2).error);
        Assert.Equal(6, game.Player.GetMissionsStatusManager().GetCriteriaCurrentValue(1, MissionObjectiveType.COLLECT_ITEM_IN_MODE, wanted));
    }

    [Fact]
    public void NobodyPaysForFightsThatMidnightHasBrought()
    {
        var mirror = GameDataManager.Current!.GetRegionList(BattleModeEnum.MIRROR)!.regionList[0].GetBattleDatas()[0]!;
        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 500, 0, 0, false);
        Assert.Null(UseUpAndRefresh(later: default));
        // Read after the first refresh was paid, so that the comparison below covers only the
        // refused one.
        var marbles = game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD);
        Assert.NotNull(UseUpAndRefresh(later: TimeSpan.FromDays(1)));
        Assert.Equal(marbles, game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD));

        // Finishes the mirror fight until none remain, lets the time pass and then asks for a
        // refresh. Without a wait the refresh is granted; after a day the fights are back by
        // themselves, so it must be refused and cost nothing.
        string? UseUpAndRefresh(TimeSpan later)
        {
            while (InstantFightNetworkHelper.GetRemainingFights(mirror) > 0) History.FinishBattle(mirror, 3, []);
            game.Wait(later);
            return Answer(answered => InstantFightNetworkHelper.Refresh(new(mirror.internalId), answered)).error;
        }
    }

    [Fact]
    public void AFairMayHaveItsDailyLimitToo()
    {
        var fight = GameDataManager.Current!.GetRegistryEventData().Records.OfType<SpecialEventData>().First().GetRegion(0).GetBattleDatas()[0]!;
        fight.battleModeConfig = new MirrorModeConfig { mode = BattleModeEnum.SPECIAL, numPlaysPerDay = 2 };
        // The first win only opens the count.
        for (var win = 0; win < 3; win++) History.FinishBattle(fight, 3, []);
        // The first of the three wins is not counted, so the other two use up the limit of 2.
        Assert.Equal(0, InstantFightNetworkHelper.GetRemainingFights(fight));
    }

    [Fact]
    public void TheMinesTakeTurnsAndEachHasSixTunnels()
    {
        var mines = GameDataManager.Current!.GetRegistryEventData().Records.OfType<MiningEventData>().ToArray();
        Assert.All(mines, mine => Assert.Equal(6, mine.Battles.Count));
        var schedule = GameDataManager.Current!.schedule;
        for (var day = 0; day < 8; day++)
        {
            var noon = new DateTime(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc).AddDays(day);
            // The start belongs to the span and the end does not, so mines that follow each other
            // directly never overlap. On each of eight noons exactly one must be open.
            Assert.Single(schedule.Generate(noon), scheduled => mines.Contains(EventManager.RecordOf(scheduled)) && scheduled.startTimeTicks <= noon.Ticks && noon.Ticks < scheduled.endTimeTicks);
        }
    }
}
