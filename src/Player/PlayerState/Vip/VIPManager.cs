using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>The player's VIP level, and what the levels up to it grant together.</summary>
public sealed class VIPManager
{
    /// <summary>0 is none.</summary>
    public int lvl;

    /// <summary>The last level whose reward was collected.</summary>
    public int lastCollected;

    readonly HashSet<VipLevel.AdsBypass> adBypass = [];
    readonly HashSet<int> shopAdBypass = [];
    readonly Dictionary<int, float> idleBoosts = [];
    readonly Dictionary<CurrencyEnum, long> maxCurrency = [];
    readonly Dictionary<GameEventType, int> triesBoosts = [];

    /// <summary>Extra minutes of idle production.</summary>
    public int IdleAfk { get; private set; }

    /// <summary>The extra share of the crush machine.</summary>
    public float CrushBoost { get; private set; }

    /// <summary>Extra steps of the battle speed.</summary>
    [JsonIgnore] public int AddMaxSpeed { get; private set; }

    static VipLevel[] Levels => GameDataManager.Current?.vipData.lvls ?? [];

    public bool IsBypassed(VipLevel.AdsBypass ad) => adBypass.Contains(ad);
    public bool IsBypassed(int shopId) => shopAdBypass.Contains(shopId);

    /// <summary>The extra share of an item's idle production.</summary>
    public float IdleBoost(int itemId) => idleBoosts.GetValueOrDefault(itemId);
    public long GetCurrencyMax(CurrencyEnum currency) => maxCurrency.GetValueOrDefault(currency);
    public int GetTriesBoost(GameEventType eventType) => triesBoosts.GetValueOrDefault(eventType);

    public void Update(VIPManager? saved)
    {
        if (saved is null) return;
        UpdateLvl(Math.Max(0, saved.lvl));
        UpdateCollected(Math.Max(0, saved.lastCollected));
    }

    /// <summary>As high as the points reach. They are never spent, so no level is ever lost.</summary>
    public void Climb(long points) => UpdateLvl(Math.Max(lvl, Levels.Count(level => level.goal <= points)));

    /// <summary>What earlier levels granted stays when the level falls.</summary>
    public void UpdateLvl(int newLvl)
    {
        for (var i = lvl; i < Math.Min(Levels.Length, newLvl); i++) Gather(Levels[i]);
        if (newLvl == lvl) return;
        lvl = newLvl;
        Notify(Notification.Type.VIP_LVL);
    }

    public void UpdateCollected(int newLvl)
    {
        if (newLvl == lastCollected) return;
        lastCollected = newLvl;
        Notify(Notification.Type.VIP_COLLECTED);
    }

    public void Reset()
    {
        (lvl, lastCollected, IdleAfk, CrushBoost, AddMaxSpeed) = (0, 0, 0, 0, 0);
        adBypass.Clear();
        shopAdBypass.Clear();
        idleBoosts.Clear();
        maxCurrency.Clear();
        triesBoosts.Clear();
    }

    void Gather(VipLevel level)
    {
        adBypass.UnionWith(level.adBypass);
        shopAdBypass.UnionWith(level.shopAdBypass.Select(shop => shop.internalId));
        IdleAfk += level.idleAfk;
        CrushBoost += level.crushBoost;
        foreach (var boost in level.idleBoosts) idleBoosts[boost.item.internalId] = IdleBoost(boost.item.internalId) + boost.value;
        foreach (var boost in level.triesBoosts) triesBoosts[boost.eventType] = GetTriesBoost(boost.eventType) + boost.value;
        foreach (var boost in level.maxCurrency) maxCurrency[boost.currency] = GetCurrencyMax(boost.currency) + boost.value;
        if (level.addMaxSpeed > 0) AddMaxSpeed = level.addMaxSpeed;
    }

    static void Notify(Notification.Type type) => NotificationManager.GetInstance()?.Notify(new Notification(type), forced: true);
}
