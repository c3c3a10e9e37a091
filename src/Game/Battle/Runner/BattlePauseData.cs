namespace TinAndThread;

/// <summary>What the pause popup acts on.</summary>
public sealed class BattlePauseData(BattleLaunchConfig config, AbstractBattleRunner battleRunner) : NavigationLayerData(SceneType.BATTLE, ScreenType.BATTLE_PAUSE_POPUP)
{
    public readonly BattleLaunchConfig config = config;
    public readonly AbstractBattleRunner battleRunner = battleRunner;
}
