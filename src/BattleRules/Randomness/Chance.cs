namespace BattleLib;

/// <summary>Decides the rolls of 0 to 99 against chances. Stored as 32-bit fractions they are a hair off: 0.3 is 30.000002 %.</summary>
public static class Chance
{
    const int Digits = 3;

    /// <summary>The fraction in percent, without the error.</summary>
    public static float Percent(float fraction) => MathF.Round(fraction * 100, Digits);

    /// <summary>30 % beats 30 of the 100 rolls.</summary>
    public static bool Beats(float percent, float roll) => MathF.Round(percent, Digits) > roll;

    /// <summary>Draws one roll against a fraction.</summary>
    public static bool Succeeds(float fraction) => Beats(fraction * 100, RandomHelper.GetNextDeterministic(100));
}
