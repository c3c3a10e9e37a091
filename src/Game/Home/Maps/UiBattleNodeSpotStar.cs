/*
 * Builds a node that shows a chip with a star count while it is locked and a large star once it is
 * open. Init writes the count from the battle, and Show, called through the base class, switches
 * between the two.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>A battle beside the way that stars open. It says how many the region still has to give.</summary>
public sealed class UiBattleNodeSpotStar : UiBattleNode
{
    const float Scale = 1.12f, Reach = 124;

    readonly Image button = Ui.Make(new Image(), []), star = Ui.Picture("ui/star-full", 66, 66).At(Align.Centre, 0, -8);
    readonly Label wanted = Ui.Text("", Style.Label);
    readonly SceneObject chip;

    /// <summary>
    /// Made in the constructor because it holds the wanted label, and a field initializer can't
    /// refer to another instance field.
    /// </summary>
    UiBattleNodeSpotStar() => chip = Ui.Piece(Kit.Chip, Ui.Row(4, Ui.Picture("ui/star-full", 34, 34), wanted).Pad(10, 0, 16, 0)).Height(46).At(Align.Bottom, 0, 34).Object;

    public override Vector2 Crown => new(0, -42);

    public static BattleNode Make(Vector2 place)
    {
        var halo = NodeHalo.Make(96);
        var view = new UiBattleNodeSpotStar { halo = halo };
        BattleNode node = null!;
        var touched = Place(place, Reach, () => node.Tap(), halo, view.button, view.star, view.chip);
        touched.Object.Add(view);
        return node = touched.With(new BattleNode { view = view, Place = place });
    }

    public override void Init(BattleData battle)
    {
        base.Init(battle);
        // Written only here, so the chip keeps this number however many stars are won later.
        wanted.Text = $"{battle.numUnlockStars}";
    }

    protected override void Show(UiBattleNodeState state)
    {
        Draw(button, state switch { UiBattleNodeState.LOCKED => "locked", UiBattleNodeState.COMPLETE => $"won{Math.Clamp(Stars, 1, 3)}", _ => "open" }, Scale);
        star.Object.IsActive = state != UiBattleNodeState.LOCKED;
        // The opposite test to the star's, as both share the node's middle column and just one of
        // them is to be seen.
        chip.IsActive = state == UiBattleNodeState.LOCKED;
    }
}
