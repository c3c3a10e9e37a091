namespace TinAndThread;

/// <summary>One unit; without any, the first of the player's team.</summary>
public sealed class UnitDetailMenuData : NavigationLayerData
{
    public PlayableUnitConfig? unitConfig;
    public PlayableUnitData? unitData;

    /// <summary>What the screen leafs through instead of the usual list.</summary>
    public List<PlayableUnitData>? customUnitList;

    public UnitDetailMenuData(PlayableUnitConfig? unitConfig, PlayableUnitData? unitData = null, List<PlayableUnitData>? customUnitList = null) : base(SceneType.MENU, ScreenType.UNIT_DETAIL)
    {
        (this.unitConfig, this.unitData, this.customUnitList) = (unitConfig, unitData, customUnitList);
        if (unitConfig is null && unitData is null) SetWithDefaultUnitData();
        this.unitData ??= this.unitConfig?.GetUnitData() as PlayableUnitData;
    }

    public void SetWithDefaultUnitData()
    {
        if (UserInfo.Get() is not { } player) return;
        var units = player.GetUnitManager();
        unitConfig = player.GetTeamManager().GetDefaultActiveTeam()?.teamUnitIds is [var first, ..] ? units.GetUnitConfig(first) : units.GetUnitList().FirstOrDefault();
    }

    public override string ToString() => $"{base.ToString()}, unitConfig:{unitConfig?.ToString() ?? "null"}, unitData:{unitData?.ToString() ?? "null"}";
}
