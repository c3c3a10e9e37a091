namespace TinAndThread;

/// <summary>Opens a faction tower.</summary>
public sealed class TowerEventNavigationData(TowerEventData towerEventData, bool justStarted, int targetBattleId)
    : NavigationLayerData(SceneType.MENU, ScreenType.FACTION_TOWER)
{
    public TowerEventData towerEventData = towerEventData;
    public int targetBattleId = targetBattleId;
    public bool justStarted = justStarted;
}
