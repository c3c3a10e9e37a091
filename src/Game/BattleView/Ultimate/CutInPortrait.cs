/*
 * Shows one figure at a time at the bottom left, sliding it in for a cut-in and destroying it on
 * Hide.
 */
namespace TinAndThread;

/// <summary>The portrait of the unit that is about to do its best.</summary>
public sealed class CutInPortrait : UiBehaviour
{
    const float Width = 860, Height = 900;

    FigureView? view;

    public static CutInPortrait Make()
    {
        var portrait = Ui.Make(new CutInPortrait(), []);
        portrait.Size(Width, Height).At(Align.BottomLeft);
        return portrait;
    }

    public void SlideIn(FigureLook? look)
    {
        // Clears the last figure first, so a null look leaves the portrait empty.
        Hide();
        if (look is null) return;
        view = Ui.Figure(look.Id, Width, Height);
        Object.Add(view);
        // Starts a full width to the left, and BackOut carries it a little past 0 before it
        // settles.
        Tween.Value(-Width, 0, 0.3f, x => Transform.X = x).Unscaled().Ease(Easing.BackOut).Of(view);
    }

    public void Hide()
    {
        view.OrNull()?.Object.Destroy();
        view = null;
    }
}
