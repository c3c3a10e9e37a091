/*
 * Lays out the gift box with its compartments on the left and the choices for the selected one on
 * the right. Init calls PlaceCells once the groups are known; after that each change of
 * compartment runs ListChoices and ShowState. Cells, groups and selected loots share one index,
 * which ties a compartment to its choices and to what was picked. A tap on a card goes back to the
 * other half of the class, which fills the cell and moves on.
 */
using System.Numerics;

namespace TinAndThread;

public sealed partial class MenuCustomPack
{
    const float PanelWidth = 768, Apart = 32, CellMiddle = 74;
    const int Across = 3;

    /// <summary>Of more compartments each is smaller.</summary>
    const float MostCells = 3;

    static readonly Vector2 box = new(1088, 820), choice = new(206, 262);

    Label description = null!, groupName = null!;
    SceneObject gift = null!, choices = null!;
    SceneObject? room;
    ScrollView scroll = null!;
    UIShopCost cost = null!;
    CanvasGroup ribbon = null!;
    UiTimer uiTimer = null!;

    [Screen(ScreenType.CUSTOM_PACK)]
    static SceneObject Template() => Ui.For<MenuCustomPack>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT)];
        menu.musicConfig = MusicEnum.GACHA;
        menu.cost = UIShopCost.Make(Look.Go, menu.OpenConfirmPopup, 120);
        menu.cost.button.Content!.Object.Add(Ui.Text("SHOP_TIE_RIBBON", Style.Button.Sized(44)).Object, at: 0);
        // Fades the caption and the price together, as both lie in the button's content.
        menu.ribbon = menu.cost.button.Content.Object.Add(new CanvasGroup());
        menu.uiTimer = ShopCards.Timer(26);
        // Three cards of 206 with two gaps of 18 take 654 of the panel's 768, so a wider card or a
        // fourth column needs a wider panel.
        var list = Ui.Grid(Across, choice, 18);
        menu.choices = list.Object;
        return Ui.Layers(
            menu.room = Room.Of("world/gift-room"),
            Ui.Safe(
                (menu.gift = Ui.Layers(Ui.Picture("ui/gift-box", box.X, box.Y).Fill()).Size(box.X, box.Y).At(Align.BottomLeft, 0, -98).Object),
                Ui.Figure("bear-medic", 250, 250).At(Align.BottomLeft, 40, -30),
                (menu.description = Ui.Paragraph("", Style.Label.Sized(32))).Aligned(Align.Left).Shrinks().Height(84).Along(Align.Bottom, (340, 0, PanelWidth + 2 * Apart, 10)),
                Ui.Panel(Ui.Column(26,
                    Ui.Row(20, (menu.groupName = Ui.Text("", Style.Heading)).Shrinks().Wide(), menu.uiTimer.Container!).Height(56),
                    (menu.scroll = Ui.Scroll(list)).Tall())).Pad(46, 36, 40, 40).Width(PanelWidth).Along(Align.Right, (0, 144, Apart, 196)),
                menu.cost.button.Width(PanelWidth).At(Align.BottomRight, -Apart, -36))).Fill();
    }).Object;

    /// <summary>The box takes the room that the choices leave.</summary>
    protected override void OnFrame()
    {
        if (gift.Parent?.Transform is not RectTransform window) return;
        var rect = (RectTransform)gift.Transform;
        rect.Pivot = new Vector2(0, 1);
        // The panel and its margins take 832. A window of 1920 leaves exactly the 1088 of the box,
        // one of 1648 shrinks it to 0.75. The pivot at the bottom left keeps it in its corner.
        rect.Scale = new Vector2(MathF.Min(1, (window.Width - PanelWidth - 2 * Apart) / box.X));
    }

    void PlaceCells()
    {
        // Up to three compartments keep their full size; four get 0.75 each.
        var size = MathF.Min(1, MostCells / groups.Count);
        for (var i = 0; i < groups.Count; i++)
        {
            // A copy for the lambda. The loop variable is shared by all passes, so each cell would
            // otherwise select the number it ends on.
            var group = i;
            // Centres the row around the middle of the box: two cells stand at -180 and 180, four
            // at -342, -114, 114 and 342.
            var cell = PackCell.Make(() => OnCustomGroupSelected(group), size).At(Align.Centre, (i - (groups.Count - 1) / 2f) * (groups.Count > 2 ? 304 : 360) * size, CellMiddle);
            gift.Add(cell.Object);
            cells.Add(cell);
        }
    }

    /// <summary>A toy that is at home already stays out while there are others. After that its pieces are offered, and what they are good for is told.</summary>
    void ListChoices()
    {
        groupName.Key = groups[currentSelectedGroup].description;
        // They have to be gone at once, because the delay of each new card is taken from the
        // number of children.
        foreach (var old in choices.Children.ToArray()) old.DestroyNow();
        var things = groups[currentSelectedGroup].GetChoices();
        var hasNew = things.Exists(IsNew);
        // Without a new toy the first choice provides the text, so a group must offer at least one
        // thing.
        description.Key = hasNew ? purchase.ShopData.rewardDescriptionLoca : Given(things[0]).Item.descriptionLoca;
        for (var i = 0; i < things.Count; i++)
        {
            if (hasNew && !IsNew(things[i])) continue;
            // The place in the full list, not among the cards shown: when the first thing is left
            // out, the first card reports 1. The selection is looked up by this number later.
            var place = i;
            var card = Card(Given(things[i]), () =>
            {
                // A pick unsettles the page and may already show the next compartment, so a quick
                // second tap must not land on a card there.
                if (IsSettled) OnCustomLootSelected(place);
            });
            // Counted before the card is added: the first starts at once, the third after 0.08
            // seconds.
            Tween.Start(0.3f, t => card.Rect.Scale = new Vector2(0.8f + 0.2f * t)).Delay(choices.Children.Count * 0.04f).Ease(Easing.BackOut).Of(card.Object);
            choices.Add(card.Object);
        }
    }

    /// <summary>
    /// New means that the player would be given the very item on offer and not another in its
    /// place.
    /// </summary>
    static bool IsNew(NormalLootGroupData thing) => Given(thing).Item == thing.itemData;

    /// <summary>
    /// Falls back to the offered item and quantity when no other item is named.
    /// </summary>
    static (ItemData Item, long Amount) Given(NormalLootGroupData thing) =>
        OfflineHelper.GetGiven(thing.itemData, thing.quantity) is ({ } item, var amount) ? (item, amount) : (thing.itemData, thing.quantity);

    static Button Card((ItemData Item, long Amount) thing, Action tapped)
    {
        // A toy or its pieces go by the name of the unit; other things use their own.
        var (icon, name) = (LoadedImage.Icon(128, 128), Ui.Text((thing.Item as ShardItemData)?.GetPlayableUnitData()?.nameLoca ?? thing.Item.nameLoca, Style.Paper.Sized(25)).Aligned(Align.Centre).Shrinks(16));
        icon.LoadIcon(thing.Item.iconRef);
        var window = Ui.Piece(UiShopItemBase.WindowOf(thing.Item.Rarity), icon.At(Align.Centre), Ui.Text("×" + TextProvider.BigNumbers(thing.Amount), Style.Picture).At(Align.BottomRight, -10, -4)).Clipped(16);
        return Ui.Touchable(tapped, Ui.Piece(Kit.Card, Ui.Column(8, window.Tall(), name.Height(44)).Pad(12, 12, 12, 16)).Fill()).Size(choice.X, choice.Y);
    }

    void ShowState()
    {
        for (var i = 0; i < cells.Count; i++) cells[i].Show(i == currentSelectedGroup);
        cost.rests = NextEmpty != -1;
        cost.Init(purchase.ShopData);
        // Dimmed while a compartment is empty. A tap then leads to that compartment instead of the
        // purchase.
        ribbon.Opacity = cost.rests ? 0.6f : 1;
    }
}
