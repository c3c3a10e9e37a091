namespace TinAndThread;

/// <summary>A file of "content/sound", without its ending: "battle/hit-tin".</summary>
public sealed record SoundReference(string id) : AssetReference(id);
