namespace TinAndThread;

/// <summary>Its floor is always as high as the window: a short one leaves room at both ends.</summary>
public sealed class CastleMapCamera : MapCamera
{
    public static CastleMapCamera Make() => Make(new CastleMapCamera(), MapCameraAllowedDirections.Horizontal);

    protected override float FittingZoom => Rect.Height / Reach.Y;
}
