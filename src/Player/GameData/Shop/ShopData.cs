using System.Numerics;

namespace TinAndThread;

public enum ShopPromoType { NONE, SIMPLE, SCHEDULED, UNLOCK }

/// <summary>An offer of the shop or a gacha: what it gives, how it is paid, how often and when.</summary>
public sealed class ShopData : RegistryDataObject
{
    public enum CurrencyMode { VIRTUAL, REAL, ADS }

    public enum Scope { GACHA = 1, SHOP, FTUE }

    /// <summary>One way to show the offer.</summary>
    public sealed class Prefabs
    {
        public UiShopItemReference? available;
        public UiShopItemReference? soldOut;
        public bool useIconInShopItem = true;
        public bool useIconInSoldOut;
        public PictureReference? backgroundRef;
        public Vector2 skeletonOffset;
    }

    public string nameLoca = "";
    public string rewardDescriptionLoca = "";

    /// <summary>Without any the offer is hidden.</summary>
    public List<Prefabs> prefabs = [];
    public List<int> displayedCount = [];
    public List<TextProvider.LocaInfo> displayedLoca = [];
    public bool outline;
    public Rarity rarity;
    public PictureReference? iconRef;
    public PictureReference? bannerRef;
    public Scope scope = Scope.GACHA;
    public List<ShopLoot> loots = [];

    /// <summary>Shown instead of what follows from the loots.</summary>
    public List<ShopVisualLoot> visualLoots = [];
    public bool displayChestOnLootUnit = true;
    public int numDrops = 1;

    /// <summary>How often it may be bought; 0 or less is without end.</summary>
    public int maxPull = -1;

    /// <summary>Minutes after a purchase until it may be bought again.</summary>
    public int activeRefreshTime;
    public GlobalUnlockCondition[] conditions = [];
    public int missionListShortcutId = -1;
    public CostConfig costConfig = new();
    public ShopPromoType promoType;
    public ShopDataSpecialParameters? shopDataSpecialParameters;
    public GachaSkin skin = new();
    public EventData? eventData;

    List<KeyValuePair<string, Dictionary<string, float>>>? gachaRates;
    List<KeyValuePair<string, List<GachaDetailledRate>>>? gachaDetailledRates;
    List<ShopVisualLoot>? sureLoots;

    public string GetName() => nameLoca;
    public string GetRewardDescription() => rewardDescriptionLoca;

    /// <summary>What an offer of one thing holds follows from it.</summary>
    public List<int> DisplayedCounts => displayedCount.Count == 0 && GetVisualLoots() is [{ quantity: > 0 } only] ? [only.quantity] : displayedCount;
    public List<TextProvider.LocaInfo> DisplayedLoca => displayedLoca;
    public bool Outline => outline;
    public Rarity VisualRarity => rarity;
    public PictureReference? GetIcon() => iconRef ?? GetVisualLoots().FirstOrDefault()?.item.iconRef;
    public PictureReference? Banner => bannerRef;
    public Scope GetScope() => scope;
    public List<ShopLoot> GetLoots() => loots;
    public bool DisplayChestOnLootUnit => displayChestOnLootUnit;
    public int GetNumDrops() => numDrops;
    public int GetMaxPull() => maxPull;
    public int GetActiveRefreshTime() => activeRefreshTime;
    public ShopPromoType Type => promoType;
    public GachaSkin Skin => skin;
    public EventData? Event => eventData;

    public int UnlockId => IsUnlock ? ((ShopDataUnlockParameters)shopDataSpecialParameters!).unlockId : -1;
    public int SchedulerId => IsScheduled ? ((ShopDataScheduledParameters)shopDataSpecialParameters!).schedulerId : -1;
    public bool IsUnlock => promoType == ShopPromoType.UNLOCK;
    public bool IsScheduled => promoType == ShopPromoType.SCHEDULED;

    /// <summary>The schedule opens it again and again, and each time its purchases count from 0. What also stands on a shelf that never closes stays.</summary>
    public bool ComesBack => IsScheduled || GameDataManager.Current?.GetRegistryShopSectionData().Records.Where(section => section.Contains(this)).Select(static section => section.isScheduled).Distinct().ToArray() is [true];
    public bool IsSpecial => promoType != ShopPromoType.NONE;

    public CurrencyMode GetCurrencyMode() => costConfig.mode;
    public bool IsIAP => costConfig.mode == CurrencyMode.REAL;
    public T? GetConfig<T>() where T : CostConfig => costConfig as T;
    public bool IsFree() => costConfig.mode == CurrencyMode.VIRTUAL && costConfig is VirtualCurrencyConfig { isFree: true };

