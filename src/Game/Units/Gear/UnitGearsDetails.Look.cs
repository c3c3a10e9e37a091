using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A tailor's pattern: every piece is sewn to the place where it is worn.</summary>
public sealed partial class UnitGearsDetails
{
    const float Width = 704, FigureHeight = 318, FeetY = 350, SlotX = 118;

    /// <summary>A little more than the other pages have.</summary>
    public const float Height = 388;

    static readonly SKColor chalk = new(0xffebcfa0);

    /// <summary>Where each piece is worn: from the middle to the side, and up from the feet, in parts of the toy's height.</summary>
    static readonly (SlotType Type, bool IsLeft, Vector2 Place)[] places =
    [
        (SlotType.HEAD, true, new(-0.16f, 0.78f)), (SlotType.HANDS, true, new(-0.19f, 0.3f)), (SlotType.RELIC, true, new(-0.08f, 0.16f)),
        (SlotType.CHEST, false, new(0.08f, 0.3f)), (SlotType.LEGS, false, new(0.1f, 0.15f)), (SlotType.FEET, false, new(0.1f, 0.04f)),
    ];

    readonly List<UISlot> slots = [];
    Image silhouette = null!;
    Seams seams = null!;
    SceneObject tabMark = null!;

    /// <summary>Stands under the pattern.</summary>
    public SceneObject Foot { get; private set; } = null!;

    public static UnitGearsDetails Make()
    {
        Label title = Ui.Text("", Style.Heading.Sized(34)), closed = Ui.Text("", Style.Paper.Sized(30)).Aligned(Align.Centre);
        (closed.Wraps, closed.MostLines) = (true, 3);
        var fuse = Ui.Button("GEAR_FUSE", Look.Go, height: 96);
        var costs = UICostList.Row(2, Style.Button.Sized(32));
        var hint = Ui.Row(24, Ui.Picture("world/mine-cart", 140, 108), Ui.Paragraph("GEAR_WHERE", Style.Note).Wide()).Aligned(Align.Centre);
        var silhouette = Ui.Make(new Image(), []).Size(300, FigureHeight).At(Align.Top, 0, FeetY - FigureHeight);
        (silhouette.OwnMaterial.Flash, silhouette.OwnMaterial.FlashColour) = (1, chalk);
        var seams = Ui.Make(new Seams(), []).Fill();
        var block = new UnitGearsDetails
        {
            title = title, closedText = closed, costs = costs, upgradeButton = fuse.With(new MultiStateButton { button = fuse }), hint = hint.Object, silhouette = silhouette, seams = seams,
            Foot = Ui.Column(18, Ui.Row(12, title, Ui.Space(), costs).Height(48), hint, fuse).Object,
        };
        block.buttonStates =
        [
            State("GEAR_FUSE", Look.Resting, block.OnLockedButton), State("GEAR_FUSE", Look.Go, block.UpgradeTier), State("", Look.Resting, static () => { }), new() { changes = () => fuse.Object.IsActive = false },
        ];
        return Ui.Piece(Kit.Card, Ui.Layers(silhouette, seams, closed.At(Align.Centre).Size(Width - 120, 140)).Fill()).Fill((0, 0, 0, UnitDetail.PageHeight - Height)).With(block);

        MultiStateButton.ButtonState State(string key, ButtonLook look, Action clicked) => new()
        {
            changes = () =>
            {
                fuse.Object.IsActive = true;
                fuse.Look = look;
                if (key != "") fuse.Label!.Says(key);
            },
            onClick = clicked,
        };
    }

    /// <summary>Something lies ready to be put on.</summary>
    public void MarkTab(Tab tab)
    {
        tabMark = Badge.Mark(34, isUpgrade: true).At(Align.TopRight, 6, -8).Object;
        tab.Object.Add(tabMark);
    }

    void ShowPattern(PlayableUnitData toy, PlayableUnitConfig? unit)
    {
        silhouette.Picture = toy.prefabAssetReference?.id is { } look ? Pictures.Find("figures/" + look) : null;
        silhouette.IsEnabled = silhouette.Picture is not null;
        seams.Threads.Clear();
        foreach (var slot in slots) slot.Object.DestroyNow();
        slots.Clear();
        if (unit?.GearTier is not { } tier) return;
        var shown = places.Where(place => tier[place.Type]?.gear is not null).ToLookup(place => place.IsLeft);
        var rows = Math.Max(shown[true].Count(), shown[false].Count());
        foreach (var side in shown)
            foreach (var (row, place) in side.Index()) Place(unit, tier[place.Type]!, place, (row + 0.5f) / side.Count(), rows > 2 ? 70 : 116);
    }

    void Place(PlayableUnitConfig unit, GearSetData.SlotConfig config, (SlotType Type, bool IsLeft, Vector2 Place) place, float down, float size)
    {
        const float nameHeight = 26;
        // Clear of the ring round what can be put on.
        var nameBelow = nameHeight + 4 + size * 0.08f;
        var (x, y) = (place.IsLeft ? SlotX : Width - SlotX, 16 + (Height - 40) * down - nameHeight / 2);
        var slot = UISlot.Make(size).At(Align.TopLeft, x - size / 2, y - size / 2);
        slot.Object.Add(Ui.Text(config.gear!.nameLoca, Style.Paper.Sized(22)).Aligned(Align.Centre).Shrinks(14).Size(210, nameHeight).At(Align.Bottom, 0, nameBelow).Object);
        slot.Get<TouchArea>()!.Reach = (40, 4, 40, nameBelow);
        Object.Add(slot);
        slots.Add(slot);
        var isWorn = unit.equippedSlots.Contains(place.Type);
        slot.Init(config, isWorn, unit.GetLevel(), () => MenuLoader.GetInstance()!.OpenMenu(new MenuGearOverview.NavigationData(unit, config)));
        seams.Threads.Add((new(x + (place.IsLeft ? 1 : -1) * (size / 2 + 4), y), new(Width / 2 + place.Place.X * FigureHeight, FeetY - place.Place.Y * FigureHeight), isWorn));
    }
}
