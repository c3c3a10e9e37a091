namespace TinAndThread;

/// <summary>Records that name no text keys of their own take them from their name: "tin-soldier" reads TIN_SOLDIER and TIN_SOLDIER_DESC.</summary>
static class TextKeys
{
    public static void Complete(DataAsset record, ref string name, ref string description)
    {
        Complete(record, ref name);
        Complete(record, ref description, "_DESC");
    }

    public static void Complete(DataAsset record, ref string key, string suffix = "")
    {
        if (key == "" && record.AssetName != "") key = record.AssetName.Replace('-', '_').ToUpperInvariant() + suffix;
    }
}
