/*
 * Supplies the pictures of the beanstalk for ClimbRegion, whose measures place them. BuildBehind
 * sets a board at the foot, BuildFloor describes one leaf and all that sits on it, and BuildBefore
 * stacks the stalk and its pot in front.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>The beanstalk: a leaf for every battle, to the left and to the right in turn.</summary>
public sealed class BeanRegion : ClimbRegion
{
    const float Stalk = 300, Turn = 260, LeafWidth = 480, Reach = 560;

    protected override void BuildBehind() => Object.Add(Ui.Picture("world/hero-board", 2560, 300).At(Align.Bottom, 0, 170));

    protected override ClimbNode.Build BuildFloor(int floor, Vector2 place)
    {
        // Even floors go left and odd ones right. The sideways offsets are multiplied by side, so
        // one set of numbers serves both: floor 0 moves 264 to the left, floor 1 as far to the
        // right.
        var side = floor % 2 == 0 ? -1 : 1;
        var number = Ui.Text("", Style.Paper.Sized(30)).Aligned(Align.Centre);
        var leaf = Ui.Picture("climbs/leaf-lit", LeafWidth, 130).At(Align.Centre, 0, 34);
        leaf.IsMirrored = side < 0;
        return new()
        {
            Place = place + new Vector2(side * (Reach / 2 - 16), 0), Size = new(Reach, Pitch), Crown = new(-side * 138, 34), Prize = new(side * 222, -116), Foes = new(side * 66, -20), MostFoes = 2, Ground = leaf,
            Light = Ui.Glow(Palette.Gold.WithAlpha(190)).Size(820, 420).At(Align.Centre, 0, -20),
            Sign = Ui.Make(new Image { Picture = Pictures.Get("climbs/label") }, [number.At(Align.Top, 0, 8)]).Size(76, 104).At(Align.Centre, side * 222, -24), Number = number,
            Won = Ui.Picture("climbs/blossom", 118, 118).At(Align.Centre, -side * 10, -18).Object,
        };
    }

    /// <summary>The stalk stands before the stems of its leaves.</summary>
    protected override void BuildBefore(bool isWhole)
    {
        // Pieces are stacked upwards from the pot until one would lie wholly above the top. Each
        // is 4 taller than the step of 260 and starts 2 higher, so neighbours overlap and no seam
        // shows.
        for (var y = Height - Foot + 60 - Turn; y > -Turn; y -= Turn) Object.Add(Ui.Picture("climbs/stalk", Stalk, Turn + 4).At(Align.TopLeft, Middle - Stalk / 2, y - 2));
        Object.Add(Ui.Picture("climbs/flower-pot", 252, 210).At(Align.TopLeft, Middle - 126, Height - Foot - 6));
    }
}
