using System.Numerics;

namespace TinAndThread;

/// <summary>Where one unit stands.</summary>
public sealed class BattleUnitSlot : Component
{
    /// <summary>Where the camera goes when the unit has its turn.</summary>
    public Vector2 cameraPosition;

    public Vector2 GetCameraPosition() => cameraPosition;

    /// <summary>Who stands higher in the picture stands further back. A cut-in that has brought the place nearer takes it back itself.</summary>
    public void Place(Vector2 position)
    {
        Transform.Z += Transform.Y - position.Y;
        Transform.Position = position;
    }

    protected override void OnCreated() => Transform.Z = -Transform.Y;
}
