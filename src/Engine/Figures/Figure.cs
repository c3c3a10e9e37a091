using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A toy that lives. Its object stands where its feet are. Motions are clips that change its pose; what they leave changed
/// stays so until the next one, so that they follow each other without a jump.
/// </summary>
public sealed class Figure : Renderer, IMoving
{
    static readonly SKColor flashColour = new(0xfffffdf0);
    static int seeds;

    FigureLook look = null!;
    FigureState state = null!;
    FigurePainter painter = null!;
    FigurePose shown = null!;
    Idling idling = null!;
    readonly Material drawn = new();
    readonly float[] left = new float[FigureState.Whole];
    float idleWeight = 1, leftWeight;

    public Figure(string look) : this(FigureLibrary.Current.GetLook(look)) { }

    public Figure(FigureLook look)
    {
        Look = look;
        Bind();
    }

    public FigureLook Look
    {
        get => look;
        set
        {
            if (look == value) return;
            look = value;
            if (state is not null) Bind();
        }
    }

    public bool FacesLeft { get; set; }

    /// <summary>A pose that changes the face alone, such as "angry", shown while no motion has a face of its own; "" for none.</summary>
    public string Mood { get; set; } = "";

    /// <summary>How it stands while it has nothing to do: a motion that loops, such as "wait-dizzy"; "" for at ease.</summary>
    public string Waiting { get; set; } = "";

    /// <summary>Off where a place lays shadows by its own light.</summary>
    public bool HasShadow { get; set; } = true;

    /// <summary>Plays the figure's motions. It stays the same in another look: whoever listens goes on hearing.</summary>
    public ClipPlayer Motion { get; private set; } = null!;

    /// <summary>Above 1 it lives faster than the clock of its world.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>Where a motion's way leads to, in scene coordinates: toe to toe with an opponent.</summary>
    public Vector2? Front { get; set; }

    /// <summary>The colour that motions tint it with.</summary>
    public SKColor TintColour { get; set; } = SKColors.White;

    /// <summary>Not for the fallen and the frozen.</summary>
    public bool IsIdling => Motion.Clip is not { IsStill: true };

    /// <summary>While set, that player steps the motions; it may hold them still.</summary>
    internal object? Director { get; set; }

    /// <summary>Has the last word on each pose before it is shown.</summary>
    public event Action<FigurePose>? Posing;

    /// <summary>Draws in scene coordinates right behind the figure.</summary>
    internal event Action<SKCanvas, Figure>? Behind;

    /// <summary>Where it stands now, with the steps of its motion, in scene coordinates.</summary>
    public Vector2 Ground
    {
        get
        {
            var home = Transform.WorldPosition;
            var way = state[FigureState.Way];
            var ground = way == 0 || Front is not { } front ? home : Vector2.Lerp(home, front, way);
            return ground with { X = ground.X + Side * Shown(FigureState.X) * UnitSize };
        }
    }

    /// <summary>The nearer to the viewer its feet are, the later it is drawn.</summary>
    public override float Depth => Transform.WorldZ - Ground.Y;

    public override SKRect Bounds => look.Box;

    public override Matrix3x2 Placement
    {
        get
        {
            var ground = Ground;
            var world = Transform.World;
            world.Translation = ground;
            return Matrix3x2.CreateScale(Side * look.Size, look.Size) * world;
        }
    }

    /// <summary>1 when it faces right, -1 when it faces left.</summary>
    public int Side => FacesLeft ? -1 : 1;

    /// <summary>Units of the scene for one unit of the figure, the size of the look aside.</summary>
    public float UnitSize => Transform.World.Size();

    /// <summary>A stance may have its own way: what lies flat melts ("fall.flat") where others topple ("fall").</summary>
    public void Play(string motion) => Play(MotionLibrary.Find($"{motion}.{look.Stance}") ?? MotionLibrary.Get(motion));
    public void Play(Clip motion, float from = 0)
    {
        Motion.Play(motion, from);
        Motion.Show();
    }

    /// <summary>What earlier motions have left changed eases back while the next one begins.</summary>
    public void Settle()
    {
        for (var channel = 0; channel < FigureState.Whole; channel++) left[channel] = state[channel];
        leftWeight = 1;
        state.Settle();
    }

    /// <summary>Back home in the first pose, with nothing left of any motion.</summary>
    public void ResetMotion()
    {
        Motion.Stop();
        leftWeight = 0;
        state.Reset();
    }

    /// <summary>A named place of the body ("feet", "body", "head", "tip" of the weapon) in scene coordinates.</summary>
    public Vector2 Anchor(string name)
    {
        var at = FigureAnchors.Find(look, name);
        var size = UnitSize * look.Size;
        return Ground + new Vector2(Side * at.X * size, at.Y * size);
    }

    /// <summary>From a slot's own coordinates to those of the scene; null when it has no such part.</summary>
    public Matrix3x2? PlaceOf(string slot) => look.Rig.Find(slot) is >= 0 and var found ? painter.Places[found] * Placement : null;

