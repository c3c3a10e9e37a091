/*
 * Puts the content into the panel first, then the given parts that aren't null, and the ribbon
 * last. TitleOf relies on this order, as it takes the last label in the frame, hidden ones
 * included.
 */
namespace TinAndThread;

/// <summary>The panel of both results, with room for what stands over its ribbon.</summary>
static class ResultFrame
{
    const float Side = 48;
    /// <summary>
    /// InnerWidth is 880 - 2 * 48 = 784, the width into which RewardCards scales its columns.
    /// </summary>
    public const float Width = 880, InnerWidth = Width - 2 * Side;

    public static Appear Make(string title, string colour, SceneObject content, params ReadOnlySpan<SceneObject?> above)
    {
        var frame = Ui.Make(new Appear(), [content], new Image { Piece = Kit.Panel, TakesFingers = true }, new LayerLayout { Padding = (Side, 104, Side, 54) }, new CanvasGroup());
        foreach (var part in above)
            if (part is not null) frame.Object.Add(part);
        frame.Object.Add(Ui.Ribbon(title, colour, 62).At(Align.Top, 0, -62));
        return frame.Width(Width).At(Align.Centre, 0, 74);
    }

    public static Label TitleOf(Appear frame) => frame.Object.All<Label>(alsoInactive: true).Last();
}
