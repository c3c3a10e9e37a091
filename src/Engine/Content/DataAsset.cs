namespace Engine;

/// <summary>A record of the content, or one of the same kind that the game makes while it runs.</summary>
public abstract class DataAsset
{
    /// <summary>Its name in the content, by which other records refer to it. Empty for records made by the game.</summary>
    public string AssetName { get; set; } = "";

    /// <summary>Called once, when the fields of all records have been read.</summary>
    protected virtual void OnLoaded() { }

    internal void Loaded() => OnLoaded();

    public override string ToString() => AssetName == "" ? GetType().Name : AssetName;
}