    public override void Draw(SKCanvas canvas)
    {
        if (state[FigureState.Opacity] <= 0) return;
        if (Behind is { } behind) DrawBehind(canvas, behind);
        var art = Coloured();
        var isFaint = state[FigureState.Opacity] * Material.Opacity < 1;
        if (isFaint) BeginFaint(canvas);
        painter.Draw(canvas, FacesLeft, HasShadow, Material, Material.Plain.Paint, art.Paint);
        if (isFaint) canvas.Restore();
    }

    void IMoving.Move()
    {
        var seconds = Clock.Delta * Pace;
        if (Director is null) Motion.Step(seconds);
        leftWeight = Math.Max(0, leftWeight - seconds * 7);
        idleWeight = Math.Clamp(idleWeight + (IsIdling ? 1 : -1) * seconds * 5, 0, 1);
        if (IsIdling) idling.Step(seconds, !Motion.IsPlaying && Waiting == "", Waiting);
        Pose();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        MotionSystem.Current.Add(this);
    }

    void Bind()
    {
        state = new FigureState(look);
        painter = new FigurePainter(look);
        shown = new FigurePose(look.Slots.Length);
        idling = new Idling(look, Interlocked.Increment(ref seeds));
        if (Motion is null) Motion = new ClipPlayer(state);
        else Motion.BeginOn(state);
        Pose();
    }

    void Pose()
    {
        shown.CopyFrom(state.Pose);
        for (var slot = 0; slot < look.Slots.Length; slot++)
        {
            ref var pose = ref shown[slot];
            if (idleWeight > 0)
            {
                var breathing = new SlotPose();
                idling.AddTo(ref breathing, slot);
                pose.Add(breathing, idleWeight);
            }
            state.AddTo(ref pose, slot);
        }
        PoseWhole(ref shown[Rig.Root]);
        Posing?.Invoke(shown);
        if (look.Rig.Shadow >= 0) PoseShadow(ref shown[look.Rig.Shadow], shown[Rig.Root]);
        if (Mood != "") Feel(look.GetPose(Mood));
        var blink = idling.IsBlinking && IsIdling && shown[look.Rig.Eyes].Sprite == SlotPose.OwnPart ? look.FindFace(look.Rig.Eyes, "blink") : SlotPose.OwnPart;
        painter.Pose(shown, state.Eyes >= 0 ? state.Eyes : blink, state.Mouth);
    }

    void Feel(FigurePose mood)
    {
        foreach (var slot in (ReadOnlySpan<int>)[look.Rig.Eyes, look.Rig.Mouth])
            if (slot >= 0 && shown[slot].Sprite == SlotPose.OwnPart) shown[slot].Sprite = mood[slot].Sprite;
    }

    void PoseWhole(ref SlotPose root)
    {
        root.Y += Shown(FigureState.Y) + idling.State[FigureState.Y] * idleWeight;
        root.Rotation += Shown(FigureState.Rotation);
        root.ScaleX *= Shown(FigureState.ScaleX);
        root.ScaleY *= Shown(FigureState.ScaleY);
    }

    /// <summary>A value of the whole figure, with the rest of what the motions before have left.</summary>
    float Shown(int channel) =>
        leftWeight <= 0 ? state[channel]
        : FigureState.IsFactor(channel) ? state[channel] * (1 + (left[channel] - 1) * leftWeight)
        : state[channel] + left[channel] * leftWeight;

    /// <summary>The shadow stays on the ground: smaller when the figure is high, longer when it lies.</summary>
    static void PoseShadow(ref SlotPose shadow, in SlotPose root)
    {
        var lying = MathF.Sin(root.Rotation * MathF.PI / 180);
        var flat = MathF.Abs(lying);
        var lost = Math.Min(0.5f, Math.Max(0, -root.Y - 50 * flat) / 260);
        shadow.X += 120 * lying;
        shadow.ScaleX = (1 + 0.9f * flat) * (1 - lost);
        shadow.ScaleY = 1 - lost;
    }

    /// <summary>The figure's own material with the tint and the flash of its motion on top.</summary>
    Material Coloured()
    {
        float flash = state[FigureState.Flash], tint = state[FigureState.Tint];
        if (flash <= 0 && tint <= 0 && Material.Opacity >= 1) return Material;
        var kept = (1 - tint) * (1 - flash);
        drawn.Tint = Material.Tint;
        drawn.Grey = Material.Grey;
        if (kept >= 1)
        {
            (drawn.Flash, drawn.FlashColour) = (Material.Flash, Material.FlashColour);
            return drawn;
        }
        drawn.FlashColour = Colours.Mix(TintColour, flashColour, flash / (1 - kept));
        // A trace of the inner lines stays visible even in the whitest moment.
        drawn.Flash = (1 - kept) * 0.94f;
        return drawn;
    }

    void BeginFaint(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(state[FigureState.Opacity] * Material.Opacity, 0, 1))) };
        canvas.SaveLayer(paint);
    }

    void DrawBehind(SKCanvas canvas, Action<SKCanvas, Figure> behind)
    {
        var own = canvas.TotalMatrix;
        Matrix3x2.Invert(Placement, out var toFigure);
        canvas.SetMatrix((toFigure * own.ToNumerics()).ToSkia());
        behind(canvas, this);
        canvas.SetMatrix(own);
    }
}
