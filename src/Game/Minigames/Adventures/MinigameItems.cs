using System.Numerics;

namespace TinAndThread;

/// <summary>A thing of a stage that answers fingers. The adventure knows it by the name of its object.</summary>
public abstract class AbstractMinigameItem : UiBehaviour
{
    /// <summary>False until the adventure has got so far.</summary>
    public bool CanBeTouched { get; set; } = true;

    protected static MinigameController? Controller => MinigameManager.GetInstance()?.Controller;

    /// <summary>The player did the right thing with it.</summary>
    public virtual void Validation() { }
}

/// <summary>Can be tapped.</summary>
public sealed class MinigameTapTarget : AbstractMinigameItem, IClicked
{
    void IClicked.OnClicked(Finger finger)
    {
        if (CanBeTouched) Controller?.TapIsTriggered(this);
    }
}

/// <summary>Something can be dropped here; the place is half as large again as what is seen of it.</summary>
public sealed class MinigameDropTarget : UiBehaviour
{
    const float Larger = 1.5f;

    public bool Contains(Vector2 pixel)
    {
        var own = Rect.ToLocal(pixel) - Rect.Size / 2;
        return MathF.Abs(own.X) < Rect.Width / 2 * Larger && MathF.Abs(own.Y) < Rect.Height / 2 * Larger;
    }
}

/// <summary>Can be dragged. What nobody wants hops back to its place.</summary>
public sealed class MinigameDragDropUI : AbstractMinigameItem, IPressed
{
    const float PickTime = 0.08f, BackTime = 0.2f, Grown = 1.1f;

    Finger? finger;
    Vector2 startPos, grip;
    Tween? motion;

    /// <summary>Ways in which it can't be moved.</summary>
    public MinigameInteractionConstraintType Constraint { get; set; }

    /// <summary>Where it must stay when the constraint is a box.</summary>
    public RectTransform? Box { get; set; }

    protected override void OnStarted() => startPos = Rect.Position;

    void IPressed.OnPressed(Finger pressed)
    {
        if (!CanBeTouched || Controller?.Grab(this) != true) return;
        (finger, grip) = (pressed, Rect.Position - ToStage(pressed.Position));
        Object.Index = int.MaxValue;
        Grow(Grown, PickTime);
        PlaygroundSounds.Play("interface/select");
    }

    void IPressed.OnReleased(Finger released)
    {
        if (finger is null) return;
        finger = null;
        Grow(1, PickTime);
        Controller?.DropObject();
    }

    protected override void OnFrame()
    {
        if (finger is null || Controller is not { } controller) return;
        Rect.Position = Constrained(ToStage(finger.Position) + grip);
        foreach (var target in Object.Parent!.All<MinigameDropTarget>())
            if (target.Object != Object) controller.SetOver(target, target.Contains(finger.Position));
    }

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
        if (from == startPos) return;
        motion?.Kill();
        motion = Tween.Start(BackTime, t => Rect.Position = Vector2.Lerp(from, startPos, t) - new Vector2(0, 40 * MathF.Sin(t * MathF.PI))).Of(Object);
        PlaygroundSounds.Play("minigames/puff", 1.3f);
    }

    /// <summary>From now on it belongs where it is.</summary>
    public void StayHere()
    {
        motion?.Kill();
        startPos = Rect.Position;
    }

    /// <summary>It sways a little, so that everybody sees what can be moved.</summary>
    public void Sway()
    {
        if (finger is null && CanBeTouched && !Ui.ReducesMotion)
            Tween.Start(0.7f, t => Rect.Rotation = 7 * MathF.Sin(t * MathF.Tau * 2) * (1 - t)).Of(Object);
    }

    void Grow(float size, float time)
    {
        var from = Rect.Scale.X;
        Tween.Start(time, t => Rect.Scale = new Vector2(from + (size - from) * t)).Of(Object);
    }

    Vector2 ToStage(Vector2 pixel) => ((RectTransform)Object.Parent!.Transform).ToLocal(pixel);
}
