/*
 * Gives the asset manager methods for unit looks that forward to its general ones with the type
 * set to UnitVisualConfig. A look made by InstantiateUnitAsync is handed back through ReleaseUnit,
 * with its reference or the bare id.
 */
namespace TinAndThread;

/// <summary>How toys look, in fights and menus.</summary>
public static class UnitLookTemplates
{
    extension(AddressableAssetManager assets)
    {
        /// <summary>Loads a look ahead without becoming its user.</summary>
        public void LoadUnitAsync(UnitVisualConfigAssetReference assetReference, AddressableAssetInstantiateCallback<UnitVisualConfig>? callback = null, bool shouldBeCached = true) =>
            assets.Load(assetReference, callback, shouldBeCached, increaseRef: false);

        // Unlike loading ahead, this does not ask for caching by default; UnitVisualChanger does
        // so explicitly.
        public void InstantiateUnitAsync(UnitVisualConfigAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<UnitVisualConfig>? callback = null, bool shouldStayCached = false) =>
            assets.Instantiate(assetReference, parent, callback, shouldStayCached);

        // Without a reference, null is passed on as the id.
        public void ReleaseUnit(UnitVisualConfig? unitConfig, UnitVisualConfigAssetReference? assetReference) => assets.Release(unitConfig, assetReference?.id, "ReleaseUnit");
        public void ReleaseUnit(UnitVisualConfig? unitConfig, string assetId) => assets.Release(unitConfig, assetId, "ReleaseUnit");
        public void ReleaseAllCachedUnits() => assets.ReleaseAll<UnitVisualConfig>();
    }
}
