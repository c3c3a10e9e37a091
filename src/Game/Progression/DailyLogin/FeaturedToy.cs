/*
 * Builds the display window for a calendar's main prize. Make lays out the window, the given
 * reward card and two empty texts; Show then fills them from the calendar. A calendar with a unit
 * gets a moving figure, or a drawing where the figure library has no such look, along with its
 * traits. One without a unit shows the first gift of its last day instead.
 */
namespace TinAndThread;

/// <summary>A toy in its window, with its name, what it is, and what is given on its day. It answers a tap.</summary>
sealed class FeaturedToy : UiBehaviour
{
    /// <summary>
    /// The height equals two rows of day cards in the popup, 2 * (248 + 28) - 28 = 524, so the two
    /// stand level.
    /// </summary>
    const float Width = 560, Height = 524, Room = 376, Size = 330, GiftSize = 240, TraitSize = 50;

    SceneObject window = null!;
    Label nameText = null!, titleText = null!;

    /// <summary>
    /// The reward is layered after the window, so what Show adds to the window later stays behind
    /// the card.
    /// </summary>
    public static FeaturedToy Make(DailyLoginReward reward) => Ui.For<FeaturedToy>(toy => Ui.Piece(Kit.Card, Ui.Column(2,
        Ui.Layers(
            toy.window = Ui.Piece(Kit.Window("violet")).Fill().Object,
            reward.At(Align.Right, -18, 0)).Height(Room),
        toy.nameText = Ui.Text("", Style.Paper.Sized(38)).Aligned(Align.Centre).Shrinks(),
        toy.titleText = Ui.Text("", Style.PaperNote.Sized(25)).Aligned(Align.Centre).Shrinks()).Pad(14, 14, 14, 22)).Size(Width, Height));

    public void Show(DailyLoginData calendar)
    {
        // Show only adds to the window and removes nothing, so it is meant to be called once. The
        // glow goes in first to lie behind the toy.
        window.Add(Ui.Glow(new(0xa0ffe0ff)).Size(420, 420).At(Align.Centre, -100, 0).Object);
        if (calendar.unit is not { } unit)
        {
            ShowGift(calendar.days.LastOrDefault()?.loots.FirstOrDefault()?.lootData.GetFeatureItem());
            return;
        }
        window.Add(unit.prefabAssetReference?.id is { } look && FigureLibrary.Current.Has(look) ? Living(look) : Drawing(calendar));
        window.Add(Traits(unit).At(Align.TopLeft, 16, 16).Object);
        nameText.Key = unit.firstNameLoca;
        // An empty title counts like a missing one, and the description takes its place.
        titleText.Key = unit.GetTitleLoca() is { Length: > 0 } title ? title : unit.descriptionLoca;
    }

    /// <summary>Where no toy waits, the last gift has the window.</summary>
    void ShowGift(ItemData? gift)
    {
        // Without a gift just the glow remains, and both texts stay empty.
        if (gift is null) return;
        var picture = LoadedImage.Icon(GiftSize, GiftSize);
        picture.LoadIcon(gift.iconRef);
        window.Add(picture.At(Align.Centre, -100, 0).Object);
        nameText.Key = gift.nameLoca;
    }

    static SceneObject Living(string look)
    {
        var toy = Ui.Figure(look, Size, Size);
        return Ui.Touchable(() => toy.Figure.Play("hurt-small"), toy).Size(Size, Size).At(Align.BottomLeft, 4, -18).Object;
    }

    /// <summary>Its element, its trade and how rare it is; each explains itself.</summary>
    static StackLayout Traits(PlayableUnitData unit)
    {
        var (data, traits) = (GameDataManager.Current!, Ui.Column(8));
        // A mask can hold several bits; the first kind in the list that shares one is taken. A
        // mask of 6 fits a kind of 2 as well as one of 4, and whichever is listed first is shown.
        FilterData?[] shown =
        [
            data.GetClassDatas().FirstOrDefault(kind => (kind.unitClass & unit.classMask) != 0), data.GetTraitDatas().FirstOrDefault(kind => (kind.unitTrait & unit.traitMask) != 0),
            data.GetRarityDatas().FirstOrDefault(kind => kind.rarity == unit.rarity),
        ];
        // OfType drops the nulls, so a kind that wasn't found leaves no empty icon.
        foreach (var filter in shown.OfType<FilterData>())
        {
            var icon = UiClassTraitItem.Make(TraitSize);
            traits.Object.Add(icon.Object);
            icon.Set(filter, 1);
        }
        return traits;
    }

    /// <summary>Of a toy that nobody has sewn yet.</summary>
    static SceneObject Drawing(DailyLoginData calendar)
    {
        // Half the difference in size is added to the left, which keeps the middle in place: a
        // scale of 0.8 gives 264 at 4 + 33 = 37, centred on 169 like the full 330 at 4.
        var size = Size * calendar.unitScale;
        return Ui.Make(new Image { Picture = Pictures.Find(calendar.unitSprite?.id ?? "") }, [])
            .Size(size, size).At(Align.BottomLeft, 4 + (Size - size) / 2, -18 - calendar.unitYOffset).Object;
    }
}
