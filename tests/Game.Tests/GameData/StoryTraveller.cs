namespace TinAndThread.Tests;

/// <summary>Somebody who won the first night, walks through the story battle by battle, and spends what it gives on the best six toys.</summary>
sealed class StoryTraveller
{
    const ReceivableSourceEnum Spending = ReceivableSourceEnum.UNIT_DETAILS_SPENDING;

    readonly UserInfo player = PlayedGame.Begin().Player;

    public StoryTraveller() => Win(GameDataManager.Current!.GetBattleDataList().Values.Single(battle => battle.AssetName == "first-night"), []);

    public int ToyCount => player.GetUnitManager().GetUnitList().Count;
    public long Keys => player.GetCurrencyManager().GetCurrency(CurrencyEnum.ENERGY);

    /// <summary>The best six, in the order in which they stand.</summary>
    public List<PlayableUnitConfig> Team =>
        [.. player.GetUnitManager().GetUnitList().OrderByDescending(unit => unit.GetPower()).Take(GameConstants.maxUnitsPerTeam).OrderBy(unit => unit.unitData!.positionPriority)];

    public List<PlayableUnitConfig> PrepareTeam()
    {
        foreach (var unit in GameDataManager.Current!.GetPlayableUnitDataList().Values) Sew(unit);
        var team = Team;
        while (team.Where(unit => unit.IsNotMaxLevel()).MinBy(unit => unit.RealLevel) is { } weakest && weakest.HasEnoughResources())
        {
            Pay(CurrencyEnum.GOLD, weakest.GetLevelingCost(CurrencyEnum.GOLD));
            Pay(CurrencyEnum.NECTAR, weakest.GetLevelingCost(CurrencyEnum.NECTAR));
            weakest.IncreaseLevel();
        }
        return team;
    }

    /// <summary>False when the keys have run down.</summary>
    public bool Pay(BattleData battle) => OfflineHelper.TakeCosts(battle.costs, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE);

    public void Win(BattleData battle, List<PlayableUnitConfig> team)
    {
        var units = team.ConvertAll(unit => unit.unitData!.internalId);
        BattleSettlement.Win(new BattleLaunchConfig(battle, [new(team)], 1, () => true, null), 1, units, units);
    }

    /// <summary>Shards make a new toy, or the next star of one that is there.</summary>
    void Sew(PlayableUnitData unit)
    {
        while (new UnitItemUtils(unit) is { UpgradeAvailable: true } status)
        {
            player.GetInventoryManager().UpdateItem(ItemType.SHARD, unit.ShardItem!.internalId, status.AvailableShards - status.ShardsRequired, true, Spending, Spending);
            if (status.UnlockAvailable) player.GetUnitManager().CreateUnitConfig(unit);
            else player.GetUnitManager().GetUnitConfig(unit)!.UpdateStarLevel(status.Stars + 1);
        }
    }

    void Pay(CurrencyEnum currency, long amount)
    {
        var currencies = player.GetCurrencyManager();
        currencies.SetCurrency(currency, currencies.GetCurrency(currency) - amount, Spending, Spending, false);
    }
}
