/*
 * Breaks one thing at a time around the end or the start of a battle and checks that the player
 * still reaches a result or the home page, with the right keys, gold and wins. The constructor
 * brings a hosted game to its home screen and builds a battle that one blow can win. Launch pays
 * for it and opens the scene, Begin also waits for the first choice, and Win strikes the foe.
 * Tests damage the shared battle or launch data either before or after these calls, and that
 * moment decides which step fails.
 */
using System.Numerics;

namespace TinAndThread.Tests;

/// <summary>Whatever fails between the last blow and the result, nobody stays in a battle that is over.</summary>
public sealed class BrokenEndTests : IDisposable
{
    /// <summary>
    /// Energy taken by each start of the battle; the tests expect it back when the battle could not
    /// be held or booked.
    /// </summary>
    const int Price = 3;

    readonly HeadlessHost host = new(GameWorld.Create());
    readonly BattleData battle;

    public BrokenEndTests()
    {
        GameServices.StartAtHome();
        host.AwaitScreen();
        var data = GameDataManager.Current!;
        // Loot and foe are borrowed from an existing battle, but one hit point and one attack make
        // the foe fall to the first blow and do little harm.
        battle = new()
        {
            internalId = 999, loots = data.GetBattleDataList()[1].loots, costs = [new(data.GetCurrencyItemData(CurrencyEnum.ENERGY)!, Price)],
            waves = [new() { enemies = [new() { unitData = data.GetBattleDataList()[1].GetWaves()[0].enemies.First(static foe => foe is not null)!.unitData, hp = 1, attack = 1, level = 1, starLevel = 1 }] }],
        };
    }

    public void Dispose() => host.Dispose();

