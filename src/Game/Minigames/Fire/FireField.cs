/*
 * Runs and draws one flying thing, the fireballs thrown at it and the bangs they leave. A touch is
 * only passed on through Tapped; whoever listens answers with Throw or Refuse. Advance then moves
 * the world, the thing and the balls, and each ball ends in Destroyed or in Missed. A hit does not
 * take the thing away: that is up to Put, which swaps it for the next one or for none.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The air over the stage: what flies by, and the fire that is thrown at it.</summary>
sealed class FireField() : Playground(-8.9f, -5, 17.8f, 10)
{
    public const float Floor = -2.6f;

    /// <summary>Nobody throws behind himself.</summary>
    public const float LeastAim = -4.2f;
    const float Left = -2, Right = 8, AimTime = 0.3f, BangTime = 0.4f, HpTime = 0.3f;

    /// <summary>How large a bang is at least and at most, and for which blows.</summary>
    static readonly Vector2 explosionScale = new(0.9f, 1.9f), explosionScaleRadiusBounds = new(1, 5);
    static readonly Vector2 objectSpawnPoint = new(4.5f, 3.4f), firstPoint = new(4.5f, 1.4f);

    readonly PhysicsWorld world = new(0);
    readonly List<FireMiniGameFireBall> balls = [];
    readonly List<Bang> bangs = [];
    (Vector2 Place, float Age, bool IsThrow) aim = (default, AimTime, false);

    /// <summary>
    /// Below is the radius of the thing that was hit. It is kept here because the bar is still
    /// drawn when the thing may be gone.
    /// </summary>
    readonly record struct Bang(Vector2 Place, float Below, float Size, bool IsCrit, float Age);

    public FireMinigameDestructibleObject? Thing { get; private set; }
    public Action<Vector2>? Tapped { get; set; }

    public Action<FireMinigameDestructibleObject>? Destroyed { get; set; }

    /// <summary>A throw went by.</summary>
    public Action? Missed { get; set; }

    protected override void OnStarted()
    {
        var wood = new Surface(0.3f);
        // The boxes are placed by their middles, half a unit outside, so that their inner faces
        // lie exactly on Floor, Left and Right; the ceiling is at 4.9.
        world.Add(this, default).AddBox(40, 1, wood, new(0, Floor - 0.5f)).AddBox(1, 30, wood, new(Left - 0.5f, 0)).AddBox(1, 30, wood, new(Right + 0.5f, 0)).AddBox(40, 1, wood, new(0, 5.4f));
        // Looks up Thing at each step, so one subscription serves every thing that is put in
        // later, and none as well.
        world.Stepping += () => Thing?.Step(Floor);
    }

    /// <summary>One thing at a time: the old one goes.</summary>
    public void Put(FireMinigameDestructibleObject? thing, bool freezes)
    {
        // The old body has to leave the world before the new one enters, or they could collide.
        // Null only clears the place.
        Thing?.Body.Remove();
        Thing = thing;
        thing?.Enter(world, freezes ? firstPoint : objectSpawnPoint, freezes);
    }

    public void Clear()
    {
        Put(null, false);
        balls.Clear();
        bangs.Clear();
    }

    public void Throw(FireMiniGameFireBall ball, Vector2 hand, Vector2 at)
    {
        ball.MoveToward(hand, at);
        balls.Add(ball);
        // Age 0 starts the ring anew, also when an earlier one is still closing.
        aim = (at, 0, true);
        Specks.Burst(hand, 9, 3, 0.09f, 0.3f, 0, new(2, 0), Palette.Gold, new(0xfff2603c), SKColors.White);
    }

    /// <summary>He saw the finger, but his hands are empty.</summary>
    public void Refuse(Vector2 at) => aim = (at, 0, false);

    protected override void OnTouched(Vector2 at) => Tapped?.Invoke(at);

    protected override void Advance(float seconds)
    {
        // The thing moves first, so that the balls are tested against its new place.
        world.Advance(seconds);
        Thing?.Advance(seconds);
        aim.Age += seconds;
        for (var i = 0; i < bangs.Count; i++) bangs[i] = bangs[i] with { Age = bangs[i].Age + seconds };
        bangs.RemoveAll(static bang => bang.Age > BangTime);
        // A copy, since balls are removed on the way, and the callbacks may call Throw or Clear.
        foreach (var ball in balls.ToArray())
        {
            ball.Trail(Specks);
            // A ball that neither hits nor leaves the bounds stays for the next frame. The bounds
            // lie outside the field of 8.9 by 5, so a miss is told only when the ball's middle is
            // out of sight. Explode counts on Fly being true only when there is a thing.
            if (ball.Fly(seconds, Thing)) Explode(ball, Thing!);
            else if (MathF.Abs(ball.Place.X) < 9.5f && MathF.Abs(ball.Place.Y) < 6) continue;
            else Missed?.Invoke();
            balls.Remove(ball);
        }
    }

    void Explode(FireMiniGameFireBall ball, FireMinigameDestructibleObject thing)
    {
        var at = thing.Body.Place;
        var (least, most) = (explosionScaleRadiusBounds.X, explosionScaleRadiusBounds.Y);
        // Maps the blow from 1 to 5 onto a size from 0.9 to 1.9, and clamps beyond: a blow of 3 is
        // halfway and gives 1.4.
        var size = float.Lerp(explosionScale.X, explosionScale.Y, Math.Clamp((ball.ExplosionOn(thing) - least) / (most - least), 0, 1));
        bangs.Add(new(at, thing.radius, size, ball.IsCrit, 0));
        Freeze(ball.IsCrit ? 0.08f : 0.04f);
        Shake(ball.IsCrit ? 8 : 4);
        Specks.Break(at, (int)(9 * size), 6 + 2 * size, 0.14f, thing.colours);
        Specks.Burst(at, (int)(18 * size), 7, 0.1f, 0.6f, 6, default, Palette.Gold, new(0xfff2603c), SKColors.White);
        // Rounded up, so that a small blow never shows as 0: 2.1 is shown as 3.
        Numbers.Add((int)MathF.Ceiling(ball.Damage), at + new Vector2(0, 0.9f * size), ball.IsCrit ? 1.15f : 0.85f, ball.IsCrit ? new(0xff9fe0ff) : SKColors.White, "");
        PlaygroundSounds.Play("minigames/boom", ball.IsCrit ? 1.1f : 1.5f);
        // Comes last, because the listener may put in the next thing, while all the effects above
        // still need this one.
        Destroyed?.Invoke(thing);
    }

    protected override void DrawField(SKCanvas canvas)
    {
        if (aim.Age < AimTime) DrawAim(canvas, aim.Place, aim.Age / AimTime, aim.IsThrow ? SKColors.White : Palette.Ink);
        if (Thing is { } thing)
        {
            thing.Draw(canvas);
            DrawHp(canvas, thing.Body.Place, thing.radius, 1, thing.Size);
        }
        foreach (var ball in balls) ball.Draw(canvas);
        foreach (var bang in bangs)
        {
            // Flashes white for 0.05 seconds, is at full size after 0.1 and turns faint from 0.28
            // until BangTime ends it.
            canvas.DrawPicture(burst, bang.Place, bang.Size * Easing.BackOut.At(MathF.Min(1, bang.Age * 10)) / 130, bang.Age * 30, bang.Age > 0.28f ? faded : bang.Age < 0.05f ? white : null);
            // The bar empties within an eighth of a second and fades over HpTime, so one sees it
            // run out before it is gone.
            if (bang.Age < HpTime) DrawHp(canvas, bang.Place, bang.Below, 1 - MathF.Min(1, bang.Age * 8), 1 - bang.Age / HpTime);
        }
    }

    /// <summary>A ring closes round the place at which he throws.</summary>
    static void DrawAim(SKCanvas canvas, Vector2 at, float t, SKColor colour)
    {
        (line.Color, line.StrokeWidth) = (colour.WithAlpha((byte)(230 * (1 - t))), 0.07f);
        // The ring shrinks from a radius of 0.75 to 0.3 while it fades.
        canvas.DrawCircle(at.X, at.Y, 0.75f - 0.45f * Easing.Out.At(t), line);
    }

    /// <summary>Whatever is hit breaks at once: one sees it in its bar.</summary>
    static void DrawHp(SKCanvas canvas, Vector2 at, float below, float hp, float opacity)
    {
        // Twice the radius wide, and under the thing, as y points up: for a radius of 1 it lies
        // from 1.42 to 1.24 below the middle.
        var bar = SKRect.Create(at.X - below, at.Y - below - 0.42f, below * 2, 0.18f);
        // Keeps the casts to a byte below in range, whatever the caller's opacity is.
        opacity = Math.Clamp(opacity, 0, 1);
        fill.Color = Palette.Ink.WithAlpha((byte)(255 * opacity));
        canvas.DrawRoundRect(SKRect.Inflate(bar, 0.05f, 0.05f), 0.15f, 0.15f, fill);
        if (hp <= 0) return;
        fill.Color = new SKColor(0xffe8506a).WithAlpha((byte)(255 * opacity));
        canvas.DrawRoundRect(bar.Left, bar.Top, bar.Width * hp, bar.Height, 0.1f, 0.1f, fill);
    }

    static readonly Picture burst = Pictures.Get("minigames/fire/burst");
    /// <summary>
    /// With SrcIn the white one keeps a picture's outline and paints all of it white.
    /// </summary>
    static readonly SKPaint faded = new() { Color = SKColors.White.WithAlpha(120) }, white = new() { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn) },
        fill = new() { IsAntialias = true }, line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };
}
