namespace TinAndThread;

/// <summary>What the player is, owns and has done, as it is saved.</summary>
public sealed class AccountPlayer
{
    /// <summary>By <see cref="CurrencyEnum"/>.</summary>
    public List<AccountCurrency>? currencies;
    public TeamManager? teamManager;
    public Inventory<AccountPlayerUnit>? unitInventory;
    public IdleManager? idleManager;
    public AccountShopManager? shopManager;
    public BattleHistoryManager? accountBattleHistoryManager;
    public InventoryManager? inventoryManager;
    public int level;
    public string name = "";
    public int status;
    public long banExpiration;
    public bool toWarn;
    public bool hasCompletedTheFTUE;
    public int nameChangedCount;
    public SaveState? tutorialState;
    public AccountMinigameManager? accountMinigameManager;
    public AccountMissionsManager? accountMissionsManager;
    public AccountCastleManager? accountCastleManager;
    public AccountDailyLoginManager? accountDailyLoginManager;
    public AccountEventManager? accountEventManager;
    public LinkedLvlManager? accountLinkedLvlManager;
    public RefreshItemManager? refreshItemManager;
    public AccountBoostManager? accountBoostManager;
    public VIPManager? vipManager;

    /// <summary>See <see cref="EnergyRefill"/>.</summary>
    public long energyCountedUntil;
    public LetterBox? letterBox;

    /// <summary>In ticks; 0 in saves of older versions.</summary>
    public long savedAt;

    /// <summary>When the date last went back, or ahead by a month, in ticks; 0 once the new one has held for a month.</summary>
    public long dateLeaptAt;
    public PastOccurrences? past;
}
