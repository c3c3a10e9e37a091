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
}
