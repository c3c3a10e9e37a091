/*
 * Builds a numbered node on the way. Make hands the empty label to the BattleNode as its
 * stageNumber, and nothing here writes its text; Show only hides it while the battle is locked and
 * picks the button's picture.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>A button on the way, with its number or a lock, and the stars that were won.</summary>
public sealed class UiBattleNodeSpot : UiBattleNode
{
    const float Scale = 1.12f, Reach = 124;

    readonly Image button = Ui.Make(new Image(), []);
    readonly Label number = Ui.Text("", Style.Hero.Sized(46)).Aligned(Align.Centre).Size(110, 70).At(Align.Centre, 0, -8);

    public override Vector2 Crown => new(0, -42);

    public static BattleNode Make(Vector2 place)
    {
        var halo = NodeHalo.Make(96);
        var view = new UiBattleNodeSpot { halo = halo };
        BattleNode node = null!;
        var touched = Place(place, Reach, () => node.Tap(), halo, view.button, view.number);
        touched.Object.Add(view);
        return node = touched.With(new BattleNode { view = view, stageNumber = view.number, Place = place });
    }

    protected override void Show(UiBattleNodeState state)
    {
        // A battle won with 0 stars still needs a picture, so it gets won1.
        Draw(button, state switch { UiBattleNodeState.LOCKED => "locked", UiBattleNodeState.COMPLETE => $"won{Math.Clamp(Stars, 1, 3)}", _ => "open" }, Scale);
        number.Object.IsActive = state != UiBattleNodeState.LOCKED;
    }
}
