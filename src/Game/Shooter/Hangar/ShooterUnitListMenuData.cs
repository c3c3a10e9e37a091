namespace TinAndThread;

/// <summary>The list of heroes with a shelf for the airship's guns.</summary>
public sealed class ShooterUnitListMenuData : UnitListMenuData
{
    /// <summary>The shelf that is seen first.</summary>
    public int startingTab;

    /// <summary>Only that one can be seen.</summary>
    public bool hideTabButtons;

    /// <summary>What was chosen on the shelf of guns; toys have other trades.</summary>
    public FilterList gunFilters = new();

    public ShooterUnitListMenuData() => screenType = ScreenType.GUNS_CUSTOM_UNILT_LIST;

    public ShooterUnitListMenuData(FilterList filters, bool hideFilter, bool hideNonPossessed, int startingTab, bool hideTabButtons, bool noBadge, Action<PlayableUnitConfig?, PlayableUnitData>? callbackOnSelection)
        : base(filters, hideFilter, hideNonPossessed, noBadge, callbackOnSelection) =>
        (this.startingTab, this.hideTabButtons, gunFilters, screenType) = (startingTab, hideTabButtons, filters, ScreenType.GUNS_CUSTOM_UNILT_LIST);
}
