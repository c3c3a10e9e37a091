using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A thing of a stage that answers fingers. The adventure knows it by the name of its object.</summary>
public abstract class AbstractMinigameItem : UiBehaviour
{
    /// <summary>False until the adventure has got so far.</summary>
    public bool CanBeTouched { get; set; } = true;

    protected static MinigameController? Controller => MinigameManager.GetInstance()?.Controller;

    /// <summary>Whether it is gone, or can't be touched any more, once it has done its part.</summary>
    public bool itemDisapearOnValidation, hitboxDisapearOnValidation;

    Tween? wobble;

    /// <summary>How it lies when nothing moves it.</summary>
    protected float StartTurn { get; set; }

    protected override void OnStarted() => StartTurn = Rect.Rotation;

    /// <summary>The player did something with it that counts.</summary>
    public void Validation()
    {
        LieStill();
        if (itemDisapearOnValidation) Object.IsActive = false;
        if (hitboxDisapearOnValidation) CanBeTouched = false;
    }

    /// <summary>It sways a little, so that everybody sees what can be moved. Large things would leave their places if they swayed as far as small ones.</summary>
    public virtual void Sway()
    {
        if (CanBeTouched && !Ui.ReducesMotion) Wobble(MathF.Min(7, 2500 / Rect.Width), 0.7f, 2);
    }

    /// <summary>Something still holds it.</summary>
    protected void Resist()
    {
        if (MinigameManager.GetInstance()?.ResultIsLaunch == true) return;
        Wobble(4, 0.35f, 3);
        PlaygroundSounds.Play("minigames/scrape", 0.8f, 0.6f);
    }

    protected void LieStill() => wobble?.Complete();

    void Wobble(float degrees, float seconds, int rounds)
    {
        wobble?.Kill();
        wobble = Tween.Start(seconds, t => Rect.Rotation = StartTurn + degrees * MathF.Sin(t * MathF.Tau * rounds) * (1 - t)).Of(Object);
    }
}

/// <summary>Can be tapped. Whoever pulls at it means the same: that is how drawers open.</summary>
public sealed class MinigameTapTarget : AbstractMinigameItem, IPressed
{
    void IPressed.OnPressed(Finger finger)
    {
        if (CanBeTouched) Controller?.TapIsTriggered(this);
        else Resist();
    }

    void IPressed.OnReleased(Finger finger) { }
}

/// <summary>Something can be dropped here. The place shows itself while the player holds something that would do something there.</summary>
public sealed class MinigameDropTarget : Graphic
{
    static readonly SKPaint ring = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 7, StrokeCap = SKStrokeCap.Round };

    float shown, time;

    static MinigameController? Controller => MinigameManager.GetInstance()?.Controller;

    /// <summary>From its edge; none for whoever is over it.</summary>
    public float DistanceTo(Vector2 place) => Vector2.Distance(place, Vector2.Clamp(place, Rect.Position - Rect.Size / 2, Rect.Position + Rect.Size / 2));

    protected override void OnFrame()
    {
        time += Clock.Delta;
        var isWanted = Controller?.Wants(this) == true;
        shown = Math.Clamp(shown + Clock.Delta * (isWanted ? 5 : -5), 0, 1);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (shown <= 0) return;
        var isMeant = Controller?.Goal == this;
        var size = Rect.Size / 2 * (0.9f + 0.1f * shown + (isMeant ? 0.08f : 0.02f * MathF.Sin(time * 6)));
        ring.Color = (isMeant ? Palette.Gold : SKColors.White).WithAlpha((byte)(225 * shown));
        ring.PathEffect = SKPathEffect.CreateDash([24, 20], time * 40);
        canvas.DrawOval(Rect.Width / 2, Rect.Height / 2, size.X, size.Y, ring);
    }
}

/// <summary>Can be dragged. What nobody wants hops back to its place.</summary>
public sealed class MinigameDragDropUI : AbstractMinigameItem, IPressed
{
    const float PickTime = 0.08f, BackTime = 0.2f, Grown = 1.1f;

    /// <summary>Whose finger moves less has only touched or shoved it, and sees that it is loose.</summary>
    const float Shoved = 50;

