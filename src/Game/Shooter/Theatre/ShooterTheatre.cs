using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Shows a level as a toy theatre: floor and boxes in perspective, toys as cardboard figures that stand upright.</summary>
public sealed partial class ShooterTheatre : Renderer
{
    /// <summary>The layer of the figures: the theatre draws them itself, no camera does.</summary>
    public const string Backstage = "Backstage", Layer = "Theatre";
    const float NearestZoom = 12, WidestZoom = 40, Loose = 0.8f, KillCamDuration = 1, KillCamRest = 5, CamRotationSpeed = 6;

    readonly TheatreAir air;
    readonly TheatreGround ground;
    readonly List<TheatreThing> still = [], things = [], order = [];
    readonly HashSet<TheatreThing> placed = [];
    readonly Dictionary<ShooterCharacter, TheatrePuppet> puppets = [];
    readonly TheatreSparks sparks = new();
    Vector2 watched;
    Vector2? lit;
    ShooterEye? lastEye;
    TheatreBackdrop? backdrop;
    float shownView, angle, shownAngle;
    bool isGliding, isPainting, isSeen;
    Vector3 killAt;
    ShooterCharacter? lastKilled;
    float killView;
    float shaking, shakes, standing, slow, slowness = 1;

    public ShooterTheatre(ShooterLevelManager level)
    {
        Level = level;
        level.Audience = this;
        air = level.Map.view switch
        {
            ShooterMapData.View.Shelter => new(new SKColor(0xFF3A2C80), new SKColor(0xFF7D68C4), 6, 24, 0.5f, new Vector3(-0.1f, 0, -0.7f)),
            ShooterMapData.View.Gunship => new(new SKColor(0xFF2B2A66), new SKColor(0xFF6A74C4), 17, 30, 0.4f, new Vector3(0.55f, 0, -0.3f)),
            _ => new(new SKColor(0xFF2B2A66), new SKColor(0xFF6A5CB4), 17, 30, 0.35f, new Vector3(-0.35f, 0, -0.8f)),
        };
        ground = new TheatreGround(level.Map);
        foreach (var box in level.Map.boxes) still.Add(new TheatreBox(box));
        foreach (var thing in level.Map.decorations) still.Add(new TheatreStandee(Pictures.Get("shooter/" + thing.art), thing.at, thing.size));
    }

    public ShooterLevelManager Level { get; }

    /// <summary>From the airship: degrees from the lower to the upper edge.</summary>
    public float Zoom { get; set => field = Math.Clamp(value, NearestZoom, WidestZoom); } = WidestZoom;

    /// <summary>Behind an edge: how far the view is drawn aside to aim, in units.</summary>
    public float Pan { get; set; }

    /// <summary>Where it is seen from now.</summary>
    public ShooterEye Eye { get; private set; } = null!;
    public IReadOnlyDictionary<ShooterCharacter, TheatrePuppet> Puppets => puppets;
    public override SKRect Bounds => new(-4000, -4000, 4000, 4000);

    /// <summary>The theatre with the camera that shows it.</summary>
    public static SceneObject Make(ShooterLevelManager level)
    {
        var theatre = new ShooterTheatre(level);
        var camera = new SceneObject("Camera", new Camera { Layers = [Layer], Background = theatre.air.Sky });
        return new SceneObject("Theatre", theatre) { camera };
    }

    protected override void OnCreated()
    {
        Object.Layer = Layer;
        foreach (var character in Level.Characters) OnSpawned(character);
        if (Level.CurrentStep is { } step) OnStepStarted(step);
        watched = Middle();
        angle = Level.Structure.isCamAngleRandom ? RandomHelper.GetNext(360) : Level.Structure.camInitialAngle;
        Watch();
    }

    protected override void OnDestroyed() => backdrop?.Dispose();

    protected override void OnFrame()
    {
        var time = Clock.Delta;
        Level.Run(Pace(time));
        foreach (var (character, puppet) in puppets)
        {
            puppet.Step(time);
            if (!puppet.IsGone) continue;
            puppet.Object.Destroy();
            puppets.Remove(character);
        }
        sparks.Step(time);
        Follow(time);
        killView -= time;
        (shaking, sightKick, hurt) = (Math.Max(0, shaking - time), Math.Max(0, sightKick - time), Math.Max(0, hurt - time));
        Watch();
        PaintBackdrop();
    }

