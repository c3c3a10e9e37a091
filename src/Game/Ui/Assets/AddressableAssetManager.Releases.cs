namespace TinAndThread;

public sealed partial class AddressableAssetManager
{
    /// <summary>Takes a unit out of its scene and gives its look back.</summary>
    public void ReleaseUnit(UnitVisualConfig? unitConfig, UnitVisualConfigAssetReference? assetReference) =>
        Release(unitCache, unitConfig, assetReference?.id, "ReleaseUnit");

    public void ReleaseUnit(UnitVisualConfig? unitConfig, string assetId) => Release(unitCache, unitConfig, assetId, "ReleaseUnit");

    public void ReleaseBattleCharacter(ShooterCharacter? unitConfig, ShooterCharacterAssetReference? assetReference) =>
        Release(battleCharacters, unitConfig, assetReference?.id, "ReleaseUnit");

    public void ReleaseBattleCharacter(ShooterCharacter? unitConfig, string assetId) => Release(battleCharacters, unitConfig, assetId, "ReleaseUnit");

    public void ReleaseGunshipWeapon(ShooterWeapon? weapon, ShooterWeaponAssetReference? assetReference) =>
        Release(battleWeapons, weapon, assetReference?.id, "ReleaseUnit");

    public void ReleaseRegion(UIRegionAssetReference assetReference) => regionCache.Release(assetReference.id, "ReleaseRegion");
    public void ReleaseCastleFloor(CastleFloorAssetReference castleFloorView) => castleCache.Release(castleFloorView.id, "ReleaseCastleFloor");
    public void ReleaseSkillFx(SkillFxComponentReference assetReference) => skillFxCache.Release(assetReference.id, "ReleaseSkillFx");
    public void ReleaseSkillEffectFx(SkillEffectFxComponentReference assetReference) => skillEffectFxCache.Release(assetReference.id, "ReleaseSkillEffectFx");
    public void ReleaseShopItem(UiShopItemReference assetReference) => shopItemCache.Release(assetReference.id, "ReleaseShopItem");
    public void ReleaseSkeletonGraphic(SkeletonGraphicReference assetReference) => skeletonGraphics.Release(assetReference.id, "ReleaseSkeletonGraphic");
    public void ReleaseLevelupFx(UnitLevelupFxAssetReference assetReference) => unitLevelupFx.Release(assetReference.id, "ReleaseUnitLevelupFx");
    public void ReleaseUnitDetailUIStarUp(UnitDetailUIStarUpReference assetReference) => unitDetailUiStarup.Release(assetReference.id, "ReleaseUnitDetailUIStarUpReference");
    public void ReleaseUnlockAsset(MonoAssetReference assetReference) => unlockAssetCache.Release(assetReference.id, "UnlockAsset");
    public void ReleaseDecoration(ComponentReference assetReference) => decorations.Release(assetReference.id, "ReleaseDecoration");
    public void ReleaseGachaChest(GachaChestReference assetReference) => gachaChests.Release(assetReference.id, "ReleaseGachaChest");

    /// <summary>Gives back what <see cref="LoadAddressableAssetAsync"/> loaded.</summary>
    public void ReleaseAddressableAsset(object? asset)
    {
        if (asset is null || !releases.TryGetValue(asset, out var owed)) return;
        owed.Pop()();
        if (owed.Count == 0) releases.Remove(asset);
    }

    public void ReleaseAllCachedUnits() => unitCache.ReleaseAll();
    public void ReleaseAllUnusedCachedUnits() => unitCache.ReleaseUnusedFromCache();

    /// <summary>New content is coming: what it may replace goes.</summary>
    public void ClearCache()
    {
        unitCache.Clear();
        skillFxCache.Clear();
        skillEffectFxCache.Clear();
        shopItemCache.Clear();
        regionCache.Clear();
        decorations.Clear();
        gachaChests.Clear();
        battleCharacters.Clear();
        battleWeapons.Clear();
    }

    static void Release<T>(AddressableAssetCache<T> cache, T? placed, string? assetId, string name) where T : Component
    {
        if (placed.Exists()) placed.Object.Destroy();
        if (assetId is not null) cache.Release(assetId, name);
    }
}
