namespace TinAndThread.Tests;

public class EntryTests
{
    readonly PlayedGame game = PlayedGame.Begin();

    [Fact]
    public void AUnitScreenWithoutAUnitShowsTheFirstOfTheTeam()
    {
        Assert.Null(new UnitDetailMenuData(null).unitConfig);
        var data = GameDataManager.Current!.GetPlayableUnitDataList().Values.First();
        var unit = game.Player.GetUnitManager().CreateUnitConfig(data);
        Assert.Equal((unit, data), (new UnitDetailMenuData(null).unitConfig, new UnitDetailMenuData(null).unitData));
    }

    [Fact]
    public void ATeamIsAskedForWhatItsBattleDemands()
    {
        var plain = new BattleData();
        var strict = new BattleData { restrictions = new Restriction { classes = ClassEnum.Fire } };
        Assert.Same(strict.restrictions, new EditTeamMenuData(strict, null).restriction);
        Assert.NotNull(new EditTeamMenuData(plain, null).recommended);
        Assert.Null(new EditTeamMenuData(strict, null).recommended);

        var fair = GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First();
        var arena = new EditTeamMenuData(new BattleData { mode = BattleModeEnum.PVP_ARENA }, fair);
        Assert.Equal((fair.internalId, 2), (arena.teamSlotId, arena.blessings!.Count));
        Assert.Same(fair, arena.boostConfig);
    }

    [Fact]
    public void ACastleBattleBringsTheBlessingsChosenInThisRun()
    {
        var castle = GameDataManager.Current!.GetRegistryCastleData().Records.First(castle => castle.castleType == CastleType.NORMAL);
        var blessing = GameDataManager.Current.GetRegistryBlessingData().Records.First();
        var history = game.Player.GetCastleHistoryManager();
        history.Reset();
        history.SetCastleHistory(new() { [castle.internalId] = new AccountCastle { blessingList = [blessing.internalId, -77] } });
        history.SetCurrentCastleId(castle.internalId);
        var entry = new EditTeamMenuData(new BattleData { mode = BattleModeEnum.CASTLE }, null);
        Assert.Equal(ScreenType.EDIT_TEAM_CASTLE, entry.screenType);
        Assert.Same(blessing, entry.blessings![0][^1]);
        Assert.Same(castle, entry.boostConfig);
    }
}
