/*
 * Compares the shards a player holds for one unit with what the next step costs, and keeps the
 * result as flags, numbers and a text to show. The constructor runs UpdateStatus at once, which
 * handles the shards through UpdateShards and the level through UpdateLevelUp. The getters only
 * return what the last run left, so UpdateStatus has to run again after shards, stars or resources
 * change. Without a config the unit counts as not yet obtained, and its price is that of its
 * starting stars.
 */
namespace TinAndThread;

/// <summary>What can be done with a unit now: unlock it, raise its star, raise its level.</summary>
public sealed class UnitItemUtils
{
    readonly PlayableUnitData? unitData;
    PlayableUnitConfig? unitConfig;
    bool maxedOut, upgradeAvailable, unlockAvailable, canLevelUp;
    string shardCountText = "";
    int stars, shardsRequired;
    long availableShards;

    public UnitItemUtils(PlayableUnitData? unitData, PlayableUnitConfig? unitConfig = null)
    {
        (this.unitData, this.unitConfig) = (unitData, unitConfig);
        UpdateStatus();
    }

    public PlayableUnitData? UnitData => unitData;
    public bool MaxedOut => maxedOut;

    /// <summary>There are shards enough for the next star, or for the unit itself.</summary>
    public bool UpgradeAvailable => upgradeAvailable;
    public bool UnlockAvailable => unlockAvailable;
    public bool CanLevelUp => canLevelUp;
    public string ShardCountText => shardCountText;
    public int Stars => stars;
    public int ShardsRequired => shardsRequired;
    public long AvailableShards => availableShards;

    public void UpdateStatus()
    {
        // Cleared first, because a missing player, missing unit data and the early return for a
        // maxed unit all leave these two untouched.
        upgradeAvailable = unlockAvailable = false;
        if (UserInfo.Get() is { } player && unitData is not null) UpdateShards(player, unitData);
        UpdateLevelUp();
    }

    /// <summary>
    /// A missing config fails the pattern and gives false, as does a unit whose level is linked.
    /// </summary>
    public void UpdateLevelUp() => canLevelUp = unitConfig is { IsLinkedLvl: false } unit && unit.CanIncreaseLevelWithCurrentResources();

    /// <summary>The shards that make the unit: those of all stars that it begins with.</summary>
    public static int InitialRequiredShards(PlayableUnitData unitData)
    {
        var table = GameDataManager.Current?.GetJsonGameData<UnitUpgradingCostData>(JsonGameDataType.UNIT_UPGRADING_COST);
        var sum = 0;
        // Counts from star 1 up to and including the initial one: with costs of 10, 20 and 30 and
        // an initial star of 3 the sum is 60. A star without a cost is logged and adds nothing.
        for (var star = 1; star <= unitData.initialStarLevel; star++)
        {
            if (table?.GetUnitUpgradingCost(star) is { } cost) sum += cost.quantity;
            else Log.Error($"Upgrading cost missing in data for star level: {star}");
        }
        return sum;
    }

    void UpdateShards(UserInfo player, PlayableUnitData unit)
    {
        availableShards = player.GetInventoryManager().GetShardQuantityForUnit(unit.internalId);
        // A config once found is kept; while there is none, each update looks again, so a unit
        // gained meanwhile is picked up.
        unitConfig ??= player.GetUnitManager().GetUnitConfig(unit);
        if (unitConfig is not null)
        {
            stars = unitConfig.star;
            CheckMaximum(player.GetBattleHistoryManager());
        }
        if (maxedOut)
        {
            shardCountText = TextProvider.GetText("UNIT_MAXED");
            return;
        }
        shardsRequired = unitConfig?.GetStarLevelingCost() ?? InitialRequiredShards(unit);
        shardCountText = $"{availableShards}/{shardsRequired}";
        // Equality is enough: 60 of 60 allows the step, 59 of 60 doesn't. The same comparison
        // serves unlocking, which differs only in that no config exists.
        upgradeAvailable = availableShards >= shardsRequired;
        unlockAvailable = upgradeAvailable && unitConfig is null;
    }

    /// <summary>The later stars open with a battle, and the last one is the last that has a price.</summary>
    void CheckMaximum(BattleHistoryManager battles)
    {
        // Whole-number division, so neighbouring stars share one battle: if starRange were 5,
        // stars 5 to 9 would all give index 1.
        var range = stars / GameConstants.starRange;
        // The check of range against the list's count must come before the list is indexed below.
        // A negative cost means that there is no further star to buy.
        if (stars >= GameConstants.maxStarLevel || unitConfig!.GetStarLevelingCost() < 0 || range >= GameConstants.starsBattleId.Count)
        {
            maxedOut = true;
            return;
        }
        var tutorials = SaveState.Current;
        // An entry of -1 asks for no battle, and then forceMaxedOut has no effect either.
        if (GameConstants.starsBattleId[range] is not -1 and var battle && (!battles.IsBattleCompleted(battle) || tutorials.forceMaxedOut)) maxedOut = true;
        // Overrides both an unfinished battle and forceMaxedOut, but not the limits above, which
        // have already returned.
        if (maxedOut && tutorials.stopForceMaxedOutUnits) maxedOut = false;
    }
}
