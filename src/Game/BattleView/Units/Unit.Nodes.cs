namespace TinAndThread;

/// <summary>Places on the unit that follow whatever look it wears.</summary>
public sealed partial class Unit
{
    /// <summary>By <see cref="FxLayerEnum"/>.</summary>
    public readonly Transform?[] fxAttachNodes = new Transform?[Enum.GetValues<FxLayerEnum>().Length];
    public Transform? hitFxPosition;

    public Transform GetFxAttachNodes(FxLayerEnum layer) => fxAttachNodes[(int)layer] ?? Transform;

    void CreateNodes()
    {
        foreach (var layer in Enum.GetValues<FxLayerEnum>()) fxAttachNodes[(int)layer] ??= NewNode(layer.ToString());
        hitFxPosition ??= NewNode("Hit");
    }

    Transform NewNode(string name) => Object.Add(new SceneObject(name)).Transform;

    void AttachNodes(UnitVisualConfig look)
    {
        if (hitFxPosition is { } hit && look.hitFxPosition is { } place) Attach(hit, place.Object);
        foreach (var layer in Enum.GetValues<FxLayerEnum>())
            if (fxAttachNodes[(int)layer] is { } node) Attach(node, look.GetFxAttachNodes(layer).Object);
    }

    void GatherNodes()
    {
        if (hitFxPosition is { } hit) Attach(hit, Object);
        foreach (var node in fxAttachNodes)
            if (node is not null) Attach(node, Object);
    }

    static void Attach(Transform node, SceneObject place)
    {
        place.Add(node.Object);
        (node.X, node.Y, node.Z, node.Rotation, node.ScaleX, node.ScaleY) = (0, 0, 0, 0, 1, 1);
    }
}
