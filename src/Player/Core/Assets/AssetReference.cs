namespace TinAndThread;

/// <summary>The id of an asset that is loaded when it is needed. Content writes it as a plain text; no reference is null.</summary>
public record AssetReference(string id)
{
    public sealed override string ToString() => id;
}

public sealed record PictureReference(string id) : AssetReference(id);

/// <summary>A figure of content/art/figures/looks.</summary>
public sealed record LookReference(string id) : AssetReference(id);

public sealed record SceneReference(string id) : AssetReference(id);