    /// <summary>The camera rests until the fight has moved on, then it glides there.</summary>
    void Follow(float time)
    {
        if (Level.Gunship is { } ship)
        {
            watched = ship.Target;
            // It flies slowly round the place of action.
            if (Level.CurrentState == ShooterLevelManager.GameState.Wave) angle += CamRotationSpeed * time;
            return;
        }
        var (isShelter, wanted) = (Level.Map.view == ShooterMapData.View.Shelter, Middle());
        var far = Vector2.Distance(wanted, watched);
        if (far > (isShelter ? 0.02f : Loose)) isGliding = true;
        if (!isGliding) return;
        watched += (wanted - watched) * (1 - MathF.Exp(-time * (isShelter ? 6 : 2.4f)));
        isGliding = far > 0.01f;
    }

    /// <summary>The picture stands still for a blink, or goes slowly for a while.</summary>
    float Pace(float time)
    {
        if (standing > 0)
        {
            standing -= time;
            return 0;
        }
        if (slow <= 0) return time;
        slow -= time;
        return time * slowness;
    }

    void Shake(float strength, float time) => (shakes, shaking) = (strength, time);
    void Stop(float time) => standing = time;
    void Slow(float part, float time) => (slowness, slow) = (part, time);

    /// <summary>The middle of the living toys, and a third of the way towards the one that is led.</summary>
    Vector2 Middle()
    {
        if (Level.Map.view == ShooterMapData.View.Shelter) return Level.Leader is { IsDead: false } one ? one.At + new Vector2(Pan, 0) : watched;
        var (sum, count) = (default(Vector2), 0);
        foreach (var toy in Level.Players)
            if (!toy.IsDead) (sum, count) = (sum + toy.At, count + 1);
        return count == 0 ? watched : Level.Leader is { IsDead: false } led ? Vector2.Lerp(sum / count, led.At, 1 / 3f) : sum / count;
    }

    void Watch()
    {
        var screen = World.Current.Screen;
        var at = new Vector3(watched.X, 0, watched.Y);
        var (from, to, view) = Level.Map.view switch
        {
            ShooterMapData.View.Shelter => (new Vector3(1.2f, 1.72f, -4), new Vector3(1.8f, 0.82f, 6), 32),
            ShooterMapData.View.Gunship => (Vector3.Transform(new Vector3(5.6f, 13.6f, -13.2f), Matrix4x4.CreateRotationY(angle * MathF.PI / 180)), new Vector3(0, 0.4f, 0), Zoom),
            _ => (new Vector3(7, 7.5f, -10), new Vector3(0.9f, 0.35f, 3.2f), 27.5f),
        };
        if (killView > 0) (at, from, to) = (killAt, new Vector3(0.9f, 1.5f, -4.6f), new Vector3(0, 0.55f, 0));
        var size = new SKSize(screen.Width, screen.Height);
        if (Eye is not null && Eye.At == at + from && Eye.Screen == size && view == shownView && angle == shownAngle) return;
        (shownView, shownAngle) = (view, angle);
        Eye = new ShooterEye(at + from, at + to, view, size);
    }

    public override void Draw(SKCanvas canvas)
    {
        var shift = shaking <= 0 ? default : new Vector2(MathF.Round(MathF.Sin(shaking * 90) * Shaken), MathF.Round(MathF.Cos(shaking * 71) * Shaken));
        var resting = Eye;
        things.Clear();
        things.AddRange(still);
        things.AddRange(puppets.Values);
        Sort();
        var painted = backdrop?.Serves(Eye) == true ? backdrop : null;
        if (painted is null) PaintGround(canvas, Eye);
        else painted.DrawGround(canvas, Eye, shift);
        Eye = shift == default ? Eye : new ShooterEye(Eye, shift);
        DrawFloorSigns(canvas);
        foreach (var puppet in puppets.Values) puppet.DrawShadow(canvas, Eye, air);
        foreach (var thing in order)
            if (painted?.Draw(canvas, thing, resting, shift) != true) thing.Draw(canvas, Eye, air);
        DrawShots(canvas);
        sparks.Draw(canvas, Eye);
        DrawSigns(canvas);
        DrawBeyond(canvas);
        DrawHurt(canvas);
        DrawSight(canvas);
        canvas.ResetMatrix();
        (Eye, isSeen) = (resting, true);
    }

