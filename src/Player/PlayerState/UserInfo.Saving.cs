namespace TinAndThread;

/// <summary>
/// Between the saved account and the managers. Some of them are themselves members of the account and shared with it,
/// the others copy their state into records before every save.
/// </summary>
public sealed partial class UserInfo
{
    PastOccurrences? past;

    /// <summary>Then nothing is thrown away because its time is over, or has not come.</summary>
    public bool IsDateDoubtful { get; private set; }

    /// <summary>What begins while the date is doubtful may have begun already on the right one: then the player goes on with it.</summary>
    public PastOccurrences.Kept<T>? FindBegun<T>(Func<PastOccurrences, Dictionary<int, List<PastOccurrences.Kept<T>>>> kind, int id, int occurrence) =>
        IsDateDoubtful && past is not null ? kind(past).GetValueOrDefault(id)?.Find(begun => begun.occurrence == occurrence) : null;

    /// <summary>What the account lacks starts empty.</summary>
    public void Load(AccountPlayer player)
    {
        (IsDateDoubtful, past) = (player.dateLeaptAt != 0, player.past);
        currencyManager.SetCurrencies(player.currencies, ReceivableSourceEnum.LOADING);
        unitManager.Init(player.unitInventory ?? new(), GameDataManager.Current?.GetPlayableUnitDataList() ?? new Dictionary<int, PlayableUnitData>());
        SetInventoryManager(player.inventoryManager ?? new());
        LinkedLvlManager.Init(player.accountLinkedLvlManager);
        RefreshItemManager.Init(player.refreshItemManager);
        BoostManager.Init(player.accountBoostManager);
        VipManager.Update(player.vipManager);
        VipManager.Climb(VipPoints);
        var idle = player.idleManager ?? new();
        idle.Load();
        SetIdleManager(idle);
        var shop = player.shopManager ?? new();
        if (!IsDateDoubtful) shop.Load();
        SetAccountShopManager(shop);
        SetTeamManager(player.teamManager ?? new());
        battleHistoryManager.Load(player.accountBattleHistoryManager);
        minigameStatusManager.SetMinigameCompleted(player.accountMinigameManager?.minigames);
        missionsStatusManager.SetMissionsStatus(player.accountMissionsManager?.missions);
        castleHistoryManager.SetCastleHistory(player.accountCastleManager?.accountCastleMap);
        eventHistoryManager.SetCastleHistory(castleHistoryManager);
        eventHistoryManager.SetEventHistory(player.accountEventManager);
        dailyLoginManager.SetDailyLoginStatus(player.accountDailyLoginManager?.dailyCalendarMap);
        LetterBox = player.letterBox ?? new();
        energyRefill.CountedUntil = player.energyCountedUntil;
        energyRefill.Refresh();
    }

    public void UpdateAccountPlayer(AccountPlayer player)
    {
        player.currencies = currencyManager.Currencies;
        player.teamManager = teamManager;
        unitManager.UpdateAccountModel(player.unitInventory ??= new());
        player.idleManager = idleManager;
        player.shopManager = shopManager;
        player.accountBattleHistoryManager = battleHistoryManager;
        player.inventoryManager = inventoryManager;
        (player.level, player.name, player.nameChangedCount) = (level, username, nameChangedCount);
        player.hasCompletedTheFTUE = UserHelper.IsFtueFinished();
        minigameStatusManager.UpdateAccountModel(player.accountMinigameManager ??= new());
        missionsStatusManager.UpdateAccountModel(player.accountMissionsManager ??= new());
        castleHistoryManager.UpdateAccountModel(player.accountCastleManager ??= new());
        dailyLoginManager.UpdateAccountModel(player.accountDailyLoginManager ??= new());
        eventHistoryManager.UpdateAccountModel(player.accountEventManager ??= new());
        player.accountLinkedLvlManager = LinkedLvlManager;
        player.refreshItemManager = RefreshItemManager;
        player.accountBoostManager = BoostManager;
        player.vipManager = VipManager;
        player.energyCountedUntil = energyRefill.CountedUntil;
        player.letterBox = LetterBox;
        if (TimeSyncManager.IsInitialized()) player.savedAt = TickSpan.Now;
    }

    /// <summary>Nothing of a player who left reaches the next one; what isn't emptied here is replaced by the next load.</summary>
    public void Reset()
    {
        battleHistoryManager.Reset();
        minigameStatusManager.Reset();
        missionsStatusManager.Reset();
        dailyLoginManager.Reset();
        castleHistoryManager.Reset();
        eventHistoryManager.Reset();
        UserGeneratedContentHelper.Reset();
        GuildManager.Reset();
        VipManager.Reset();
        BoostManager.Reset();
        RefreshItemManager.Reset();
        LinkedLvlManager.Init(null);
    }
}
