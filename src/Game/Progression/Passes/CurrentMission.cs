namespace TinAndThread;

/// <summary>The level of a pass that the player works on, and how far it is.</summary>
public sealed class CurrentMission : Component
{
    public required LoadedImage scoreIcon;
    public required UIProgressAnimatedBar progress;

    public static CurrentMission Make(float width = 560, float iconSize = 84)
    {
        var icon = LoadedImage.Icon(iconSize, iconSize);
        icon.Object.Add(new ParticleForceFieldProvider());
        var level = Ui.Text("", Style.Label);
        var bar = Ui.Bar("orange", 0, "").Width(width);
        var progress = bar.With(new UIProgressAnimatedBar
        {
            fill = bar.Fill!, text = bar.Label, color = Palette.Cream, levelText2 = level.With(new UiStrip { text = level, key = "PASS_LEVEL" }),
        });
        return Ui.Row(iconSize * 0.24f, icon, Ui.Column(iconSize * 0.07f, level, bar)).With(new CurrentMission { scoreIcon = icon, progress = progress });
    }

    /// <summary>Runs from what was shown last, here or elsewhere, to what is reached now. False for a pass that isn't open.</summary>
    public bool Follow(MissionListData pass)
    {
        var status = UserInfo.Get()!.GetMissionsStatusManager();
        if (status.GetSavedMissionInfo(pass.internalId) is not { missionInfo: { } shown } saved) return false;
        var track = pass.missions[0];
        var (goals, number, before, value) = (new List<long>(), 0, 0L, track.CurrentValue(status, pass.internalId));
        foreach (var step in track.steps)
        {
            if (++number >= saved.currentLevel) goals.Add(step.goal - before);
            if (value < step.goal || number == track.steps.Count) break;
            before = step.goal;
        }
        if (track.GetItemData() is { } item)
        {
            scoreIcon.LoadIcon(item.iconRef);
            scoreIcon.Get<ParticleForceFieldProvider>()!.SetDataId(item);
        }
        progress.RefreshAnimated([.. goals.Select(static _ => 0L)], Math.Max(0, shown.currentValue - saved.lastGoal), value - before, goals, saved.currentLevel, "", track.steps.Count);
        var now = track.steps[number - 1];
        status.UpdateSavedMissionInfo(pass.internalId, number, before, new(track, now, value, now.goal));
        return true;
    }
}
