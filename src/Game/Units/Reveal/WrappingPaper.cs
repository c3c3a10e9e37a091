/*
 * Draws two halves of wrapping paper that meet in the middle of the screen, with a ribbon and a
 * starred seal over the seam. ChooseFor picks the look and its sound for a toy and colours the
 * paper before the fade runs. From then on Cover sets how far the paper has closed, and Draw turns
 * that share into the distance of each half from its place. Both halves are drawn by the same
 * method with opposite offsets, while the ribbon shares the offset of the upper one.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>Wrapping paper in the colour of a toy's rarity closes over the screen and is torn open again. The rarest come with rays of light and more gold.</summary>
public sealed class WrappingPaper : Graphic, ITransitionLook
{
    const float Band = 96, Seal = 150, Spacing = 210, TurnsPerSecond = 0.03f;
    const int Rays = 14, RibsInBow = 2;

    readonly SKPaint paper = new() { IsAntialias = true }, gold = new() { IsAntialias = true, Color = new(0xfff0b441) }, shine = new() { IsAntialias = true, Color = new(0xffffe9a8) },
        line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 9, StrokeJoin = SKStrokeJoin.Round, Color = new(0xff2a1f3d) }, light = new() { IsAntialias = true };
    readonly Picture star = Pictures.Get("ui/star-full");
    readonly Material faint = new() { Opacity = 0.28f };
    /// <summary>
    /// From 0, where nothing is drawn, to 1, where the halves meet.
    /// </summary>
    float cover;

    /// <summary>For the highest rarities.</summary>
    public bool IsGrand { get; init; }
    public SKColor Paper { get; set; } = new(0xff58b3f0);

    static readonly MenuSound tear = new() { clip = new("interface/reveal") }, grandTear = new() { clip = new("battle/ultimate") };

    /// <summary>The next fade wraps this toy up.</summary>
    public static void ChooseFor(PlayableUnitData toy, MenuSound? sound = null)
    {
        var fade = SceneFieldManager.GetInstance()!.GetFadingTransition();
        var isGrand = toy.rarity >= Rarity.LEGENDARY;
        var look = isGrand ? AnimatedTransition.NEW_UNIT_LEGENDARY_TRANSITION : AnimatedTransition.NEW_UNIT_TRANSITION;
        // The look belongs to the fade and is used again for the next toy, so its colour has to be
        // set each time. A look of another kind is left as it is.
        if (fade.animatedConfigs.GetValueOrDefault(look) is WrappingPaper paper) paper.Paper = GameDataManager.Current!.GetRarity(toy.rarity).color;
        fade.SetTransitionAnimation(look, sound ?? (isGrand ? grandTear : tear));
    }

    public float InDuration => IsGrand ? 0.45f : 0.3f;
    public float OutDuration => IsGrand ? 0.7f : 0.45f;

    public void Cover(float share) => cover = share;

    protected override void Draw(SKCanvas canvas)
    {
        if (cover <= 0) return;
        // At full cover this is 0. Just above no cover on a screen 1080 high it nears 540 + 150 =
        // 690: the extra 150 takes the seal, which reaches 93 below the ribbon's middle, out of
        // sight as well.
        var open = (1 - Easing.InOut.At(cover)) * (Rect.Height / 2 + Seal);
        DrawHalf(canvas, new SKRect(0, 0, Rect.Width, Rect.Height / 2), -open);
        DrawHalf(canvas, new SKRect(0, Rect.Height / 2, Rect.Width, Rect.Height), open);
        DrawRibbon(canvas, -open);
    }

    void DrawHalf(SKCanvas canvas, SKRect half, float aside)
    {
        canvas.Save();
        canvas.Translate(0, aside);
        // Clipping after the move lets the clip travel with the half. Rays and stars are laid out
        // for the whole screen in both halves, so the pattern runs on across the seam once they
        // meet.
        canvas.ClipRect(half);
        paper.Color = Colours.Mix(Paper, new(0xff2b1f5c), 0.24f);
        canvas.DrawRect(half, paper);
        if (IsGrand) DrawRays(canvas);
        // Odd rows are shifted by half a spacing: row 0 starts at -52.5 and row 1 at 52.5.
        // Starting left of and above the edge leaves no bare border.
        for (var row = 0; row * Spacing < Rect.Height + Spacing; row++)
            for (var x = row % 2 * Spacing / 2 - Spacing / 4; x < Rect.Width; x += Spacing)
                star.Draw(canvas, SKRect.Create(x, row * Spacing - Spacing / 2, 64, 64), faint);
        canvas.Restore();
    }

    void DrawRays(SKCanvas canvas)
    {
        var (middle, reach) = (new SKPoint(Rect.Width / 2, Rect.Height / 2), Rect.Width);
        light.Color = Colours.Mix(Paper, new(0xfffff2c0), 0.55f).WithAlpha(120);
        // At 0.03 turns a second a full turn takes about 33 seconds; after 10 seconds it stands at
        // 0.3 of a turn, about 1.9 radians. The remainder keeps the angle within one turn.
        var turn = Ui.ReducesMotion ? 0 : (float)(Clock.UnscaledTime * TurnsPerSecond % 1) * MathF.Tau;
        for (var i = 0; i < Rays; i++)
        {
            using var builder = new SKPathBuilder();
            var angle = turn + i * MathF.Tau / Rays;
            // A triangle with its tip in the middle, 0.18 radians or about 10 degrees wide. With
            // 14 rays one starts about every 26 degrees, so paper shows between them.
            builder.AddPoly([middle, At(angle - 0.09f), At(angle + 0.09f)], true);
            using var ray = builder.Detach();
            canvas.DrawPath(ray, light);
        }

        SKPoint At(float angle) => new(middle.X + MathF.Cos(angle) * reach, middle.Y + MathF.Sin(angle) * reach);
    }

    /// <summary>A golden band with a star for a seal; it goes up with the upper half.</summary>
    void DrawRibbon(SKCanvas canvas, float aside)
    {
        canvas.Save();
        canvas.Translate(0, aside);
        var middle = Rect.Height / 2;
        // Reaches 20 past both sides, so that the outline's upright ends stay off the screen.
        var band = new SKRect(-20, middle - Band / 2, Rect.Width + 20, middle + Band / 2);
        canvas.DrawRect(band, gold);
        canvas.DrawRect(new SKRect(band.Left, band.Top + 12, band.Right, band.Top + 24), shine);
        canvas.DrawRect(band, line);
        for (var i = 0; i < RibsInBow; i++)
        {
            // The wings mirror each other: the left one spans from 225 to 15 left of the middle,
            // the right one from 15 to 225 right of it. The seal is drawn after them and hides
            // their inner ends.
            var wing = SKRect.Create(Rect.Width / 2 + (i == 0 ? -Seal * 1.5f : Seal * 0.1f), middle - Seal * 0.5f, Seal * 1.4f, Seal);
            canvas.DrawOval(wing, gold);
            canvas.DrawOval(wing, line);
        }
        canvas.DrawCircle(Rect.Width / 2, middle, Seal * 0.62f, gold);
        canvas.DrawCircle(Rect.Width / 2, middle, Seal * 0.62f, line);
        var size = Seal * (IsGrand ? 1.15f : 0.9f);
        star.Draw(canvas, SKRect.Create(Rect.Width / 2 - size / 2, middle - size / 2, size, size));
        canvas.Restore();
    }

    protected override void OnDestroyed()
    {
        // Paints hold native memory, and these live as long as the graphic, so they are released
        // here and not after each drawing.
        foreach (var paint in new[] { paper, gold, shine, line, light }) paint.Dispose();
    }
}
