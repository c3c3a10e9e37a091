using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What everything stands on: slabs side by side, rugs and light on them, and a wall at the end.</summary>
public sealed class TheatreGround(ShooterMapData map)
{
    const float Beyond = 30;

    readonly Picture slab = Pictures.Get("shooter/floor-" + map.floor);
    readonly (Picture Picture, Vector2 At)[] rugs = [.. map.rugs.Select(static rug => (Pictures.Get("shooter/" + rug.art), rug.at))];
    readonly (Picture Picture, ShooterMapData.Flat Flat)[] flats = [.. map.flats.Select(static flat => (Pictures.Get(flat.art), flat))];

    public void Draw(SKCanvas canvas, ShooterEye eye)
    {
        foreach (var (picture, flat) in flats)
        {
            var face = picture.ViewBox;
            Vector3 Upright(float x, float y) => flat.at + new Vector3(x / flat.perUnit, -y / flat.perUnit, 0);
            TheatreArt.Hang(canvas, eye, picture, Upright(face.Left, face.Top), Upright(face.Right, face.Top), Upright(face.Left, face.Bottom));
        }
        var end = Math.Min(map.end, map.corner.Y + map.size.Y + Beyond);
        var (left, near) = (MathF.Floor((map.corner.X - Beyond) / map.slab) * map.slab, MathF.Floor((map.corner.Y - (map.view == ShooterMapData.View.Gunship ? Beyond : 12)) / map.slab) * map.slab);
        var image = slab.Raster(512, 512);
        for (var z = near; z < end; z += map.slab)
            for (var x = left; x < map.corner.X + map.size.X + Beyond; x += map.slab)
                DrawSlab(canvas, eye, image, x, z, Math.Min(map.slab, end - z));
        foreach (var (rug, at) in rugs)
        {
            var box = rug.ViewBox;
            Vector3 Corner(float x, float y) => new(at.X + x / 100, 0, at.Y - y / 100);
            TheatreArt.Hang(canvas, eye, rug, Corner(box.Left, box.Top), Corner(box.Right, box.Top), Corner(box.Left, box.Bottom));
        }
    }

    void DrawSlab(SKCanvas canvas, ShooterEye eye, SKImage image, float x, float z, float deep)
    {
        Vector3 a = new(x, 0, z + deep), b = new(x + map.slab, 0, z + deep), c = new(x, 0, z), d = new(x + map.slab, 0, z);
        if (eye.Depth(a) < 0.4f || eye.Depth(b) < 0.4f || eye.Depth(c) < 0.4f || eye.Depth(d) < 0.4f) return;
        SKPoint p = eye.Project(a), q = eye.Project(b), r = eye.Project(c), s = eye.Project(d);
        // The sheet may be larger than the screen.
        var sheet = canvas.DeviceClipBounds;
        if (MathF.Max(MathF.Max(p.X, q.X), MathF.Max(r.X, s.X)) < sheet.Left || MathF.Min(MathF.Min(p.X, q.X), MathF.Min(r.X, s.X)) > sheet.Right) return;
        if (MathF.Max(MathF.Max(p.Y, q.Y), MathF.Max(r.Y, s.Y)) < sheet.Top || MathF.Min(MathF.Min(p.Y, q.Y), MathF.Min(r.Y, s.Y)) > sheet.Bottom) return;
        var part = SKRect.Create(0, image.Height * (1 - deep / map.slab), image.Width, image.Height * deep / map.slab);
        canvas.SetMatrix(eye.Flat(part, a, b, c));
        canvas.DrawImage(image, part, part, TheatreArt.Lying);
    }
}
