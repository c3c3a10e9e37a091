namespace BattleLib;

/// <summary>Rounds amounts without falling for the error of 32-bit fractions: 30 % of 100 is 30, though 0.3f x 100 is a hair more.</summary>
public static class Rounding
{
    const float RelativeError = 3e-7f;

    public static float Up(float amount)
    {
        var nearest = MathF.Round(amount);
        return MathF.Abs(amount - nearest) <= MathF.Abs(amount) * RelativeError ? nearest : MathF.Ceiling(amount);
    }
}
