using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A character as it is seen: its figure on the stage, and what it does there.</summary>
public sealed class TheatrePuppet : TheatreThing
{
    const float ShownLarger = 1.08f, Recoil = 0.08f, White = 0.07f, Tips = 0.2f, Rests = 0.5f, Emerges = 0.4f, FarScale = 76, Coarser = 1.2f, WoundHigh = 160;
    const string Chute = "-chute";
    static readonly SKColor shadow = SKColors.Black.WithAlpha(96);

    readonly ShooterCharacter character;
    readonly Material material = new();
    readonly Vector2[] foot;
    readonly float perUnit;
    readonly bool isBehind;
    bool isAloft;
    SKImage? shade;
    Vector3 right;
    Picture? wound;
    float tipping, tips, recoil, white, aiming, falls, lying, ducked, emerging, winding, seen = 1;

    /// <param name="isBehind">It stands between the camera and the fight, so its back is seen.</param>
    public TheatrePuppet(ShooterCharacter character, bool isBehind = false)
    {
        (this.character, this.isBehind, foot) = (character, isBehind, [character.At]);
        isAloft = character.Body.Bottom > 0;
        Figure = Make(character.Look + (isBehind ? "/behind" : isAloft ? Chute : ""));
        (Figure.FacesLeft, Figure.Material) = (character.Side == GroundLayers.Enemy, material);
        Object = new SceneObject(character.Name, Figure) { Layer = ShooterTheatre.Backstage };
        // Whatever the look is like, it is as high as what can be hit.
        perUnit = -FigureLibrary.Current.GetLook(character.Look).Box.Top / (character.Data.high * ShownLarger);
    }

    /// <summary>Every figure can be asked for before a level begins: "puppets/tin-soldier".</summary>
    public static void Provide(World world)
    {
        foreach (var look in FigureLibrary.Current.LookIds) world.Assets.Add(new Template($"puppets/{look}", () => new SceneObject(look, Make(look))));
    }

    /// <summary>Paints a look in all sizes that it will have on its way: whoever comes for the first time must not make the picture stumble.</summary>
    /// <param name="far">Pixels for one unit where it appears, and where it is nearest.</param>
    public static void Prepare(string look, float high, float far, float near, bool facesLeft)
    {
        Prepare(FigureLibrary.Current.GetLook(look), high, far, near, facesLeft);
        Shade(look);
    }

    /// <summary>Whoever is there already turns to all sides.</summary>
    public void Prepare(float far, float near)
    {
        foreach (var facesLeft in (ReadOnlySpan<bool>)[false, true]) Prepare(Figure.Look, character.Data.high, far, near, facesLeft);
    }

    static void Prepare(FigureLook look, float high, float far, float near, bool facesLeft)
    {
        var perUnit = -look.Box.Top / (high * ShownLarger);
        for (var scale = far / perUnit; scale < near / perUnit;) scale = look.GetSheet(scale, facesLeft).Scale * Coarser;
    }

    static Figure Make(string look) => new(look) { HasShadow = false };

    public ShooterCharacter Character => character;
    public Figure Figure { get; }
    public bool IsSeen => seen > 0;
    public SceneObject Object { get; }

    /// <summary>The fallen lie for a moment, then they are gone.</summary>
    public bool IsGone => falls > 0 && lying > falls;
    public override Vector2[] Foot => foot;
    public override float Top => character.Data.high * 1.05f;

    /// <summary>The height of a pixel on its card, in units.</summary>
    public float HeightAt(ShooterEye eye, SKPoint pixel) => (eye.Project(At).Y - pixel.Y) / eye.Scale(At) / ShownLarger;

    /// <summary>A place on its card, from the feet: right and up, in parts of its height.</summary>
    public Vector3 Point(float x, float y) => At + right * (x * character.Data.high) + Vector3.UnitY * (y * character.Data.high);

    /// <summary>Climbs out. Nothing else moves it until all of it is there: whoever shoots at once would stay hidden.</summary>
    public void Emerge()
    {
        if (isAloft) return;
        Figure.Play("emerge");
        emerging = Emerges;
    }

    public void Shoot()
    {
        recoil = Recoil;
        if (emerging > 0) return;
        if (aiming <= 0) Figure.Play("level");
        aiming = Rests;
    }

    /// <summary>It tips back like the cardboard that it is.</summary>
    /// <param name="part">Of all its life.</param>
    public void Hit(float part)
    {
        (white, tipping, tips) = (White, Tips, 5 + 24 * Math.Min(0.5f, part));
        if (part > 0.25f && !character.IsDead && character.Data.brain != ShooterBrainKind.Lord && aiming <= 0 && emerging <= 0) Figure.Play("hurt-small");
    }

    public void Act(string motion)
    {
        if (!character.IsDead && emerging <= 0) Figure.Play(motion);
    }

    /// <summary>Whoever changes sides, or is frozen, wears another colour for as long.</summary>
    public void ApplyColor(SKColor colour) => material.Tint = colour;
    public void ResetColor() => material.Tint = SKColors.White;

    /// <summary>Something holds it for a while.</summary>
    public void WindRound(Picture picture, float time) => (wound, winding) = (picture, Math.Max(winding, time));

    public void Fall(bool stays)
    {
        Figure.Play("fall");
        (falls, lying) = (stays ? float.MaxValue : 1.1f, 0);
    }

