namespace TinAndThread;

/// <summary>Fights of a battle that was won already, for their rewards alone.</summary>
public class InstantFightData(BattleData data, long remaining, LocalTimeScheduler? scheduler, bool instantAfterRefresh, Action? refreshCallback, IEnergyEvent? energyEvent)
    : NavigationLayerData(SceneType.MENU, ScreenType.INSTANT_FIGHT_POPUP)
{
    public BattleData data = data;

    /// <summary>Fights left today.</summary>
    public long remaining = remaining;

    /// <summary>Counts down to the next day.</summary>
    public LocalTimeScheduler? scheduler = scheduler;

    /// <summary>Shows the fights after a refresh was paid; else the opener goes on.</summary>
    public bool instantAfterRefresh = instantAfterRefresh;
    public Action? refreshCallback = refreshCallback;

    /// <summary>Must be running for the fights.</summary>
    public IEnergyEvent? energyEvent = energyEvent;
}
