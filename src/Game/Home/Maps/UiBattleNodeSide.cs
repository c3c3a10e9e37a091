/*
 * Builds the node of a battle beside the way and draws the stitched line that leads to it. Make
 * joins halo, button and sign into one touchable, and the base class later calls Show, which picks
 * the button's picture and hides the sign while the battle is locked. SidePath knows nothing of
 * the node and draws only from its two end points.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A battle of another kind beside the way, with its sign in place of a number.</summary>
public sealed class UiBattleNodeSide : UiBattleNode
{
    const float Scale = 0.96f, Reach = 112;

    readonly Image button = Ui.Make(new Image(), []);
    Image sign = null!;

    public override Vector2 Crown => new(0, -38);

    public static BattleNode Make(Vector2 place, string sign)
    {
        var halo = NodeHalo.Make(84);
        var view = new UiBattleNodeSide { halo = halo, sign = Ui.Icon(sign, 72).At(Align.Centre, 0, -8) };
        // The tap handler captures this variable, not its present value, so the button can be
        // built before the node exists. The return below has to fill it before a tap arrives.
        BattleNode node = null!;
        var touched = Place(place, Reach, () => node.Tap(), halo, view.button, view.sign);
        touched.Object.Add(view);
        return node = touched.With(new BattleNode { view = view, Place = place, IsSide = true });
    }

    protected override void Show(UiBattleNodeState state)
    {
        // Stars is 0 when the history has no summary, so the clamp keeps the name between won1 and
        // won3.
        Draw(button, state switch { UiBattleNodeState.LOCKED => "locked", UiBattleNodeState.COMPLETE => $"won{Math.Clamp(Stars, 1, 3)}", _ => "open" }, Scale);
        sign.Object.IsActive = state != UiBattleNodeState.LOCKED;
    }
}

/// <summary>Stitches from the way to a battle beside it.</summary>
sealed class SidePath : Graphic
{
    const float Stitch = 26, Gap = 18, Wide = 9;

    static readonly SKPaint paint = new() { IsAntialias = true, Color = new(0xffe3c79f), StrokeWidth = Wide, StrokeCap = SKStrokeCap.Round }, ink = new() { IsAntialias = true, Color = new(0xcc2a1f3d), StrokeWidth = Wide + 8, StrokeCap = SKStrokeCap.Round };

    public required Vector2 From { get; init; }
    public required Vector2 To { get; init; }

    protected override void Draw(SKCanvas canvas)
    {
        var way = Vector2.Normalize(To - From);
        // The wider ink goes down along the whole path first, so the stitches lie on top with a
        // rim of 4 on each side. Over a distance of 190 they begin at 18, 62, 106 and 150, since
        // each must start before 164.
        foreach (var pen in (ReadOnlySpan<SKPaint>)[ink, paint])
            for (var at = Gap; at < Vector2.Distance(From, To) - Stitch; at += Stitch + Gap)
            {
                var (start, end) = (From + way * at, From + way * (at + Stitch));
                canvas.DrawLine(start.X, start.Y, end.X, end.Y, pen);
            }
    }
}
