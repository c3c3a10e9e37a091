namespace TinAndThread;

/// <summary>Offers that stand together.</summary>
public sealed class ShopSectionData : RegistryDataObject
{
    public string sectionName = "";
    public string title = "";
    public string sectionOfferNameLoca = "";
    public PictureReference? bannerSectionRef;
    public bool isUsed = true;
    public bool isScheduled;
    public int sectionTypeId;
    public List<ShopData> shopDatas = [];

    /// <summary>A battle to win first; below 1 is none.</summary>
    public int requiredBattleId;
    public UiShopSectionReference? prefab;
    public int prefabState = -1;

    /// <summary>Which of their looks the offers take.</summary>
    public int itemPrefabConfig;
    public List<HeaderParam> headers = [];

    public PictureReference? Banner => bannerSectionRef;
    public List<HeaderParam> Headers => headers;
    public int ItemPrefabConfig => itemPrefabConfig;
    public UiShopSectionReference? Prefab => prefab;
    public int PrefabState => prefabState;
    public string GetName() => sectionName;
    public string GetTitle() => title;
    public bool IsUsed() => isUsed;
    public bool IsScheduled() => isScheduled;
    public string GetSectionOfferName() => TextProvider.GetText(sectionOfferNameLoca);
    public int GetSectionTypeId() => sectionTypeId;
    public int GetRequiredBattleId() => requiredBattleId;
    public IReadOnlyList<ShopData> GetShopDatas() => shopDatas;
    public bool IsNotLocked() => isUsed && (requiredBattleId < 1 || UserInfo.Get()?.GetBattleHistoryManager().IsBattleFinished(requiredBattleId) == true);
    public bool IsAvailable() => IsNotLocked() && (!isScheduled || ShopManager.IsActive(internalId));
    public bool IsShopDataAvailable(ShopData shopData) => Contains(shopData) && IsAvailable();

    /// <summary>Nothing in it can be had now.</summary>
    public bool IsEmpty() => !shopDatas.Exists(shop => shop.IsOpen());
    public bool Contains(ShopData shopData) => shopDatas.Contains(shopData);

    protected override void OnLoaded()
    {
        if (sectionName == "") sectionName = AssetName;
        TextKeys.Complete(this, ref title);
    }
}
