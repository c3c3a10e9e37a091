namespace TinAndThread;

/// <summary>A piece of music: its tracks play together, looped.</summary>
public sealed class MusicConfig : DataAsset
{
    public AssetReference[] tracks = [];

    /// <summary>The state of the mixer while it plays; empty is the usual one.</summary>
    public string snapshotConfigName = "";
    public bool shouldReleaseOnSwitch;
}

public sealed record MusicConfigAssetReference(string id) : AssetReference(id);
