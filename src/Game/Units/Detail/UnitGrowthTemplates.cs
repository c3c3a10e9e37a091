namespace TinAndThread;

/// <summary>What is seen when a toy grows.</summary>
public static class UnitGrowthTemplates
{
    extension(AddressableAssetManager assets)
    {
        public void PreloadLevelupFxAsync(UnitLevelupFxAssetReference assetReference, AddressableAssetInstantiateCallback<UnitLevelupFx>? callback = null) => assets.Load(assetReference, callback);
        public void ReleaseLevelupFx(UnitLevelupFxAssetReference assetReference) => assets.Release<UnitLevelupFx>(assetReference, "ReleaseUnitLevelupFx");

        public void PreloadStarUpAsync(UnitDetailUIStarUpReference assetReference, AddressableAssetInstantiateCallback<UnitDetailUIStarUp>? callback = null) => assets.Load(assetReference, callback);
        public void ReleaseUnitDetailUIStarUp(UnitDetailUIStarUpReference assetReference) => assets.Release<UnitDetailUIStarUp>(assetReference, "ReleaseUnitDetailUIStarUpReference");
    }
}
