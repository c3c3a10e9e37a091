using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// The part of a screen in which a minigame is played. What happens in it is reckoned in units with y upwards; here, and nowhere else, it is
/// turned into what the player sees and touches. It goes on at its own pace, however fast the battle around it runs, and rests in pauses.
/// </summary>
public abstract class Playground : Graphic, IPressed
{
    const float ShakeTime = 0.3f, HandDelay = 3;

    /// <summary>Units that are seen: left, lower edge, width and height.</summary>
    readonly SKRect view;
    Finger? finger;
    float shake, shakeLeft, freeze, handTime;
    Vector2[] firstMove = [];

    protected Playground(float left, float bottom, float width, float height)
    {
        view = SKRect.Create(left, bottom, width, height);
        TakesFingers = true;
    }

    public Specks Specks { get; } = new();
    public RisingNumbers Numbers { get; } = new();

    /// <summary>Where a finger rests on it, in units.</summary>
    public Vector2? Touch => finger is null ? null : FromWindow(finger.Position);

    /// <summary>Seconds since somebody last touched it.</summary>
    public float Untouched { get; private set; }

    /// <summary>Pixels of the window for each unit, while nothing moves the field.</summary>
    public float Detail => PixelsPerUnit * Canvas.PixelsPerUnit;

    float PixelsPerUnit => MathF.Min(Rect.Width / view.Width, Rect.Height / view.Height);

    /// <summary>A hand shows the first move to whoever hesitates; it goes at the first touch.</summary>
    public void ShowFirstMove(params Vector2[] way) => (firstMove, handTime, Untouched) = (way, 0, 0);

    /// <summary>Rarely, or nobody feels it: 4 for a small bang, 8 for a big one.</summary>
    public void Shake(float strength)
    {
        if (Ui.ReducesMotion) return;
        (shake, shakeLeft) = (MathF.Max(strength, shakeLeft > 0 ? shake : 0), ShakeTime);
    }

    /// <summary>Everything holds its breath for a moment, so that a blow is felt.</summary>
    public void Freeze(float seconds) => freeze = seconds;

    public Vector2 ToUnits(Vector2 local) => new(view.Left + local.X / PixelsPerUnit, view.Top + view.Height - local.Y / PixelsPerUnit);

    /// <summary>Its place in the window, for what flies on from here.</summary>
    public Vector2 ToWindow(Vector2 units) =>
        Rect.ToWorld(new Vector2(units.X - view.Left, view.Top + view.Height - units.Y) * PixelsPerUnit);

    public Vector2 FromWindow(Vector2 place) => ToUnits(Rect.ToLocal(place));

    /// <summary>Whoever begins a stroke on what lies around touches the field as soon as he comes to it.</summary>
    public void TakeStrokesFrom(Component around)
    {
        var strokes = around.With(new DragArea());
        strokes.Dragged += moved =>
        {
            if (finger is null && Pointers.At(moved.Position) == this) Press(moved);
        };
        strokes.Dropped += _ => LetGo();
    }

    protected abstract void Advance(float seconds);
    protected abstract void DrawField(SKCanvas canvas);

    /// <summary>The first moment of a touch.</summary>
    protected virtual void OnTouched(Vector2 at) { }

    /// <summary>The finger has left; cancelled touches end here too.</summary>
    protected virtual void OnLetGo(Vector2 at) { }

    protected override void OnFrame()
    {
        if (Clock.Scale <= 0) return;
        var seconds = Clock.UnscaledDelta;
        shakeLeft -= seconds;
        Untouched = finger is null ? Untouched + seconds : 0;
        if (Untouched > HandDelay) handTime += seconds;
        Specks.Advance(seconds);
        Numbers.Advance(seconds);
        if ((freeze -= seconds) <= 0) Advance(seconds);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var saved = canvas.Save();
        if (shakeLeft > 0)
        {
            var strength = shake * shakeLeft / ShakeTime;
            canvas.Translate(MathF.Sin(shakeLeft * 97) * strength, MathF.Cos(shakeLeft * 71) * strength);
        }
        canvas.Scale(PixelsPerUnit, -PixelsPerUnit);
        canvas.Translate(-view.Left, -view.Top - view.Height);
        DrawField(canvas);
        Specks.Draw(canvas);
        Numbers.Draw(canvas);
        if (handTime > 0 && firstMove.Length > 0) FieldDrawing.DrawHand(canvas, firstMove, handTime);
        canvas.RestoreToCount(saved);
    }

    void IPressed.OnPressed(Finger pressed) => Press(pressed);
    void IPressed.OnReleased(Finger released) => LetGo();

    void Press(Finger pressed)
    {
        finger = pressed;
        firstMove = [];
        OnTouched(Touch!.Value);
    }

    void LetGo()
    {
        if (finger is null) return;
        var last = Touch!.Value;
        finger = null;
        OnLetGo(last);
    }
}
