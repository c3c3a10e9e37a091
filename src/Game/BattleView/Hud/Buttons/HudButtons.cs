namespace TinAndThread;

/// <summary>What the buttons of the HUD share in their looks.</summary>
static class HudButtons
{
    public const float RoundSize = 84;

    /// <summary>Grey, but still there to be asked why.</summary>
    public static readonly ButtonLook Greyed = Look.Second.Round! with { Normal = Look.Second.Round!.Disabled, Pressed = Look.Second.Round!.Disabled };

    /// <summary>A round button with a short word.</summary>
    public static Button Round(string key, Action clicked)
    {
        var label = Ui.Text(key, Style.Button.Sized(28)).Aligned(Align.Centre).Shrinks(16);
        var content = Ui.Layers(label);
        var look = Look.Second.Round!;
        var button = Ui.Make(new Button { Look = look, Content = content.Rect, Label = label }, [content],
            new Image { Piece = look.Normal, TakesFingers = true }, new LayerLayout { Padding = (8, 0, 8, Look.Second.Foot) });
        button.Clicked += clicked;
        return button.Size(RoundSize, RoundSize);
    }
}
