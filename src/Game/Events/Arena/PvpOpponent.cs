using SkiaSharp;

namespace TinAndThread;

/// <summary>Somebody who can be challenged: his toys, his place and how strong he is.</summary>
public sealed class PvpOpponent : Component
{
    const float Width = 564, Height = 696, Window = 382, Face = 78;

    /// <summary>Between them an opponent is a match, measured by the player's best team.</summary>
    const float Weak = 0.96f, Strong = 1.01f;

    static readonly SKColor weaker = new(0xff27801f), stronger = new(0xffb3413f);

    Label nameTxt = null!, power = null!, rank = null!, word = null!;
    Image speech = null!;
    LayerLayout stage = null!;
    StackLayout container = null!;
    CostButton cost = null!;
    PvpNetworkHelper.Opponent opponent = null!;
    int strength;

    public Action<PvpNetworkHelper.Opponent>? Chosen { get; set; }

    public static PvpOpponent Make(string colour, ButtonLook look)
    {
        var card = new PvpOpponent();
        var place = Ui.Piece(Kit.Chip, (card.rank = Ui.Text("", Style.Label)).In((22, 0))).Height(54).At(Align.TopLeft, 20, 18);
        card.speech = Ui.Piece(Kit.Card, Ui.Row(0, card.word = Ui.Text("", Style.Paper.Sized(28))).Pad(20, 0, 20, 6)).Height(62).At(Align.TopRight, -18, 16);
        card.cost = CostButton.Make("ARENA_FIGHT", look, () => card.Chosen?.Invoke(card.opponent), height: 92);
        return Ui.Piece(Kit.Card, Ui.Column(12,
            Ui.Piece(Kit.Window(colour), Ui.Make(new LightRays { Colour = SKColors.White }, []).Size(1000, 1000).At(Align.Centre, 0, 40), card.stage = Ui.Layers().Fill(), place, card.speech).Clipped(16).Height(Window),
            Ui.Row(8, (card.nameTxt = Ui.Text("", Style.Paper.Sized(36))).Shrinks().Wide(), Ui.Icon("sign-battle", 48), card.power = Ui.Text("", Style.Paper.Sized(34))).Pad(14, 0, 14, 0).Height(52),
            (card.container = Ui.Row(9)).Aligned(Align.Centre).Height(Face),
            Ui.Space(),
            card.cost.Object).Pad(16, 16, 16, 30)).Size(Width, Height).With(card);
    }

    public void Init(PvpNetworkHelper.Opponent player)
    {
        opponent = player;
        var units = player.GetUnitList();
        strength = UnitStatsHelpers.ComputePlayerTeamPower(units);
        nameTxt.Text = ArenaRivals.NameOf(player);
        word.Text = ArenaRivals.WordOf(player);
        speech.Object.IsActive = word.Text != "";
        EventRankWidget.SetRank(rank, player.rank);
        power.Text = strength.ToString("n0", TextProvider.NumberFormat);
        Compare();
        InitTeam(units);
    }

    /// <summary>With the player's best team, which grows.</summary>
    public void Compare()
    {
        var own = ArenaRivals.OwnPower;
        power.Colour = strength < own * Weak ? weaker : strength > own * Strong ? stronger : Palette.Plum;
    }

    public void ShowCost(IEnergyEvent eventData, List<Cost> costs, string? block)
    {
        (cost.Event, cost.OverrideLackingEnergy) = (eventData, () => PopupManager.OpenPopup(new EnergyEventLayerData(eventData)));
        cost.ButtonUpdateUI(costs, block);
    }

    /// <summary>The strongest three stand for all, the first in the middle.</summary>
    void InitTeam(List<PlayableUnitConfig> units)
    {
        foreach (var old in stage.Object.Children.Concat(container.Object.Children).ToArray()) old.DestroyNow();
        var best = units.OrderByDescending(static unit => unit.GetPower()).Take(3).ToList();
        for (var i = best.Count - 1; i >= 0; i--)
        {
            var figure = Ui.Figure(best[i].unitData!.Look, i == 0 ? 270 : 212, i == 0 ? 330 : 258).At(Align.Bottom, i switch { 0 => 0, 1 => -164, _ => 164 }, i == 0 ? -10 : -26);
            figure.Figure.FacesLeft = i == 2;
            stage.Object.Add(figure.Object);
        }
        foreach (var unit in units)
        {
            var face = UnitMiniItem.Tile(Face);
            container.Object.Add(face.Object);
            face.Init(unit, selected: false, onClick: null);
        }
    }
}
