namespace TinAndThread;

/// <summary>The floors of castles.</summary>
public static class CastleFloorTemplates
{
    extension(AddressableAssetManager assets)
    {
        public void InstantiateCastleFloorAsync(CastleFloorAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<CastleFloorView>? callback = null) => assets.Instantiate(assetReference, parent, callback);
        public void ReleaseCastleFloor(CastleFloorAssetReference assetReference) => assets.Release<CastleFloorView>(assetReference, "ReleaseCastleFloor");
    }
}
