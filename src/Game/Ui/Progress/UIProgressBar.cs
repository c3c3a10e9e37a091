namespace TinAndThread;

/// <summary>A bar with its value and goal, and something to see when it is full.</summary>
public class UIProgressBar : ProgressText
{
    public required Image fill;
    public SceneObject? fullAnimation;

    /// <summary>As in lists of missions: the numbers stand behind the bar.</summary>
    public static UIProgressBar Row(string colour = "blue", float width = 400)
    {
        var bar = Ui.Bar(colour, 0, isThin: true).Width(width);
        var full = Ui.Piece(Kit.ThinBar("green")).Fill();
        bar.Object.Add(full.Object);
        var text = Ui.Text("", Style.PaperNote.Sized(24));
        return Ui.Row(16, bar, text).With(new UIProgressBar { fill = bar.Fill!, text = text, fullAnimation = full, color = Palette.Plum });
    }

    public void Refresh(long floor, long current, long goal)
    {
        fill.Object.IsActive = true;
        var ratio = Ratio(current - floor, goal - floor);
        if (fullAnimation is not null) fullAnimation.IsActive = ratio >= 1;
        fill.Fill = Math.Clamp(ratio, 0, 1);
        Set(current, goal);
    }

    public void ForceText(string text, bool fillActive)
    {
        if (this.text is not null) this.text.Text = text;
        fill.Object.IsActive = fillActive;
    }

    /// <summary>Where there is nothing to reach, it is reached.</summary>
    protected static float Ratio(double value, double goal) => goal <= 0 ? 1 : (float)(value / goal);
}
