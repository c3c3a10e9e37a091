/*
 * Checks what the player is told and paid after a battle: stars, rewards, arena rank, advice after
 * a defeat, doubled loot, score lines and aura bonuses. Many tests use Open, which shows the
 * result screen for a battle made by hand; others build their own launch or let BattleSettlement
 * settle a real level first. The screen moves on through OnContinue and through time, so the steps
 * run between two calls decide which stage is seen. Loot is doubled either by tapping DOUBLE_LOOT
 * and then SPONSOR_CLOSE, or by handing the response straight to uiVictory. The last tests ask the
 * score and aura helpers without a screen.
 */
using static TinAndThread.BattleResultScreen.NavigationData;

namespace TinAndThread.Tests;

public sealed class BattleResultTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create());

    public BattleResultTests()
    {
        GameServices.StartAtHome();
        host.AwaitScreen();
    }

    public void Dispose()
    {
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    static ItemData Gold => GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.GOLD)!;
    /// <summary>
    /// A list with one pile, which names its currency by the internal id of the item.
    /// </summary>
    static List<Receivable> Loot(long quantity, CurrencyEnum currency = CurrencyEnum.GOLD) =>
        [new() { type = (int)ItemType.CURRENCY, instanceId = GameDataManager.Current!.GetCurrencyItemData(currency)!.internalId, quantity = quantity }];

    /// <summary>
    /// The battle made here has four waves and 100 gold as its loot, and the arena opponent holds
    /// rank 12; expectations about waves and ranks rest on these numbers. The loots argument is
    /// separate: it is what the screen is told has been won.
    /// </summary>
    BattleResultScreen Open(Result result, BattleModeEnum mode = BattleModeEnum.NORMAL, int stars = 0, List<Receivable>? loots = null, int lastWave = -1, int rank = -1)
    {
        var battle = new BattleData
        {
            internalId = 999, mode = mode, waves = [new(), new(), new(), new()],
            loots = [new() { lootData = new SimpleLootData { itemData = Gold, quantity = 100 } }],
        };
        var launch = new BattleLaunchConfig(battle, [], 1, () => false, null) { currentRank = rank, pvpOpponent = new() { rank = 12 } };
        var screen = PopupManager.OpenPopup<BattleResultScreen>(new BattleResultScreen.NavigationData(launch, result, stars, loots, lastWave))!;
        host.Run(5);
        return screen;
    }

    /// <summary>
    /// Counts the stars that are active, not those earned: a castle shows none of its three.
    /// </summary>
    [Theory]
    [InlineData(BattleModeEnum.NORMAL, 3, 3)]
    [InlineData(BattleModeEnum.CASTLE, 3, 0)]
    [InlineData(BattleModeEnum.SPECIAL, 2, 2)]
    public void OnlySomeModesCountStars(BattleModeEnum mode, int earned, int shown) =>
        Assert.Equal(shown, Open(Result.VICTORY, mode, earned).uiVictory.starObjects.Count(star => star.IsActive));

    [Fact]
    public void TheWayOnStaysUnderTheFingerWhileRewardsAppear()
    {
        var screen = Open(Result.VICTORY, loots: [.. Loot(10), .. Loot(5, CurrencyEnum.HARD)]);
        host.RunSeconds(0.1f);
        var rewards = screen.uiVictory.rewards;
        // Taken while the rewards are still coming and compared when both cards are there, so a
        // layout that grows with them fails.
        var before = rewards.Rect.Height;
        host.RunSeconds(3);
        Assert.Equal((2, before), (rewards.Object.Children.Count(static card => card.IsActive), rewards.Rect.Height));
    }

    /// <summary>
    /// The opponent holds rank 12. A winner from 15 moves up to 12, while one who already has 3
    /// keeps it, since the smaller number is the better rank. Doubling the loot on the way must not
    /// skip the rank.
    /// </summary>
    [Theory]
    [InlineData(false, 15, "12")]
    [InlineData(true, 15, "12")]
    [InlineData(false, 3, "3")]
    public void TheArenaShowsItsRankBeforeItIsLeft(bool isDoubled, int before, string after)
    {
        var screen = Open(Result.VICTORY, BattleModeEnum.PVP_ARENA, rank: before, loots: Loot(10));
        screen.OnContinue();
        if (isDoubled) screen.uiVictory.OnDoubleLootEarned(new EndBattleResponse { loots = Loot(10) });
        host.RunSeconds(3);
        Assert.True(screen.uiVictory.IsOnRankScreen());
        // The second continue completes the rank at once: the new number must stand there and the
        // screen must be closable without another step.
        screen.OnContinue();
        Assert.Equal((after, true), (screen.uiVictory.newRank.Text, screen.uiVictory.CanClose()));
        Assert.EndsWith($"{before}", screen.uiVictory.currentRank.Text);
    }

    /// <summary>The sponsor is thanked where the way on lies, and many tap twice.</summary>
    [Fact]
    public void WhatIsDoubledIsSeenBeforeTheWayOn()
    {
        var screen = Open(Result.VICTORY, loots: Loot(30));
        screen.OnContinue();
        screen.uiVictory.OnDoubleLootEarned(new EndBattleResponse { loots = Loot(50) });
        // This tap comes in the same moment as the doubled loot. It must not close the screen
        // before 30 + 50 = 80 has been shown.
        screen.OnContinue();
        host.RunSeconds(1);
        Assert.True(screen.IsRunning && host.Shows("80"));
    }

    /// <summary>Whom to aim at is the last thing that a player needs to hear.</summary>
    [Theory]
    [InlineData(1, 90_000, "DEFEAT_EMPTY_PLACES")]
    [InlineData(2, 90_000, "DEFEAT_RAISE_NOW")]
    [InlineData(2, 0, "DEFEAT_GROW_FIRST")]
    [InlineData(2, 0, "LESSON_MOTH", "", 40)]
    [InlineData(1, 0, "LESSON_MOTH", "tower", 40)]
    [InlineData(1, 0, "LESSON_MOTH", "battle", 40)]
    [InlineData(2, 90_000, "LESSON_MOTH", "", 40)]
    [InlineData(1, 90_000, "FORFEIT_HINT", "", 40, true)]
    [InlineData(1, 90_000, "DEFEAT_EMPTY_PLACES", "", 1, true)]
    public void ADefeatSaysWhatHelpsMost(int team, int money, string advice, string shutsOthersOut = "", int level = 1, bool isGivenUp = false)
    {
        var owned = UserInfo.Get()!.GetUnitManager();
        // Fills the collection up to two toys. Take gets its number before the first toy is made;
        // with two or more owned it is zero or less, and none is added.
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(toy => !toy.hideInUnitList && owned.GetUnitConfig(toy) is null).Take(2 - owned.Toys.Count())) owned.CreateUnitConfig(toy);
        foreach (var currency in new[] { CurrencyEnum.GOLD, CurrencyEnum.NECTAR }) UserInfo.Get()!.GetCurrencyManager().SetCurrency(currency, money, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        // The level goes to the toys outside the team as well. At level 1 the full team is told to
        // raise with 90,000 and to grow with nothing; at level 40 the lesson is left as the
        // advice.
        foreach (var toy in owned.Toys) toy.UpdateStats(1, level, 0, [], 0);
        var launch = new BattleLaunchConfig(GameDataManager.Current.GetBattleDataList()[4], [new([.. owned.Toys.Take(team)])], 1, static () => false, null);
        // Names the first toy, which is also the whole of a team of one. The other toy then cannot
        // fill the second place, so these cases expect the lesson and not DEFEAT_EMPTY_PLACES.
        var restrictions = new Restriction { names = [owned.Toys.First().unitData!.unitNameReference] };
        if (shutsOthersOut == "tower") launch.eventData = new TowerEventData { eventSharedData = new() { restrictions = restrictions } };
        else if (shutsOthersOut == "battle") launch.battle.restrictions = restrictions;
        PopupManager.OpenPopup<BattleResultScreen>(new BattleResultScreen.NavigationData(launch, isGivenUp ? Result.FORFEIT : Result.DEFEAT) { lesson = "LESSON_MOTH" });
        host.RunSeconds(1);
        Assert.True(host.Shows(TextProvider.GetText(advice)));
    }

    [Fact]
    public void LostTimeHasItsTitleAndPaysNothing()
    {
        var screen = Open(Result.TIMEOUT);
        Assert.Equal((TextProvider.GetText("PVP_TIME_OUT"), false), (screen.uiDefeat.title.Text, screen.uiDefeat.doubleLoot.IsActive));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void ADefeatCanBeDoubledByTheWavesReached(int wave, bool isOffered)
    {
        // Wave 2 of the four is worth 50 of the battle's 100 gold. Wave 0 is worth nothing, so
        // there is no offer.
        var screen = Open(Result.DEFEAT, loots: Loot(30), lastWave: wave);
        Assert.Equal(isOffered, screen.uiDefeat.doubleLoot.IsActive);
        if (!isOffered) return;
        var before = Gold.GetQuantity();
        host.Tap("DOUBLE_LOOT");
        host.Tap("SPONSOR_CLOSE");
        host.Run(5);
        Assert.Equal(before + 50, Gold.GetQuantity());
        // The 30 given to the screen are shown but not counted as paid by it; only the 50 from the
        // doubling are, and the two make the 80 seen at the end.
        Assert.Equal(50, ((LocalAnalytics)TrackingManager.Analytics).Counts["given GOLD"]);
        Assert.False(screen.uiDefeat.doubleLoot.IsActive);
        host.RunSeconds(2);
        Assert.True(host.Shows("80"));
    }

    /// <summary>
    /// 3000 gold get no offer and 90 of the hard currency do. Once that has been used, the same
    /// pile is refused until the clock has moved on by twenty hours.
    /// </summary>
    [Fact]
    public void OneLargeGiftAnEveningIsDoubled()
    {
        Assert.False(IsOffered(Loot(3000)));
        Assert.True(IsOffered(Loot(90, CurrencyEnum.HARD)));
        host.Tap("DOUBLE_LOOT");
        host.Tap("SPONSOR_CLOSE");
        host.Run(5);
        Assert.False(IsOffered(Loot(90, CurrencyEnum.HARD)));
        host.World.Clock.Skip(TimeSpan.FromHours(20));
        host.Run(1);
        Assert.True(IsOffered(Loot(90, CurrencyEnum.HARD)));

        bool IsOffered(List<Receivable> loots)
        {
            var screen = Open(Result.VICTORY, loots: loots);
            screen.OnContinue();
            return screen.uiVictory.doubleLoot[0].IsActive;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheStepsOfALostShooterLevelPayAndAreDoubledOnce(bool wasWonBefore)
    {
        var battle = GameDataManager.Current!.GetBattleDataList().Values.First(static battle => battle.AssetName == "shooter-1");
        if (wasWonBefore) UserInfo.Get()!.GetBattleHistoryManager().FinishBattle(battle, 3, []);
        // Loot for a first win is left out, so the expected sum is the same whether or not the
        // level was won before.
        var whole = battle.GetLoots().Where(static loot => !loot.IsFirstLootOnly).Select(static loot => loot.lootData).OfType<SimpleLootData>().First(static loot => loot.itemData == Gold).quantity;
        var before = Gold.GetQuantity();
        PopupManager.OpenPopup<BattleResultScreen>(BattleSettlement.Lose(new BattleLaunchConfig(battle, [], 1, () => false, null), 2, battle.StageCount)!);
        // The gold is there before the host has run a step, so the settlement pays and not the
        // screen. Two thirds are due: 90 would bring 60 here and 120 after the doubling.
        Assert.Equal(before + whole * 2 / 3, Gold.GetQuantity());
        host.Run(5);
        host.Tap("DOUBLE_LOOT");
        host.Tap("SPONSOR_CLOSE");
        host.Run(5);
        Assert.Equal(before + whole * 4 / 3, Gold.GetQuantity());
    }

    /// <summary>The won place works at once, and hours of buttons are worth more from then on.</summary>
    [Fact]
    public void HoursOfProductionBringWhatTheirTileSays()
    {
        var battles = GameDataManager.Current!.GetBattleDataList().Values;
        foreach (var name in new[] { "rug-1", "shooter-1" })
        {
            // Read anew for each level, so that the gold from rug-1 does not count in what the
            // tile of shooter-1 must say.
            var before = Gold.GetQuantity();
            var result = BattleSettlement.Win(new BattleLaunchConfig(battles.First(battle => battle.AssetName == name), [], 1, () => false, null), 1, [1], [1])!;
            if (name != "shooter-1") continue;
            PopupManager.OpenPopup<BattleResultScreen>(result);
            host.RunSeconds(3);
            Assert.True(host.Shows(TextProvider.BigNumbers(Gold.GetQuantity() - before)));
        }
    }

    [Fact]
    public void AScoreIsExplainedToTheLastPoint()
    {
        // The lines must add up to the points handed in: 800 + 207 + 251 + 202 = 1460.
        var quick = ScoreLines.Of(1460, new Score(true, 1, 80_000, [(0.25f, "HERO")]));
        Assert.Equal([800, 207, 251, 202], quick.Select(line => line.Score));
        Assert.Equal([TextProvider.GetText("SCORE_DETAIL_BASE"), TextProvider.GetText("SCORE_DETAIL_BONUS"), "HERO", TextProvider.GetText("EFFICIENCY_BONUS")], quick.Select(line => line.Text));
        // With the factor 2 the second line takes as much as the other three together, 800 + 200 +
        // 160 = 1160, which makes 2320 in all.
        var sponsored = new Score(true, 1, 80_000, [(0.25f, "HERO")], 2);
        Assert.Equal([800, 1160, 200, 160], ScoreLines.Of(sponsored.Points, sponsored).Select(line => line.Score));
        Assert.Equal(800 + 1160 + 200 + 160, sponsored.Points);
    }

    /// <summary>
    /// French takes a comma and a no-break space before the percent sign; a plain space would not
    /// match.
    /// </summary>
    [Theory, InlineData("en", "+2.5%"), InlineData("fr", "+2,5\u00a0%")]
    public void ABonusIsWrittenAsThePlayerWritesIt(string language, string expected)
    {
        TextProvider.GetInstance()!.SetLang(language);
        Assert.Equal(expected, AuraBonuses.Value(new() { valueType = BoostData.ValueType.ADD, value = 2.5f, percent = true }));
    }

    /// <summary>By the rules a class gives its blessing once to a side.</summary>
    [Fact]
    public void TheAuraPromisesWhatTheBattleGives() =>
        Assert.Contains($"+10% {TextProvider.GetText("EFFECT_BONUS_ATK")}", AuraBonuses.GetActive([ClassEnum.Fire, ClassEnum.Fire, ClassEnum.Fire], 3, 0, BattleModeEnum.NORMAL));

    [Fact]
    public void WithFewerTiersTheLastOneIsAlsoForMore()
    {
        var config = GameDataManager.Current!.defaultBattleConfig;
        // Array.Resize puts a new, shorter array into the field of the config, so the calls below
        // find three tiers. Five of a class must then get what three get.
        Array.Resize(ref config.blessingForHighestElement, 3);
        List<ClassEnum> team = [.. Enumerable.Repeat(ClassEnum.Fire, 5)];
        Assert.Equal(AuraBonuses.GetActive(team[..3], 3, 0, BattleModeEnum.NORMAL), AuraBonuses.GetActive(team, 5, 0, BattleModeEnum.NORMAL));
    }

    /// <summary>
    /// A toy of two classes counts for both. The third one is Fire and Water, which makes three
    /// Fire and one Water, listed in the order in which they are met.
    /// </summary>
    [Fact]
    public void ClassesAreCountedAsTheyAreMet() =>
        Assert.Equal([(ClassEnum.Fire, 3), (ClassEnum.Water, 1)], DivineAuraPopup.CountClasses([ClassEnum.Fire, ClassEnum.Fire, ClassEnum.Fire | ClassEnum.Water]));
}
