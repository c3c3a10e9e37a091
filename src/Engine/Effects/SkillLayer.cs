using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws those sprites of a skill that lie on the ground, or those over everything.</summary>
sealed class SkillLayer(SkillPlay play, EffectDepth depth) : Renderer
{
    public override Matrix3x2 Placement => Matrix3x2.Identity;
    public override void Draw(SKCanvas canvas) => play.Draw(canvas, depth);
}

/// <summary>Darkens what lies behind the figures.</summary>
sealed class SkillVeil(SkillCamera camera) : Renderer
{
    static readonly SKColor night = new(0xff1d1245);

    public override void Draw(SKCanvas canvas)
    {
        if (camera.Dim > 0) canvas.DrawColor(night.WithAlpha((byte)(255 * camera.Dim)), SKBlendMode.SrcOver);
    }
}
