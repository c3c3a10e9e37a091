namespace TinAndThread;

/// <summary>
/// Shares the templates that screens and battles load. Whoever asks for one releases it again, except
/// where a request only loads ahead (<see cref="LoadUnitAsync"/>).
/// </summary>
public sealed partial class AddressableAssetManager : Singleton<AddressableAssetManager>
{
    readonly AddressableAssetCache cache = new();
    readonly Dictionary<object, Stack<Action>> releases = new(ReferenceEqualityComparer.Instance);

    /// <summary>Loads a unit's look ahead without becoming its user.</summary>
    public void LoadUnitAsync(UnitVisualConfigAssetReference assetReference, AddressableAssetInstantiateCallback<UnitVisualConfig>? callback = null, bool shouldBeCached = true) =>
        Load(assetReference, callback, shouldBeCached, increaseRef: false);

    public void InstantiateUnitAsync(UnitVisualConfigAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<UnitVisualConfig>? callback = null, bool shouldStayCached = false) =>
        Instantiate(assetReference, parent, callback, shouldStayCached);

    public void InstantiateRegionAsync(UIRegionAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<UiRegion>? callback = null) =>
        Instantiate(assetReference, parent, callback);

    public void InstantiateCastleFloorAsync(CastleFloorAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<CastleFloorView>? callback = null) =>
        Instantiate(assetReference, parent, callback);

    public void PreloadSkillFxAsync(SkillFxComponentReference assetReference, AddressableAssetInstantiateCallback<SkillFx>? callback = null) =>
        Load(assetReference, callback);

    public void PreloadSkillEffectFxAsync(SkillEffectFxComponentReference assetReference, AddressableAssetInstantiateCallback<SkillEffectFx>? callback = null) =>
        Load(assetReference, callback);

    public void InstantiateShopItemAsync(UiShopItemReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<UiShopItemBase>? callback = null) =>
        Instantiate(assetReference, parent, callback);

    public void PreloadSkeletonGraphicAsync(SkeletonGraphicReference assetReference, AddressableAssetInstantiateCallback<Figure>? callback = null) =>
        Load(assetReference, callback);

    public void PreloadLevelupFxAsync(UnitLevelupFxAssetReference assetReference, AddressableAssetInstantiateCallback<UnitLevelupFx>? callback = null) =>
        Load(assetReference, callback);

    public void PreloadStarUpAsync(UnitDetailUIStarUpReference assetReference, AddressableAssetInstantiateCallback<UnitDetailUIStarUp>? callback = null) =>
        Load(assetReference, callback);

    public void InstantiateUnlockAssetSync(MonoAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<Component>? callback = null) =>
        Instantiate(assetReference, parent, callback);

    public void InstantiateDecoration(ComponentReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<Component>? callback = null) =>
        Instantiate(assetReference, parent, callback);

    public void PreloadGachaChestAsync(GachaChestReference assetReference, AddressableAssetInstantiateCallback<GachaChest>? callback = null) =>
        Load(assetReference, callback);

    public void LoadBattleCharacterAsync(ShooterCharacterAssetReference assetReference, AddressableAssetInstantiateCallback<ShooterCharacter>? callback = null, bool shouldBeCached = true) =>
        Load(assetReference, callback, shouldBeCached);

    public void InstantiateBattleCharacterAsync(ShooterCharacterAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<ShooterCharacter>? callback = null, bool shouldStayCached = false) =>
        Instantiate(assetReference, parent, callback, shouldStayCached);

    public void LoadGunshipWeaponAsync(ShooterWeaponAssetReference assetReference, AddressableAssetInstantiateCallback<ShooterWeapon>? callback = null, bool shouldBeCached = true) =>
        Load(assetReference, callback, shouldBeCached);

    /// <summary>
    /// Loads any asset outside the cache. Unless it is released right after the callback, the caller hands it back with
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

    void Load<T>(AssetReference reference, AddressableAssetInstantiateCallback<T>? callback, bool shouldBeCached = true, bool increaseRef = true) where T : Component =>
        StartRoutine(cache.GetAddressableAssetCacheItem<T>(reference, shouldBeCached, increaseRef: increaseRef).LoadAsync(callback));

    void Instantiate<T>(AssetReference reference, SceneObject? parent, AddressableAssetInstantiateCallback<T>? callback, bool preventAutoDispose = false) where T : Component =>
        StartRoutine(cache.GetAddressableAssetCacheItem<T>(reference, preventAutoDispose: preventAutoDispose).InstantiateAsync(parent, callback));
}
