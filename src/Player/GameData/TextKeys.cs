using System.Text.RegularExpressions;

namespace TinAndThread;

/// <summary>Records that name no text keys of their own take them from their name: "tin-soldier" reads TIN_SOLDIER and TIN_SOLDIER_DESC.</summary>
static partial class TextKeys
{
    [GeneratedRegex("-\\d+$")]
    private static partial Regex Level();

    [GeneratedRegex("(?<=[a-z])(?=[A-Z])")]
    private static partial Regex NextWord();

    /// <summary>The levels of a skill share its name and its picture: "pop-and-drop-2" is a "pop-and-drop".</summary>
    public static string WithoutLevel(string name) => Level().Replace(name, "");

    /// <summary>"LockActions" becomes "lock-actions", like the name of a record.</summary>
    public static string Hyphenate(string name) => NextWord().Replace(name, "-").ToLowerInvariant();

    public static string KeyOf(string name) => name.Replace('-', '_').ToUpperInvariant();

    public static void Complete(DataAsset record, ref string name, ref string description)
    {
        Complete(record, ref name);
        Complete(record, ref description, "_DESC");
    }

    public static void Complete(DataAsset record, ref string key, string suffix = "")
    {
        if (key == "" && record.AssetName != "") key = KeyOf(record.AssetName) + suffix;
    }
}
