/*
 * Carries the two answers from whoever opens the revive offer to the popup, whose Init copies
 * them; the popup closes before it calls one.
 */
namespace TinAndThread;

public sealed partial class BattleRevivePopup
{
    /// <summary>Exactly one of the two is called.</summary>
    public sealed class NavigationData(SceneType sceneType, Action<BattleRevivePopup>? okCallback, Action<BattleRevivePopup>? cancelCallback)
        : NavigationLayerData(sceneType, ScreenType.BATTLE_REVIVE_POPUP)
    {
        public readonly Action<BattleRevivePopup>? okCallback = okCallback, cancelCallback = cancelCallback;
    }
}
