using System.Numerics;

namespace Engine;

/// <summary>
/// Brings fingers to what they touch on interface canvases, the uppermost first. A finger on an interface belongs to it:
/// <see cref="Finger.Owner"/> is set, so nothing behind acts on it too. Keys other than those for the focus are left to the game.
/// </summary>
public sealed class Pointers
{
    /// <summary>A finger that moves less than this still taps, in reference units.</summary>
    public const float DragThreshold = 14;

    /// <summary>Seconds from a click to the second one of a double click.</summary>
    const double DoubleClick = 0.35;

    static readonly GameLocal<Pointers> local = new(() => new Pointers(World.Current));

    readonly World world;
    readonly List<Touch> touches = [];
    IHovered? hovered;
    Vector2 hoverPoint, clickedPlace;
    double clickedAt = double.NegativeInfinity, forgottenAt = double.NegativeInfinity;

    Pointers(World world)
    {
        this.world = world;
        world.Every(FramePhase.Input, Step);
    }

    /// <summary>Told of every click that reached something; for sounds and tutorials.</summary>
    public static event Action<Component>? Clicked
    {
        add => local.Value.clicked += value;
        remove => local.Value.clicked -= value;
    }
    Action<Component>? clicked;

    /// <summary>For a key that did what a finger does.</summary>
    internal static void TellClicked(Component control) => local.Value.clicked?.Invoke(control);

    /// <summary>The uppermost graphic under a point of the window.</summary>
    public static Graphic? At(Vector2 point) => Canvases.Current.At(point);

    /// <summary>
    /// Fingers that lift now click nothing. For whoever opens something before what they touch: it takes fingers only from the next frame on.
    /// Nor does the second half of a double click whose first half has brought or closed something: it doesn't mean what lies there now.
    /// </summary>
    public static void ForgetClicks()
    {
        var pointers = local.Value;
        pointers.forgottenAt = pointers.world.Clock.UnscaledTime;
        foreach (var touch in pointers.touches) touch.Clicked = null;
    }

    bool IsSecondHalf(Finger finger) => forgottenAt >= clickedAt && world.Clock.UnscaledTime - clickedAt < DoubleClick && (finger.Start - clickedPlace).Length() < DragThreshold * Canvas.PixelsPerUnit;

    /// <summary>Whoever listens to clicks may have begun it already; a second one would press every key twice.</summary>
    internal static void Begin() => _ = local.Value;

    sealed class Touch(Finger finger, Graphic target)
    {
        public Finger Finger => finger;
        public Graphic Target => target;
        public IPressed? Pressed { get; set; } = Find<IPressed>(target.Object);
        public IClicked? Clicked { get; set; } = Find<IClicked>(target.Object);
        public IDragged? Dragged { get; set; }
        public bool HasMoved { get; set; }
        public bool IsOver { get; set; } = true;
    }

    void Step()
    {
        foreach (var finger in world.Input.Fingers)
            if (finger.Phase == FingerPhase.Began && finger.Owner is null) Begin(finger);
        for (var i = 0; i < touches.Count; i++) Follow(touches[i]);
        touches.RemoveAll(static touch => touch.Finger.HasEnded);
        Hover();
        if (world.Input.Scroll != default) Scroll(world.Input.Scroll);
        Focus.Step(world.Input);
    }

    void Begin(Finger finger)
    {
        // A quick one may have left already what it was put on.
        var target = Canvases.Current.At(finger.Start);
        Focus.PressedOn(target);
        if (target is null) return;
        finger.Owner = target;
        var touch = new Touch(finger, target);
        if (IsSecondHalf(finger)) touch.Clicked = null;
        touches.Add(touch);
        if (touch.Pressed is { } pressed) Tell(pressed, () => pressed.OnPressed(finger));
    }

    void Follow(Touch touch)
    {
        var finger = touch.Finger;
        if (!touch.HasMoved && (finger.Position - finger.Start).Length() > DragThreshold * Canvas.PixelsPerUnit) BeginDrag(touch);
        if (touch.Pressed is { } pressed && finger.Delta != default && touch.Target.Contains(touch.Target.Rect.ToLocal(finger.Position)) != touch.IsOver)
        {
            touch.IsOver = !touch.IsOver;
            Tell(pressed, () => pressed.OnSlid(finger, touch.IsOver));
        }
        if (touch.Dragged is { } dragged && finger.Delta != default) Tell(dragged, () => dragged.OnDragged(finger));
        if (finger.HasEnded) End(touch);
    }

    void BeginDrag(Touch touch)
    {
        touch.HasMoved = true;
        var moved = touch.Finger.Position - touch.Finger.Start;
        for (var at = touch.Target.Object; at is not null && touch.Dragged is null; at = at.Parent)
            if (Find<IDragged>(at) is { } found)
            {
                at = ((Component)found).Object;
                if (found.WantsDrag(moved)) touch.Dragged = found;
            }
        if (touch.Dragged is not { } dragged) return;
        if (touch.Pressed is { } pressed && !ReferenceEquals(pressed, dragged)) Release(touch, pressed);
        touch.Clicked = null;
        Tell(dragged, () => dragged.OnDragBegan(touch.Finger));
    }

    void Release(Touch touch, IPressed pressed)
    {
        touch.Pressed = null;
        Tell(pressed, () => pressed.OnReleased(touch.Finger));
    }

    void End(Touch touch)
    {
        if (touch.Dragged is { } dragged) Tell(dragged, () => dragged.OnDragEnded(touch.Finger));
        if (touch.Pressed is { } pressed) Release(touch, pressed);
        // Whoever has taken the finger over has made something else of the press.
        if (touch.Clicked is not { } click || touch.Finger.Phase == FingerPhase.Cancelled || touch.Finger.Owner != touch.Target) return;
        if (Canvases.Current.At(touch.Finger.Position) is not { } under || !ReferenceEquals(Find<IClicked>(under.Object), click)) return;
        (clickedPlace, clickedAt) = (touch.Finger.Position, world.Clock.UnscaledTime);
        Tell(click, () =>
        {
            click.OnClicked(touch.Finger);
            clicked?.Invoke((Component)click);
        });
    }

    void Hover()
    {
        if (world.Input.Pointer == hoverPoint && world.Clock.Frame % 8 != 0) return;
        hoverPoint = world.Input.Pointer;
        var found = hoverPoint == default ? null : Canvases.Current.At(hoverPoint) is { } target ? Find<IHovered>(target.Object) : null;
        if (ReferenceEquals(found, hovered)) return;
        var left = hovered;
        hovered = found;
        if (left is not null) Tell(left, () => left.OnHovered(false));
        if (found is not null) Tell(found, () => found.OnHovered(true));
    }

    void Scroll(Vector2 wheel)
    {
        for (var at = Canvases.Current.At(world.Input.Pointer)?.Object; at is not null; at = at.Parent)
            foreach (var component in at.Components)
                if (component is IScrolled { } scrolled && component.IsRunning && scrolled.OnScrolled(wheel)) return;
    }

    /// <summary>The nearest running handler on an object or above it.</summary>
    static T? Find<T>(SceneObject? from) where T : class
    {
        for (var at = from; at is not null; at = at.Parent)
            for (var i = 0; i < at.Components.Count; i++)
                if (at.Components[i] is T found && at.Components[i].IsRunning) return found;
        return null;
    }

    void Tell(object handler, Action call)
    {
        if (handler is Component { IsDestroyed: false }) world.Guard(call, handler);
    }
}
