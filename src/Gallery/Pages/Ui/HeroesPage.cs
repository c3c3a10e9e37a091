/*
 * Shows a scrolling collection of hero cards on cabinet shelves, under a header and a row of
 * filter icons. Screen stacks the shelves, Shelf takes its eight heroes from the fixed array, and
 * Card draws each one by whether it is owned, ready to unlock or still locked. The data is static
 * and the cards are built anew on each call, so the same shelf can appear twice.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>The collection: cards on the shelves of the toy cabinet, row after row.</summary>
public sealed class HeroesPage : GalleryPage
{
    /// <summary>
    /// Level 0 marks a hero who is not owned. Shards counts towards Needed, which must not be zero
    /// because the shard bar divides by it. Look, Rarity and Element become parts of asset names.
    /// </summary>
    sealed record Hero(string Look, string Name, string Rarity, string Element, int Level, int Stars, int Power, int Shards, int Needed);

    /// <summary>
    /// Order decides the place on the shelves: the first eight entries fill shelf 0 and the next
    /// eight shelf 1.
    /// </summary>
    static readonly Hero[] heroes =
    [
        new("rag-witch", "Mend", "mythic", "darkness", 22, 4, 12860, 31, 80), new("tin-soldier", "Captain Corky", "legendary", "fire", 24, 4, 12480, 52, 80),
        new("old-bristle", "Old Bristle", "legendary", "light", 21, 3, 10940, 50, 50), new("volt-robot", "Sparkplug", "epic", "electric", 20, 3, 9870, 12, 50),
        new("crane-archer", "Orin Foldwing", "epic", "wind", 19, 3, 9120, 38, 50), new("rosie-watt", "Rosie Watt", "epic", "electric", 19, 3, 8960, 7, 50),
        new("bear-medic", "Dr. Honeypaw", "rare", "nature", 18, 3, 8240, 44, 50), new("mitten", "Mitten", "rare", "water", 17, 2, 7310, 9, 30),
        new("nut-knight", "Sir Crackwell", "common", "earth", 16, 2, 6480, 30, 30), new("fern-thimble", "Fern Thimble", "rare", "nature", 14, 2, 5720, 16, 30),
        new("nurse-tansy", "Nurse Tansy", "common", "water", 12, 2, 4650, 21, 30), new("rusty-nick", "Rusty Nick", "common", "darkness", 10, 1, 3180, 4, 20),
        new("bluecap", "Bluecap", "rare", "water", 0, 0, 0, 20, 20), new("bramble", "Bramble", "legendary", "nature", 0, 0, 0, 22, 60),
        new("sprocket", "Sprocket", "epic", "nature", 0, 0, 0, 13, 40), new("quill", "Quill", "rare", "wind", 0, 0, 0, 8, 20),
    ];

    static LayerLayout Card(Hero hero)
    {
        // Two flags give three kinds of card. Mend at level 22 is owned and shows stars and power;
        // Bluecap at level 0 with 20 of 20 shards gets an Unlock button; Bramble with 22 of 60 is
        // locked.
        var (isOwned, isFound) = (hero.Level > 0, hero.Shards >= hero.Needed);
        var bust = Ui.Bust(hero.Look, faceSize: 150, faceTop: 44);
        // A full flash in one dark colour turns the bust of a locked hero into a silhouette.
        if (!isOwned && !isFound) (bust.OwnMaterial.Flash, bust.OwnMaterial.FlashColour) = (1, new SKColor(0xff241b46));
        // Parts that don't apply to the hero's state are passed as null, and the layouts are
        // called with those nulls among their children.
        return Ui.Layers(
            Ui.Piece(Kit.Frame(hero.Rarity),
                Ui.Layers(
                    bust,
                    Ui.Fade(new SKColor(0x001b1433), new SKColor(0xf51b1433)).Height(176).Along(Align.Bottom),
                    Ui.Column(0,
                        isOwned ? Stars(hero.Stars) : null,
                        !isOwned && isFound ? Ui.Button("Unlock", Look.Reward, height: 62) : null,
                        Ui.Text(hero.Name, Style.Label.Sized(24)).Aligned(Align.Centre).Shrinks(16).Height(32),
                        isOwned ? Ui.Text($"<sprite name=sign-battle> {hero.Power:#,0}", Style.Label.Sized(24) with { Colour = Palette.Gold }).Aligned(Align.Centre).Height(32) : null)
                        .Along(Align.Bottom, (6, 0, 6, 6))).Clipped(12).Fill(14),
                Ui.Icon($"element-{hero.Element}", 58).At(Align.TopLeft, -10, -10),
                isOwned ? Ui.Piece(Kit.Chip, Ui.Text($"{hero.Level}", Style.Label.Sized(25)).Aligned(Align.Centre)).Size(62, 42).At(Align.TopRight, 6, -8) : null,
                !isOwned && !isFound ? Ui.Icon("sign-lock", 54).At(Align.TopRight, 4, -14) : null).Height(286).Along(Align.Top),
            Shards(hero).At(Align.Bottom, 6, -2));
    }

    /// <summary>
    /// Draws five stars whatever the count: for 3, indexes 0 to 2 are full and 3 and 4 are empty.
    /// </summary>
    static StackLayout Stars(int count) => Ui.Row(0, [.. Enumerable.Range(0, 5).Select(i => Ui.Picture(i < count ? "ui/star-full" : "ui/star-empty", 30, 30).Object)]).Aligned(Align.Centre);

    static StackLayout Shards(Hero hero)
    {
        var isFull = hero.Shards >= hero.Needed;
        // The cast keeps the division from being a whole-number one, so 31 of 80 gives 0.3875 and
        // not 0. The cap holds the bar at full when there are more shards than needed, while the
        // caption still shows the true count. The negative gap lets the bar reach under or over
        // the icon.
        return Ui.Row(-14,
            Ui.Icon($"shard-{hero.Rarity}", 46),
            Ui.Bar(isFull ? "green" : "orange", Math.Min(1, hero.Shards / (float)hero.Needed), $"{hero.Shards}/{hero.Needed}").Width(164));
    }

    static StackLayout Filters(params ReadOnlySpan<string> icons)
    {
        var row = Ui.Row(6);
        // The uneven insets, 7 above and 13 below, seat the icon higher than the middle of its
        // piece.
        foreach (var icon in icons) row.Object.Add(Ui.Piece(Kit.FilterOff, Ui.Icon(icon, 40).In((9, 7, 9, 13))).Size(58, 60).Object);
        return row;
    }

    /// <summary>
    /// Eight cards of 204 with seven gaps of 26 take 1814 units, and the scroll view's padding of
    /// 46 on both sides makes 1906, just inside the 1920 of the shelf picture. The picture's offset
    /// of -46 cancels that padding on the left. A change to card size, gap or padding has to keep
    /// this sum.
    /// </summary>
    static LayerLayout Shelf(int row) => Ui.Layers(
        Ui.Picture("world/shelf", 1920, 184).At(Align.TopLeft, -46, 228),
        Ui.Row(26, [.. heroes.Skip(row * 8).Take(8).Select(hero => Card(hero).Size(204, 350).Object)])).Height(398);

    /// <summary>
    /// Shelf 0 comes again as the third row, so the content is 3 × 398 = 1194 units high before
    /// padding, more than the 1080 of the cabinet picture, and there is something to scroll.
    /// </summary>
    Canvas Screen() => Ui.Screen("Default",
        Cover(Ui.Picture("world/cabinet", 1920, 1080)),
        Ui.Safe(
            Ui.Scroll(Ui.Column(0, Shelf(0), Shelf(1), Shelf(0)).Pad(46, 28, 46, 40)).Fill((0, 206, 0, 0)),
            Ui.Fade(new SKColor(0xf01b1440), new SKColor(0x001b1440)).Height(216).Along(Align.Top),
            SettingsPage.Header("Heroes", Ui.Amount("currency-gold", 128450, () => { }), Ui.Amount("currency-dust", 3180, () => { })),
            Ui.Row(22,
                Ui.Piece(Kit.FilterOn, Ui.Text("All", Style.Label.Sized(26)).Aligned(Align.Centre)).Size(96, 60),
                Filters("element-water", "element-fire", "element-nature", "element-wind", "element-earth", "element-electric", "element-darkness", "element-light"),
                Filters("weapon-smg", "weapon-artificer", "weapon-medic", "weapon-sniper", "weapon-shotgun", "weapon-rocket", "weapon-assault"),
                Filters("rarity-common", "rarity-rare", "rarity-epic", "rarity-legendary", "rarity-mythic")).At(Align.TopLeft, 32, 132),
            Ui.Button("Power  <sprite name=mark-down>", Look.Way, icon: "sign-battle", height: 70).Width(256).At(Align.TopRight, -32, 128)));

    static Image Cover(Image image)
    {
        image.Fit = ImageFit.Cover;
        return image.Fill();
    }

    public override void Open() => World.Current.Scenes.Place(Screen());

    public override void Play(GalleryVisit visit) => visit.EveryShape();
}
