/*
 * Builds the controls that a player touches or reads: buttons, slider, switch, text field,
 * progress bar, long lists and scroll views. A method first makes the visible parts, then hands
 * them to Make twice over: as children, so that they are drawn, and as properties of the
 * controlling component, so that it can reach them. Optional parts are passed as null, which Make
 * leaves out. Starting values are set after Make, when the component has its parts, and before the
 * caller's handler is attached, so building a control does not call that handler.
 */
using System.Numerics;

namespace Engine;

public static partial class Ui
{
    /// <summary>
    /// Larger than the track, which is 28 high: centred on it, the knob stands out by 20 above and
    /// below.
    /// </summary>
    const float KnobSize = 68;

    /// <summary>Scrolling content may stand out at the sides, with shadows and tags.</summary>
    const float Overhang = 24;

    /// <summary>Icon and text stand side by side in the middle. A price is part of the text: <c>"Again  &lt;sprite name=currency-energy&gt;6"</c></summary>
    public static Button Button(string? key, ButtonLook look, Action? clicked = null, string? icon = null, float height = 84)
    {
        // The text grows with the button: a height of 84 gives 33.6, rounded to 34, which is the
        // size of Style.Button itself. Sized scales the outline along with it.
        var label = key is null ? null : Text(key, Style.Button.Sized(MathF.Round(height * 0.4f)));
        if (label is not null) (label.Align, label.SmallestSize) = (Align.Centre, 20);
        var picture = icon is null ? null : Icon(icon, MathF.Round(height * 0.54f));
        // Either part may be null, so the same row serves a button with an icon, a text or both.
        var content = Row(height * 0.14f, picture, label);
        // LayerLayout makes the row as large as the whole inside of the button, so the row itself
        // has to bring its parts to the middle.
        content.Align = Align.Centre;
        // A button without text keeps narrow sides of 12; with text they follow the height, 27 at
        // a height of 84.
        var sides = key is null ? 12 : MathF.Round(height * 0.32f);
        // The padding below is the foot of the look, so the content is centred on the face above
        // it and not on the whole picture.
        var button = Make(new Button { Look = look, Content = content.Rect, Label = label, Icon = picture }, [content],
            new Image { Piece = look.Normal, TakesFingers = true }, new LayerLayout { Padding = (sides, 0, sides, look.Foot) });
        if (clicked is not null) button.Clicked += clicked;
        return button.Height(height);
    }

    public static Button RoundButton(string icon, ButtonLook look, Action? clicked = null, float size = 84)
    {
        // At the usual size of 84 the icon becomes 49, and 44 at a size of 76.
        var picture = Icon(icon, MathF.Round(size * 0.58f));
        var content = Row(0, picture);
        content.Align = Align.Centre;
        // A look without a round variant is used as it is.
        var round = look.Round ?? look;
        var button = Make(new Button { Look = round, Content = content.Rect, Icon = picture }, [content],
            new Image { Piece = round.Normal, TakesFingers = true }, new LayerLayout { Padding = (0, 0, 0, look.Foot) });
        if (clicked is not null) button.Clicked += clicked;
        return button.Size(size, size);
    }

    /// <summary>Anything as a button, without a look of its own.</summary>
    public static Button Touchable(Action clicked, params ReadOnlySpan<SceneObject?> children)
    {
        // No Image is made here, so only the children are seen. They fill the button, which wants
        // the room of the largest of them.
        var button = Make(new Button(), children, new TouchArea(), new LayerLayout());
        button.Clicked += clicked;
        return button;
    }

    /// <summary>A row with a name, a slider and its value in percent.</summary>
    public static Slider Slider(string key, Action<float>? changed = null, string? icon = null, string colour = "blue", float width = 330, float value = 0)
    {
        // Fill and knob become children of the track, so their places are relative to it and not
        // to the row.
        var fill = Piece(Kit.Bar(colour)).Fill();
        var knob = Picture("ui/slider-knob", KnobSize, KnobSize).At(Align.Centre);
        var track = Piece(Kit.Track, fill, knob).Size(width, 28);
        // A width of its own for the number, so that the track beside it need not move when the
        // number gets more digits.
        var number = Text("", Style.Paper).Aligned(Align.Right).Width(70);
        var slider = Make(new Slider { Track = track.Rect, Fill = fill, Knob = knob.Rect, Number = number },
            [icon is null ? null : Icon(icon, 58), Text(key, Style.Paper).Wide(), track, Space(8), number],
            new StackLayout(isColumn: false) { Spacing = 20 }, new TouchArea());
        // Set before the handler below is attached; a caller that needs the starting value must
        // use the one it passed.
        slider.Value = value;
        if (changed is not null) slider.Changed += changed;
        return slider.Height(84);
    }

