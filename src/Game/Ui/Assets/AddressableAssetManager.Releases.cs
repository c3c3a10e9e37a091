namespace TinAndThread;

public sealed partial class AddressableAssetManager
{
    /// <summary>Takes a unit out of its scene and gives its look back.</summary>
    public void ReleaseUnit(UnitVisualConfig? unitConfig, UnitVisualConfigAssetReference? assetReference) =>
        Release(unitConfig, assetReference?.id, "ReleaseUnit");

    public void ReleaseUnit(UnitVisualConfig? unitConfig, string assetId) => Release(unitConfig, assetId, "ReleaseUnit");

    public void ReleaseBattleCharacter(ShooterCharacter? unitConfig, ShooterCharacterAssetReference? assetReference) =>
        Release(unitConfig, assetReference?.id, "ReleaseUnit");

    public void ReleaseBattleCharacter(ShooterCharacter? unitConfig, string assetId) => Release(unitConfig, assetId, "ReleaseUnit");

    public void ReleaseGunshipWeapon(ShooterWeapon? weapon, ShooterWeaponAssetReference? assetReference) =>
        Release(weapon, assetReference?.id, "ReleaseUnit");

    public void ReleaseRegion(UIRegionAssetReference assetReference) => cache.Release<UiRegion>(assetReference.id, "ReleaseRegion");
    public void ReleaseCastleFloor(CastleFloorAssetReference castleFloorView) => cache.Release<CastleFloorView>(castleFloorView.id, "ReleaseCastleFloor");
    public void ReleaseSkillFx(SkillFxComponentReference assetReference) => cache.Release<SkillFx>(assetReference.id, "ReleaseSkillFx");
    public void ReleaseSkillEffectFx(SkillEffectFxComponentReference assetReference) => cache.Release<SkillEffectFx>(assetReference.id, "ReleaseSkillEffectFx");
    public void ReleaseShopItem(UiShopItemReference assetReference) => cache.Release<UiShopItemBase>(assetReference.id, "ReleaseShopItem");
    public void ReleaseSkeletonGraphic(SkeletonGraphicReference assetReference) => cache.Release<Figure>(assetReference.id, "ReleaseSkeletonGraphic");
    public void ReleaseLevelupFx(UnitLevelupFxAssetReference assetReference) => cache.Release<UnitLevelupFx>(assetReference.id, "ReleaseUnitLevelupFx");
    public void ReleaseUnitDetailUIStarUp(UnitDetailUIStarUpReference assetReference) => cache.Release<UnitDetailUIStarUp>(assetReference.id, "ReleaseUnitDetailUIStarUpReference");
    public void ReleaseUnlockAsset(MonoAssetReference assetReference) => cache.Release<Component>(assetReference.id, "UnlockAsset");
    public void ReleaseDecoration(ComponentReference assetReference) => cache.Release<Component>(assetReference.id, "ReleaseDecoration");
    public void ReleaseGachaChest(GachaChestReference assetReference) => cache.Release<GachaChest>(assetReference.id, "ReleaseGachaChest");

    /// <summary>Gives back what <see cref="LoadAddressableAssetAsync"/> loaded.</summary>
    public void ReleaseAddressableAsset(object? asset)
    {
        if (asset is null || !releases.TryGetValue(asset, out var owed)) return;
        owed.Pop()();
        if (owed.Count == 0) releases.Remove(asset);
    }

    public void ReleaseAllCachedUnits() => cache.ReleaseAll<UnitVisualConfig>();
    public void ReleaseAllUnusedCachedUnits() => cache.ReleaseUnusedFromCache();

    /// <summary>New content is coming: what it may replace goes.</summary>
    public void ClearCache() => cache.Clear();

    void Release<T>(T? placed, string? assetId, string name) where T : Component
    {
        if (placed.Exists()) placed.Object.Destroy();
        if (assetId is not null) cache.Release<T>(assetId, name);
    }
}
