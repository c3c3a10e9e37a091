/*
 * Checks the small fight that the toys play on the story map beside the idle chest. The
 * constructor gives the player four toys and a team, each test decides about the tower and the
 * beaten battles, and OpenMap then walks from home to the map. These must be set before the map
 * opens. The fight is found by searching the map's objects, and without a tower there is none.
 */
namespace TinAndThread.Tests;

public sealed class IdleBattleTests : AtHome
{
    static readonly string pictures = Path.Combine(AppContext.BaseDirectory, "idle-battle");

    public IdleBattleTests()
    {
        foreach (var region in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList) region.SaveIntroCinematic();
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(4)) Player.GetUnitManager().CreateUnitConfig(toy).UpdateStats(3, 20, 0, [], 0);
        Player.GetTeamManager().GetOrCreateDefaultTeam();
    }

    static BaseMapUi Map => Scenes.GetCurrentMenu<MenuStory>()!.MapUI;
    /// <summary>
    /// Searched anew at each use, and null as long as the map shows no fight.
    /// </summary>
    IdleBattle? Battle => Map.Object.All<IdleBattle>().FirstOrDefault();

    void OpenMap()
    {
        host.Tap("MAP");
        host.Tap("REGION_ENTER");
        // The menu exists before it can be used, so this also waits until its actions are unlocked
        // and the fading has ended.
        host.Until(() => Scenes.GetCurrentMenu<MenuStory>() is { IsReadyForDisplay: true, AreActionsLocked: false } && Scenes.fading.IsInStandBy(), "the map");
    }

    [Fact]
    public void TheToysFightForWhatTheChestGathers()
    {
        Player.GetIdleManager().AddTower(1);
        for (var id = 1; id <= 4; id++) Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[id], 3, []);
        // Cleared after the wins, so that the map opens without a battle that was just beaten.
        Player.GetBattleHistoryManager().lastBeatenBattle = null;
        OpenMap();
        host.Until(() => Battle!.Object.All<FigureView>().Count() > 2, "both sides");
        host.Until(() => Battle!.Object.All<Figure>().Any(static figure => !figure.IsIdling), "somebody falls", 60 * 60);
        host.SavePicture(pictures + "/fight.png");
        host.Until(() => Battle!.Object.All<Image>().Any(static image => image.Picture?.Id.Contains("currency") == true && image.Rect.Width < 60), "what the dust has dropped", 60 * 120);
        // Battles 1 to 4 are won, so 5 is next. The toys' fight must not win it for the player.
        Assert.False(Player.GetBattleHistoryManager().IsBattleFinished(GameDataManager.Current!.GetBattleDataList()[5]));
        var chest = Battle!.Object.All<IdleLootAnimation>().First();
        host.Tap(chest);
        Assert.IsType<IdlePopup>(MenuManager.GetInstance()!.ActivePopup);
    }

    [Fact]
    public void WhatIsCollectedOnTheMapFliesFromTheChestThere()
    {
        Player.GetIdleManager().AddTower(1);
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        Player.GetBattleHistoryManager().lastBeatenBattle = null;
        host.World.Clock.Skip(TimeSpan.FromHours(2));
        OpenMap();
        var chest = Battle!.Object.All<IdleLootAnimation>().First();
        host.Tap(chest);
        host.Tap("COLLECT");
        host.Run(2);
        var rect = (RectTransform)chest.Transform;
        // Only a short run follows the tap, so the loot is still where it starts. All of it must
        // share one point, the middle of the chest in world coordinates.
        Assert.Equal([rect.ToWorld(rect.Size / 2)], Header.GetInstance()!.Object.All<UIParticleRect>().Select(static loot => loot.Transform.WorldPosition).Distinct());
    }

    /// <summary>Neither the edge of the view nor the panel beside it hides a toy or the chest.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1280, 960)]
    [InlineData(1707, 720)]
    public void WhereverThePlayerStandsHeSeesAllOfTheFight(int width, int height)
    {
        Player.GetIdleManager().AddTower(1);
        for (var id = 1; id < 18; id++) Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[id], 3, []);
        Player.GetBattleHistoryManager().lastBeatenBattle = null;
        OpenMap();
        host.World.Screen.Resize(width, height);
        host.Run(2);
        // With 17 battles won the map opens at the 18th, and this first check comes before
        // anything is selected or scrolled.
        AssertAllIsSeen(18);
        for (var id = 1; id <= 18; id++)
        {
            Map.SelectBattleNode(Map.GetBattleNode(id)!, autoScroll: true);
            host.Until(static () => !Map.mapCamera.IsAutoScrolling, "the battle");
            AssertAllIsSeen(id);
        }

        static void AssertAllIsSeen(int id)
        {
            // Both edges of the fight are turned into coordinates of the view, where 0 is its left
            // edge and its width the right one, so the check holds for any scroll position.
            var (fight, view) = (Map.Object.All<IdleBattle>().Single().Rect, Map.mapCamera.Rect);
            var (left, right) = (view.ToLocal(fight.ToWorld(default)).X, view.ToLocal(fight.ToWorld(fight.Size)).X);
            Assert.True(left >= 0 && right <= view.Width, $"At battle {id} the fight goes from {left:0} to {right:0} of {view.Width:0}.");
        }
    }

    [Fact]
    public void NobodyFightsBeforeThereIsAChest()
    {
        OpenMap();
        Assert.Null(Battle);
    }
}
