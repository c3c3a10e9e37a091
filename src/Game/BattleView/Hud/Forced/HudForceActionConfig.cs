namespace TinAndThread;

/// <summary>One thing that a battle script lets the player do.</summary>
/// <param name="buttonName">The button to press; none when a target is to be chosen.</param>
public sealed class HudForceActionConfig(BattleScriptForceActionConfig config, string? buttonName)
    : ForceActionConfig(config.displayDelayInSeconds, config.additionnalHighlights, config.showCharacter, config.showTextBox, config.text, config.safeArea)
{
    public string? buttonName = buttonName;

    /// <summary>In place of the usual guide and his words.</summary>
    public ComponentReference? charaPrefab = config.customCharacterReference, textPrefab = config.customTextBoxReference;
    public bool isSingleActionButton = buttonName is not null;

    /// <summary>False lets fingers through to the rest of the HUD.</summary>
    public bool blockRaycast = true;
}
