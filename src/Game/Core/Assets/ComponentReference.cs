namespace TinAndThread;

/// <summary>The id of a template that is loaded or placed as one of its components.</summary>
public record ComponentReference<TComponent>(string id) : AssetReference(id) where TComponent : Component;

public sealed record ComponentReference(string id) : ComponentReference<Component>(id);

public sealed record MonoAssetReference(string id) : ComponentReference<Component>(id);
