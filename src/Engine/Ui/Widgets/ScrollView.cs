using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a part of a larger content that the player drags, throws or turns with the wheel. It pulls back elastically at its ends.
/// </summary>
public class ScrollView : UiBehaviour, IDragged, IScrolled, IPressed
{
    const float Friction = 3.2f, Pull = 14, WheelStep = 120, Rest = 6;

    /// <summary>As far as it can be pulled past an end.</summary>
    const float Reach = 160;

    /// <summary>How soon it forgets its speed under a finger that rests.</summary>
    const float Calm = 20;

    Vector2 position, speed, target;
    bool isDragged, hasMoved, glides;

    public RectTransform Content { get; set; } = null!;
    public bool Across { get; set; }
    public bool Down { get; set; } = true;
    public bool IsElastic { get; set; } = true;
    public event Action? Scrolled;

    /// <summary>How far the content has been moved: 0,0 = its beginning.</summary>
    public Vector2 Position
    {
        get => position;
        set
        {
            if (position == value) return;
            position = value;
            // On whole pixels, so that nothing in it trembles against its neighbours.
            var pixel = Canvas.PixelsPerUnit;
            Content.Position = -new Vector2(MathF.Round(value.X * pixel), MathF.Round(value.Y * pixel)) / pixel;
            OnScrolled();
            Scrolled?.Invoke();
        }
    }

    /// <summary>The farthest position without stretching.</summary>
    public Vector2 Farthest => Vector2.Max(default, Content.Size - Rect.Size);

    /// <summary>On its way to a place by itself.</summary>
    public bool IsGliding => glides;

    /// <summary>Where that way ends; without one, where it is.</summary>
    protected Vector2 Goal => glides ? target : Position;

    /// <summary>Scrolls by itself until the position is reached.</summary>
    public void GlideTo(Vector2 position)
    {
        Halt();
        (target, glides) = (Vector2.Clamp(position, default, Farthest), true);
    }

    /// <summary>Scrolls until a thing in the content stands in the middle, or as near to it as the ends allow.</summary>
    public void Show(RectTransform thing, bool atOnce = false) => Show(thing, thing, atOnce);

    /// <summary>The same for all that stands between two things. What is larger than the view is seen from its beginning.</summary>
    public void Show(RectTransform first, RectTransform last, bool atOnce = false)
    {
        var (from, to) = (Content.ToLocal(first.ToWorld(default)), Content.ToLocal(last.ToWorld(last.Size)));
        var position = Vector2.Clamp(Vector2.Min(from, (from + to - Rect.Size) / 2), default, Farthest) * Axes;
        if (!atOnce) GlideTo(position);
        else (Position, speed, glides) = (position, default, false);
    }

    /// <summary>Ends every movement of its own.</summary>
    public virtual void Halt() => (speed, glides) = (default, false);

    Vector2 Axes => new(Across ? 1 : 0, Down ? 1 : 0);

    protected virtual void OnScrolled() { }

    public bool WantsDrag(Vector2 moved) => MathF.Abs(moved.X) > MathF.Abs(moved.Y) ? Across : Down;

    void IPressed.OnPressed(Finger finger) => Halt();
    void IPressed.OnReleased(Finger finger) { }
    
    void IDragged.OnDragBegan(Finger finger)
    {
        Halt();
        isDragged = true;
    }

    void IDragged.OnDragEnded(Finger finger) => isDragged = false;

    void IDragged.OnDragged(Finger finger)
    {
        var (moved, farthest) = (-finger.Delta / ScaleInWindow * Axes, Farthest);
        var next = new Vector2(Follow(Position.X, moved.X, farthest.X), Follow(Position.Y, moved.Y, farthest.Y));
        if (Clock.UnscaledDelta > 0) speed = Vector2.Lerp(speed, (next - Position) / Clock.UnscaledDelta, 0.5f);
        (Position, hasMoved) = (next, true);
    }

    /// <summary>Past an end it is ever harder to pull, but it always follows back.</summary>
    float Follow(float position, float moved, float farthest)
    {
        var next = position + moved;
        var inside = Math.Clamp(next, 0, farthest);
        if (!IsElastic) return inside;
        var (pulled, stretched) = (MathF.Abs(next - inside), MathF.Abs(position - Math.Clamp(position, 0, farthest)));
        if (pulled <= stretched) return next;
        return inside + MathF.CopySign(Reach - (Reach - stretched) * MathF.Exp((stretched - pulled) / Reach), next - inside);
    }

    float ScaleInWindow => (Rect.ToWorld(Vector2.UnitX) - Rect.ToWorld(default)).Length();

    bool IScrolled.OnScrolled(Vector2 wheel)
    {
        var turn = Down ? new Vector2(Across ? -wheel.X : 0, -wheel.Y) : new Vector2(-wheel.Y - wheel.X, 0);
        if (turn == default || Farthest * Axes == default) return false;
        GlideTo(Goal + turn * WheelStep);
        return true;
    }

    protected override void OnLateFrame()
    {
        var time = Clock.UnscaledDelta;
        if (isDragged)
        {
            if (!hasMoved) speed *= MathF.Exp(-Calm * time);
            hasMoved = false;
            return;
        }
        if (glides)
        {
            var nearer = Vector2.Lerp(Position, target, 1 - MathF.Exp(-Pull * time));
            glides = Vector2.Distance(nearer, target) >= 0.5f;
            Position = glides ? nearer : target;
            return;
        }
        var inside = Vector2.Clamp(Position, default, Farthest);
        if (speed == default && Position == inside) return;
        speed *= MathF.Exp(-Friction * time);
        if (speed.Length() < Rest) speed = default;
        var next = Position + speed * time;
        inside = Vector2.Clamp(next, default, Farthest);
        if (next != inside)
        {
            speed = IsElastic ? speed * MathF.Exp(-Pull * time) : default;
            next = IsElastic ? Vector2.Lerp(next, inside, 1 - MathF.Exp(-Pull * time)) : inside;
            if (Vector2.Distance(next, inside) < 0.5f) (next, speed) = (inside, default);
        }
        Position = next;
    }

    /// <summary>What is far outside is not even drawn. Called right before, when all have their places.</summary>
    internal void Cull()
    {
        if (Content?.Object is not { } content) return;
        const float margin = 120;
        var (from, to) = (Position - new Vector2(margin), Position + Rect.Size + new Vector2(margin));
        for (var i = 0; i < content.Children.Count; i++)
        {
            if (content.Children[i].Transform is not RectTransform child) continue;
            var start = child.Position - child.Pivot * child.Size + child.AnchorMin * Content.Size;
            var end = start + child.Size;
            child.IsOutOfView = end.X < from.X || end.Y < from.Y || start.X > to.X || start.Y > to.Y;
        }
    }
}
