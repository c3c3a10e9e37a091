/*
 * Builds the popup's two faces, the fights on offer and the sale of new ones, one on top of the
 * other; Show makes just one of them active. Build is generic, so a derived popup can have the
 * same layout with its own sign and, through RemainingKey, its own wording. It must have filled
 * the fields before Init writes to them.
 */
namespace TinAndThread;

public partial class InstantReplayPopup
{
    const float Width = 900;

    /// <summary>Larger numbers stand for no limit.</summary>
    const int MostShown = 10_000;

    Label title = null!, remainingText = null!, time = null!;
    SceneObject remainingContent = null!, fights = null!, refresh = null!;
    CostButton refreshButton = null!;
    readonly List<InstantFightButton> buttons = [];

    /// <summary>What a fight is called, with {0} for how many are left.</summary>
    protected virtual string RemainingKey => "INSTANT_FIGHTS_LEFT";

    [Screen(ScreenType.INSTANT_FIGHT_POPUP)]
    static SceneObject Template() => Build<InstantReplayPopup>("ui/icon-sign-battle");

    protected static SceneObject Build<T>(string sign) where T : InstantReplayPopup, new() => Ui.For<T>(popup =>
    {
        // Show goes through these three buttons, so a fourth number in a battle's config would not
        // be offered. The second one is marked as best.
        for (var number = 1; number <= 3; number++) popup.buttons.Add(InstantFightButton.Make(number, popup.Fight, isBest: number == 2));
        var left = Ui.Piece(Kit.Chip, Ui.Row(8, Ui.Picture(sign, 44, 44), popup.remainingText = Ui.Text("", Style.Label.Sized(28))).Pad(12, 0, 24, 0)).Height(56);
        popup.remainingContent = left.Object;
        popup.refreshButton = CostButton.Make("INSTANT_REFRESH", Look.Reward, popup.Refresh, height: 96);
        var frame = Ui.Popup("", Width, Ui.Layers(
            popup.fights = Ui.Column(26,
                Ui.Text("INSTANT_HINT", Style.Note.Sized(28)).Aligned(Align.Centre),
                Ui.Row(0, left).Aligned(Align.Centre),
                Ui.Row(20, [.. popup.buttons.Select(button => button.Object)]).Aligned(Align.Centre)),
            popup.refresh = Ui.Column(12,
                Ui.Row(30, Ui.Medallion(190, Ui.Picture("faces/bear-medic/sorry", 190, 190)), Ui.Icon("mark-clock", 170)).Aligned(Align.Centre),
                Ui.Text("INSTANT_WORN_OUT", Style.Heading).Aligned(Align.Centre),
                Ui.Text("INSTANT_FRESH_IN", Style.Note).Aligned(Align.Centre),
                (popup.time = Ui.Text("", Style.Title.Sized(46) with { Colour = Palette.Gold })).Aligned(Align.Centre),
                Ui.Space(10),
                popup.refreshButton)), close: popup.OnReturnButton);
        // The title label is found by its place in the frame, as Init sets its text later. A
        // change to the order of the popup's children would break this.
        popup.title = frame.Object.Children[1].All<Label>().First();
        return frame;
    }).Object;

    void SetRemaining(long remaining)
    {
        // 9,999 is still shown, 10,000 is not. The text below is set even when hidden, because
        // Show also gives it to the buttons as the reason why a number is too large.
        remainingContent.IsActive = remaining < MostShown;
        remainingText.Text = TextProvider.GetText(RemainingKey, $"{remaining}");
    }
}
