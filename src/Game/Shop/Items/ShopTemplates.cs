namespace TinAndThread;

/// <summary>Cards of offers, and chests.</summary>
public static class ShopTemplates
{
    extension(AddressableAssetManager assets)
    {
        public void InstantiateShopItemAsync(UiShopItemReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<UiShopItemBase>? callback = null) => assets.Instantiate(assetReference, parent, callback);
        public void ReleaseShopItem(UiShopItemReference assetReference) => assets.Release<UiShopItemBase>(assetReference, "ReleaseShopItem");

        public void PreloadGachaChestAsync(GachaChestReference assetReference, AddressableAssetInstantiateCallback<GachaChest>? callback = null) => assets.Load(assetReference, callback);
        public void ReleaseGachaChest(GachaChestReference assetReference) => assets.Release<GachaChest>(assetReference, "ReleaseGachaChest");
    }
}
