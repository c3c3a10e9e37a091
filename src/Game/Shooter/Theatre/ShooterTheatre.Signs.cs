using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Shots on their way, and signs that tell what comes.</summary>
public sealed partial class ShooterTheatre
{
    static readonly SKColor danger = new(0xFFE5484D), ink = new(0xFF2A1F3D), life = new(0xFFE5484D), shine = new(0xFFF58A84), friendly = new(0xFF5CC24A), bright = new(0xFFA6E88A), loaded = new(0xFFFFB050), spent = new(0xFF6A5899);
    const float SightKick = 0.1f, EdgeTime = 0.3f, MarkHigh = 96;

    float sightKick, hurt;
    Vector2 hurtFrom;

    /// <summary>Rings and lanes on the floor: the led toy's own, the way to go, and what will hit.</summary>
    void DrawFloorSigns(SKCanvas canvas)
    {
        if (Level.CurrentStep is { type: ShooterLevelStructure.GameStep.GameStepType.MoveTo } step && Level.WayPoints.TryGetValue(step.targetPoint, out var place)) DrawWay(canvas, place.Positions[0]);
        if (Level.Leader is { IsDead: false } led) TheatreArt.Lay(canvas, Eye, "shooter/ring-own", Floor(led.At), 0.66f, 0.66f);
        canvas.ResetMatrix();
        foreach (var coming in Level.Dangers)
        {
            var full = Math.Clamp(coming.Age / (coming.Lane == default ? AIActionThrow.Flight : ShooterBrains.LaneTime), 0, 1);
            using var edge = new SKPaint { IsAntialias = true, Color = danger, Style = SKPaintStyle.Stroke, StrokeWidth = Eye.Scale(Floor(coming.At)) * 0.06f };
            using var fill = new SKPaint { IsAntialias = true, Color = danger.WithAlpha(90) };
            using var outline = Outline(coming, 1);
            using var inside = Outline(coming, full);
            canvas.DrawPath(inside, fill);
            canvas.DrawPath(outline, edge);
        }
    }

    SKPath Outline(ShooterDanger coming, float full)
    {
        using var path = new SKPathBuilder();
        if (coming.Lane == default)
            path.AddPoly([.. Enumerable.Range(0, 28).Select(i => MathF.SinCos(i * MathF.Tau / 28)).Select(turn => Eye.Project(Floor(coming.At + new Vector2(turn.Cos, turn.Sin) * (coming.Radius * full))))], true);
        else
        {
            var aside = Vector2.Normalize(new Vector2(-coming.Lane.Y, coming.Lane.X)) * coming.Radius;
            var end = coming.At + coming.Lane * full;
            path.AddPoly([Eye.Project(Floor(coming.At - aside)), Eye.Project(Floor(end - aside)), Eye.Project(Floor(end + aside)), Eye.Project(Floor(coming.At + aside))], true);
        }
        return path.Detach();
    }

    /// <summary>Sewn on the floor, for whoever is led; under the airship for the first of the squad.</summary>
    void DrawWay(SKCanvas canvas, Vector2 to)
    {
        if ((Level.Gunship is null ? Level.Leader : Level.Players.Find(static toy => !toy.IsDead)) is not { IsDead: false } led || Vector2.Distance(led.At, to) < 2.5f) return;
        var way = to - led.At;
        var turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        var count = (int)(way.Length() / 0.6f);
        for (var i = 2; i < count; i++) TheatreArt.Lay(canvas, Eye, "shooter/stitch", Floor(led.At + way * (i / (float)count)), 0.2f, 0.07f, turn);
        TheatreArt.Lay(canvas, Eye, "shooter/ring-way", Floor(to), 0.8f, 0.8f);
    }

