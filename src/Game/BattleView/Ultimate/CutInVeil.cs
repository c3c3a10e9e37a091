using SkiaSharp;

namespace TinAndThread;

/// <summary>Night between those who take part in an ultimate and all others.</summary>
public sealed class CutInVeil : Renderer
{
    static readonly SKColor night = new(0xff1d1245);

    /// <summary>How dark it is at its darkest.</summary>
    public float Strength { get; init; } = 0.72f;
    public float Opacity { get; set; }

    public override float Depth => UltimateSkillCinematicController.Z_SHIFT / 2;

    public override void Draw(SKCanvas canvas)
    {
        if (Opacity > 0) canvas.DrawColor(night.WithAlpha((byte)(255 * Strength * Opacity)), SKBlendMode.SrcOver);
    }
}
