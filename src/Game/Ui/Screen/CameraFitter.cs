using System.Numerics;

namespace TinAndThread;

/// <summary>Keeps the width that a camera shows on screens of other shapes.</summary>
public sealed class CameraFitter : Component
{
    const float Tolerance = 0.025f, NoLimit = -1;

    public float targetAspectRatio = 16 / 9f;

    /// <summary>Half of the height that the camera shows on a screen of that shape.</summary>
    public float orthographicSize;

    /// <summary>Wider screens are left alone; -1 for none.</summary>
    public float updateOnlyMaximalRatio = NoLimit;
    public float modifiedBasePosition = 1;

    /// <summary>Only for screens not wider than <see cref="updateOnlyMinimalRatio"/>.</summary>
    public bool updateOnlyFor43;
    public float updateOnlyMinimalRatio = 1.6f;

    /// <summary>The lower edge of the view stays where it is.</summary>
    public bool addPosYDiffRatio;
    Camera? myCamera;
    float previousOrthographicSize, currentRecomputedOrthographicSize, cameraAspectRatio;
    Vector2 basePos;

    public event Action? onChangeCameraPos;

    static float ScreenRatio => (float)World.Current.Screen.Width / World.Current.Screen.Height;
    float CameraSize => myCamera!.Height / 2;

    public void SetCameraToOrthographicSize(float size)
    {
        if (myCamera is null || updateOnlyMaximalRatio != NoLimit && updateOnlyMaximalRatio < cameraAspectRatio) return;
        orthographicSize = previousOrthographicSize = size;
        if (!updateOnlyFor43 || cameraAspectRatio <= updateOnlyMinimalRatio) size = targetAspectRatio * size / cameraAspectRatio;
        currentRecomputedOrthographicSize = size;
        myCamera.Height = 2 * size;
        // Down is positive here.
        if (addPosYDiffRatio) Transform.Position = new Vector2(basePos.X, modifiedBasePosition - (currentRecomputedOrthographicSize - orthographicSize));
        onChangeCameraPos?.Invoke();
    }

    protected override void OnStarted()
    {
        myCamera = Get<Camera>() ?? Camera.Main;
        (cameraAspectRatio, basePos) = (ScreenRatio, Transform.Position);
        SetCameraToOrthographicSize(orthographicSize);
    }

    protected override void OnFrame()
    {
        if (myCamera is null) return;
        if (Differ(previousOrthographicSize, orthographicSize)) SetCameraToOrthographicSize(orthographicSize);
        else if (Differ(CameraSize, currentRecomputedOrthographicSize)) SetCameraToOrthographicSize(CameraSize);
        if (!Differ(ScreenRatio, cameraAspectRatio)) return;
        cameraAspectRatio = ScreenRatio;
        SetCameraToOrthographicSize(orthographicSize);
    }

    static bool Differ(float one, float other) => MathF.Abs(one - other) > Tolerance;
}
