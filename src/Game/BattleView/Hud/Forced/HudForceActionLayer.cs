/*
 * Sets up the layer for a forced battle action from its config: parts first, then the common Init,
 * and last whether the layer holds back fingers.
 */
namespace TinAndThread;

/// <summary>The layer of a forced action in a battle.</summary>
public sealed class HudForceActionLayer : ForceActionLayerBase
{
    const string Guide = "tin-soldier";

    public static HudForceActionLayer Make() => Make<HudForceActionLayer>(Guide);

    public void InitWithHudConfig(HudForceActionConfig hudConfig)
    {
        SetParts(hudConfig.charaPrefab, hudConfig.textPrefab, hudConfig.safeArea);
        Init(hudConfig);
        noMaskFilter.TakesFingers = hudConfig.blockRaycast;
    }
}
