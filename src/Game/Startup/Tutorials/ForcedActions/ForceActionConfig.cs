namespace TinAndThread;

/// <summary>What a layer shows that lets the player do only one thing.</summary>
public class ForceActionConfig(float delaySeconds, IReadOnlyList<string>? additionnalHighlights, bool charaVisible, bool textVisible, string text, bool safeArea)
{
    public float delaySeconds = delaySeconds;

    /// <summary>Names of further things that stay bright.</summary>
    public IReadOnlyList<string> additionnalHighlights = additionnalHighlights ?? [];
    public bool charaVisible = charaVisible, textVisible = textVisible;

    /// <summary>The key of what the guide says.</summary>
    public string text = text;
    public bool safeArea = safeArea;
}
