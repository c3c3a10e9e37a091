namespace TinAndThread;

public static class LabelTexts
{
    /// <summary>Shows the text of a key with its inputs, in whatever language the game speaks.</summary>
    public static Label Says(this Label label, string key, params string[] inputs)
    {
        label.Say(() => TextProvider.GetText(key, inputs));
        return label;
    }

    public static Label Says(this Label label, TextProvider.LocaInfo text) => label.Says(text.key, [.. text.inputs]);
}
