/*
 * Builds the page of a defeat and fills the fields that Init later works with. The parts for the
 * arena and those for other battles are both made here, and Init shows the one set and hides the
 * other.
 */
namespace TinAndThread;

public sealed partial class UiDefeat
{
    SceneObject advice = null!;
    Label hint = null!;
    Label stage = null!;
    ResultToy left = null!, right = null!;

    public static UiDefeat Make(BattleResultScreen screen) => Ui.For<UiDefeat>(panel =>
    {
        Button again;
        Image rank;
        var content = Ui.Column(30,
            panel.stage = Ui.Text("", Style.Note.Sized(30)).Aligned(Align.Centre),
            rank = Ui.Chip("mark-trophy", "", 34),
            panel.rewards = RewardCards.Make(),
            panel.advice = Ui.Row(28,
                Ui.Medallion(120, Ui.Picture("faces/tin-soldier/sorry", 120, 120)),
                (panel.hint = Ui.Paragraph("DEFEAT_HINT", Style.Label)).Wide()).Pad(24, 0, 24, 0),
            Ui.Row(20,
                Ui.Button("BATTLE_LEAVE", Look.Second, panel.OnButtonMap, height: 96).Share(),
                again = Ui.Button("DOUBLE_LOOT", Look.Reward, screen.OnDoubleLoot, "mark-sponsor", 96).Share(1.2f),
                (panel.retry = RetryButton.Make(panel.RetryBattle, Look.Go, 96)).Share(1.2f)).Pad(0, 12, 0, 0));
        // The chip is held as its image, so the label for the rank has to be searched for inside
        // it.
        panel.currentRank = rank.Object.GetInChildren<Label>()!;
        panel.doubleLoot = again;
        // These two are what IsTappedBlindly checks and what fades under a hasty finger. The
        // button for leaving isn't among them.
        screen.costly.AddRange(again, panel.retry.cost!.multiState!.button!);
        panel.defeatClassicObjects = [panel.retry];
        panel.defeatPvpObjects = [rank];
        // Only a first title: Init sets another key after a timeout or a forfeit, through the
        // label found here.
        var frame = ResultFrame.Make("DEFEAT", "plum", content);
        panel.title = ResultFrame.TitleOf(frame);
        // The frame comes last, so that it lies over the glow and the toys.
        return Ui.Layers(
            Ui.Glow(new(0x60ffc56a)).Size(1500, 1000).At(Align.Centre, 0, 60),
            panel.left = ResultToy.Make(-560, 190, 0.8f, cheers: false),
            panel.right = ResultToy.Make(560, 190, 0.8f, cheers: false),
            frame);
    });
}