    /// <summary>A row with a name and a switch; the whole row can be tapped.</summary>
    public static Toggle Switch(string key, Action<bool>? changed = null, string? icon = null, bool isOn = false)
    {
        // Both pictures are made once and lie over each other in the same place; the Toggle gets
        // both.
        Image on = Piece(Kit.SwitchOn).Fill(), off = Piece(Kit.SwitchOff).Fill(), knob = Picture("ui/switch-knob", 70, 70).At(Align.Left);
        // The way is 3 wider than the switch on either side: 134 instead of 128, which leaves 64
        // beside the knob of 70.
        var way = Layers(knob).Fill((-3, 0));
        var toggle = Make(new Toggle { On = on, Off = off, Knob = knob.Rect },
            [icon is null ? null : Icon(icon, 58), Text(key, Style.Paper).Wide(), Layers(off, on, way).Size(128, 64)],
            new StackLayout(isColumn: false) { Spacing = 20 }, new TouchArea());
        // Puts the switch into its starting state without telling anyone.
        toggle.Set(isOn, tells: false);
        if (changed is not null) toggle.Changed += changed;
        return toggle.Height(84);
    }

    /// <summary>A line for the player's typing.</summary>
    public static TextField Field(string hint, Action<string>? submitted = null, int mostCharacters = 0)
    {
        // The typed text starts empty. It lies over the hint in the same place, with the caret on
        // top of both.
        var label = Text("", Style.Label).Fill();
        var hinted = Text(hint, Style.Note with { Colour = new(0xff9a86c0) }).Fill();
        var caret = Colour(Palette.Gold).At(Align.TopLeft);
        // The layers are clipped, so a text longer than the line does not run over the frame. Of
        // the height of 76 the padding leaves 52 for them.
        var field = Make(new TextField { Label = label, Hint = hinted, Caret = caret, MostCharacters = mostCharacters },
            [Layers(hinted, label, caret).Clipped()], new Image { Piece = Kit.Field, TakesFingers = true }, new LayerLayout { Padding = (28, 12) });
        if (submitted is not null) field.Submitted += submitted;
        return field.Height(76);
    }

    /// <summary>
    /// The text is a key like any other, so it is translated; without one there is no label at all.
    /// A thin bar differs in its pieces and its height, 20 instead of 32.
    /// </summary>
    public static ProgressBar Bar(string colour, float value, string? text = null, bool isThin = false)
    {
        var fill = Piece(isThin ? Kit.ThinBar(colour) : Kit.Bar(colour)).Fill();
        var label = text is null ? null : Text(text, Style.Picture.Sized(24)).Aligned(Align.Centre).Fill();
        var bar = Make(new ProgressBar { Fill = fill, Label = label }, [fill, label], new Image { Piece = isThin ? Kit.ThinTrack : Kit.Track });
        bar.Value = value;
        return bar.Height(isThin ? 20 : 32);
    }

    /// <summary>A long list of rows of one size, to stand in a scroll view; <see cref="RowList.Count"/> says how many.</summary>
    public static RowList Rows<T>(Vector2 size, float spacing, Func<T> makeRow, Action<T, int> fill, int lanes = 1) where T : Component => Make(new RowList
    {
        // Bind looks up the T on the row it is given, so the component that makeRow returns must
        // sit on the row's own object, as it does for everything built with Make.
        RowSize = size, Spacing = new Vector2(spacing), Lanes = lanes, MakeRow = () => makeRow(), Bind = (row, index) => fill(row.Get<T>()!, index),
    }, []);

    /// <summary>Stands at the right or lower edge of what its view is in.</summary>
    public static ScrollBar ScrollBar(ScrollView view)
    {
        // The handle keeps a margin of 2 inside the track.
        var handle = Piece(Kit.ScrollHandle).Fill(2);
        // The direction is read from the view once, here; a view whose direction is changed later
        // needs a new bar.
        var bar = Make(new ScrollBar { View = view, Handle = handle, IsAcross = view.Across }, [handle], new Image { Piece = Kit.ScrollTrack, TakesFingers = true, Reach = 16 });
        return view.Across ? bar.Height(18) : bar.Width(18);
    }

    /// <summary>Scrolls downwards through its content.</summary>
    public static ScrollView Scroll(SceneObject content) => MakeScroll(content, across: false);
    /// <summary>
    /// Scrolls sideways; the content takes its height from the view and its width from what stands
    /// in it.
    /// </summary>
    public static ScrollView ScrollAcross(SceneObject content) => MakeScroll(content, across: true);

    /// <summary>
    /// Prepares the content for scrolling in one direction. Its transform must be a RectTransform,
    /// or the cast throws. Pivot, anchors and offsets that it had before are overwritten.
    /// </summary>
    static ScrollView MakeScroll(SceneObject content, bool across)
    {
        var rect = (RectTransform)content.Transform;
        rect.Pivot = default;
        // Stretches the content over the side that does not scroll: anchors from (0, 0) to (1, 0)
        // span the width of a view that scrolls downwards.
        rect.SetAnchors(default, across ? Vector2.UnitY : Vector2.UnitX);
        rect.SetOffsets(default, default);
        // Fits only the direction that scrolls. Fitting the other one too would overrule the
        // anchors, which tie it to the view.
        content.Add(new FitToContent(across, !across));
        // The mask is widened by Overhang only across the scrolling direction; along it, content
        // is cut exactly at the edge of the view.
        return Make(new ScrollView { Content = rect, Across = across, Down = !across }, [content],
            new Mask { Margin = across ? (0, -Overhang) : (-Overhang, 0) }, new TouchArea());
    }
}
