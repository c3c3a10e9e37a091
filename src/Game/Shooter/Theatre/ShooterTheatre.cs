using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Shows a level as a toy theatre: floor and boxes in perspective, toys as cardboard figures that stand upright.</summary>
public sealed partial class ShooterTheatre : Renderer
{
    /// <summary>The layer of the figures: the theatre draws them itself, no camera does.</summary>
    public const string Backstage = "Backstage", Layer = "Theatre";

    /// <summary>Foes come nearer than their entrances.</summary>
    const float Nearer = 1.5f;

    readonly TheatreAir air;
    readonly TheatreGround ground;
    readonly List<TheatreThing> still = [];
    readonly TheatreOrder order = new();
    readonly Dictionary<ShooterCharacter, TheatrePuppet> puppets = [];
    readonly TheatreSparks sparks = new();
    Vector2? lit;
    ShooterEye? lastEye;
    TheatreBackdrop? backdrop, next;
    bool isPainting, isSeen;
    ShooterCharacter? lastKilled;
    float standing, slow, slowness = 1;

    public ShooterTheatre(ShooterLevelManager level)
    {
        (Level, Camera) = (level, new TheatreCamera(level));
        Listen(level.News);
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

    public TheatreCamera Camera { get; }

    /// <summary>Everybody who will come is painted.</summary>
    public bool IsReady { get; private set; }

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
        Camera.Begin();
        Eye = Camera.Look();
        PaintFigures();
    }

    void PaintFigures()
    {
        var near = Eye.Scale(Floor(Eye.LookAt));
        var far = Math.Min(near, Level.EnemySpawnPoints.Values.Min(entrance => Eye.Scale(Floor(entrance.Middle))));
        var foes = Level.Structure.enemyConfigs.Select(static kind => kind.enemyPrefabReference).OfType<ShooterCharacterData>().Distinct().ToList();
        var toys = puppets.Values.ToList();
        World.Current.Assets.DoBeside(() =>
        {
            Parallel.ForEach(foes, foe => TheatrePuppet.Prepare(foe.look!.id, foe.high, far, near * Nearer, facesLeft: true));
            Parallel.ForEach(toys, toy => toy.Prepare(near, near * Nearer));
        }, () => IsReady = true);
    }

    protected override void OnDestroyed()
    {
        backdrop?.Dispose();
        next?.Dispose();
    }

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
        Camera.Step(time);
        (sightKick, hurt) = (Math.Max(0, sightKick - time), Math.Max(0, hurt - time));
        Eye = Camera.Look();
        PaintBackdrop();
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

    void Stop(float time) => standing = time;
    void Slow(float part, float time) => (slowness, slow) = (part, time);

    public override void Draw(SKCanvas canvas)
    {
        var (resting, shift) = (Eye, Camera.Shift);
        ChangeBackdrop(canvas);
        order.Sort(still, puppets.Values, Eye);
        var painted = backdrop?.Serves(Eye) == true ? backdrop : null;
        if (painted is null) PaintGround(canvas, Eye);
        else painted.DrawGround(canvas, Eye, shift);
        Eye = shift == default ? Eye : new ShooterEye(Eye, shift);
        DrawFloorSigns(canvas);
        foreach (var puppet in puppets.Values) puppet.DrawShadow(canvas, Eye, air);
        foreach (var thing in order.Seen)
            if (painted?.Draw(canvas, thing, resting, shift) != true) thing.Draw(canvas, Eye, air);
        if (Level.Structure.isDark && Level.CurrentState != ShooterLevelManager.GameState.End) DrawNight(canvas);
        DrawShots(canvas);
        sparks.Draw(canvas, Eye);
        DrawSigns(canvas);
        DrawBeyond(canvas);
        DrawHurt(canvas);
        DrawSight(canvas);
        canvas.ResetMatrix();
        (Eye, isSeen) = (resting, true);
    }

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
        if (!isSeen || isPainting || next is not null || backdrop is not null && backdrop.Light == lit && (backdrop.Eye == Eye || !isResting && backdrop.IsLike(Eye))) return;
        (isSeen, isPainting) = (false, true);
        var (eye, light) = (Eye, lit);
        TheatreBackdrop? painted = null;
        World.Current.Assets.DoBeside(() => painted = new TheatreBackdrop(eye, still, air.Sky, Level.Map.end, light, PaintGround, PaintThing), () =>
        {
            isPainting = false;
            next = painted;
        });
    }

    /// <summary>The new painting takes the place of the old one when the screen has all of it.</summary>
    void ChangeBackdrop(SKCanvas canvas)
    {
        if (next?.Bring(canvas) != true) return;
        backdrop?.Dispose();
        (backdrop, next) = (next, null);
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
