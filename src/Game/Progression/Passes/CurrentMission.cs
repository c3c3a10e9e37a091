namespace TinAndThread;

/// <summary>The level of a pass that the player works on, and how far it is.</summary>
public sealed class CurrentMission : Component
{
    public required ItemIcon scoreIcon;
    public required UIProgressAnimatedBar progress;

    public static CurrentMission Make(float width = 560, float iconSize = 84)
    {
        var icon = ItemIcon.Make(iconSize);
        icon.Object.Add(new ParticleForceFieldProvider());
        var level = Ui.Text("", Style.Label).Shrinks().Width(width);
        var bar = Ui.Bar("orange", 0, "").Width(width);
        var progress = bar.With(new UIProgressAnimatedBar
        {
            fill = bar.Fill!, text = bar.Label, color = Palette.Cream, levelText2 = level.With(new UiStrip { text = level, key = "PASS_LEVEL" }),
        });
        return Ui.Row(iconSize * 0.24f, icon, Ui.Column(iconSize * 0.07f, level, bar)).With(new CurrentMission { scoreIcon = icon, progress = progress });
    }

    /// <summary>Runs from what was shown last, here or elsewhere, to what is reached now. False for a pass that isn't open.</summary>
    /// <param name="runs">Else it waits where it will start.</param>
    public bool Follow(MissionListData pass, bool runs = true)
    {
        var status = UserInfo.Get()!.GetMissionsStatusManager();
        if (status.GetSavedMissionInfo(pass.internalId) is not { missionInfo: { } shown } saved) return false;
        var track = pass.missions[0];
        var reached = track.CurrentValue(status, pass.internalId);
        var open = track.steps.FindIndex(step => reached < step.goal);
        var level = open < 0 ? track.steps.Count : open + 1;
        if (track.GetItemData() is { } item)
        {
            scoreIcon.Init(item);
            scoreIcon.Get<ParticleForceFieldProvider>()!.SetDataId(item);
        }
        var start = Math.Max(0, shown.currentValue - saved.lastGoal);
        if (!runs)
        {
            progress.RefreshAnimated([0], start, start, [GoalOf(saved.currentLevel) - GoalOf(saved.currentLevel - 1)], saved.currentLevel, "", track.steps.Count);
            return true;
        }
        // The bar fills anew on each level from the one that was shown to the one that is reached.
        List<long> lengths = [.. Enumerable.Range(saved.currentLevel, Math.Max(0, level - saved.currentLevel + 1)).Select(passed => GoalOf(passed) - GoalOf(passed - 1))];
        progress.RefreshAnimated([.. lengths.Select(static _ => 0L)], start, reached - GoalOf(level - 1), lengths, saved.currentLevel, "", track.steps.Count);
        status.UpdateSavedMissionInfo(pass.internalId, level, GoalOf(level - 1), new(track, track.steps[level - 1], reached, GoalOf(level)));
        return true;

        long GoalOf(int number) => number == 0 ? 0 : track.steps[number - 1].goal;
    }
}
