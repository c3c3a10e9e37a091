/*
 * Checks what towers earn with time, comparing the rewards with the hourly rates in the content. A
 * period begins either through OpenPeriod, which writes one with a single tower and gold alone
 * into the status map, or through AddTower, as in play. Previewed only looks, while
 * GetLootsAndUpdateTimers collects and moves the timers, so the order of the calls decides the
 * amounts. Some tests save and begin another game from the same preferences to see what is kept.
 */
namespace TinAndThread.Tests;

public class IdleTests
{
    const int Gold = 1, Honey = 6;

    readonly PlayedGame game = PlayedGame.Begin();
    IdleManager Idle => game.Player.GetIdleManager();

    static long Now => TimeSyncManager.GetCurrentServerTime();

    /// <summary>What the towers of the content give in an hour.</summary>
    static int Rate(int towers, int item = Gold) =>
        GameDataManager.Current!.GetJsonGameData<IdleModeLootData>(JsonGameDataType.IDLE_MODE)!.GetIdleModeLoot([], towers)!.GetLoot((int)ItemType.CURRENCY, item)!.quantity;

    void OpenPeriod(TimeSpan ago)
    {
        var start = Now - (long)ago.TotalMilliseconds;
        Idle.statusMap[Gold] = new() { startTime = start, towerCount = 1, stateList = new() { [1] = [new() { type = 1, towerCount = 1, startTime = start }] } };
        // The map was changed behind the manager's back, and Init makes it take up the new period.
        Idle.Init();
    }

    /// <summary>
    /// A currency without any reward is missing from the list, which counts as 0 here.
    /// </summary>
    long Previewed(int item = Gold) => Idle.GetRewards().Find(reward => reward.ID == item)?.quantity ?? 0;

    [Fact]
    public void WithoutTowersThereIsNothing()
    {
        Assert.False(Idle.IsStarted() || Idle.CanCollect() || Idle.IsFinished());
        Assert.Equal((0, -1), (Idle.GetTotalDuration(), Idle.GetMinimumTimeToDrop()));
        Assert.Empty(Idle.GetRewards());
    }

    [Fact]
    public void OnlyWholeMinutesCountAndTwelveHoursAtMost()
    {
        OpenPeriod(new(2, 30, 30));
        // Of 2:30:30 the last thirty seconds are dropped, which leaves two and a half hours.
        Assert.Equal((int)(2.5 * Rate(1)), Previewed());
        OpenPeriod(TimeSpan.FromHours(20));
        Assert.Equal(12 * Rate(1), Previewed());
        Assert.True(Idle.IsFinished());
        Idle.idleBoosts.Add(new() { startTime = Now - 20 * TimeUnit.HOUR_IN_MS, endTime = Now - 19 * TimeUnit.HOUR_IN_MS });
        // The boost covered the first of the twelve counted hours and pays it once more: 12 + 1 =
        // 13.
        Assert.Equal(13 * Rate(1), Previewed());
    }

    [Fact]
    public void TheFirstTowerGivesFourHoursAtOnceAndEndsInTwelve()
    {
        Idle.AddTower(1);
        Assert.Equal(4 * Rate(1), Previewed());
        Assert.True(Idle.IsStarted());
        Assert.False(Idle.IsFinished());
        Assert.Equal(Now + 12 * TimeUnit.HOUR_IN_MS, Idle.endTime);
        // What was given lies in the pockets, too: they are full four hours sooner.
        game.Wait(TimeSpan.FromMilliseconds(Idle.GetFullTime() - Now));
        Assert.True(Idle.IsFinished());
        Assert.Equal(12 * Rate(1), Previewed());
        game.Wait(TimeSpan.FromHours(30));
        Assert.Equal(12 * Rate(1), Previewed());
    }

    [Fact]
    public void WhatIsGatheredNeverShrinks()
    {
        Idle.AddTower(1);
        Idle.GetLootsAndUpdateTimers();
        game.Wait(TimeSpan.FromHours(4));
        Idle.AddTower(2);
        game.Wait(TimeSpan.FromHours(8));
        // The four and eight hours since the collection fill the twelve. The eight that follow may
        // add nothing, nor may they push earlier hours out of the count.
        var full = Previewed();
        game.Wait(TimeSpan.FromHours(8));
        Assert.Equal(full, Previewed());
    }

