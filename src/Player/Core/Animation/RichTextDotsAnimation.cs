namespace TinAndThread;

/// <summary>Lets up to three dots grow behind a waiting text, whose key has a place for them.</summary>
public sealed class RichTextDotsAnimation : Component
{
    public float animationRate = 1;
    public required Label text;
    public string key = "";
    string currentString = "..";

    protected override void OnEnabled() => Repeat(0, animationRate, RefreshDots);

    public void RefreshDots()
    {
        currentString = currentString == "..." ? "" : currentString + ".";
        text.Says(key, currentString);
    }
}
