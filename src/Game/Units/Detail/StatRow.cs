namespace TinAndThread;

/// <summary>One value of a unit: how far it has come, and what the next level adds.</summary>
public sealed class StatRow : Component
{
    public required ModifiedStat value;
    public required Label gain;
    public required ProgressBar bar;

    public static StatRow Make(string icon, string nameKey)
    {
        Label value = Ui.Text("", Style.Paper.Sized(32)).Aligned(Align.Right).Width(100), gain = Ui.Text("", Style.Paper.Sized(26)).Aligned(Align.Right).Width(70);
        var bar = Ui.Bar("orange", 0, isThin: true).Width(130);
        gain.Colour = new(0xff27801f);
        return Ui.Row(14, Ui.Picture(icon, 60, 60), Ui.Text(nameKey, Style.Paper.Sized(28)).Shrinks(22).Share(), bar, value, gain).Height(84)
            .With(new StatRow { value = value.With(ModifiedStat.Of(value, Palette.Plum, isOnPaper: true)), gain = gain, bar = bar });
    }

    /// <param name="most">Reached at the last level of the last star, so that the bar only ever grows.</param>
    public void Show(int now, int next, int most, ModifiedStat.Type look, string unit = "{0}")
    {
        value.SetState(look);
        value.Text = string.Format(unit, TextProvider.BigNumbers(now));
        gain.Text = next > now ? $"+{TextProvider.BigNumbers(next - now)}" : "";
        // Drawn so that the first levels can be seen to count too.
        bar.Value = most > 0 ? MathF.Sqrt(Math.Min(1, (float)now / most)) : 1;
    }
}
