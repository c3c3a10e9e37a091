namespace TinAndThread;

public class UnitListMenuData : NavigationLayerData
{
    public FilterList filters = new();
    public bool hideFilter, noBadge;

    /// <summary>Shows only what the player owns.</summary>
    public bool hideNonPossessed;

    /// <summary>Gets the tapped unit, which else opens its own screen.</summary>
    public Action<PlayableUnitConfig?, PlayableUnitData>? callbackOnSelection;

    public UnitListMenuData() : base(SceneType.MENU, ScreenType.UNIT_LIST) { }

    public UnitListMenuData(FilterList filters, bool hideFilter, bool hideNonPossessed, bool noBadge, Action<PlayableUnitConfig?, PlayableUnitData>? callbackOnSelection) : this() =>
        (this.filters, this.hideFilter, this.hideNonPossessed, this.noBadge, this.callbackOnSelection) = (filters, hideFilter, hideNonPossessed, noBadge, callbackOnSelection);
}
