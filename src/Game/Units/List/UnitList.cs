namespace TinAndThread;

/// <summary>All toys in their cabinet, and the doors to what can be done with them.</summary>
public sealed partial class UnitList : BaseMenu, IUnitList
{
    UnitShelf shelf = null!;

    /// <summary>To what can be done with toys and their pieces.</summary>
    (GameDataManager.LockedFeature.Feature Feature, Button Button)[] doors = [];
    Button guns = null!;

    public UnitItemList unitList => shelf.unitList;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        // Whoever looks for a toy to hand over has no time for them.
        var isChoosing = navigationData is UnitListMenuData { callbackOnSelection: not null };
        foreach (var (feature, door) in doors)
            door.Object.IsActive = !isChoosing && UserInfo.Get()!.GetBattleHistoryManager().IsBattleFinished(GameDataManager.Current!.GetUnlockId(feature));
        guns.Object.IsActive = !isChoosing && UserInfo.Get()!.GetUnitManager().GetUnitList().Any(static unit => unit.unitData!.IsGunshipWeapon);
        shelf.Init(navigationData);
    }

    public static void OpenUnitDetail(PlayableUnitConfig? unitConfig, PlayableUnitData unitData) =>
        MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(unitConfig, unitData));

    public Button? GetUnitButton(PlayableUnitData unitData) => unitList.GetUnitButton(unitData);
}
