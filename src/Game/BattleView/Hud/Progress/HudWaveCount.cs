/*
 * Writes the present wave against the total and draws a dot for each wave, gold up to and
 * including the present one. Init draws at once and hooks OnStartWaveEvent for later waves;
 * OnDestroyed unhooks it.
 */
namespace TinAndThread;

/// <summary>The wave of an ordinary battle, and how many are still to come.</summary>
public sealed class HudWaveCount : UiBehaviour
{
    const float DotSize = 14;

    Label text = null!;
    StackLayout dots = null!;
    BattleRunner? runner;

    public static HudWaveCount Make() => Ui.For<HudWaveCount>(count => Ui.Piece(Kit.Pill, Ui.Row(18,
        count.text = Ui.Text("", Style.Heading.Sized(28)),
        count.dots = Ui.Row(8)).Pad(28, 0, 26, 4)).Height(60));

    public void Init(BattleRunner runner)
    {
        this.runner = runner;
        runner.OnStartWaveEvent += Refresh;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        if (runner is not null) runner.OnStartWaveEvent -= Refresh;
    }

    void Refresh()
    {
        if (runner?.GetPlayers() is not [_, { battleLibPlayer: var foes }, ..]) return;
        // currentTeam counts from 0: a value of 1 with four waves reads as 2 of 4, with two gold
        // dots. An empty list of waves still counts as 1.
        var (wave, all) = (foes.currentTeam + 1, Math.Max(1, runner.GetBattleData().GetWaves().Count));
        text.Says("WAVE_SHORT", $"{wave}", $"{all}");
        foreach (var old in dots.Object.Children.ToArray()) old.DestroyNow();
        for (var i = 0; i < all; i++) dots.Object.Add(Ui.Colour(i < wave ? Palette.Gold : new(0xff7a68a8), DotSize).Size(DotSize, DotSize));
    }
}
