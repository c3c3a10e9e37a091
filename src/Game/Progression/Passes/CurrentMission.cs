namespace TinAndThread;

/// <summary>The level that the player works on, and how far it is.</summary>
public sealed class CurrentMission : Component
{
    public required LoadedImage scoreIcon;
    public required UIProgressAnimatedBar progress;

    public static CurrentMission Make()
    {
        var icon = LoadedImage.Icon(84, 84);
        icon.Object.Add(new ParticleForceFieldProvider());
        var level = Ui.Text("", Style.Label);
        var bar = Ui.Bar("orange", 0, "").Width(560);
        var progress = bar.With(new UIProgressAnimatedBar
        {
            fill = bar.Fill!, text = bar.Label, color = Palette.Cream, levelText2 = level.With(new UiStrip { text = level, key = "PASS_LEVEL" }),
        });
        return Ui.Row(20, icon, Ui.Column(6, level, bar)).With(new CurrentMission { scoreIcon = icon, progress = progress });
    }

    /// <param name="goals">How much each level takes, from the one that was shown last to the present one.</param>
    public void Init(MissionData track, IReadOnlyList<long> goals, long from, long to, int baseLevel)
    {
        if (track.GetItemData() is { } item)
        {
            scoreIcon.LoadIcon(item.iconRef);
            scoreIcon.Get<ParticleForceFieldProvider>()!.SetDataId(item);
        }
        progress.RefreshAnimated([.. goals.Select(static _ => 0L)], from, to, goals, baseLevel, "", track.steps.Count);
    }
}
