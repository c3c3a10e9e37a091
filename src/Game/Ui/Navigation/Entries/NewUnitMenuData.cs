namespace TinAndThread;

/// <summary>Units that the player has just got, shown one after the other.</summary>
public sealed class NewUnitMenuData(List<PlayableUnitData> unitDatas, Action? callback) : NavigationLayerData(SceneType.MENU, ScreenType.NEW_UNIT)
{
    public List<PlayableUnitData> unitDatas = unitDatas;
    public Action? onNewUnitClosedCallback = callback;
    public MenuSound? transitionSound;

    public NewUnitMenuData(PlayableUnitData unitData, Action? callback) : this([unitData], callback) { }

    /// <summary>What was to happen before still does.</summary>
    public void Update(List<PlayableUnitData> unitDatas, Action? callback)
    {
        this.unitDatas = unitDatas;
        onNewUnitClosedCallback += callback;
    }

    public override string ToString() => $"{base.ToString()} unitData:{string.Join(", ", unitDatas)}";
}

public sealed class MoreDetailsPopupData(PlayableUnitData? unitData, PlayableUnitConfig? unitConfig) : NavigationLayerData(SceneType.MENU, ScreenType.MORE_DETAILS_POPUP)
{
    public PlayableUnitData? unitData = unitData;
    public PlayableUnitConfig? unitConfig = unitConfig;
}
