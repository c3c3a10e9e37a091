namespace TinAndThread;

/// <summary>
/// An atlas is a folder of pictures below content/art, and the picture of the same name. Its pixels stay in memory while someone retains it, and go with the last one.
/// </summary>
public sealed partial class DLCManager
{
    readonly Dictionary<string, int> atlasReferences = [];

    public void RetainAtlas(string name) => atlasReferences[name] = atlasReferences.GetValueOrDefault(name) + 1;

    public void ReleaseAtlas(string name)
    {
        if (atlasReferences.GetValueOrDefault(name) == 0) return;
        if (--atlasReferences[name] == 0) Pictures.Forget(name);
    }

    public void RetainAllAtlases()
    {
        foreach (var name in atlasReferences.Keys) atlasReferences[name]++;
    }

    public void ReleaseAllAtlases()
    {
        foreach (var name in atlasReferences.Keys) ReleaseAtlas(name);
    }

    public void DestroyAllAtlases()
    {
        foreach (var name in atlasReferences.Keys) Pictures.Forget(name);
        atlasReferences.Clear();
    }
}
