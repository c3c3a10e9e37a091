namespace TinAndThread;

/// <summary>A map; without a region, where the player is.</summary>
public sealed class MenuMapLayerData(int regionId, ScreenType screenType) : NavigationLayerData(SceneType.MENU, screenType)
{
    public int regionId = regionId;
}

public sealed class MiningEventNavigationData(MiningEventData miningEventData, bool justStarted, int targetBattleId = -1) : NavigationLayerData(SceneType.MENU, ScreenType.MINING)
{
    public MiningEventData miningEventData = miningEventData;

    /// <summary>The menu scrolls there once, and forgets it.</summary>
    public int targetBattleId = targetBattleId;

    /// <summary>The event was entered just now and begins with its dialog.</summary>
    public bool justStarted = justStarted;
}

/// <summary>The rules and rewards of an event.</summary>
public sealed class OpeningEventData(ScreenType screenType, RulesEventData eventData, int forceTab = -1) : NavigationLayerData(SceneType.MENU, screenType)
{
    public RulesEventData eventData = eventData;
    public int forceTab = forceTab;
    public bool needToReopen;
}

public sealed class RulesEventEndingLayerData(SceneType sceneType, ScreenType screenType, EventData eventData) : NavigationLayerData(sceneType, screenType)
{
    public EventData eventData = eventData;
}
