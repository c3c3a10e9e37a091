using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Cuts and sews an emblem: cloth, sign and colour. Whoever opened it decides when it closes.</summary>
public sealed class GuildIconPopup : BasePopup
{
    public sealed class NavigationData(Action<GuildInfo.Icon> callback, GuildInfo.Icon? icon) : NavigationLayerData(SceneType.MENU, ScreenType.GUILD_ICON_POPUP)
    {
        public readonly Action<GuildInfo.Icon> callback = callback;
        public readonly GuildInfo.Icon? icon = icon;
    }

    GuildBackgroundSelector bgSelector = null!;
    ImageSelector frontSelector = null!;
    ColorSelector colorSelector = null!;
    GuildInfo.Icon icon = new();

    static GuildIconLibrary Library => GameDataManager.Current!.GuildIcons;

    [Screen(ScreenType.GUILD_ICON_POPUP)]
    static GuildIconPopup Template() => Ui.For<GuildIconPopup>(popup =>
    {
        GridLayout cloths = Ui.Grid(1, new Vector2(162, 168), 16), signs = Ui.Grid(1, new Vector2(118, 122), 14), colours = Ui.Grid(1, new Vector2(92, 92), 13);
        popup.bgSelector = cloths.With(new GuildBackgroundSelector { prefab = new(UIGuildBackground.Make), container = cloths });
        popup.frontSelector = signs.With(new ImageSelector { prefab = new(Sign), container = signs });
        popup.colorSelector = colours.With(new ColorSelector { prefab = new(Swatch), container = colours });
        return Ui.Popup("GUILD_ICON_TITLE", 1160, Ui.Column(16,
            Ui.Text("GUILD_CLOTH", Style.Note.Sized(30)), Choice(cloths), Ui.Text("GUILD_SIGN", Style.Note.Sized(30)), Choice(signs), Ui.Text("GUILD_COLOUR", Style.Note.Sized(30)), Choice(colours),
            Ui.Button("GUILD_HANG_UP", Look.Go, popup.OnConfirm, height: 104).In((260, 18, 260, 0))), "orange", popup.OnReturnButton);
    });

    /// <summary>One row, which scrolls when it is longer than the popup. The ring round the chosen one stands out at its ends.</summary>
    static LayerLayout Choice(GridLayout things)
    {
        const float ring = 20;
        things.Constraint = GridConstraint.FixedRowCount;
        var view = Ui.ScrollAcross(things.Pad(ring, 0, ring, 0));
        return Ui.Layers(view.Fill((-ring, 0)), Ui.ScrollBar(view).Along(Align.Bottom, (0, 0, 0, -20))).Height(things.CellSize.Y);
    }

    static SelectableImage Sign()
    {
        SceneObject mark = Ui.Piece(Kit.FocusRing).Fill(-8);
        var picture = Ui.Make(new Image { Fit = ImageFit.Contain }, []).Fill((18, 14, 18, 22));
        var sign = new SelectableImage { selected = mark, image = picture };
        return Ui.Touchable(sign.OnClick, Ui.Piece(Kit.Card, picture), mark).With(sign);
    }

    static ColorButton Swatch()
    {
        SceneObject mark = Ui.Layers(Ui.Colour(Palette.Ink, 52).Fill(-8), Ui.Colour(Palette.Gold, 48).Fill(-4)).Fill();
        var button = Ui.Colour(SKColors.White, 42).Fill(4);
        var colour = new ColorButton { selected = mark, image = button };
        StackLayout holes = Ui.Row(10, Hole(), Hole()).Aligned(Align.Centre), more = Ui.Row(10, Hole(), Hole()).Aligned(Align.Centre);
        return Ui.Touchable(colour.OnClick, mark, Ui.Colour(Palette.Ink, 46).Fill(), button, Ui.Column(10, holes, more).Aligned(Align.Centre).Fill((0, 30))).With(colour);

        static Image Hole() => Ui.Colour(Palette.Ink, 6).Size(12, 12);
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        icon = ((NavigationData)navigationData).icon is { } given ? given with { } : new() { color = Library.Colors.FirstOrDefault() };
        InitColors();
        frontSelector.Init(Library.Fronts, icon.front, (sign, _) =>
        {
            icon.front = Library.Fronts.IndexOf(sign);
            foreach (var cloth in bgSelector.Items) cloth.SetPreview(sign);
        });
        bgSelector.Init(Library.Backgrounds, icon.bg, (cloth, _) => icon.bg = Library.Backgrounds.IndexOf(cloth), (_, item) =>
        {
            item.SetTint((SKColor)icon.color);
            item.SetPreview(Library.GetFront(icon.front));
        });
    }

    public void OnConfirm() => ((NavigationData)Data).callback(icon with { });

    /// <summary>A colour that the library lacks comes first.</summary>
    void InitColors()
    {
        var colour = (SKColor)icon.color;
        List<SKColor> colours = Library.Colors.Contains(colour) ? Library.Colors : [colour, .. Library.Colors];
        colorSelector.Init(colours, colours.IndexOf(colour), (chosen, _) =>
        {
            icon.color = chosen;
            foreach (var cloth in bgSelector.Items) cloth.SetTint(chosen);
        });
    }
}

public sealed class GuildBackgroundSelector : Selector<PictureReference, UIGuildBackground>;

/// <summary>A cloth to choose; it wears the chosen sign and colour.</summary>
public sealed class UIGuildBackground : Component, ISelectable<PictureReference>
{
    public required SceneObject selected;
    public required UIGuildIcon emblem;
    Action? onClick;

    public static UIGuildBackground Make()
    {
        SceneObject mark = Ui.Piece(Kit.FocusRing).Fill(-8);
        var emblem = UIGuildIcon.Make(126);
        var cloth = new UIGuildBackground { selected = mark, emblem = emblem };
        return Ui.Touchable(cloth.OnClick, Ui.Piece(Kit.Card, emblem.At(Align.Centre, 0, -4)), mark).With(cloth);
    }

    public void Init(PictureReference cloth, bool selected, Action onClick)
    {
        emblem.bg.LoadIcon(cloth);
        this.onClick = onClick;
        this.selected.IsActive = selected;
    }

    public void OnSelect() => selected.IsActive = true;
    public void OnDeselect() => selected.IsActive = false;
    public void OnClick() => onClick?.Invoke();
    public void SetTint(SKColor colour) => emblem.SetTint(colour);
    public void SetPreview(PictureReference? sign) => emblem.front.LoadIcon(sign);
}
