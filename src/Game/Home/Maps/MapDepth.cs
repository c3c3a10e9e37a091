using System.Numerics;

namespace TinAndThread;

/// <summary>What stands nearer to the player than his map, or farther away: it passes faster than the land, or more slowly.</summary>
public sealed class MapDepth(MapCamera view)
{
    readonly Parallax parallax = new();

    /// <param name="ahead">So much farther than the land it goes; less than 0 for what stays behind.</param>
    public void Add(SceneObject layer, Vector2 ahead) => parallax.AddElement(layer.Transform, ahead, Vector2.One);

    /// <summary>All lie as they were drawn while the beginning of the way stands in the middle of the view, and the foot of a climb at its foot.</summary>
    public void Follow()
    {
        if (parallax.layers.Count == 0) return;
        var land = view.Land;
        var drawn = new Vector2(view.Rect.ToWorld(view.Rect.Size / 2).X, view.Rect.ToWorld(view.Rect.Size).Y - land.ToWorld(land.Size).Y + land.WorldPosition.Y);
        foreach (var layer in parallax.layers) layer.startPosition = drawn;
        parallax.OnContainerPositionSetup(land.WorldPosition, drawn);
    }
}
