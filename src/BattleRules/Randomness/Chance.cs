namespace BattleLib;

/// <summary>Decides the rolls against chances that are stored as fractions.</summary>
public static class Chance
{
    /// <summary>The fraction in percent, without the rounding error of 32-bit fractions: 0.3 is 30, not 30.000002.</summary>
    public static float Percent(float fraction) => MathF.Round(fraction * 100, 3);

    /// <summary>Draws one roll of 0 to 99; 0.3 succeeds on 30 of the 100.</summary>
    public static bool Succeeds(float fraction) => Percent(fraction) > RandomHelper.GetNextDeterministic(100);
}
