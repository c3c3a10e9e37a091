namespace TinAndThread;

/// <summary>How much health a foe has left who keeps the wounds of the last try.</summary>
static class WoundBar
{
    /// <summary>Whoever still stands has something to see in it, however narrow it is.</summary>
    const float LastSliver = 9;

    /// <summary>None for whoever is unhurt.</summary>
    public static ProgressBar? Of(float percentage, float width) =>
        percentage < 100 ? Ui.Bar("red", MathF.Max(LastSliver / width, percentage / 100), isThin: true).Width(width) : null;
}
