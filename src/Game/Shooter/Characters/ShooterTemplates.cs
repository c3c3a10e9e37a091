namespace TinAndThread;

/// <summary>Who and what a shooter level is played with.</summary>
public static class ShooterTemplates
{
    extension(AddressableAssetManager assets)
    {
        public void LoadBattleCharacterAsync(ShooterCharacterAssetReference assetReference, AddressableAssetInstantiateCallback<ShooterCharacter>? callback = null, bool shouldBeCached = true) =>
            assets.Load(assetReference, callback, shouldBeCached);

        public void InstantiateBattleCharacterAsync(ShooterCharacterAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<ShooterCharacter>? callback = null, bool shouldStayCached = false) =>
            assets.Instantiate(assetReference, parent, callback, shouldStayCached);

        public void ReleaseBattleCharacter(ShooterCharacter? unitConfig, ShooterCharacterAssetReference? assetReference) => assets.Release(unitConfig, assetReference?.id, "ReleaseUnit");
        public void ReleaseBattleCharacter(ShooterCharacter? unitConfig, string assetId) => assets.Release(unitConfig, assetId, "ReleaseUnit");

        public void LoadGunshipWeaponAsync(ShooterWeaponAssetReference assetReference, AddressableAssetInstantiateCallback<ShooterWeapon>? callback = null, bool shouldBeCached = true) =>
            assets.Load(assetReference, callback, shouldBeCached);

        public void ReleaseGunshipWeapon(ShooterWeapon? weapon, ShooterWeaponAssetReference? assetReference) => assets.Release(weapon, assetReference?.id, "ReleaseUnit");
    }
}