    /// <summary>Free, or paid by a sponsor.</summary>
    public bool CostsNothing => IsFree() || GetCurrencyMode() == CurrencyMode.ADS;
    public string? GetIapId() => IsIAP ? GetConfig<RealCurrencyConfig>()?.IAPId : null;
    public string GetIapPackage() => GetIapId() ?? "";

    public bool IsHidden => prefabs.Count == 0;
    public UiShopItemReference? GetPrefab(int id, bool soldout) =>
        prefabs.ElementAtOrDefault(id) is not { } look ? null : soldout ? look.soldOut : look.available;
    public bool UseIconInShopItem(int prefabId) => prefabs[prefabId].useIconInShopItem;
    public bool UseIconInShopItemSoldOut(int prefabId) => prefabs[prefabId].useIconInSoldOut;
    public (PictureReference? Background, Vector2 SkeletonOffset) GetBackgrounds(int prefabId) => (prefabs[prefabId].backgroundRef, prefabs[prefabId].skeletonOffset);
    public List<UiShopItemReference> GetAssets() => [.. prefabs.SelectMany(look => new[] { look.soldOut, look.available }).OfType<UiShopItemReference>()];

    /// <summary>The chances of each loot that has a table of them, with the name of the table. Two loots may share a name.</summary>
    public List<KeyValuePair<string, Dictionary<string, float>>> GetRates() => gachaRates ??=
        [.. loots.Where(loot => loot.GetRates() is { Count: > 0 }).Select(loot => KeyValuePair.Create(loot.description, loot.GetRates()!))];
    public List<KeyValuePair<string, List<GachaDetailledRate>>> GetDetailledRates() => gachaDetailledRates ??=
        [.. loots.Where(loot => loot.GetDetailledRates() is not null).Select(loot => KeyValuePair.Create(loot.description, loot.GetDetailledRates()!))];

    public bool IsSimpleLoot() => loots.TrueForAll(loot => loot.LootType == LootDropEnum.SIMPLE);
    public bool IsCustom() => loots.Exists(loot => loot.LootType == LootDropEnum.CUSTOM);

    /// <summary>Whoever buys ten chests at once has opened that chest ten times.</summary>
    public bool OpensSameChest(ShopData other) => other == this || !IsSimpleLoot() && loots.Count == other.loots.Count && loots.Zip(other.loots).All(pair => pair.First.LootEquals(pair.Second, ignoreAmount: true));

    /// <summary>From each of them the player takes one thing.</summary>
    public List<ShopLoot> GetCustomGroups() => loots.FindAll(loot => loot.LootType == LootDropEnum.CUSTOM);

    /// <summary>One thing a group, or null where nothing of it is chosen.</summary>
    public List<NormalLootGroupData?> GetChosen(List<GroupPairId> choices) =>
        [.. GetCustomGroups().Select((group, place) => choices.Where(choice => choice.group == place).Select(choice => group.GetChoices().ElementAtOrDefault(choice.opt)).FirstOrDefault())];

    public List<ShopVisualLoot> GetVisualLoots() => visualLoots.Count > 0 ? visualLoots : SureLoots;

    /// <summary>What comes whatever is drawn or chosen.</summary>
    public List<ShopVisualLoot> SureLoots => sureLoots ??=
    [
        .. from loot in loots
           where loot.IsFirstLoot
           let simple = loot.lootData as SimpleLootData
           where simple is not null
           select new ShopVisualLoot { item = simple.itemData, quantity = simple.quantity }
    ];

    /// <summary>Those that list the offer, leaving out those whose time is over.</summary>
    public IEnumerable<ShopSectionData> FindSections() => GameDataManager.Current?.GetRegistryShopSectionData().Records
        .Where(section => section.Contains(this) && (!section.isScheduled || ShopManager.IsActive(section.internalId))) ?? [];

    /// <summary>The first of them; -1 when none.</summary>
    public int FindSection() => FindSections().FirstOrDefault()?.internalId ?? -1;

    /// <summary>Its time and its conditions allow it. There is no store for real money.</summary>
    public bool IsOpen() => !IsIAP && IsNotLocked() && ShopManager.GetExpiringTime(this) != 0;

    public bool IsNotLocked() => !conditions.Any(condition => condition.ConditionIsLocked());
    public bool HasCondition(GlobalUnlockType type) => conditions.Any(condition => condition.unlockType == type);
    public MissionListData.ForceMission? GetMissionListShortcut() => missionListShortcutId == -1 ? null : new(-1, missionListShortcutId);

    protected override void OnLoaded() => TextKeys.Complete(this, ref nameLoca, ref rewardDescriptionLoca);
}