    [Fact]
    public void ACollectionKeepsTheBegunPiece()
    {
        // A maximum of -1 lifts the limit, so the room in the purse does not decide what is
        // collected.
        game.Player.GetCurrencyManager().SetCurrencyMaxComponent(CurrencyEnum.GOLD, -1, isBaseValue: true);
        // The time in which one tower makes sixty-one and a half pieces, so that half a piece is
        // begun when the player collects.
        OpenPeriod(TimeSpan.FromMinutes(61.5 / Rate(1) * 60));
        var whole = Previewed();
        Assert.Equal(whole, Idle.GetLootsAndUpdateTimers().Single().quantity);
        Assert.Equal(0, Previewed());
        // The period does not start again at this moment but up to one piece earlier, which keeps
        // the begun piece.
        Assert.InRange(Now - Idle.startTime, 0, TimeUnit.HOUR_IN_MS / Rate(1));
        game.Wait(TimeSpan.FromHours(1));
        Assert.Equal(Rate(1), Previewed());
    }

    [Fact]
    public void AFullPurseTakesWhatFitsAndTheTowersGoOn()
    {
        OpenPeriod(TimeSpan.FromHours(12));
        var money = game.Player.GetCurrencyManager();
        money.SetCurrencyMaxComponent(CurrencyEnum.GOLD, 550, isBaseValue: true);
        // The maximum is the sum of two parts; the second is set to 0 so that it is exactly 550.
        money.SetCurrencyMaxComponent(CurrencyEnum.GOLD, 0, isBaseValue: false);
        Assert.Equal(50, Idle.GetLootsAndUpdateTimers().Single().quantity);
        // The preview, too, ends at the room in the purse. The call above only hands the loot back
        // and does not put it in, so there is still room for 50 until the next step fills the
        // purse.
        Assert.Equal(50, Previewed());
        money.SetCurrency(CurrencyEnum.GOLD, 550, ReceivableSourceEnum.IDLE_MODE_REWARD, ReceivableSourceEnum.IDLE_MODE_REWARD, false);
        Assert.Empty(Idle.GetLootsAndUpdateTimers());
    }

    /// <summary>Whoever spends a little and comes again gets the rest, and not everything once more.</summary>
    [Fact]
    public void WhatAFullPurseTookIsGone()
    {
        OpenPeriod(TimeSpan.FromHours(12));
        var (money, gathered) = (game.Player.GetCurrencyManager(), 0L);
        money.SetCurrencyMaxComponent(CurrencyEnum.GOLD, 100, isBaseValue: true);
        money.SetCurrencyMaxComponent(CurrencyEnum.GOLD, 0, isBaseValue: false);
        for (var visit = 0; visit < 10; visit++)
        {
            // The purse is emptied before each visit, so every one can take up to 100. The state
            // goes through saving and loading each time, and thus what was taken must be saved, or
            // the sum would exceed twelve hours.
            money.SetCurrency(CurrencyEnum.GOLD, 0, ReceivableSourceEnum.SHOP, ReceivableSourceEnum.SHOP, false);
            IdleModeNetworkHelper.CollectRewards(static _ => { });
            gathered += money.GetCurrency(CurrencyEnum.GOLD);
            game.User.SaveLocally();
            game.User.Load();
        }
        Assert.Equal(12 * Rate(1), gathered);
    }

    /// <summary>A full purse took most of what the towers had made, and then a new version of the game pays less an hour.</summary>
    [Fact]
    public void WhatWasTakenTooMuchIsForgivenWhenTheTimeIsOver()
    {
        OpenPeriod(TimeSpan.FromHours(12));
        // One hour's worth more than twelve hours can make.
        Idle.statusMap[Gold].taken = 13 * Rate(1);
        Assert.Empty(Idle.GetLootsAndUpdateTimers());
        game.Wait(TimeSpan.FromHours(1));
        // The period was over, so the collection began a new one without the debt; carried along,
        // it would eat up this whole hour.
        Assert.Equal(Rate(1), Previewed());
    }