    void DrawShots(SKCanvas canvas)
    {
        foreach (var shot in Level.Projectiles)
        {
            var (data, at) = (shot.Touch.Weapon.Data, Shown(shot));
            var (end, scale) = (Eye.Project(at), Eye.Scale(at));
            var back = shot.Speed.Length() < 0.1f ? default : Vector3.Normalize(shot.Speed) * Math.Min(shot is ShooterRay ? float.MaxValue : 1.3f, Vector3.Distance(at, shot.From));
            var start = Eye.Project(at - back);
            var along = new Vector2(end.X - start.X, end.Y - start.Y);
            if (along.Length() > 2 && shot is not (HomingProjectile or { IsLingering: true })) DrawTrail(canvas, start, end, along, scale, EffectArt.GetColour(data.colour));
            var isSmall = data.pellets > 1 || data.rate > 5;
            TheatreArt.Put(canvas, EffectArt.Get(data.thing, data.colour), end, scale / TheatreStandee.PerUnit * (isSmall ? 0.45f : 0.75f), MathF.Atan2(along.Y, along.X) * 180 / MathF.PI);
        }
    }

    /// <summary>Out of the gun that is seen, onto the way on which it really flies.</summary>
    Vector3 Shown(ShooterProjectile shot)
    {
        if (shot.Touch.Weapon.Owner is not { } owner || !puppets.TryGetValue(owner, out var puppet)) return shot.At;
        var far = Vector3.Distance(shot.At, shot.From);
        return far > 2 ? shot.At : Vector3.Lerp(shot.At + puppet.Point(0, 0.42f) - shot.From, shot.At, far / 2);
    }

    static void DrawTrail(SKCanvas canvas, SKPoint start, SKPoint end, Vector2 along, float scale, SKColor colour)
    {
        canvas.ResetMatrix();
        var side = Vector2.Normalize(new Vector2(-along.Y, along.X)) * scale * 0.055f;
        using var shader = SKShader.CreateLinearGradient(start, end, [colour.WithAlpha(0), colour.WithAlpha(210)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        using var builder = new SKPathBuilder();
        builder.AddPoly([start, new SKPoint(end.X + side.X, end.Y + side.Y), new SKPoint(end.X - side.X, end.Y - side.Y)], true);
        using var trail = builder.Detach();
        canvas.DrawPath(trail, paint);
    }

    /// <summary>Where the player aims.</summary>
    public SKPoint? Sight { get; set; }

    void DrawSight(SKCanvas canvas)
    {
        if (Level.IsWon) return;
        var size = Eye.Height / 1080;
        if (Level.Gunship is { } ship) TheatreArt.Put(canvas, Pictures.Get("shooter/sight"), Eye.Project(Floor(ship.Target)), size);
        else if (Sight is { } pointer && Level is { CurrentState: ShooterLevelManager.GameState.Wave, Control.IsAuto: false, Leader.CurrentWeapon: { } gun })
        {
            var isClose = Level.Map.view == ShooterMapData.View.Shelter;
            if (!isClose || Level.Control.StandsUp)
            {
                var kick = 1 + 0.18f * sightKick / SightKick;
                TheatreArt.Put(canvas, Pictures.Get("shooter/reticle"), pointer, size * (isClose ? 0.9f : 0.42f) * kick);
                if (isClose) DrawRound(canvas, pointer, size * 0.9f, gun);
            }
            if (gun.Reloading > 0) DrawReload(canvas, pointer, size * 34, 1 - gun.Reloading / gun.ReloadTime);
        }
    }

    /// <summary>Round the sight, so that the eye needn't leave it: shot by shot what is in the magazine, and on the other side the life of whoever aims.</summary>
    static void DrawRound(SKCanvas canvas, SKPoint middle, float size, ShooterWeapon gun)
    {
        canvas.ResetMatrix();
        DrawTicks(canvas, middle, size, Math.Min(gun.MagazineSize, 12), gun.Ammo / (float)gun.MagazineSize, loaded);
        if (gun.Owner?.Health.Part is { } part) DrawTicks(canvas, middle, -size, 10, part, part < 0.35f ? danger : friendly);
    }

    /// <param name="size">Below 0 they stand on the left.</param>
    static void DrawTicks(SKCanvas canvas, SKPoint middle, float size, int count, float full, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeCap = SKStrokeCap.Round };
        for (var i = 0; i < count; i++)
        {
            var (sine, cosine) = MathF.SinCos((i - (count - 1) / 2f) * 0.21f);
            SKPoint from = new(middle.X + 126 * size * cosine, middle.Y + 126 * MathF.Abs(size) * sine), to = new(middle.X + 144 * size * cosine, middle.Y + 144 * MathF.Abs(size) * sine);
            (paint.Color, paint.StrokeWidth) = (ink, 15 * MathF.Abs(size));
            canvas.DrawLine(from, to, paint);
            (paint.Color, paint.StrokeWidth) = (count - i <= MathF.Ceiling(count * full) ? colour : spent, 7.5f * MathF.Abs(size));
            canvas.DrawLine(from, to, paint);
        }
    }

    static void DrawReload(SKCanvas canvas, SKPoint middle, float radius, float part)
    {
        canvas.ResetMatrix();
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = radius * 0.34f, Color = ink };
        canvas.DrawCircle(middle, radius, paint);
        (paint.Color, paint.StrokeWidth, paint.StrokeCap) = (yellow, radius * 0.18f, SKStrokeCap.Round);
        canvas.DrawArc(SKRect.Create(middle.X - radius, middle.Y - radius, 2 * radius, 2 * radius), -90, 360 * part, false, paint);
    }

