/*
 * Lays out the round table with its buttons and keeps what is seen in step with the chests. The
 * other half of the class calls ClearTable before it sets new chests, Arrange when their order in
 * depth may have changed, and ShowState after each change of what is open. These methods read the
 * chest list and the purchase afresh each time and keep no copy, so calling them once too often
 * does no harm.
 */
using System.Numerics;

namespace TinAndThread;

public sealed partial class MenuMultiGacha
{
    /// <summary>Where chests stand on the table, clockwise, in the measure of the room.</summary>
    static readonly Vector2[] ring =
        [new(1294, 420), new(1550, 478), new(1730, 640), new(1520, 800), new(1182, 874), new(738, 874), new(400, 800), new(190, 640), new(370, 478), new(626, 420)];

    static readonly Vector2 middle = new(0.5f, 0.62f);
    /// <summary>
    /// The ring reaches from 190 to 1730, which is 1540 wide; the rest leaves 160 on either side
    /// for the chests themselves.
    /// </summary>
    const float RingWidth = 1860;

    SceneObject table = null!, confetti = null!;
    SceneObject? bgDefault, fgDefault;
    UIShopCost again = null!;
    Button openAll = null!;
    Image count = null!;
    Label opened = null!;

    [Screen(ScreenType.MULTIPLE_GACHA_OPENING)]
    static SceneObject Template() => Ui.For<MenuMultiGacha>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT)];
        (menu.title, menu.musicConfig) = ("SHOP_MANY_CHESTS", MusicEnum.GACHA);
        menu.again = UIShopCost.Make(Look.Go, menu.Summon, 108);
        menu.again.button.Content!.Object.Add(Ui.Text("SHOP_AGAIN", Style.Button.Sized(44)).Object, at: 0);
        menu.count = Ui.Piece(Kit.Pill, (menu.opened = Ui.Text("", Style.Label.Sized(26))).In((28, 10, 28, 14)));
        return Ui.Layers(
            menu.bgDefault = Room.Of("world/round-table"),
            Room.Floor(menu.table = Ui.Layers().Fill().Object),
            menu.fgDefault = Ui.Layers().Fill().Object,
            menu.confetti = Ui.Make(new Confetti(), []).Fill().Object,
            Ui.Safe(
                Ui.Row(40, menu.again.button.Width(400), (menu.openAll = Ui.Button("SHOP_OPEN_ALL", Look.Go, menu.OpenAll, height: 108)).Width(360)).At(Align.Bottom, 0, -28),
                menu.count.At(Align.BottomRight, -32, -52))).Fill();
    }).Object;

    /// <summary>In a narrow window the chests move together, so that none is out of sight.</summary>
    protected override void OnFrame()
    {
        var things = (RectTransform)table.Transform;
        if (table.Parent?.Transform is not RectTransform room || room.Object.Parent?.Transform is not RectTransform window) return;
        things.Pivot = middle;
        // Dividing by the room's scale gives the window's width in the room's own measure. A width
        // of 1395 gives 0.75, and anything from 1860 up stays at 1. The pivot is the point towards
        // which the chests gather.
        things.Scale = new Vector2(MathF.Min(1, window.Size.X / room.Scale.X / RingWidth));
    }

    void ClearTable()
    {
        foreach (var thing in table.Children.ToArray()) thing.DestroyNow();
        confetti.IsActive = false;
    }

    /// <summary>What stands nearer hides what stands behind it.</summary>
    void Arrange()
    {
        // Chests take the last places among the children: with 12 children and 10 chests they
        // start at 2, and other things stay behind them.
        var place = table.Children.Count - chests.Count;
        foreach (var chest in chests.OrderBy(chest => chest.Depth)) chest.Object.Index = place++;
    }

    void ShowState()
    {
        // An empty table counts as all open, so the button and the count are hidden then, too.
        openAll.Object.IsActive = !AreAllOpen;
        openAll.Label!.Key = opensAll ? "SKIP" : "SHOP_OPEN_ALL";
        count.Object.IsActive = !AreAllOpen;
        opened.Says("SHOP_CHESTS_OPEN", $"{chests.Count(chest => chest.IsOpen)}", $"{chests.Count}");
        again.Init(purchase.ShopData);
        // ShowState also runs on a repeat while the page is enabled, so an offer that expires
        // locks this button without a tap.
        again.button.IsInteractable = Obstacle is null;
    }

    void Cheer()
    {
        // Switched off first, so that a second great chest starts the confetti anew while it is
        // still on from the one before.
        confetti.IsActive = false;
        confetti.IsActive = true;
        SoundManager.GetInstance()?.PlayJingle(greatSound);
    }
}
