namespace TinAndThread;

/// <summary>
/// Shares the templates that screens and battles load, one cache a kind. Whoever asks for one releases it again, except
/// where a request only loads ahead (<see cref="LoadUnitAsync"/>).
/// </summary>
public sealed partial class AddressableAssetManager : Singleton<AddressableAssetManager>
{
    readonly AddressableAssetCache<UnitVisualConfig> unitCache = new();
    readonly AddressableAssetCache<SkillFx> skillFxCache = new();
    readonly AddressableAssetCache<SkillEffectFx> skillEffectFxCache = new();
    readonly AddressableAssetCache<UiShopItemBase> shopItemCache = new();
    readonly AddressableAssetCache<Component> unlockAssetCache = new();
    readonly AddressableAssetCache<UiRegion> regionCache = new();
    readonly AddressableAssetCache<CastleFloorView> castleCache = new();
    readonly AddressableAssetCache<Figure> skeletonGraphics = new();
    readonly AddressableAssetCache<UnitDetailUIStarUp> unitDetailUiStarup = new();
    readonly AddressableAssetCache<UnitLevelupFx> unitLevelupFx = new();
    readonly AddressableAssetCache<Component> decorations = new();
    readonly AddressableAssetCache<GachaChest> gachaChests = new();
    readonly AddressableAssetCache<ShooterCharacter> battleCharacters = new();
    readonly AddressableAssetCache<ShooterWeapon> battleWeapons = new();
    readonly Dictionary<object, Stack<Action>> releases = new(ReferenceEqualityComparer.Instance);

    /// <summary>Loads a unit's look ahead without becoming its user.</summary>
    public void LoadUnitAsync(UnitVisualConfigAssetReference assetReference, AddressableAssetInstantiateCallback<UnitVisualConfig>? callback = null, bool shouldBeCached = true) =>
        Load(unitCache, assetReference, callback, shouldBeCached, increaseRef: false);

    public void InstantiateUnitAsync(UnitVisualConfigAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<UnitVisualConfig>? callback = null, bool shouldStayCached = false) =>
        Instantiate(unitCache, assetReference, parent, callback, shouldStayCached);

    public void InstantiateRegionAsync(UIRegionAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<UiRegion>? callback = null) =>
        Instantiate(regionCache, assetReference, parent, callback);

    public void InstantiateCastleFloorAsync(CastleFloorAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<CastleFloorView>? callback = null) =>
        Instantiate(castleCache, assetReference, parent, callback);

    public void PreloadSkillFxAsync(SkillFxComponentReference assetReference, AddressableAssetInstantiateCallback<SkillFx>? callback = null) =>
        Load(skillFxCache, assetReference, callback);

    public void PreloadSkillEffectFxAsync(SkillEffectFxComponentReference assetReference, AddressableAssetInstantiateCallback<SkillEffectFx>? callback = null) =>
        Load(skillEffectFxCache, assetReference, callback);

    public void InstantiateShopItemAsync(UiShopItemReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<UiShopItemBase>? callback = null) =>
        Instantiate(shopItemCache, assetReference, parent, callback);

    public void PreloadSkeletonGraphicAsync(SkeletonGraphicReference assetReference, AddressableAssetInstantiateCallback<Figure>? callback = null) =>
        Load(skeletonGraphics, assetReference, callback);

    public void PreloadLevelupFxAsync(UnitLevelupFxAssetReference assetReference, AddressableAssetInstantiateCallback<UnitLevelupFx>? callback = null) =>
        Load(unitLevelupFx, assetReference, callback);

    public void PreloadStarUpAsync(UnitDetailUIStarUpReference assetReference, AddressableAssetInstantiateCallback<UnitDetailUIStarUp>? callback = null) =>
        Load(unitDetailUiStarup, assetReference, callback);

    public void InstantiateUnlockAssetSync(MonoAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<Component>? callback = null) =>
        Instantiate(unlockAssetCache, assetReference, parent, callback);

    public void InstantiateDecoration(ComponentReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<Component>? callback = null) =>
        Instantiate(decorations, assetReference, parent, callback);

    public void PreloadGachaChestAsync(GachaChestReference assetReference, AddressableAssetInstantiateCallback<GachaChest>? callback = null) =>
        Load(gachaChests, assetReference, callback);

    public void LoadBattleCharacterAsync(ShooterCharacterAssetReference assetReference, AddressableAssetInstantiateCallback<ShooterCharacter>? callback = null, bool shouldBeCached = true) =>
        Load(battleCharacters, assetReference, callback, shouldBeCached);

    public void InstantiateBattleCharacterAsync(ShooterCharacterAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<ShooterCharacter>? callback = null, bool shouldStayCached = false) =>
        Instantiate(battleCharacters, assetReference, parent, callback, shouldStayCached);

    public void LoadGunshipWeaponAsync(ShooterWeaponAssetReference assetReference, AddressableAssetInstantiateCallback<ShooterWeapon>? callback = null, bool shouldBeCached = true) =>
        Load(battleWeapons, assetReference, callback, shouldBeCached);

    /// <summary>
    /// Loads any asset outside the caches. Unless it is released right after the callback, the caller hands it back with
    /// <see cref="ReleaseAddressableAsset"/>.
    /// </summary>
    public void LoadAddressableAssetAsync<T>(AssetReference? assetReference, Action<T> callback, bool autoRelease = false) where T : class
    {
        if (string.IsNullOrEmpty(assetReference?.id))
        {
            Log.Error($"LoadAddressableAssetAsync errorr: could not load {assetReference}");
            return;
        }
        World.Current.Assets.Load<T>(assetReference.id).Completed += load =>
        {
            if (load.Result is not { } asset)
            {
                Log.Error($"LoadAddressableAssetAsync errorr: could not load {assetReference}");
                load.Release();
                return;
            }
            if (!autoRelease)
            {
                if (!releases.TryGetValue(asset, out var owed)) releases[asset] = owed = new();
                owed.Push(load.Release);
            }
            callback(asset);
            if (autoRelease) load.Release();
        };
    }

    protected override void OnStarted()
    {
        if (DLCManager.GetInstance() is { } downloads) downloads.OnDlcUpdateStartPreparation += ClearCache;
        World.Current.MemoryRanLow += ReleaseAllUnusedCachedUnits;
    }

    protected override void OnDestroyed()
    {
        if (DLCManager.GetInstance() is { } downloads) downloads.OnDlcUpdateStartPreparation -= ClearCache;
        World.Current.MemoryRanLow -= ReleaseAllUnusedCachedUnits;
    }

    void Load<T>(AddressableAssetCache<T> cache, AssetReference reference, AddressableAssetInstantiateCallback<T>? callback, bool shouldBeCached = true, bool increaseRef = true) where T : Component =>
        StartRoutine(cache.GetAddressableAssetCacheItem(reference, shouldBeCached, increaseRef: increaseRef)!.LoadAsync(callback));

    void Instantiate<T>(AddressableAssetCache<T> cache, AssetReference reference, SceneObject? parent, AddressableAssetInstantiateCallback<T>? callback, bool preventAutoDispose = false) where T : Component =>
        StartRoutine(cache.GetAddressableAssetCacheItem(reference, preventAutoDispose: preventAutoDispose)!.InstantiateAsync(parent, callback));
}
