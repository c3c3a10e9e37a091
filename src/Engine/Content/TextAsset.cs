namespace Engine;

/// <summary>A text file of the content. Records name it by its path.</summary>
public sealed record TextAsset(string Name, string Text)
{
    public override string ToString() => Name;
}
