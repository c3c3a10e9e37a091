namespace TinAndThread;

/// <summary>All toys in their cabinet, and the doors to what can be done with them.</summary>
public sealed partial class UnitList : BaseMenu, IUnitList
{
    UnitShelf shelf = null!;
    UnitDoors doors = null!;

    public UnitItemList unitList => shelf.unitList;

    /// <summary>The list of all that the player has: with a shelf for the airship's guns as soon as there is one.</summary>
    public static UnitListMenuData Whole() =>
        UserInfo.Get()!.GetUnitManager().GetUnitList().Any(static unit => unit.unitData!.IsGunshipWeapon) ? new ShooterUnitListMenuData() : new UnitListMenuData();

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        doors.Init(navigationData);
        shelf.Init(navigationData);
    }

    public static void OpenUnitDetail(PlayableUnitConfig? unitConfig, PlayableUnitData unitData) =>
        MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(unitConfig, unitData));

    public Button? GetUnitButton(PlayableUnitData unitData) => unitList.GetUnitButton(unitData);
}
