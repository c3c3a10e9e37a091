/*
 * Shows a shop as a strip of three sections that scrolls sideways, with bookmarks beside it.
 * Screen puts the strip together from the small builders Head, Chest, Offer and SoldOut, and keeps
 * the scroll view in a field. Play drags the strip and reads its position from that field, so Open
 * must have run first. Prices and times are fixed texts.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>The shop: cards in a strip that scrolls sideways.</summary>
public sealed class ShopPage : GalleryPage
{
    readonly ToggleGroup tabs = new();
    ScrollView strip = null!;

    /// <summary>
    /// The grid is 3 × 228 + 2 × 24 = 732 wide. With two columns of 392, two gaps of 36 and 30 of
    /// padding at each end, the strip comes to 1648. Narrower sections leave less to scroll, and
    /// Play demands at least 100.
    /// </summary>
    Canvas Screen() => Ui.Screen("Default", Ui.Safe(
        SettingsPage.Header("Shop", Ui.Amount("currency-gold", 128450, () => { }), Ui.Amount("currency-marble", 1260, () => { })),
        Ui.Column(8,
            Ui.SideTab("Tonight", "sign-chest", tabs),
            Ui.SideTab("Daily deals", "nav-events", tabs, isOn: true),
            Ui.SideTab("Bundles", "mark-gift", tabs),
            Ui.SideTab("Marbles", "currency-marble", tabs),
            Ui.SideTab("Buttons", "currency-gold", tabs),
            Ui.SideTab("Rag market", "nav-shop", tabs)).At(Align.TopLeft, 32, 178),
        Ui.Panel(strip = Ui.ScrollAcross(Ui.Row(36,
            Ui.Column(20, Head("Tonight", "09:24:10"), Chest().Tall()).Width(392),
            Ui.Column(20, Head("Daily deals", "05:41:12"), Ui.Grid(3, new Vector2(228, 350), 24,
                Offer("Wind-up keys", "currency-energy", "teal", "×5", Ui.Button("Free", Look.Reward, height: 66), "Free"),
                Offer("Star dust", "currency-dust", "purple", "×20", Ui.Button("<sprite name=currency-gold> 2,400", Look.Second, height: 66)),
                Offer("Marbles", "currency-marble", "blue", "×5", Ui.Button("Watch", Look.Way, icon: "mark-sponsor", height: 66)),
                Offer("Honey", "currency-nectar", "orange", "×10", Ui.Button("<sprite name=currency-marble> 80", Look.Second, height: 66)),
                SoldOut(Offer("Honey drops", "currency-nectar", "orange", "×10", Ui.Button("Tomorrow", Look.Second, height: 66))),
                Offer("Gift", "mark-gift", "blue", "", Ui.Button("<sprite name=currency-gold> 9,000", Look.Second, height: 66)))),
            Ui.Column(20, Head("Bundles", "2 days"), Chest().Tall()).Width(392)).Pad(30, 0, 30, 0).Stretched())).Pad(28, 48, 28, 40).Fill((292, 144, 32, 32))));

    static StackLayout Head(string title, string time) => Ui.Row(0, Ui.Text(title, Style.Heading).Wide(), Ui.Chip("mark-clock", time));

    /// <summary>
    /// Used for both outer sections; each call builds a new card, so the two share no widgets.
    /// </summary>
    static Image Chest() => Ui.Piece(Kit.Card, Ui.Column(12,
        Ui.Piece(Kit.Window("violet"), Ui.Picture("world/chest-legendary-closed", 290, 280).In(10), Ui.Tag("-40%", "red", 28).At(Align.TopRight, 4, 16)).Tall(),
        Ui.Text("Legendary chest", Style.Paper.Sized(36)).Aligned(Align.Centre),
        Ui.Text("One legendary hero for sure", Style.PaperNote.Sized(22)).Aligned(Align.Centre),
        Ui.Button("<sprite name=currency-marble> 300", Look.Go, height: 92).In(12)).Pad(14, 14, 14, 20));

    /// <summary>
    /// The caller supplies the finished button, since its look, icon and price vary by offer.
    /// Without a tag, null is passed in place of the ribbon.
    /// </summary>
    static Image Offer(string name, string icon, string colour, string amount, Button button, string? tag = null) => Ui.Piece(Kit.Card, Ui.Column(10,
        Ui.Piece(Kit.Window(colour), Ui.Icon(icon, 140).In(20), Ui.Text(amount, Style.Picture).At(Align.BottomRight, -10, -6)).Tall(),
        Ui.Text(name, Style.Paper.Sized(26)).Aligned(Align.Centre).Shrinks(),
        button.In(6)).Pad(12, 12, 12, 18), tag is null ? null : Ui.Tag(tag).At(Align.Top, 0, -18));

    /// <summary>
    /// Changes the given card and returns the same one, so it can wrap an Offer call inside the
    /// grid.
    /// </summary>
    static Image SoldOut(Image offer)
    {
        // Switches off the card's whole group, and with it the button that Offer placed inside.
        offer.Group().IsInteractable = false;
        // The wash is added after the card's own content, to cover it, and the tag after the wash,
        // to stay clear of it.
        offer.Object.Add(Ui.Colour(new SKColor(0xff5b4a86).WithAlpha(130), radius: 20).Fill().Object);
        offer.Object.Add(Ui.Tag("Sold out", "red", 30).At(Align.Centre, 0, -70).Object);
        return offer;
    }

    public override void Open()
    {
        Backdrop.Place(0.5f);
        World.Current.Scenes.Place(Screen());
    }

    public override void Play(GalleryVisit visit)
    {
        visit.EveryShape();
        visit.Picture();
        // Drags 400 units to the left. The second that follows lets the strip come to rest before
        // the picture and the check.
        visit.Host.Drag(new(900, 300), new(500, 300));
        visit.Host.RunSeconds(1);
        visit.Picture("dragged");
        if (strip.Position.X < 100) throw new InvalidOperationException("The strip did not follow the finger.");
    }
}