    float Shaken => Math.Min(20, shakes * shaking * 60 * Eye.Screen.Height / 720);

    /// <summary>Floor, scenery and dusk, with the shadows of all that stands still.</summary>
    void PaintGround(SKCanvas canvas, ShooterEye eye)
    {
        ground.Draw(canvas, eye);
        if (lit is { } place) DrawLight(canvas, eye, place);
        Dusk(canvas, eye, 1.25f, 195);
        foreach (var thing in still) thing.DrawShadow(canvas, eye, air);
    }

    /// <summary>One place is bright: where the foes come from.</summary>
    static void DrawLight(SKCanvas canvas, ShooterEye eye, Vector2 place)
    {
        using var paint = new SKPaint { BlendMode = SKBlendMode.Screen };
        TheatreArt.Lay(canvas, eye, "shooter/glow", new Vector3(place.X, 0, place.Y), 6.5f, 6.5f, 0, paint);
        TheatreArt.Lay(canvas, eye, "shooter/glow", new Vector3(place.X, 0, place.Y), 3, 3, 0, paint);
    }

    /// <summary>What stands still is painted beside the game, again and again while the camera glides.</summary>
    void PaintBackdrop()
    {
        var isResting = Eye == lastEye;
        lastEye = Eye;
        if (!isSeen || isPainting || backdrop is not null && backdrop.Light == lit && (backdrop.Eye == Eye || !isResting && backdrop.IsLike(Eye))) return;
        (isSeen, isPainting) = (false, true);
        var (eye, light) = (Eye, lit);
        TheatreBackdrop? painted = null;
        World.Current.Assets.DoBeside(() => painted = new TheatreBackdrop(eye, still, air.Sky, Level.Map.end, light, PaintGround, PaintThing), () =>
        {
            isPainting = false;
            (var old, backdrop) = (backdrop, painted);
            old?.Dispose();
        });
    }

    /// <summary>Each thing comes after all that it hides; what isn't seen doesn't come at all.</summary>
    void Sort()
    {
        var screen = SKRect.Create(Eye.Screen);
        order.Clear();
        placed.Clear();
        foreach (var thing in things)
        {
            thing.Measure(Eye);
            if (!thing.Bounds.IntersectsWith(screen) || Eye.Depth(thing.At) < 1) placed.Add(thing);
        }
        foreach (var thing in things) Place(thing);
    }

    void Place(TheatreThing thing)
    {
        if (!placed.Add(thing)) return;
        foreach (var other in things)
            if (!placed.Contains(other) && other.Bounds.IntersectsWith(thing.Bounds) && other.IsBehind(thing, Eye)) Place(other);
        order.Add(thing);
    }

    /// <summary>A box, with a little of the dusk.</summary>
    void PaintThing(SKCanvas canvas, ShooterEye eye, TheatreThing thing)
    {
        thing.Draw(canvas, eye, air);
        Dusk(canvas, eye, 1.25f, 110, SKBlendMode.SrcATop);
    }

    /// <summary>Darkness round the place of action, so that the eye stays there.</summary>
    /// <param name="reach">In heights of the screen.</param>
    static void Dusk(SKCanvas canvas, ShooterEye eye, float reach, byte strength, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        canvas.ResetMatrix();
        var (night, bright) = (new SKColor(0xFF1B1440), eye.Project(new Vector3(eye.LookAt.X, 0, eye.LookAt.Y + 2)));
        using var shader = SKShader.CreateRadialGradient(bright, reach * eye.Screen.Height, [night.WithAlpha(0), night.WithAlpha((byte)(strength / 3)), night.WithAlpha(strength)], [0.25f, 0.6f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        canvas.DrawPaint(paint);
    }
}