    /// <summary>Lives of whoever is hurt, the marksman's thread, and marks.</summary>
    void DrawSigns(SKCanvas canvas)
    {
        if (Level.IsWon) return;
        foreach (var (character, puppet) in puppets)
        {
            if (character.IsDead) continue;
            // Whoever has no card shows by himself how he is: friends on the way, and all who are seen from the airship.
            if (character.Side == GroundLayers.Enemy ? character.Health.Part < 1 : puppet.IsSeen && (character.IsGuest || Level.Gunship is not null)) DrawLife(canvas, puppet);
            if (character.Weapon is { HasLaserSight: true }) DrawThread(canvas, character, character.Brain.TimeInThisState / ShooterBrains.AimTime);
            // From up there all look alike: whoever does more than bite and shoot is framed.
            if (Level.Gunship is not null && character is { Side: GroundLayers.Enemy, Data.brain: not (ShooterBrainKind.Runner or ShooterBrainKind.Gunner) })
                TheatreArt.Put(canvas, Pictures.Get("shooter/mark"), Eye.Project(puppet.Point(0, 0.5f)), Eye.Scale(puppet.At) * character.Data.high / MarkHigh);
            else if (character == Level.Control.Mark || IsTracked(character)) TheatreArt.Put(canvas, Pictures.Get("shooter/mark"), Eye.Project(puppet.Point(0, 1.45f)), Eye.Height / 720 * 0.4f);
        }
    }

