/*
 * Folds grey, tint and flash into one colour matrix of four rows by five columns, which Material
 * puts on its paint.
 */
using SkiaSharp;

namespace Engine;

static class ColourFilter
{
    /// <summary>Grey first, then the tint, then the flash; none when nothing changes a colour.</summary>
    public static SKColorFilter? Make(SKColor tint, float grey, SKColor flashColour, float flash)
    {
        if (tint == SKColors.White && grey <= 0 && flash <= 0) return null;
        ReadOnlySpan<float> brightness = [0.30f, 0.59f, 0.11f];
        ReadOnlySpan<float> tints = [tint.Red / 255f, tint.Green / 255f, tint.Blue / 255f];
        ReadOnlySpan<float> flashes = [flashColour.Red / 255f, flashColour.Green / 255f, flashColour.Blue / 255f];
        var matrix = new float[20];
        for (var row = 0; row < 3; row++)
        {
            var kept = tints[row] * (1 - flash);
            // The brightness weights add up to 1, so grey pixels stay as they are; at grey 0 only
            // the diagonal remains.
            for (var column = 0; column < 3; column++)
                matrix[row * 5 + column] = kept * (brightness[column] * grey + (row == column ? 1 - grey : 0));
            // The fifth column is added: at flash 1 kept is 0 and only the flash colour is left.
            matrix[row * 5 + 4] = flashes[row] * flash;
        }
        matrix[18] = tint.Alpha / 255f;
        return SKColorFilter.CreateColorMatrix(matrix);
    }
}