    static BattleRunner Runner => BattleRunner.instance!;
    static UserInfo Player => UserInfo.Get()!;
    static long Keys => Player.GetCurrencyManager().GetCurrency(CurrencyEnum.ENERGY);
    static long Gold => Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD);
    static NavigationLayerData? Popup => MenuManager.GetInstance()?.ActivePopup?.Data;
    /// <summary>
    /// No summary exists until the battle has been booked, which counts as 0 wins.
    /// </summary>
    int Wins => Player.GetBattleHistoryManager().GetBattleHistorySummary(battle)?.count ?? 0;

    static IReadOnlyList<PlayableWaveReadOnly> Team
    {
        get
        {
            var hero = new PlayableUnitConfig();
            hero.Init(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(), 1, 10, 1, [], 0);
            return [new([hero])];
        }
    }

    BattleLaunchConfig Launch(IReadOnlyList<PlayableWaveReadOnly> team)
    {
        var token = 0;
        // The answer must arrive within this call, since the token is read on the next line to
        // build the launch.
        BattleNetworkHelper.StartBattle(new(), battle, answer => token = answer!.GetResponse<StartBattleResponse>()!.battleToken);
        var launch = new BattleLaunchConfig(battle, team, token, static () => true, static answer => answer(null));
        SceneFieldManager.GetInstance()!.StartBattle(launch);
        return launch;
    }

    BattleLaunchConfig Begin()
    {
        var launch = Launch(Team);
        // Waits for both the human choice and a scene at rest, so that a tap afterwards reaches
        // the battle.
        host.Until(static () => BattleRunner.instance?.GetHumanController() is { IsWaitingForPlayer: true } && SceneFieldManager.IsAtRest, "the first choice", 3000);
        return launch;
    }

    /// <summary>
    /// Taps the first foe itself: its world position, moved by 60 to meet the body, is turned into
    /// a screen point by the player's camera.
    /// </summary>
    void Win() => host.Tap(Runner.GetHumanController()!.GetPlayerCamera()!.GetCamera().ToScreen(Runner.GetPlayers()[1].GetUnits().First().Transform.WorldPosition - new Vector2(0, 60)));

    static bool IsAtHome() => SceneFieldManager.GetInstance() is { CurrentSceneType: SceneType.MENU, CurrentNavigationData.screenType: ScreenType.HOME } && SceneFieldManager.IsAtRest;

    [Fact]
    public void WhatCannotBeBookedHasCostNothing()
    {
        var (keys, gold) = (Keys, Gold);
        Begin();
        Assert.Equal(keys - Price, Keys);
        // Added only after the price was paid, so the battle starts normally and the loot fails
        // when the victory is booked.
        battle.loots = [.. battle.loots, new() { dropType = Loot.DropType.COMBINED, lootData = new SimpleLootData { quantity = 1 } }];
        Win();
        host.Until(static () => Popup is GenericErrorPopup.NavigationData, "the excuse", 3000);
        host.Tap("OK");
        host.Until(IsAtHome, "the home page", 3000);
        Assert.Equal((keys, gold, 0), (Keys, Gold, Wins));
        // Loading again shows that the returned keys were saved and not only changed in memory.
        User.GetInstance()!.Load();
        Assert.Equal(keys, Keys);
    }

    [Fact]
    public void WhoeverCannotCheerHasWonAllTheSame()
    {
        var gold = Gold;
        Begin();
        ((Hud)Runner.GetHumanController()!.GetHud()!).lifeBarParent = null!;
        Win();
        host.Until(static () => Popup is BattleResultScreen.NavigationData { result: BattleResultScreen.NavigationData.Result.VICTORY }, "the result", 3000);
        // The amount of gold is taken from the result on show, so the final sum proves that what
        // was promised was given.
        var got = ((BattleResultScreen.NavigationData)Popup!).loots!.First(static loot => loot.instanceId == GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.GOLD)!.internalId).quantity;
        // Time for anything late to happen: the loot and the win must still have been counted
        // exactly once.
        host.RunSeconds(20);
        Assert.Equal((gold + got, 1), (Gold, Wins));
    }

    [Fact]
    public void WhoseResultCannotOpenGoesHomeWithHisLoot()
    {
        var gold = Gold;
        var launch = Begin();
        Win();
        // The team is removed only once the end is registered, so the win and its loot are already
        // booked and just the result screen lacks its data.
        host.Until(static () => Runner.IsEndRegistered(), "the end", 3000);
        launch.playerWaveList = null!;
        host.Until(IsAtHome, "the home page", 3000);
        Assert.Equal((true, 1), (Gold > gold, Wins));
    }

    [Fact]
    public void ATryThatCannotBeginHasCostNothing()
    {
        var launch = Begin();
        // Read after the first start, so this is the balance with one price already gone. The
        // retry takes 3 more and must give back only those 3.
        var keys = Keys;
        launch.restartBattle = done => BattleNetworkHelper.StartBattle(new(), battle, answer =>
        {
            launch.battleToken = answer!.GetResponse<StartBattleResponse>()!.battleToken;
            done(null);
        });
        // Thrown while the battle resets, after the new try has been paid for.
        Runner.OnReset += static () => throw new InvalidOperationException("on purpose");
        Runner.RetryBattle();
        Assert.Equal(keys - Price, Keys);
        host.Until(IsAtHome, "the home page", 3000);
        Assert.Equal(keys, Keys);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void WhoHasLostSeesHisResultWhateverFails(bool givesUp)
    {
        // With this much health the foe cannot fall first, so the battle is lost in either case.
        battle.waves[0].enemies[0]!.hp = 1_000_000;
        // The callback for a loss fails on purpose, and the result must still open.
        Begin().AddOnLooseCallback(static () => throw new InvalidOperationException("on purpose"));
        if (givesUp)
        {
            host.Press(Key.Back);
            host.Tap("GIVE_UP");
            host.Tap("GIVE_UP");
        }
        else
        {
            // The flag makes the defeat come from the rules, and automatic play carries the battle
            // on to where it is noticed.
            Runner.ScriptRunner!.SetDefeatFlag();
            Runner.GetHumanController()!.SetAutoBattle(true);
        }
        host.Until(static () => Popup is BattleResultScreen.NavigationData, "the result", 3000);
    }

    /// <summary>Who falls in a fight without a result is led home.</summary>
    [Theory, InlineData("falls"), InlineData("gives up"), InlineData("begins anew")]
    public void NobodyStaysInAShooterThatFails(string end)
    {
        var data = GameDataManager.Current!;
        var squad = PlayedLevel.Squad.Select(name =>
        {
            var toy = new PlayableUnitConfig();
            toy.Init(data.GetPlayableUnitDataList().Values.First(toy => toy.AssetName == name), 1, 10, 1, [], 0);
            return toy;
        });
        // Offline and with no way to restart the battle through the network, as the null says; the
        // callback for a loss fails here too.
        var launch = new BattleLaunchConfig(data.GetBattleDataList().Values.First(static battle => battle.IsShooter), [new([.. squad])], 5, static () => true, null) { offlineMode = true };
        launch.AddOnLooseCallback(static () => throw new InvalidOperationException("on purpose"));
        SceneFieldManager.GetInstance()!.StartBattle(launch);
        host.Until(() => host.World.Scenes.All<ShooterBattleRunner>().FirstOrDefault()?.levelManager?.CurrentState == ShooterLevelManager.GameState.Wave && SceneFieldManager.IsAtRest, "the level", 900);
        var runner = host.World.Scenes.All<ShooterBattleRunner>().First();
        // The three ends are the three ways out of the level. Falling means killing the toys, over
        // a copy of the list because it may change meanwhile.
        if (end == "gives up") runner.ForfeitBattle();
        else if (end == "begins anew") runner.RetryBattle();
        else foreach (var toy in runner.levelManager!.Players.ToArray()) toy.Health.Kill();
        // Only those who fall go straight home; giving up and beginning anew must show a result
        // marked as forfeit.
        host.Until(() => end == "falls" ? IsAtHome() : Popup is BattleResultScreen.NavigationData { result: BattleResultScreen.NavigationData.Result.FORFEIT }, "the way out", 3000);
    }

    /// <summary>Nobody is kept behind the closed curtain.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhatCannotBeLoadedHasCostNothing(bool isShooter)
    {
        var keys = Keys;
        // Either way the data fails after payment, during loading: the shooter gets a level but an
        // empty team, the ordinary battle a script that is null.
        if (isShooter) battle.levelStructure = GameDataManager.Current!.GetBattleDataList().Values.First(static battle => battle.IsShooter).levelStructure;
        else battle.battleScripts = [null!];
        Launch(isShooter ? [] : Team);
        Assert.Equal(keys - Price, Keys);
        host.Until(IsAtHome, "the home page", 3000);
        Assert.Equal(keys, Keys);
    }

    /// <summary>His battle stands in the history, and nothing else would ever bring its first loot.</summary>
    [Fact]
    public void WhoeverIsBookedGetsHisLootWhateverFails()
    {
        var gold = Gold;
        battle.regionDataId = GameDataManager.Current!.GetBattleDataList()[1].regionDataId;
        Player.GetBattleHistoryManager().RegisterRegion(battle.regionDataId);
        // Another battle of the same region loses its unlock conditions, so a look at what the
        // victory opens fails, while the victory itself must still be booked and paid.
        GameDataManager.Current.GetBattleDataList().Values.Last(other => other.regionDataId == battle.regionDataId).unlockConditions = null!;
        Begin();
        Win();
        host.Until(static () => Popup is BattleResultScreen.NavigationData { result: BattleResultScreen.NavigationData.Result.VICTORY }, "the result", 3000);
        Assert.Equal((true, 1), (Gold > gold, Wins));
    }

    /// <summary>Its gates have closed, and its foes stand as before.</summary>
    [Fact]
    public void NobodyCheersForWhatTheCastleHasNotBooked()
    {
        battle.mode = BattleModeEnum.CASTLE;
        Begin();
        Win();
        // Waits for whichever popup comes first, so a victory shown before the error would fail
        // the test.
        host.Until(static () => Popup is not null, "what follows", 3000);
        Assert.IsType<GenericErrorPopup.NavigationData>(Popup);
    }
}
