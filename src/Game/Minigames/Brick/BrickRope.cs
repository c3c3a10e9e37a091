/*
 * Moves a hook from hand to block, ties the block to the vehicle when it lands, and draws the
 * rope. Init starts the flight, Advance is called until it answers true, and Remove unties. The
 * stored cut action doubles as the state: while it is there, the rope holds.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Flies from the toy's hand to a block, and pulls on it.</summary>
sealed class BrickRope
{
    const float FlyTime = 0.12f;

    static readonly Picture hook = Pictures.Get("minigames/bricks/hook");
    static readonly SKPaint outline = Line(Palette.Ink, 0.15f), strand = Line(new(0xffe9c58c), 0.09f), twist = Line(new(0xffa8733f), 0.065f);

    Action? cut;
    float flown, length;

    static BrickRope() => twist.PathEffect = SKPathEffect.CreateDash([0.02f, 0.09f], 0);

    public BrickBlock? Block { get; private set; }
    public bool Holds => cut is not null;

    /// <summary>
    /// A rope that still holds must go through Remove first: Init leaves the old tie, and Advance
    /// does nothing while Holds is true.
    /// </summary>
    public void Init(BrickBlock block) => (Block, flown) = (block, 0);

    /// <summary>True in the moment in which the hook lands.</summary>
    public bool Advance(float seconds, PhysicsWorld world, PhysicsBody vehicle)
    {
        // Time is added only in flight, so true comes once for each Init. Steps of 0.03 seconds
        // add a quarter each.
        if (Block is null || Holds || (flown += seconds / FlyTime) < 1) return false;
        length = (Block.Body.Place - vehicle.Place).Length();
        cut = world.Tie(vehicle, Block.Body, vehicle.Place, Block.Body.Place);
        return true;
    }

    public void Remove()
    {
        cut?.Invoke();
        (cut, Block) = (null, null);
    }

    public void Draw(SKCanvas canvas, Vector2 hand, Vector2 vehicle)
    {
        if (Block is null) return;
        var way = hand - Block.Body.Place;
        var end = Block.Body.Place + Vector2.Normalize(way) * MathF.Min(Block.Size.X, Block.Size.Y) * 0.5f;
        // In flight the hook rises in an arc, 0.8 above the straight way at half time.
        if (!Holds) end = Vector2.Lerp(hand, end, flown) + new Vector2(0, 0.8f * MathF.Sin(flown * MathF.PI));
        // How much nearer the block is than when it was hooked. The rope sags by it: a slack of 1
        // puts the bending point 0.86 below the middle, and from 1.5 on it stays at 1.26.
        var slack = Holds ? MathF.Max(0, length - (Block.Body.Place - vehicle).Length()) : 0;
        var middle = (hand + end) / 2 - new Vector2(0, 0.06f + MathF.Min(1.2f, slack * 0.8f));
        using var drawing = new SKPathBuilder();
        drawing.MoveTo(hand.X, hand.Y);
        drawing.QuadTo(middle.X, middle.Y, end.X, end.Y);
        using var path = drawing.Detach();
        canvas.DrawPath(path, outline);
        canvas.DrawPath(path, strand);
        canvas.DrawPath(path, twist);
        canvas.DrawPicture(hook, end, 0.0065f, float.RadiansToDegrees(MathF.Atan2(hand.Y - end.Y, hand.X - end.X)) - 90);
    }

    static SKPaint Line(SKColor colour, float width) => new() { IsAntialias = true, Color = colour, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round };
}