    /// <summary>Foes beside the picture: an arrow at its edge for each side from which they come.</summary>
    void DrawBeyond(SKCanvas canvas)
    {
        var (size, arrow) = (Eye.Height / 720, Pictures.Get("shooter/beyond"));
        var room = new SKRect(46 * size, 120 * size, Eye.Screen.Width - 46 * size, Eye.Screen.Height - 110 * size);
        var middle = new SKPoint(room.MidX, room.MidY);
        shownBeyond.Clear();
        foreach (var (character, puppet) in puppets)
        {
            if (character.Side != GroundLayers.Enemy || character.IsDead || character.IsThing) continue;
            var body = puppet.Point(0, 0.5f);
            var place = Eye.Project(body);
            if (SKRect.Create(Eye.Screen).Contains(place) && Eye.Depth(body) > 0) continue;
            var way = new Vector2(place.X - middle.X, place.Y - middle.Y) * (Eye.Depth(body) > 0 ? 1 : -1);
            var edge = way * MathF.Min(room.Width / 2 / MathF.Max(1, MathF.Abs(way.X)), room.Height / 2 / MathF.Max(1, MathF.Abs(way.Y)));
            var at = new SKPoint(middle.X + edge.X, middle.Y + edge.Y);
            if (shownBeyond.Exists(other => SKPoint.Distance(other, at) < 70 * size)) continue;
            shownBeyond.Add(at);
            TheatreArt.Put(canvas, arrow, at, size * (0.72f + 0.08f * MathF.Sin(Level.Time * 7)), MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        }
    }

    readonly List<SKPoint> shownBeyond = [];

    /// <summary>Red on the side from which the led toy was hit.</summary>
    void DrawHurt(SKCanvas canvas)
    {
        if (hurt <= 0) return;
        canvas.ResetMatrix();
        var (wide, high) = (Eye.Screen.Width, Eye.Screen.Height);
        var way = new Vector2(Vector2.Dot(hurtFrom, new(Eye.Right.X, Eye.Right.Z)), -Vector2.Dot(hurtFrom, new(Eye.Forward.X, Eye.Forward.Z)));
        var isAside = MathF.Abs(way.X) >= MathF.Abs(way.Y);
        var deep = high * 0.16f;
        var (edge, inner) = isAside ? way.X < 0 ? (new SKPoint(0, 0), new SKPoint(deep, 0)) : (new SKPoint(wide, 0), new SKPoint(wide - deep, 0))
            : way.Y < 0 ? (new SKPoint(0, 0), new SKPoint(0, deep)) : (new SKPoint(0, high), new SKPoint(0, high - deep));
        using var shader = SKShader.CreateLinearGradient(edge, inner, [danger.WithAlpha((byte)(210 * hurt / EdgeTime)), danger.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(isAside ? SKRect.Create(Math.Min(edge.X, inner.X), 0, deep, high) : SKRect.Create(0, Math.Min(edge.Y, inner.Y), wide, deep), paint);
    }

    bool IsTracked(ShooterCharacter foe) => Level.Players.Exists(toy => toy.Skill is ShooterCharacterAbilitySpecialSkillHandlerTargetTracking { IsSpecialAbilityActivated: true } eyes && eyes.Tracked.Contains(foe));

    void DrawLife(SKCanvas canvas, TheatrePuppet puppet)
    {
        canvas.ResetMatrix();
        var isLord = puppet.Character.Data.brain == ShooterBrainKind.Lord;
        var place = Eye.Project(puppet.Point(0, 1.22f));
        var (wide, high) = (Eye.Scale(puppet.At) * (isLord ? 1.7f : 0.85f), Math.Max(5, Eye.Scale(puppet.At) * 0.1f));
        using var paint = new SKPaint { IsAntialias = true };
        Part(0, 1, ink);
        var isFoe = puppet.Character.Side == GroundLayers.Enemy;
        Part(high * 0.2f, puppet.Character.Health.Part, isFoe ? life : friendly);
        Part(high * 0.36f, puppet.Character.Health.Part, isFoe ? shine : bright);

        void Part(float inset, float part, SKColor colour)
        {
            paint.Color = colour;
            canvas.DrawRoundRect(place.X - wide / 2 + inset, place.Y - high / 2 + inset, (wide - 2 * inset) * part, high - 2 * inset, high / 2, high / 2, paint);
        }
    }

    void DrawThread(SKCanvas canvas, ShooterCharacter from, float full)
    {
        canvas.ResetMatrix();
        var isLast = full > 0.8f;
        using var paint = new SKPaint { IsAntialias = true, Color = isLast ? SKColors.White : danger.WithAlpha(200), StrokeWidth = Eye.Height / 720 * (1 + 3 * Math.Min(1, full)), StrokeCap = SKStrokeCap.Round };
        canvas.DrawLine(Eye.Project(from.Muzzle), Eye.Project(from.Brain.Aim), paint);
    }

    static Vector3 Floor(Vector2 at) => new(at.X, 0, at.Y);
}
