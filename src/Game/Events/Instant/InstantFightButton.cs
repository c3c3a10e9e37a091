namespace TinAndThread;

/// <summary>So many fights at once, for so many times the price.</summary>
public sealed class InstantFightButton : Component
{
    Label titleButton = null!;
    CostButton uiCost = null!;
    int numberToReplay;
    Action<int>? fight;

    /// <param name="place">From 1; the picture grows with it.</param>
    public static InstantFightButton Make(int place, Action<int> fight, bool isBest) => Ui.For<InstantFightButton>(button =>
    {
        button.fight = fight;
        var carts = Ui.Layers();
        // One cart stands alone, more of them form a heap.
        var places = place switch { 1 => [(0f, -10f, 172f)], 2 => [(-42, -54, 126), (40, -8, 142)], _ => new[] { (44f, -80f, 100f), (-52, -44, 110), (38, -8, 122) } };
        foreach (var (x, y, size) in places) carts.Object.Add(Ui.Picture("world/mine-cart", size, size * 0.77f).At(Align.Bottom, x, y).Object);
        button.uiCost = CostButton.Make(null, isBest ? Look.Go : Look.Second, button.Fight, height: 76);
        return Ui.Piece(Kit.Card, Ui.Column(10,
            Ui.Piece(Kit.Window(place switch { 1 => "blue", 2 => "teal", _ => "purple" }), carts.Fill()).Height(176),
            (button.titleButton = Ui.Text("", Style.Paper.Sized(40))).Aligned(Align.Centre),
            button.uiCost).Pad(16, 16, 16, 22)).Width(250).Object;
    });

    /// <summary>To be called again when what the player has may have changed.</summary>
    /// <param name="block">Why there cannot be so many.</param>
    public void Init(BattleData battle, int number, string? block, IEnergyEvent? energyEvent)
    {
        numberToReplay = number;
        titleButton.Text = $"×{number}";
        uiCost.Event = energyEvent;
        uiCost.ButtonUpdateUI(battle.costs.ConvertAll(cost => new LongReward(cost.item, (long)cost.quantity * number)), block);
        Object.Get<Image>()!.Group().Opacity = block is null ? 1 : 0.5f;
    }

    void Fight() => fight?.Invoke(numberToReplay);
}
