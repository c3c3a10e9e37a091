/*
 * Builds the shop's screen and fits its counter to the wares on every frame. The template fills
 * the fields that the rest of the class works with: bookmarks go into the left column, sections
 * into the strip inside the counter. OnFrame then measures the strip's content, moves the
 * counter's right edge and shows one of two bears.
 */
namespace TinAndThread;

public sealed partial class MenuShop
{
    [Screen(ScreenType.SHOP)]
    static SceneObject Template() => Ui.For<MenuShop>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.VIP_BUTTON, HeaderSide.RIGHT),
            new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT),
        ];
        (menu.title, menu.musicConfig) = ("SHOP_TITLE", MusicEnum.GACHA);
        var marks = Ui.Column(16).Pad(0, 40, 0, 32);
        (menu.bar.tabPrefab, menu.bar.tabContainter) = (new(ShopTab.Make), marks);
        var strip = Ui.Row(40).Stretched().Pad(20, 0, 20, 0);
        menu.strip = strip.Object;
        return Ui.Layers(
            menu.place = Ui.Layers(WindowSill.Wide()).Fill(),
            menu.background = Ui.Colour(Palette.Veil.WithAlpha(130)).Fill(),
            menu.backgroundPattern.icon!.Along(Align.Top).Height(PatternHeight),
            Ui.Safe(
                menu.keeper = Ui.Figure("bear-medic", 250, 250).At(Align.BottomLeft, 34, -30),
                menu.host = Ui.Figure("bear-medic", Host, Host).At(Align.BottomRight, 0, -250),
                (menu.marks = Ui.Scroll(marks)).Width(290).Along(Align.Left, (32, 138, 0, 0)),
                menu.counter = Ui.Panel(menu.scroll = Ui.ScrollAcross(strip)).Pad(28, 32, 28, 40).Fill((292, 144, Side, 32)))).Fill();
    }).Object;

    /// <summary>
    /// Side is both the counter's right margin in the template and its resting edge in OnFrame, so
    /// the two agree.
    /// </summary>
    const float Side = 32, Host = 540, NarrowCounter = 440, PatternHeight = 200;

    readonly LoadedImage backgroundPattern = LoadedImage.Icon(Canvas.ReferenceSize.X, PatternHeight);
    LayerLayout counter = null!;
    ScrollView marks = null!;
    FigureView keeper = null!, host = null!;

    /// <summary>A stall with few wares has a short counter, and whoever sells them steps out beside it.</summary>
    protected override void OnFrame()
    {
        // Adding back what the right edge has already given up yields the full width, whatever the
        // present state, so the result doesn't swing between frames. At full width 1600 with
        // content 500, free is 1600 - 556 = 1044.
        var free = MathF.Max(0, counter.Rect.Width - Side - counter.Rect.OffsetMax.X - MathF.Max(NarrowCounter, scroll.Content.Width + 56));
        var isShort = free > Host;
        (keeper.Object.IsActive, host.Object.IsActive) = (!isShort, isShort);
        var end = -Side - (isShort ? free : 0);
        // Less than one unit of change is ignored, which spares a new layout on every frame.
        if (MathF.Abs(counter.Rect.OffsetMax.X - end) < 1) return;
        counter.Rect.OffsetMax = counter.Rect.OffsetMax with { X = end };
        Layout.Mark(counter.Rect);
        host.Rect.Position = host.Rect.Position with { X = (Host - free) / 2 - Side };
    }
}
