/*
 * Holds one player's identity and the managers for what the player owns and has done, and hands
 * them out through getters. Get and Set give access to the current instance. Init fills the
 * identity, while Load fills the managers from a saved account. Some managers stay the same object
 * for the life of this one; others are replaced whole by their setters, so a caller that keeps a
 * reference to one of those may hold an outdated manager after a load.
 */
namespace TinAndThread;

/// <summary>The player's state while the game runs: what the player is, owns and has done.</summary>
public sealed partial class UserInfo
{
    static readonly GameLocal<UserInfo?> current = new(() => null);

    long creationTime;
    string username = "";
    int level;
    int profilePicture = 1;
    string accountId = "";
    int nameChangedCount;
    /// <summary>
    /// This manager and the three after it can be replaced. Loading puts the account's own objects
    /// here and saving writes the same references back, so they need no copying into records.
    /// </summary>
    InventoryManager inventoryManager = new();
    IdleManager idleManager = new();
    AccountShopManager shopManager = new();
    TeamManager teamManager = new();
    readonly CurrencyManager currencyManager = new();
    readonly EnergyRefill energyRefill;
    readonly UnitManager unitManager = new();
    readonly BattleHistoryManager battleHistoryManager = new();
    readonly MinigameStatusManager minigameStatusManager = new();
    readonly MissionsStatusManager missionsStatusManager = new();
    readonly CastleHistoryManager castleHistoryManager = new();
    readonly EventHistoryManager eventHistoryManager = new();
    readonly DailyLoginManager dailyLoginManager = new();

    /// <summary>
    /// Field initializers run before this body, so currencyManager exists here. It is readonly, so
    /// the refill and the player work on one and the same manager throughout.
    /// </summary>
    public UserInfo() => energyRefill = new EnergyRefill(currencyManager);

    /// <summary>The running game's; none before its account component exists.</summary>
    public static UserInfo? Get() => World.IsRunning ? current.Value : null;
    /// <summary>
    /// Null takes the player away; Get then returns null even while the world runs.
    /// </summary>
    public static void Set(UserInfo? userInfo) => current.Value = userInfo;

    /// <summary>When the account was made, in ticks.</summary>
    public long CreationTime => creationTime;

    public int ProfilePicture
    {
        get => profilePicture;
        // Zero and negative numbers become 1, which is also the value before Init: -3 gives 1, and
        // 4 stays 4.
        set => profilePicture = Math.Max(1, value);
    }

    public void Init(long creationTime, string accountId, int nameChangedCount, string name, int lvl, int picture)
    {
        (this.creationTime, this.nameChangedCount, username, profilePicture) = (creationTime, nameChangedCount, name, picture);
        // Level and account id go through their setters and not straight into the fields, because
        // these also mark the level dirty and save the id.
        SetLevel(lvl);
        SetAccountId(accountId);
    }

    public string GetName() => username;
    public void SetName(string name) => username = name;
    public int GetLevel() => level;

    public void SetLevel(int level)
    {
        this.level = level;
        // Marks the level only. The upload of the profile and the LevelReached event belong to
        // TakeLevel, so a level set directly, as by Init, causes neither.
        UserGeneratedContentHelper.SetDirty(UGCDataDirty.Level);
    }

    public string GetAccountId() => accountId;

    public void SetAccountId(string accountId)
    {
        this.accountId = accountId;
        // The id is kept outside this object too, and is written on each call, even when it hasn't
        // changed.
        UserHelper.SaveAccountUid(accountId);
    }

    public int GetNameChangedCount() => nameChangedCount;
    public void SetNameChangedCount(int count) => nameChangedCount = count;

    public CurrencyManager GetCurrencyManager() => currencyManager;
    public EnergyRefill EnergyRefill => energyRefill;
    public UnitManager GetUnitManager() => unitManager;
    public InventoryManager GetInventoryManager() => inventoryManager;
    public IdleManager GetIdleManager() => idleManager;
    public AccountShopManager GetAccountShopManager() => shopManager;

    /// <summary>Also after a collection and after battles that change it.</summary>
    public void SetIdleManager(IdleManager manager)
    {
        // Assigned before the notification, so that a listener asking for the idle manager gets
        // the new one. Passing the manager already held still notifies, which is how a change
        // inside it can be made known.
        idleManager = manager;
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.IDLE_MANAGER_UPDATE), forced: true);
    }

    public void SetInventoryManager(InventoryManager manager)
    {
        inventoryManager = manager;
        // Runs after the assignment, so whatever asks this player for the inventory during the
        // load finds the new one.
        manager.Load();
    }

    /// <summary>
    /// Only stores, unlike SetInventoryManager: a shop manager that needs its own Load must get it
    /// from the caller, as happens when an account is loaded.
    /// </summary>
    public void SetAccountShopManager(AccountShopManager manager) => shopManager = manager;
    public BattleHistoryManager GetBattleHistoryManager() => battleHistoryManager;
    public TeamManager GetTeamManager() => teamManager;
    public void SetTeamManager(TeamManager manager) => teamManager = manager;
    public MinigameStatusManager GetMinigameStatusManager() => minigameStatusManager;
    public MissionsStatusManager GetMissionsStatusManager() => missionsStatusManager;
    public CastleHistoryManager GetCastleHistoryManager() => castleHistoryManager;
    public EventHistoryManager GetEventHistoryManager() => eventHistoryManager;
    public DailyLoginManager GetDailyLoginManager() => dailyLoginManager;
    /// <summary>
    /// Has no setter, so an account's data is taken over through Init into this same object, and
    /// references to it stay valid.
    /// </summary>
    public LinkedLvlManager LinkedLvlManager { get; } = new();
    public RefreshItemManager RefreshItemManager { get; } = new();
    public GuildManager GuildManager { get; } = new();
    /// <summary>
    /// Replaced on load, unlike its neighbours here, and only from within this class.
    /// </summary>
    public LetterBox LetterBox { get; private set; } = new();
    public AccountBoostManager BoostManager { get; } = new();
    public VIPManager VipManager { get; } = new();

    /// <summary>What playing earns toward the next VIP level.</summary>
    public long VipPoints => inventoryManager.GetQuantityOfItem(GameDataManager.Current?.vipData.item);
}
