/*
 * Blends two colours channel by channel, alpha included.
 */
using SkiaSharp;

namespace Engine;

public static class Colours
{
    public static SKColor Mix(SKColor from, SKColor to, float t)
    {
        // Beyond 0 to 1 a channel could leave the range of a byte.
        t = Math.Clamp(t, 0, 1);
        return new SKColor(Mix(from.Red, to.Red, t), Mix(from.Green, to.Green, t), Mix(from.Blue, to.Blue, t), Mix(from.Alpha, to.Alpha, t));
    }

    static byte Mix(byte from, byte to, float t) => (byte)MathF.Round(from + (to - from) * t);
}
