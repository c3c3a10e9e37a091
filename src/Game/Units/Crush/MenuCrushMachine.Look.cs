using System.Collections;
using System.Numerics;

namespace TinAndThread;

public sealed partial class MenuCrushMachine
{
    const float TrayWidth = 960, TrayHeight = 812, Rim = 26, Cell = 151, MillY = -474, ChewTime = 1.1f;

    static readonly Piece tray = new("ui/tray", 40);

    SceneObject empty = null!;
    Label emptyText = null!;
    ScrollView scroll = null!;
    GridLayout grid = null!;
    Image mill = null!, thimble = null!;
    LoadedImage food = null!, crushedItem = null!, crushResult = null!;
    Label crushedAmount = null!, resultAmount = null!;
    TextSlider slider = null!;
    CostButton crushButton = null!;

    [Screen(ScreenType.CRUSH_MACHINE, IsPassing = true)]
    static SceneObject Template() => Ui.For<MenuCrushMachine>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.LEVELING_CURRENCY, HeaderSide.RIGHT), new(HeaderEnum.SHOP_BUTTON, HeaderSide.RIGHT)];
        (menu.title, menu.musicConfig) = ("CRUSH_MACHINE_HEADER", MusicEnum.MAIN_MENU);
        menu.grid = Ui.Make(new GridLayout { CellSize = new(Cell) }, []);
        menu.scroll = Ui.Scroll(menu.grid);
        menu.empty = Ui.Piece(Kit.Card, (menu.emptyText = Ui.Paragraph("", Style.Paper)).Aligned(Align.Centre).In(30)).Size(640, 170).At(Align.Centre).Object;
        return Ui.Layers(
            WindowSill.Make(),
            Ui.Safe(
                (menu.crushFilter = CrushFilter.Bar()).At(Align.TopLeft, 44, 142),
                Ui.Piece(tray, Ui.Layers(menu.scroll, menu.empty).Fill(Rim)).Size(TrayWidth, TrayHeight).At(Align.TopLeft, 44, 222),
                menu.Machine(), menu.Panel().Size(816, 438).At(Align.BottomRight, -32, -32))).Fill();
    }).Object;

    SceneObject Machine()
    {
        food = LoadedImage.Icon(120, 120);
        mill = Ui.Picture("world/crush-mill", 376, 498).At(Align.Bottom, -110, 0);
        thimble = Ui.Picture("world/thimble", 172, 215).At(Align.Bottom, 190, 0);
        return Ui.Layers(Ui.Glow(Palette.Orange.WithAlpha(90)).Size(1100, 900).At(Align.Bottom, 0, 160), food.icon!.At(Align.Bottom, -124, -318), mill, thimble)
            .Size(816, 500).At(Align.BottomRight, -32, MillY).Object;
    }

    LayerLayout Panel()
    {
        (crushedItem, crushResult) = (LoadedImage.Icon(120, 120), LoadedImage.Icon(120, 120));
        (crushedAmount, resultAmount) = (Ui.Text("", Style.Hero.Sized(44)), Ui.Text("", Style.Hero.Sized(48) with { Colour = Palette.Gold }));
        slider = TextSlider.Make(704, marks: 0);
        slider.AddOnValueChangedCallback(_ => ShowResult());
        crushButton = CostButton.Make("CRUSH_MACHINE_CRUSH", Look.Go, OnCrushButton, height: 96);
        return Ui.Panel(Ui.Column(14,
            Ui.Row(18, crushedItem, crushedAmount.Wide(), Ui.Icon("sign-play", 76), Ui.Space(), crushResult, resultAmount).Height(124),
            slider, crushButton));
    }

    void FitGrid(int count)
    {
        var total = CalculateGridSize(TrayWidth - 2 * Rim, TrayHeight - 2 * Rim, Cell, 0, count);
        while (elements.Count < total) elements.Add(new Template<ItemGridElement>(() => ItemGridElement.Make(Cell)).Place(grid.Object));
        foreach (var (index, element) in elements.Index()) element.Object.IsActive = index < total;
        scroll.Position = default;
    }

    void ShowChosen()
    {
        crushedItem.LoadIcon(chosen?.iconRef);
        crushResult.LoadIcon((chosen ?? GameDataManager.Current!.GetItemDataList().Values.First(item => item.IsCrushable)).conversion.item!.iconRef);
        food.LoadIcon(chosen?.iconRef);
        var held = chosen?.GetQuantity() ?? 0;
        slider.Init(0, held, held);
        ShowResult();
    }

    void ShowResult()
    {
        crushedAmount.Text = TextProvider.BigNumbers(slider.Value);
        resultAmount.Text = TextProvider.BigNumbers(chosen is null ? 0 : CrushNetworkHelper.GetResult(chosen, slider.Value));
        crushButton.ButtonUpdateUI(GameDataManager.Current!.ConversionCosts.GetCosts(ItemData.Conversion.Type.CRUSH), slider.Value < 1 ? TextProvider.GetText("CRUSH_MACHINE_NOTHING") : null);
    }

    /// <summary>The mill chews, and what it made flies over the thimble to its counter.</summary>
    IEnumerator PlayCrushAnimation(ItemData item)
    {
        isCrushing = true;
        SoundManager.GetInstance()?.PlayMenuSound(new MenuSound { clip = new("interface/level-up") });
        var fallen = food.icon!.Rect;
        Tween.Start(ChewTime * 0.35f, t => (fallen.Shift, fallen.Scale) = (new(0, 90 * t), new(1 - t))).Ease(Easing.In).Of(food.Object);
        Tween.Start(ChewTime, t =>
        {
            var bite = MathF.Abs(MathF.Sin(t * MathF.PI * 5)) * (1 - t * 0.5f);
            mill.Rect.Scale = new Vector2(1 + 0.05f * bite, 1 - 0.07f * bite);
            mill.Rect.Rotation = 2.5f * MathF.Sin(t * MathF.PI * 10) * (1 - t);
        }).Of(mill.Object);
        yield return Wait.Seconds(ChewTime);
        Tween.Value(1.25f, 1, 0.3f, scale => thimble.Rect.Scale = new Vector2(scale)).Ease(Easing.BackOut).Of(thimble.Object);
        if (Header.GetInstance() is { } header && item.conversion.item is { } made)
            ParticleMenuCreator.CreateParticle(ParticleToHeader.Of(made).particlesToSpawn, made.internalId, header.Object, thimble.Rect.ToWorld(new(thimble.Rect.Width / 2, 40)));
        (fallen.Shift, fallen.Scale) = (default, Vector2.One);
        isCrushing = false;
        headerInstance?.IncrementCurrencies();
        Redraw();
        // One tap too many finds the mill empty.
        Choose(null);
    }
}
