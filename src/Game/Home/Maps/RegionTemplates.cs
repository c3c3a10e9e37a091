/*
 * Gives the asset manager typed calls for region views: one instantiates a region under a parent,
 * the other releases it through the same kind of reference.
 */
namespace TinAndThread;

/// <summary>The lands of maps.</summary>
public static class RegionTemplates
{
    extension(AddressableAssetManager assets)
    {
        public void InstantiateRegionAsync(UIRegionAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<UiRegion>? callback = null) => assets.Instantiate(assetReference, parent, callback);
        public void ReleaseRegion(UIRegionAssetReference assetReference) => assets.Release<UiRegion>(assetReference, "ReleaseRegion");
    }
}