    /// <summary>So far at most comes what something still holds.</summary>
    const float Give = 60;

    Finger? finger;
    Vector2 startPos, grip;
    Tween? motion;

    /// <summary>Its place among the things before and behind it, while it is lifted before all of them.</summary>
    int? depth;

    /// <summary>Ways in which it can't be moved.</summary>
    public MinigameInteractionConstraintType Constraint { get; set; }

    /// <summary>Like a curtain, that nobody lifts before what stands there.</summary>
    bool Slides => Constraint is MinigameInteractionConstraintType.LockXMovement or MinigameInteractionConstraintType.LockYMovement;

    /// <summary>Where it must stay when the constraint is a box.</summary>
    public RectTransform? Box { get; set; }

    protected override void OnStarted()
    {
        base.OnStarted();
        startPos = Rect.Position;
    }

    void IPressed.OnPressed(Finger pressed)
    {
        if (Controller?.Grab(this) != true) return;
        // It may still be on its way back, or sway.
        motion?.Kill();
        LieStill();
        (finger, grip) = (pressed, Rect.Position - ToStage(pressed.Position));
        if (!CanBeTouched)
        {
            Resist();
            return;
        }
        if (!Slides)
        {
            depth ??= Object.Index;
            Object.Index = int.MaxValue;
        }
        Grow(Grown, PickTime);
        PlaygroundSounds.Play("interface/select");
    }

    void IPressed.OnReleased(Finger released)
    {
        if (finger is null) return;
        Follow();
        finger = null;
        Grow(1, PickTime);
        var wasMoved = CanBeTouched && Moved(released) > Shoved;
        Controller?.DropObject(wasMoved);
        if (!wasMoved) Sway();
    }

    protected override void OnFrame() => Follow();

    /// <summary>The finger tells what is meant: what only slides sideways may be pulled down as well.</summary>
    void Follow()
    {
        if (finger is null) return;
        var place = ToStage(finger.Position);
        Rect.Position = Constrained(CanBeTouched ? place + grip : startPos + Tugged(place + grip - startPos));
        Controller?.Aim(place, Moved(finger));
    }

    /// <summary>What something still holds gives way a little, and less and less.</summary>
    static Vector2 Tugged(Vector2 way) => way * Give / (Give + way.Length());

    float Moved(Finger by) => Vector2.Distance(ToStage(by.Start), ToStage(by.Position));

    Vector2 Constrained(Vector2 wanted) => Constraint switch
    {
        MinigameInteractionConstraintType.LockXMovement => wanted with { X = startPos.X },
        MinigameInteractionConstraintType.LockYMovement => wanted with { Y = startPos.Y },
        MinigameInteractionConstraintType.LockInBox when Box is not null => Vector2.Clamp(wanted, Box.Position - Box.Size / 2, Box.Position + Box.Size / 2),
        _ => wanted,
    };

    public void ResetPos()
    {
        var from = Rect.Position;
        if (from == startPos)
        {
            Settle();
            return;
        }
        motion?.Kill();
        motion = Tween.Start(BackTime, t => Rect.Position = Constrained(Vector2.Lerp(from, startPos, t) - new Vector2(0, 40 * MathF.Sin(t * MathF.PI)))).Of(Object).Then(Settle);
        PlaygroundSounds.Play("minigames/puff", 1.3f);
    }

    void Settle()
    {
        if (depth is { } old) Object.Index = old;
        depth = null;
    }

    /// <summary>From now on it belongs where it is.</summary>
    public void StayHere()
    {
        motion?.Kill();
        (startPos, StartTurn) = (Rect.Position, Rect.Rotation);
        Settle();
    }

    public override void Sway()
    {
        if (finger is null) base.Sway();
    }

    void Grow(float size, float time)
    {
        var from = Rect.Scale.X;
        Tween.Start(time, t => Rect.Scale = new Vector2(from + (size - from) * t)).Of(Object);
    }

    Vector2 ToStage(Vector2 pixel) => ((RectTransform)Object.Parent!.Transform).ToLocal(pixel);
}
