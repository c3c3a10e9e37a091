using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Makes the parts of a screen, so that its code looks like its picture. Everything made here can stand as a child of everything else;
/// null is left out. How a part is placed is said after it: <c>Ui.Text("NAME").Wide()</c>, <c>Ui.Icon("nav-mail", 64).At(Align.TopRight, -32, 24)</c>
/// </summary>
public static partial class Ui
{
    static readonly GameLocal<Func<string, string>> translate = new(() => static text => text);
    static readonly GameLocal<bool> reducesMotion = new(() => false);

    /// <summary>Turns the keys of texts into the player's language. Setting it changes all texts on the screen.</summary>
    public static Func<string, string> Translate
    {
        get => translate.Value;
        set
        {
            translate.Value = value;
            RefreshTexts();
        }
    }

    /// <summary>Only fades remain, for players whom movement disturbs.</summary>
    public static bool ReducesMotion { get => reducesMotion.Value; set => reducesMotion.Value = value; }

    /// <summary>To be called when the language has changed.</summary>
    public static void RefreshTexts()
    {
        foreach (var label in World.Current.Scenes.All<Label>()) label.Translate();
    }

    /// <summary>
    /// Builds what belongs to a component, which can keep its parts in fields:
    /// <c>Ui.For&lt;PausePopup&gt;(popup => Ui.Popup("PAUSE", 880, popup.stage = Ui.Text("")))</c>
    /// </summary>
    public static T For<T>(Func<T, SceneObject> build) where T : Component, new()
    {
        var owner = new T();
        return build(owner).Add(owner);
    }

    /// <summary>A sheet over the whole window. Children fill it unless they are placed.</summary>
    public static Canvas Screen(string layer, params ReadOnlySpan<SceneObject?> children) =>
        Make(new Canvas { SortingLayer = layer }, children, new LayerLayout());

    /// <summary>The part of a screen that nothing covers; controls belong in it, backgrounds do not.</summary>
    public static SafeArea Safe(params ReadOnlySpan<SceneObject?> children) =>
        Make(new SafeArea(), children, new LayerLayout(), new LayoutElement { IsIgnored = true });

    public static StackLayout Column(float spacing, params ReadOnlySpan<SceneObject?> children) =>
        Make(new StackLayout(isColumn: true) { Spacing = spacing }, children);

    public static StackLayout Row(float spacing, params ReadOnlySpan<SceneObject?> children) =>
        Make(new StackLayout(isColumn: false) { Spacing = spacing }, children);

    /// <summary>Cells of one size in so many columns.</summary>
    public static GridLayout Grid(int columns, Vector2 cell, float spacing, params ReadOnlySpan<SceneObject?> children) =>
        Make(new GridLayout { CellSize = cell, Spacing = new(spacing), Constraint = GridConstraint.FixedColumnCount, ConstraintCount = columns }, children);

    /// <summary>One over the other, the last on top.</summary>
    public static LayerLayout Layers(params ReadOnlySpan<SceneObject?> children) => Make(new LayerLayout(), children);

    /// <summary>Room that pushes its neighbours apart.</summary>
    public static LayoutElement Space(float size = 0) => Make(new LayoutElement
    {
        MinWidth = size, MinHeight = size, PreferredWidth = size, PreferredHeight = size, FlexibleWidth = size > 0 ? 0 : 1, FlexibleHeight = size > 0 ? 0 : 1,
    }, []);

    /// <summary>A text by its key, or the text itself where there is nothing to translate.</summary>
    public static Label Text(string key, TextStyle? style = null) => Make(new Label { Style = style ?? Style.Label, Key = key }, []);

    /// <summary>A text over several lines.</summary>
    public static Label Paragraph(string key, TextStyle? style = null) =>
        Make(new Label { Style = style ?? Style.Note, Key = key, Wraps = true, Align = Align.TopLeft }, []);

    public static Image Icon(string name, float size) => Picture("ui/icon-" + name, size, size);

    public static Image Picture(string id, float width, float height) =>
        Make(new Image { Picture = Pictures.Get(id) }, []).Size(width, height);

    public static Image Piece(Piece piece, params ReadOnlySpan<SceneObject?> children) =>
        Make(new Image { Piece = piece }, children, new LayerLayout());

    public static Image Colour(SKColor colour, float radius = 0) => Make(new Image { Colour = colour, Radius = radius }, []);

    /// <summary>Lets a picture end softly, behind headers and texts.</summary>
    public static Gradient Fade(SKColor top, SKColor bottom) => Make(new Gradient { From = top, To = bottom }, []);

    /// <summary>Light that is strongest in the middle.</summary>
    public static Gradient Glow(SKColor colour) => Make(new Gradient { From = colour, To = colour.WithAlpha(0), IsGlow = true }, []);

    /// <summary>A living toy; its feet stand on the lower edge.</summary>
    public static FigureView Figure(string look, float width, float height) => Make(new FigureView(look), []).Size(width, height);

    /// <summary>Darkens what lies behind and takes its fingers.</summary>
    public static Image Veil(float darkness = 0.62f)
    {
        var veil = Colour(Palette.Veil.WithAlpha((byte)(darkness * 255))).Fill();
        veil.TakesFingers = true;
        return veil;
    }

    /// <summary>A component on a rectangle of its own, with children in it.</summary>
    public static T Make<T>(T component, ReadOnlySpan<SceneObject?> children, params ReadOnlySpan<Component> others) where T : Component
    {
        var made = new SceneObject(typeof(T).Name, new RectTransform(), component);
        foreach (var other in others) made.Add(other);
        foreach (var child in children)
            if (child is not null) made.Add(child);
        return component;
    }
}
