/*
 * Builds a popup for a sponsor, fills a bar while the time runs, and then puts a close button in
 * the bar's place. Open creates the canvas and returns the card in it, so the caller can subscribe
 * to Closed. The button and the return key both end in Close, which removes the canvas and then
 * raises Closed.
 */
namespace TinAndThread;

/// <summary>An advertisement for a few seconds. It can only be closed when it is over, so whoever closes it has earned the reward.</summary>
public sealed class SponsorCard : UiBehaviour
{
    const float Seconds = 5;

    /// <summary>
    /// These three are filled in by Card while it builds the popup, before OnStarted uses them.
    /// </summary>
    ProgressBar time = null!;
    Button done = null!;
    FigureView toy = null!;
    float shown;

    public event Action? Closed;

    /// <param name="waiting">What the player reads until he can go on.</param>
    public static SponsorCard Open(Sponsor sponsor, string waiting = "SPONSOR_WAIT")
    {
        var canvas = Ui.Screen("AbovePopup", Ui.Veil(0.8f), Card(sponsor, waiting));
        World.Current.Scenes.Keep(canvas);
        return canvas.Object.GetInChildren<SponsorCard>(alsoInactive: true)!;
    }

    static SceneObject Card(Sponsor sponsor, string waiting) => Ui.For<SponsorCard>(card => Ui.Popup("SPONSOR_CARD", 1180, ribbon: "plum", content: Ui.Column(28,
        Ui.Piece(Kit.Card,
            Ui.Row(36,
                Ui.Layers(
                    Ui.Glow(sponsor.Light.WithAlpha(200)).Fill(-30),
                    card.toy = Ui.Figure(sponsor.Look, 400, 400).At(Align.Bottom, 0, -10)).Size(400, 430),
                Ui.Column(20,
                    Ui.Text(sponsor.TitleKey, Style.Paper.Sized(46)).Shrinks(),
                    Ui.Paragraph(sponsor.TextKey, Style.PaperNote.Sized(31)),
                    Ui.Layers(Ui.Icon(sponsor.Icon, 130).At(Align.Left)).Height(130)).Wide()).Pad(36, 20, 44, 28)),
        Ui.Layers(
            card.time = Ui.Bar("orange", 0, waiting).Size(760, 44).At(Align.Centre),
            card.done = Ui.Button("SPONSOR_CLOSE", Look.Go, () => card.Close()).Width(420).At(Align.Centre)).Height(90)))).Object;

    protected override void OnStarted()
    {
        // The hidden button is also what OnReturn tests, so the return key does nothing until the
        // time is up.
        done.Object.IsActive = false;
        toy.Figure.Play("cheer");
        InputManager.ReturnPressed += OnReturn;
    }

    /// <summary>
    /// The event outlives the card and would go on calling it if the handler stayed.
    /// </summary>
    protected override void OnDestroyed() => InputManager.ReturnPressed -= OnReturn;

    void OnReturn()
    {
        if (done.Object.IsActive) Close();
    }

    protected override void OnFrame()
    {
        // Once the time is up nothing more happens here, so the swap below runs a single time.
        // After 2.5 of the 5 seconds the bar stands at 0.5.
        if (shown >= Seconds) return;
        shown += Clock.UnscaledDelta;
        time.Value = shown / Seconds;
        if (shown < Seconds) return;
        time.Object.IsActive = false;
        done.Object.IsActive = true;
        toy.Figure.Play("cheer");
    }

    void Close()
    {
        Object.GetInParents<Canvas>()!.Object.Destroy();
        Closed?.Invoke();
    }
}
