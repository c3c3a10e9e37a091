namespace TinAndThread;

/// <summary>How a number looks from a certain amount on.</summary>
public sealed class HudUnitTextDamageFont
{
    [Flags]
    public enum FontParamters { Bold = 1, Italic = 2 }

    public enum DamageDifferentType { NONE, PIERCING }

    /// <summary>In percent of the attacker's own attack.</summary>
    public float attackPercent;

    /// <summary>In percent of the whole life of the unit that it happens to.</summary>
    public float lifePercent;

    /// <summary>Outline and colours; none keeps those of the text.</summary>
    public TextStyle? fontAsset;

    /// <summary>0 keeps the size of the text.</summary>
    public float fontSize;
    public FontParamters fontParamters = FontParamters.Bold;
    public DamageDifferentType damageDifferentType;
}
