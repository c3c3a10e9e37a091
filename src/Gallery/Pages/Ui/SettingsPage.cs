/*
 * Lays out a settings screen over the darkened meadows: bookmarks on the left, and a panel of
 * sliders and switches beside them. The controls get fixed starting values and no callbacks, so
 * changing one affects nothing beyond the widget. Header is shared with the hero and shop pages,
 * which pass it their currency amounts.
 */
namespace TinAndThread.Gallery;

/// <summary>The settings, with bookmarks at the side.</summary>
public sealed class SettingsPage : GalleryPage
{
    /// <summary>
    /// Passed to all five bookmarks to join them in one group; Game starts as the chosen one.
    /// </summary>
    readonly ToggleGroup tabs = new();

    Canvas Screen() => Ui.Screen("Default", Ui.Safe(
        Header("Settings"),
        Ui.Column(18,
            Ui.SideTab("Game", "mark-speaker", tabs, isOn: true),
            Ui.SideTab("Account", "mark-person", tabs),
            Ui.SideTab("Notices", "mark-bell", tabs),
            Ui.SideTab("Help", "nav-mail", tabs),
            Ui.SideTab("Legal", "mark-paper", tabs)).At(Align.TopLeft, 150, 210),
        Ui.Panel(Ui.Column(20,
            Ui.Text("Sound", Style.Heading),
            Ui.Card(
                Ui.Slider("Music", icon: "mark-note", width: 730, value: 0.7f),
                Ui.Slider("Effects", icon: "mark-speaker", colour: "orange", width: 730, value: 0.88f)),
            Ui.Space(2),
            Ui.Text("Game", Style.Heading),
            Ui.Card(
                Pair(Ui.Switch("Keep auto battle", isOn: true), Ui.Switch("Save battery")),
                Pair(Ui.Switch("Sharp picture", isOn: true), Ui.Switch("Short skill texts", isOn: true)),
                Pair(Ui.Switch("Use the screen edge", isOn: true), Ui.Switch("Show strong elements", isOn: true))),
            Ui.Space(),
            Ui.Row(0, Ui.Text("Language", Style.Heading).Wide(), Ui.Button("English", Look.Second, icon: "mark-globe", height: 92).Width(420)))).Fill((430, 148, 150, 32))));

    /// <summary>
    /// Both switches get a share of the row, so the columns line up from one pair to the next.
    /// </summary>
    static StackLayout Pair(Component left, Component right) => Ui.Row(52, left.Share(), right.Share());

    /// <summary>
    /// The space after the title pushes the amounts to the far end. Without amounts the span is
    /// empty and only the back button and title remain. A change here shows on three pages.
    /// </summary>
    internal static StackLayout Header(string title, params ReadOnlySpan<SceneObject?> amounts) =>
        Ui.Row(24, [Ui.RoundButton("nav-back", Look.Way), Ui.Text(title, Style.Title), Ui.Space(), .. amounts]).Along(Align.Top, (32, 24, 32, 0));

    public override void Open()
    {
        Backdrop.Place(0.5f);
        World.Current.Scenes.Place(Screen());
    }

    public override void Play(GalleryVisit visit) => visit.EveryShape();
}
