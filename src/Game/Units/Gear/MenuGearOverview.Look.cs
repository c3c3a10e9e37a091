using System.Numerics;

namespace TinAndThread;

public sealed partial class MenuGearOverview
{
    const float SheetWidth = 928, SheetHeight = 908, RecipeWidth = SheetWidth - 2 * 56, Floor = 270, ToySize = 520, PieceSize = 210, FlightTime = 0.35f;
    static readonly Vector2 besideToy = new(300, -Floor - 330), flight = new(-300, 210);

    static readonly TextStyle gain = Style.Heading.Sized(34) with { Colour = new(0xff8ce27a) };

    LoadedImage picture = null!;
    LayerLayout podium = null!;
    FigureView toy = null!;
    Label hp = null!, atk = null!, recipeTitle = null!, requiredLvl = null!;
    SceneObject stage = null!;
    Image recipe = null!;
    Button action = null!;
    Action? onAction;

    [Screen(ScreenType.GEAR_OVERVIEW)]
    static SceneObject Template() => Ui.For<MenuGearOverview>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.LEVELING_CURRENCY, HeaderSide.RIGHT)];
        menu.musicConfig = MusicEnum.MAIN_MENU;
        return Ui.Layers(
            WindowSill.Make(),
            Ui.Safe(
                (menu.stage = menu.Stage().Fill((0, 0, SheetWidth + 32, 0)).Object),
                menu.Sheet().Size(SheetWidth, SheetHeight).At(Align.Right, -32, 54))).Fill();
    }).Object;

    LayerLayout Stage()
    {
        picture = LoadedImage.Icon(PieceSize, PieceSize);
        return Ui.Layers(
            Ui.Glow(Palette.Green.WithAlpha(90)).Size(1100, 1000).At(Align.Bottom, 0, -40),
            Ui.Make(new LightRays { Strength = 0.12f }, []).Size(1300, 1300).At(Align.Bottom, 0, 100),
            Ui.Picture("world/podium", 640, 220).At(Align.Bottom, 0, -160),
            podium = Ui.Layers().Fill(),
            picture.icon!.At(Align.Bottom, besideToy.X, besideToy.Y),
            Ui.Row(22, Bonus("skill-heal", hp = Ui.Text("", gain)), Bonus("skill-attack-up", atk = Ui.Text("", gain))).At(Align.Bottom, 0, -60));

        static Image Bonus(string icon, Label amount) => Ui.Piece(Kit.Pill, Ui.Row(14, Ui.Icon(icon, 56), amount).Pad(20, 0, 32, 6)).Height(72);
    }

    LayerLayout Sheet()
    {
        var units = Ui.Row(16).Pad(8, 22, 8, 8);
        // There is nothing to choose among them: a finger only moves the row.
        units.Group().BlocksInput = false;
        unitList = new UnitItemList { scroll = Ui.ScrollAcross(units), prefab = new(() => UnitItem.Card(withShards: false)) };
        action = Ui.Button("", Look.Go, () => onAction?.Invoke(), icon: "sign-find", height: 96);
        return Ui.Panel(Ui.Column(0,
            Ui.Row(16, (recipeTitle = Ui.Text("", Style.Heading)).Wide(), requiredLvl = Ui.Text("", Style.Note)).Height(56), Ui.Space(8),
            (recipe = Ui.Piece(Kit.Card)).Height(226), Ui.Space(26),
            action, Ui.Space(24),
            Ui.Text("GEAR_WHO_WEARS", Style.Heading.Sized(34)).Height(48),
            unitList.scroll.Height(330)));
    }

    void ShowToy()
    {
        toy = Ui.Figure(Toy.unitData!.prefabAssetReference!.id, ToySize, ToySize).At(Align.Bottom, 0, -Floor);
        podium.Object.Add(toy.Object);
    }

    void ShowPiece()
    {
        picture.LoadIcon(Gear.iconRef);
        picture.icon!.Object.IsActive = !Toy.GetEquipped(Gear);
        Show(hp, Gear.hpBonus);
        Show(atk, Gear.atkBonus);
        foreach (var part in recipe.Object.Children.ToArray()) part.DestroyNow();
        var level = navigationData.gearSlotConfig.requiredLvl;
        requiredLvl.Object.IsActive = Toy.GetLevel() < level;
        requiredLvl.Says("GEAR_OVERVIEW_LEVEL_REQUIRED", $"{level}");
        recipeTitle.Says(Gear.recipe.IsEmpty ? "GEAR_ABOUT" : "GEAR_SEWN_FROM");
        var result = Piece(navigationData.gearSlotConfig, 1, isPart: false);
        recipe.Object.Add(Gear.recipe.IsEmpty ? About(result) : Recipe(result));
        ShowAction(result.Object.All<UISlot>().First().State);

        static void Show(Label text, int bonus)
        {
            text.Text = $"+{bonus}";
            text.Object.Parent!.Parent!.IsActive = bonus > 0;
        }
    }

    SceneObject About(StackLayout piece) => Ui.Row(36, piece, Ui.Paragraph(Gear.descriptionLoca, Style.Paper).Wide()).Pad(44, 20, 44, 24).Fill().Object;

    SceneObject Recipe(StackLayout result)
    {
        var row = Ui.Row(26).Pad(30, 20, 30, 24).At(Align.Centre);
        foreach (var part in Gear.recipe.ingredients) row.Object.Add(Piece(new(part.gear, 0), part.quantity, isPart: true).Object);
        row.Object.Add(Sign("+"));
        foreach (var cost in Gear.recipe.costs)
        {
            var amount = Ui.Text(TextProvider.BigNumbers(cost.quantity), Style.Paper).Aligned(Align.Centre);
            if (!cost.CanPay()) amount.Colour = missing;
            row.Object.Add(Ui.Column(12, Ui.Make(new Image { Picture = Pictures.Get(cost.item.iconRef!.id) }, []).Height(104), amount).Width(112).Object);
        }
        row.Object.Add(Sign("="));
        row.Object.Add(result.Object);
        // Many parts stand there smaller.
        Layout.RebuildNow(row.Rect);
        row.Rect.Scale = new Vector2(MathF.Min(1, RecipeWidth / row.Rect.Width));
        return row.Object;

        static SceneObject Sign(string text) => Ui.Text(text, Style.Paper.Sized(50) with { Colour = new(0xffb98e62) }).Object;
    }

    static readonly SkiaSharp.SKColor missing = new(0xffc23a3f), enough = new(0xff27801f);

    /// <summary>A piece with how many there are and how many it takes.</summary>
    /// <param name="isPart">The piece on this page is sewn from it; a tap leads to more of it.</param>
    StackLayout Piece(GearSetData.SlotConfig config, int needed, bool isPart)
    {
        var slot = UISlot.Make(120);
        var isWorn = !isPart && Toy.GetEquipped(config.gear!);
        slot.Init(config, isWorn, Toy.GetLevel(), isPart ? () => GetMore(config.gear!, slot.State) : null, isPart, needed);
        var held = isWorn ? needed : config.gear!.GetQuantity();
        var count = Ui.Text($"{held}/{needed}", Style.Paper).Aligned(Align.Centre);
        count.Colour = held >= needed ? enough : missing;
        return Ui.Column(12, Ui.Layers(slot.At(Align.Centre)).Size(120, 120), count).Width(120);
    }

    void ShowAction(UISlot.SlotState state)
    {
        (var key, action.Look, var icon, onAction) = state switch
        {
            UISlot.SlotState.AVAILABLE => ("GEAR_PUT_ON", Look.Go, "ui/icon-sign-plus", Equip),
            UISlot.SlotState.CRAFT_AVAILABLE => ("GEAR_CRAFT", Look.Reward, "items/needle-and-thread", Craft),
            UISlot.SlotState.CANT_CRAFT => ("GEAR_CRAFT", Look.Resting, "items/needle-and-thread", OnCantCraftButton),
            UISlot.SlotState.GO => ("GEAR_FIND", Look.Second, "ui/icon-sign-find", () => Find(Gear)),
            UISlot.SlotState.EQUIPPED => ("GEAR_WORN", Look.Resting, "ui/icon-mark-check", null),
            UISlot.SlotState.LOCKED => ("GEAR_OVERVIEW_LEVEL_REQUIRED", Look.Resting, "ui/icon-sign-lock", null),
            _ => ((string, ButtonLook, string, Action?))("FIND_SHARD_NOWHERE", Look.Resting, "ui/icon-sign-find", null),
        };
        action.Label!.Says(key, $"{navigationData.gearSlotConfig.requiredLvl}");
        action.Icon!.Picture = Pictures.Get(icon);
        // What does nothing doesn't sink or click either.
        action.Group().BlocksInput = onAction is not null;
    }

    /// <summary>The piece flies to the toy, which is glad of it and feels the difference at once.</summary>
    void ShowGain()
    {
        var piece = picture.icon!;
        piece.Object.IsActive = true;
        Tween.Start(FlightTime, t =>
        {
            piece.Rect.Shift = flight * t;
            piece.Group().Opacity = 1 - t * t;
        }).Of(piece.Object).Then(() =>
        {
            piece.Object.IsActive = false;
            toy.Figure.Play("cheer");
        });
        new Template<UnitLevelupFx>(UnitLevelupFx.Make).Place(stage).At(Align.Bottom, 0, -Floor - ToySize).UpdateStats(Gear.hpBonus, Gear.atkBonus);
        SoundManager.GetInstance()?.PlayMenuSound(new MenuSound { clip = new("interface/level-up") });
    }
}
