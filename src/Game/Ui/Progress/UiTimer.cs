namespace TinAndThread;

/// <summary>The label of a countdown.</summary>
public partial class UiTimer : Component
{
    public Label? timerText;
    public SceneObject? container;

    public SceneObject? Container => container;

    public void UpdateTimer(string timerString)
    {
        if (timerText is not null) timerText.Text = timerString;
    }

    /// <summary>How long something stays open. What stays for good has no clock, and what has closed says so.</summary>
    public void CountDown(ScheduleEvent? window, string closed)
    {
        container?.IsActive = window is not { endTimeTicks: 0 };
        UpdateTimer(window?.getRemainingTime() ?? TextProvider.GetText(closed));
    }
}