    public void Step(float time)
    {
        (tipping, recoil, white, emerging, winding) = (Math.Max(0, tipping - time), Math.Max(0, recoil - time), Math.Max(0, white - time), emerging - time, Math.Max(0, winding - time));
        if (falls > 0) lying += time;
        if (aiming > 0 && (aiming -= time) <= 0 && !character.IsDead) Figure.Play("lower");
        ducked = Math.Clamp(ducked + (character.IsDucking ? time : -time) / 0.18f, 0, 1);
        Figure.Waiting = character.IsWalking ? "trot" : character.Condition == CharacterConditions.Stunned ? "wait-dizzy" : "";
        // Behind an edge only the back of the led toy is near enough to be in the picture: the others leave the field free.
        if (isBehind) seen = Math.Clamp(seen + (character.IsLed || character.Level.CurrentState == ShooterLevelManager.GameState.End ? time : -time) / 0.25f, 0, 1);
        if (isAloft && character.Body.Bottom <= 0) (isAloft, Figure.Look) = (false, FigureLibrary.Current.GetLook(character.Look));
        // The fallen slide to where the last hit has thrown them.
        foot[0] = character.IsDead ? Vector2.Lerp(foot[0], character.At, Math.Min(1, 12 * time)) : character.At;
        At = new Vector3(foot[0].X, character.Body.Bottom, foot[0].Y);
    }

    public override SKRect BoundsFrom(ShooterEye eye)
    {
        var (place, scale) = (eye.Project(At), eye.Scale(At) / perUnit);
        var box = Figure.Look.Box;
        return new SKRect(place.X + box.Left * scale, place.Y + box.Top * scale, place.X + box.Right * scale, place.Y + box.Bottom * scale);
    }

    public override void Measure(ShooterEye eye)
    {
        right = eye.Right;
        // It looks the way it aims, left or right; straight ahead it keeps its side. From behind, gun and hat stay out of its own way.
        var aside = Vector2.Dot(character.Facing, new Vector2(right.X, right.Z));
        if (MathF.Abs(aside) > 0.2f && !isBehind) Figure.FacesLeft = aside < 0;
        base.Measure(eye);
        material.Flash = white > 0 ? 0.85f : 0;
        material.Opacity = seen * (character.invisibiltyRate > 0 ? 0.4f : falls is > 0 and < 10 ? Math.Clamp((falls - lying) * 4, 0, 1) : 1);
        material.Grey = character.IsDead && falls > 10 ? 0.7f : 0;
    }

    /// <summary>A soft spot under the feet, and the silhouette laid on the floor.</summary>
    public override void DrawShadow(SKCanvas canvas, ShooterEye eye, TheatreAir air)
    {
        if (character.IsDead || seen <= 0) return;
        var (box, ground) = (Figure.Look.Box, At with { Y = 0 });
        var wide = Math.Min(box.Width, 190) / perUnit * 0.5f;
        // Far away the silhouette is enough.
        if (eye.Scale(At) * 720 / eye.Height > FarScale) TheatreArt.Lay(canvas, eye, "shooter/soft", ground, wide, wide * 0.62f);
        shade ??= Shade(character.Look);
        var across = Vector3.Normalize(right with { Y = 0 }) / perUnit * Figure.Side;
        Vector3 Corner(float x, float y) => ground + across * x - air.Falls * (y / perUnit * (1 - 0.4f * ducked));
        canvas.SetMatrix(eye.Flat(SKRect.Create(shade.Width, shade.Height), Corner(box.Left, box.Top), Corner(box.Right, box.Top), Corner(box.Left, box.Bottom)));
        using var paint = new SKPaint { Color = shadow };
        canvas.DrawImage(shade, 0, 0, TheatreArt.Smooth, paint);
    }

    public override void Draw(SKCanvas canvas, ShooterEye eye, TheatreAir air)
    {
        if (seen <= 0) return;
        var (place, scale) = (eye.Project(At), eye.Scale(At) / perUnit);
        var lean = -(6 * recoil / Recoil + tips * MathF.Sin(MathF.PI * tipping / Tips)) * Figure.Side;
        canvas.SetMatrix(SKMatrix.CreateTranslation(place.X, place.Y).PreConcat(SKMatrix.CreateRotationDegrees(lean))
            .PreConcat(SKMatrix.CreateScale(scale * Figure.Side * (1 + 0.06f * ducked), scale * (1 - 0.32f * ducked))));
        Figure.Draw(canvas);
        if (winding > 0 && !character.IsDead) TheatreArt.Put(canvas, wound!, eye.Project(Point(0, 0.36f * (1 - 0.32f * ducked))), eye.Scale(At) * character.Data.high / WoundHigh, lean);
    }

    static readonly FromContent<Dictionary<string, SKImage>> shades = new(static () => []);

    /// <summary>The silhouette, small and soft.</summary>
    static SKImage Shade(string look)
    {
        var known = shades.Value;
        lock (known)
        {
            if (known.TryGetValue(look, out var made)) return made;
            var still = Pictures.Get("figures/" + look);
            var scale = Math.Min(0.2f, 56 / still.ViewBox.Height);
            var (width, height) = ((int)MathF.Ceiling(still.ViewBox.Width * scale), (int)MathF.Ceiling(still.ViewBox.Height * scale));
            using var surface = SKSurface.Create(new SKImageInfo(width, height));
            using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(new SKColor(0xFF1E1644), SKBlendMode.SrcIn), ImageFilter = SKImageFilter.CreateBlur(1, 1) };
            surface.Canvas.DrawImage(still.Raster(width, height), 0, 0, TheatreArt.Smooth, paint);
            return known[look] = surface.Snapshot();
        }
    }
}
