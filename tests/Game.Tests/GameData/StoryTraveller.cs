namespace TinAndThread.Tests;

/// <summary>Somebody who won the first night, walks through the story battle by battle, and spends what it gives on the best six toys.</summary>
sealed class StoryTraveller
{
    readonly UserInfo player = PlayedGame.Begin().Player;

    public StoryTraveller() => Win(GameDataManager.Current!.GetBattleDataList().Values.Single(battle => battle.AssetName == "first-night"), []);

    public int ToyCount => player.GetUnitManager().GetUnitList().Count;
    public long Keys => player.GetCurrencyManager().GetCurrency(CurrencyEnum.ENERGY);

    /// <summary>The best six, in the order in which they stand.</summary>
    public List<PlayableUnitConfig> Team =>
        [.. player.GetUnitManager().GetUnitList().OrderByDescending(unit => unit.GetPower()).Take(GameConstants.maxUnitsPerTeam).OrderBy(unit => unit.unitData!.positionPriority)];

    public List<PlayableUnitConfig> PrepareTeam()
    {
        foreach (var unit in GameDataManager.Current!.GetPlayableUnitDataList().Values)
            while (PlayedGame.SewOn(unit)) { }
        var team = Team;
        while (team.Where(unit => unit.IsNotMaxLevel()).MinBy(unit => unit.RealLevel) is { } weakest
            && PlayedGame.Succeeds(answered => UnitNetworkHelper.LevelUpUnit(new UnitLevelUpRequest(weakest.unitData!.internalId, weakest.RealLevel + 1), answered))) { }
        return team;
    }

    /// <summary>False when the keys have run down.</summary>
    public bool Pay(BattleData battle) => PlayedGame.Succeeds(answered => BattleNetworkHelper.StartBattle(new StartBattleRequest { battleId = battle.internalId }, battle, answered));

    public void Win(BattleData battle, List<PlayableUnitConfig> team)
    {
        var units = team.ConvertAll(unit => unit.unitData!.internalId);
        BattleSettlement.Win(new BattleLaunchConfig(battle, [new(team)], 1, () => true, null), 1, units, units);
    }
}
