namespace TinAndThread;

/// <summary>The player's state: what the player is, owns and has done.</summary>
public sealed partial class UserInfo
{
    static readonly GameLocal<UserInfo?> current = new(() => null);

    public int level;

    /// <summary>When the account was made, in ticks.</summary>
    public long creationTime;

    public readonly CurrencyManager currencyManager = new();
    public readonly UnitManager unitManager = new();
    public readonly InventoryManager inventoryManager = new();
    public readonly BattleHistoryManager battleHistoryManager = new();
    public readonly CastleHistoryManager castleHistoryManager = new();
    public readonly EventHistoryManager eventHistoryManager = new();
    public readonly MinigameStatusManager minigameStatusManager = new();
    public readonly MissionsStatusManager missionsStatusManager = new();
    public readonly VIPManager vipManager = new();

    /// <summary>The loaded state; none before an account is.</summary>
    public static UserInfo? Get() => World.IsRunning ? current.Value : null;

    public static void Set(UserInfo? userInfo) => current.Value = userInfo;
}
