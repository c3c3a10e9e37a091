using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws a figure in two passes, all hulls and then all art: so the line is thick round the whole figure and thin inside,
/// in every pose.
/// </summary>
sealed class FigurePainter
{
    readonly FigureLook look;
    readonly Matrix3x2[] places;
    readonly int[] order, sprites;
    FigureSheet? sheet;
    bool isMirrored;

    public FigurePainter(FigureLook look)
    {
        this.look = look;
        places = new Matrix3x2[look.Slots.Length];
        sprites = new int[look.Slots.Length];
        order = [.. Enumerable.Range(1, look.Slots.Length - 1).Where(slot => slot != look.Rig.Shadow).OrderBy(slot => look.Slots[slot].Order)];
    }

    public IReadOnlyList<Matrix3x2> Places => places;

    public void Pose(FigurePose pose, int eyes, int mouth)
    {
        Skeleton.Place(look, pose, places);
        for (var slot = 1; slot < sprites.Length; slot++) sprites[slot] = look.SpriteIn(pose, slot);
        if (eyes >= 0) sprites[look.Rig.Eyes] = eyes;
        if (mouth >= 0) sprites[look.Rig.Mouth] = mouth;
        Sort(pose);
    }

    /// <summary>The canvas has the figure's own coordinates. The shadow is drawn apart, as nothing that colours the figure touches it.</summary>
    public void Draw(SKCanvas canvas, bool facesLeft, bool hasShadow, Material material, SKPaint line, SKPaint art)
    {
        var view = canvas.TotalMatrix.ToNumerics();
        Choose(view.Size(), facesLeft);
        if (hasShadow && look.Rig.Shadow >= 0) DrawArt(canvas, view, look.Rig.Shadow, line);
        if (material.HasOutline) DrawOutline(canvas, view, material);
        DrawHulls(canvas, view, line);
        foreach (var slot in order) DrawArt(canvas, view, slot, art);
        canvas.SetMatrix(view.ToSkia());
    }

    void DrawHulls(SKCanvas canvas, in Matrix3x2 view, SKPaint paint)
    {
        foreach (var slot in order)
            if (sprites[slot] >= 0 && look.Sprites[sprites[slot]].HasHull) Draw(canvas, view, slot, sheet!.Hull(sprites[slot]), paint);
    }

    /// <summary>The hulls once more, pushed out to all sides.</summary>
    void DrawOutline(SKCanvas canvas, in Matrix3x2 view, Material material)
    {
        const int sides = 8;
        for (var i = 0; i < sides; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / sides);
            DrawHulls(canvas, Matrix3x2.CreateTranslation(cosine * material.OutlineWidth, sine * material.OutlineWidth) * view, material.OutlinePaint);
        }
    }

    void DrawArt(SKCanvas canvas, in Matrix3x2 view, int slot, SKPaint paint)
    {
        if (sprites[slot] >= 0) Draw(canvas, view, slot, sheet!.Art(sprites[slot]), paint);
    }

    void Draw(SKCanvas canvas, in Matrix3x2 view, int slot, SKRect source, SKPaint paint)
    {
        canvas.SetMatrix((places[slot] * view).ToSkia());
        canvas.DrawImage(sheet!.Pixels.Image, source, look.Sprites[sprites[slot]].Part.Box, Sampling.Smooth, paint);
    }

    /// <summary>A sheet stays in use while a zoom changes the size a little.</summary>
    void Choose(float scale, bool facesLeft)
    {
        if (sheet is null || isMirrored != facesLeft || scale >= sheet.Scale * 1.2f || scale <= sheet.Scale * 0.7f)
            (sheet, isMirrored) = (look.GetSheet(scale, facesLeft), facesLeft);
        sheet.Pixels.Use();
    }

    void Sort(FigurePose pose)
    {
        for (var i = 1; i < order.Length; i++)
        {
            var slot = order[i];
            var at = i;
            for (; at > 0 && OrderOf(pose, order[at - 1]) > OrderOf(pose, slot); at--) order[at] = order[at - 1];
            order[at] = slot;
        }
    }

    int OrderOf(FigurePose pose, int slot) => pose[slot].Order ?? look.Slots[slot].Order;
}
