/*
 * Shows a colour picker whose choice repaints the outline of an icon, with two texts and a shower
 * of particles. Open builds the screen first and then the selector, which fills the swatches row
 * from the swatch template. Play taps the third colour, logs an error if the selector didn't take
 * it, and then switches the texts to French.
 */
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>Pickers, outlines, particles, and texts that follow the language.</summary>
public sealed class PickersPage : GalleryPage
{
    static readonly SKColor[] colours = [new(0xffe4572e), new(0xfff3a712), new(0xff76b041), new(0xff17bebb), new(0xff7b5ea7)];

    /// <summary>
    /// The button refers to its mark and image, so both are made before it; With then puts it on
    /// the object that takes the touches.
    /// </summary>
    readonly Template<ColorButton> swatch = new(() =>
    {
        var mark = Ui.Icon("mark-check", 56).At(Align.Centre);
        var image = Ui.Colour(SKColors.White).Fill(8);
        var button = new ColorButton { selected = mark, image = image };
        Ui.Touchable(button.OnClick, image, mark).Size(96, 96).With(button);
        return button;
    });

    StackLayout swatches = null!;
    TextProvider texts = null!;
    ColorSelector selector = null!;

    public override void Open()
    {
        Backdrop.Place(0.5f);
        World.Current.Scenes.Place(new SceneObject("texts", texts = new TextProvider { PreferredLanguage = () => "en" }));
        var outlined = new UIImageWithOutline { Picture = Pictures.Get("ui/icon-currency-marble"), Fit = ImageFit.Contain };
        outlined.SetOutlineColorFromHex("#F3A712");
        var confetti = new UIParticleRect(new ParticleSystem
        {
            Picture = "ui/icon-currency-gold", Burst = 24, Rate = 12, MaxParticles = 300,
            Speed = new(0.2f, 0.7f), Gravity = new(0, 0.5f), Direction = new(200f, 340f), Lifetime = new(2f, 3f),
        });
        World.Current.Scenes.Place(Ui.Screen("Menu", Ui.Column(40,
            swatches = Ui.Row(16).Aligned(Align.Centre),
            Ui.Make(outlined, []).Size(160, 160),
            Ui.Text("").Aligned(Align.Centre).Says("SCHEDULER_DAYS_LEFT_TEXT", "3"),
            Ui.Text("DLC_POPUP_TITLE").Aligned(Align.Centre)).Aligned(Align.Centre),
            Ui.Make(confetti, []).Fill()));
        // The row serves as the container and is assigned while the screen is built, so this can't
        // move further up.
        selector = swatches.With(new ColorSelector { prefab = swatch, container = swatches });
        // Play reads Items, which needs this call. The callback hands the chosen colour to the
        // outline.
        selector.Init(colours, 1, (colour, _) => outlined.OutlineColor = colour);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.EveryShape();
        visit.Picture("english");
        var third = (RectTransform)selector.Items[2].Transform;
        // The middle of the swatch in its own coordinates, turned into world coordinates for the
        // tap.
        visit.Host.Tap(third.ToWorld(third.Size / 2));
        if (selector.selected != selector.Items[2]) Log.Error("A tap on a colour did not choose it.");
        texts.SetLang("fr");
        visit.Settle();
    }
}
