namespace Engine;

/// <summary>A text file of the content. Records name it by its path.</summary>
/// <param name="Path">Only when it has another name.</param>
public sealed record TextAsset(string Name, string Text, string? Path = null)
{
    /// <summary>A fault names the file.</summary>
    public T Json<T>() => Content.Named(Path ?? Name, () => Content.ParseJson<T>(Text));

    public override string ToString() => Name;
}