    [Fact]
    public void ATowerTakenAfterTheIdleTimeCountsFromTheNextCollection()
    {
        Idle.AddTower(1);
        game.Wait(TimeSpan.FromHours(13));
        // The twelve hours were over an hour ago, so the second tower may not raise what is
        // already gathered.
        Idle.AddTower(2);
        Assert.Equal(12 * Rate(1), Previewed());
        game.User.SaveLocally();
        // Thirteen hours from the start is the very moment of the save, so no time is added by the
        // restart.
        var again = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromHours(13));
        var idle = again.Player.GetIdleManager();
        Assert.Equal(2, idle.GetCurrentTowerCount());
        Assert.Equal(12 * Rate(1), idle.GetLootsAndUpdateTimers().Find(reward => reward.ID == Gold)!.quantity);
        again.Wait(TimeSpan.FromHours(1));
        // The collection began a new period, and only there do both towers count, for gold as well
        // as for honey.
        Assert.Equal(Rate(2), idle.GetRewards().Find(reward => reward.ID == Gold)!.quantity);
        Assert.Equal(Rate(2, Honey), idle.GetRewards().Find(reward => reward.ID == Honey)!.quantity);
    }

    [Fact]
    public void AClockThatWasAheadHoldsNothingUp()
    {
        game.Player.GetCurrencyManager().SetCurrencyMaxComponent(CurrencyEnum.GOLD, -1, isBaseValue: true);
        game.User.SaveLocally();
        var ahead = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(400));
        ahead.Player.GetIdleManager().AddTower(1);
        ahead.Player.GetIdleManager().GetLootsAndUpdateTimers();
        for (var boosts = 0; boosts < 3; boosts++)
        {
            IdleModeNetworkHelper.ActivateBoost(_ => { });
            // Gives the world a turn before the next boost is asked for.
            ahead.World.Step(0.02);
        }
        ahead.User.SaveLocally();
        // Without a time given, the game begins at the first date again, so the period and the
        // boosts in the save lie 400 days ahead.
        var right = PlayedGame.Begin(game.Preferences);
        var idle = right.Player.GetIdleManager();
        Assert.Equal(12 * TimeUnit.HOUR_IN_MS, idle.GetTimers().Item1);
        right.Wait(TimeSpan.FromHours(2));
        // Two hours, paid double: the boosts have been brought back to the present along with the
        // period.
        Assert.Equal(2 * 2 * Rate(1), idle.GetRewards().Find(reward => reward.ID == Gold)!.quantity);
    }

    [Fact]
    public void WhoHasWonEverythingIsStillPaid()
    {
        var battles = GameDataManager.Current!.GetBattleDataList().Values.Where(static battle => battle.mode == BattleModeEnum.NORMAL).ToList();
        foreach (var battle in battles) BattleSettlement.Win(new BattleLaunchConfig(battle, [], 1, static () => true, null), 1, [], []);
        // Each battle won for the first time adds one tower.
        Assert.Equal(battles.Count, Idle.GetCurrentTowerCount());
        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, 0, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Idle.GetLootsAndUpdateTimers();
        game.Wait(TimeSpan.FromHours(1));
        Assert.Equal(Rate(battles.Count, Honey), Previewed(Honey));
        Assert.True(Previewed() >= Rate(battles.Count));

        // More towers than the table has.
        Idle.towerList.AddRange(Enumerable.Range(2000, 100));
        // With the map empty, the next game has to build the periods from the list of towers
        // alone, beginning when it is loaded.
        Idle.statusMap.Clear();
        game.User.SaveLocally();
        var again = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromHours(1));
        again.Wait(TimeSpan.FromHours(1));
        // The hour since loading is paid at the rate for 1000 towers, though the list holds
        // another number: beyond the end of the table the pay no longer changes.
        Assert.Equal(Rate(1000, Honey), again.Player.GetIdleManager().GetRewards().Find(static reward => reward.ID == Honey)!.quantity);
    }

    /// <summary>What is over is saved no more, once nothing counts it.</summary>
    [Fact]
    public void EndedBoostsAndOffersAreForgotten()
    {
        IdleBoost Boost(int from, int to) => new() { startTime = Now + from * TimeUnit.HOUR_IN_MS, endTime = Now + to * TimeUnit.HOUR_IN_MS };
        OpenPeriod(TimeSpan.FromHours(5));
        // The period began five hours ago. The first boost ended before that and may go; the
        // second reaches one hour into it and must stay, as must the two later ones.
        Idle.idleBoosts.AddRange([Boost(-9, -6), Boost(-6, -4), Boost(-3, -2), Boost(-1, 3)]);
        UnlockExpireItems Offer(int id, int hours, bool used = false) => new() { id = id, endTimestamp = Now + hours * TimeUnit.HOUR_IN_MS, used = used };
        // The first offer ran out 31 days ago and the third is used although it has hours left;
        // only the second is worth keeping.
        game.Player.GetAccountShopManager().shopUnlockRecordList.AddRange([Offer(1, -31 * 24), Offer(2, 5), Offer(3, 5, used: true)]);
        var gathered = Previewed();
        game.User.SaveLocally();
        var again = PlayedGame.Begin(game.Preferences).Player;
        Assert.Equal([-6, -3, -1], again.GetIdleManager().idleBoosts.Select(boost => (boost.startTime - Now) / TimeUnit.HOUR_IN_MS));
        // The amount is the same as before the save, so the boost that was dropped counted for
        // nothing.
        Assert.Equal(gathered, again.GetIdleManager().GetRewards().Single().quantity);
        Assert.Equal(2, again.GetAccountShopManager().shopUnlockRecordList.Single().id);
    }
}
