using System.Numerics;

namespace TinAndThread;

/// <summary>The id of a template that is loaded or placed as one of its components.</summary>
public record ComponentReference<TComponent>(string id) : AssetReference(id) where TComponent : Component
{
    /// <summary>The template itself, which stands in no scene; none when it lacks the component.</summary>
    public AssetLoad<TComponent> LoadAssetAsync() => World.Current.Assets.Load<TComponent>(id);

    /// <summary>A copy at this place of the scene. It always stands upright, whatever the rotation asks for.</summary>
    public InstanceLoad<TComponent> InstantiateAsync(Vector3 position, float rotation = 0, SceneObject? parent = null) => new(LoadAssetAsync(), parent, placed =>
    {
        placed.WorldPosition = new Vector2(position.X, position.Y);
        placed.Z = position.Z - (placed.Parent?.WorldZ ?? 0);
        placed.Rotation = 0;
    });

    /// <summary>In world space the copy stands where it would without a parent.</summary>
    public InstanceLoad<TComponent> InstantiateAsync(SceneObject? parent = null, bool instantiateInWorldSpace = false) => new(LoadAssetAsync(), parent, placed =>
    {
        if (instantiateInWorldSpace) placed.WorldPosition = placed.Position;
    });

    public void ReleaseInstance(InstanceLoad<TComponent> op) => op.Release();
}

public sealed record ComponentReference(string id) : ComponentReference<Component>(id);

public sealed record MonoAssetReference(string id) : ComponentReference<Component>(id);

public sealed record SkeletonGraphicReference(string id) : ComponentReference<Figure>(id);
