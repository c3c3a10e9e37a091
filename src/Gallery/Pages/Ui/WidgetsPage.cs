/*
 * Gathers buttons, sliders, switches, bars, a text field, icons and panels on one screen, in their
 * various states. Fixed states are set while Open builds the layout, through small helpers that
 * change a widget and hand it back. Hover, focus and press depend on input, so Play produces them
 * one after another on the two buttons that Open keeps in fields.
 */
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>Every widget in every state.</summary>
public sealed class WidgetsPage : GalleryPage
{
    Button pressed = null!, hovered = null!;

    public override void Open() => World.Current.Scenes.Place(Ui.Screen("Default",
        Ui.Colour(new SKColor(0xff5b6fa8)).Fill(),
        Ui.Safe(Ui.Column(26,
            Ui.Row(24,
                Ui.Button("Go on", Look.Go).Share(),
                Ui.Button("Second", Look.Second).Share(),
                Ui.Button("Collect", Look.Reward).Share(),
                Ui.Button("Give up", Look.Danger).Share(),
                Ui.Button("Save film", Look.Way, icon: "sign-play").Share()),
            Ui.Row(24,
                hovered = Ui.Button("Hovered", Look.Go).Share(),
                pressed = Ui.Button("Pressed", Look.Second).Share(),
                Disabled(Ui.Button("Disabled", Look.Go, icon: "mark-clock")).Share(),
                Ui.Button("Again  <sprite name=currency-energy>6", Look.Second).Share(),
                Ui.RoundButton("nav-back", Look.Way), Ui.RoundButton("nav-close", Look.Danger, size: 76), Ui.RoundButton("sign-pause", Look.Second)),
            Ui.Row(28,
                Ui.Card(
                    Filled(Ui.Slider("Music", icon: "mark-note"), 0.7f),
                    Filled(Ui.Slider("Effects", icon: "mark-speaker", colour: "orange"), 0.88f),
                    Ui.Switch("Keep auto battle", icon: "sign-battle", isOn: true),
                    Ui.Switch("Save battery")).Wide(),
                Ui.Column(24,
                    Ui.Bar("orange", 0.6f), Ui.Bar("green", 1, "50/50"), Ui.Bar("blue", 0.04f),
                    Ui.Row(16, Ui.Bar("green", 0.8f, isThin: true).Share(), Ui.Bar("red", 0.5f, isThin: true).Share()),
                    Ui.Field("Name your team"),
                    Ui.Row(16, Ui.Icon("mark-gift", 96), Grey(Ui.Icon("mark-gift", 96)), Tinted(Ui.Icon("mark-gift", 96)), Outlined(Ui.Icon("mark-gift", 96)), Partly(Ui.Icon("mark-gift", 96)))).Width(560)),
            Ui.Row(28,
                Ui.Panel(Ui.Text("Panel")).Size(392, 200),
                Ui.Panel(Ui.Text("Wide panel")).Size(800, 200),
                Ui.Card(Ui.Text("Card", Style.Paper)).Size(320, 200))).Pad(48))));

    public override void Play(GalleryVisit visit)
    {
        visit.EveryShape();
        // The pointer position is read from the laid-out button, so this comes after the screen
        // has been shown. The two frames let the hover take effect before the picture.
        visit.Host.World.Input.Move(Input.Mouse, Middle(hovered));
        visit.Host.Run(2);
        visit.Picture("hover");
        Focus.Set(hovered);
        visit.Host.Run(2);
        visit.Picture("focus");
        // Focus is cleared so that its mark does not mix with the pressed state that follows.
        Focus.Set(null);
        // The button is pressed and not released here, so the visit ends with it held down, 0.3
        // seconds into the press.
        visit.Host.World.Input.Press(Input.Mouse, Middle(pressed));
        visit.Host.RunSeconds(0.3f);
    }

    /// <summary>
    /// Gives the pointer a target in world coordinates; it hits the button only while the
    /// transform's position lies within its area.
    /// </summary>
    static System.Numerics.Vector2 Middle(Component part) => part.Transform.WorldPosition;

    /// <summary>
    /// Returns the same button, so Share can still be chained to it in the row.
    /// </summary>
    static Button Disabled(Button button)
    {
        button.IsInteractable = false;
        return button;
    }

    /// <summary>
    /// Sets the value after construction, unlike the settings page, which passes it to Ui.Slider.
    /// </summary>
    static Slider Filled(Slider slider, float value)
    {
        slider.Value = value;
        return slider;
    }

    /// <summary>
    /// This helper and the next three are each given a newly made gift icon, and a plain one stands
    /// first in the row for comparison.
    /// </summary>
    static Image Grey(Image image) { image.OwnMaterial.Grey = 1; return image; }
    static Image Tinted(Image image) { image.Colour = new SKColor(0xff8ab0ff); return image; }
    static Image Outlined(Image image) { (image.OutlineColour, image.OutlineWidth) = (Palette.Gold, 5); return image; }
    /// <summary>
    /// Shows 70 percent of the icon, uncovered in a clockwise sweep instead of along an edge.
    /// </summary>
    static Image Partly(Image image) { image.Fill = 0.7f; image.FillFrom = FillFrom.Clock; return image; }
}
