/*
 * Builds a stage for one toy, with its viewer, podium, glow, names, class and trait, and fills it
 * from the toy's data. Make lays everything out once and leaves the texts empty; InitUnit then has
 * to be called, and may be called again to present another toy. Rarity shows only as the colour of
 * the glow. A tap on the viewer comes back through UnitViewerHit and plays an animation.
 */
namespace TinAndThread;

/// <summary>A toy on its music box with its name, for whoever presents one.</summary>
public sealed class UnitTemple : Component
{
    public required UnitViewerImage unitViewer;
    public required Label unitTitle, unitName, gift;
    public required ClassTraitItem classItem;
    public ClassTraitItem? traitItem;
    public required MultiStateUI rarity;

    /// <summary>By <see cref="Rarity"/>.</summary>
    public required MultiStateUI.State[] rarityStates;

    public UnitViewerImage UnitViewer => unitViewer;

    public static UnitTemple Make(float height)
    {
        Label title = Ui.Text("", Style.Note).Aligned(Align.Centre), name = Ui.Text("", Style.Reward).Aligned(Align.Centre).Shrinks(40), gift = Ui.Text("", Style.Heading.Sized(36) with { Colour = Palette.Gold }).Aligned(Align.Centre);
        UiClassTraitItem element = UiClassTraitItem.Named(54), trait = UiClassTraitItem.Named(54);
        // The viewer's tap handler needs the temple, which is only made further down from the
        // viewer itself, so the handler captures this variable.
        UnitTemple temple = null!;
        var viewer = UnitViewerImage.Make(900, height, () => temple.UnitViewerHit());
        // The podium is no wider than suits the toy.
        var podium = MathF.Min(640, height * 1.45f);
        // The podium hangs this far below the stage, and the space of the same height in the
        // column keeps the name clear of it. A height of 400 gives a podium of 580 and 101.5 here.
        var below = podium * 0.175f;
        var glow = Ui.Glow(Palette.Gold).Size(height * 1.9f, height * 1.7f).At(Align.Centre, 0, -40);
        var stage = Ui.Layers(glow, Ui.Make(new LightRays { Strength = 0.3f }, []).Size(height * 2.4f, height * 2.4f).At(Align.Centre, 0, -40),
            Ui.Picture("world/podium", podium, podium * 220 / 640).At(Align.Bottom, 0, below), viewer).Size(900, height);
        var column = Ui.Column(6, Ui.Row(0, stage).Aligned(Align.Centre), Ui.Space(below), name, gift, title, Ui.Row(28, element, trait).Aligned(Align.Centre).Height(60));
        // Enum.GetValues sorts by value and InitUnit picks a state with the rarity cast to a
        // number, so Rarity has to run from 0 without gaps. The colour is looked up when a state
        // is applied, not here.
        temple = column.With(new UnitTemple
        {
            unitViewer = viewer, unitTitle = title, unitName = name, gift = gift, classItem = element, traitItem = trait, rarity = column.With(new MultiStateUI()),
            rarityStates = [.. Enum.GetValues<Rarity>().Select(rarity => (MultiStateUI.State)(() => glow.From = GameDataManager.Current!.GetRarity(rarity).color.WithAlpha(170)))],
        });
        return temple;
    }

    public void InitUnit(PlayableUnitData unitData)
    {
        // Only an empty title gives way to the description.
        unitTitle.Says(unitData.titleLoca == "" ? unitData.descriptionLoca : unitData.titleLoca);
        unitName.Says(unitData.firstNameLoca);
        gift.Says(unitData.GiftKey);
        // A toy without a prefab hides the viewer and skips its Init, while the texts, class and
        // rarity are still filled in.
        unitViewer.Object.IsActive = unitData.prefabAssetReference is not null;
        if (unitData.prefabAssetReference is not null) unitViewer.Init(unitData, null, unitData.unitDetailScaleModifier);
        unitViewer.SetUnit(unitData, unitData.unitDetailScaleModifier);
        // The first class in the list that shares a bit with the toy's mask wins, even if later
        // ones match too. Without a match an empty entry is set, so nothing stays from the toy
        // before.
        classItem.Set(GameDataManager.Current!.GetClassDatas().FirstOrDefault(data => (data.unitClass & unitData.classMask) != 0) ?? new(), 1);
        traitItem?.Set(GameDataManager.Current.GetTraitDatas().FirstOrDefault(data => (data.unitTrait & unitData.traitMask) != 0) ?? new(), 1);
        rarity.ChangeState(rarityStates[(int)unitData.rarity]);
    }

    /// <summary>False when the toy has nothing to show for it.</summary>
    public bool TriggerUnitAnimator(string anim) => unitViewer.TriggerAnimator(anim);
    public void UnitViewerHit() => TriggerUnitAnimator("HitSmall");
}
