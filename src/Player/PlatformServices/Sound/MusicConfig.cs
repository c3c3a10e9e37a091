namespace TinAndThread;

/// <summary>A piece of music: its tracks play together, looped.</summary>
public sealed class MusicConfig : DataAsset
{
    public SoundReference[] tracks = [];

    /// <summary>The state of the mixer while it plays; empty is the usual one.</summary>
    public string snapshotConfigName = "";
    public bool shouldReleaseOnSwitch;

    public bool HasSameTracks(MusicConfig? otherConfig) =>
        otherConfig?.tracks is not null && tracks is not null && tracks.Select(track => track.id).SequenceEqual(otherConfig.tracks.Select(track => track.id));
}

public sealed record MusicConfigAssetReference(string id) : AssetReference(id);
