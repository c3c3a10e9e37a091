using System.Numerics;

namespace TinAndThread;

/// <summary>Moves the layers of a place against the camera, each by its own part of the way.</summary>
public sealed class Parallax : Component
{
    /// <summary>Marks the camera to follow where there are several.</summary>
    public const string CameraTag = "ParallaxCamera";

    public List<ParallaxLayer> layers = [];

    /// <summary>Where the layers lie as they were placed; else where the camera is first seen.</summary>
    public SceneObject? referencePosition;

    readonly Dictionary<Transform, ParallaxLayer> realtimeAddedLayer = [];
    Camera? currentCamera;
    Vector2 previousCameraPosition, originalCameraPosition;
    bool ignorePositionInitialization;

    public void AddElement(Transform element, Vector2 displacementCoeff, Vector2 scaleCoeff)
    {
        if (!realtimeAddedLayer.TryGetValue(element, out var layer))
        {
            realtimeAddedLayer[element] = layer = new() { layer = element };
            layer.Begin();
            layers.Add(layer);
        }
        (layer.displacementCoeff, layer.scaleCoeff) = (displacementCoeff, scaleCoeff);
    }

    public void RemoveElement(Transform element)
    {
        if (realtimeAddedLayer.Remove(element, out var layer)) layers.Remove(layer);
    }

    public Vector2 GetDisplacementPosition(Transform element) => realtimeAddedLayer.GetValueOrDefault(element)?.parallaxDisplacement ?? default;

    public void SetCameraReferencePosition(Vector2 position)
    {
        originalCameraPosition = position;
        ignorePositionInitialization = true;
    }

    /// <summary>The container of the layers stands somewhere else now.</summary>
    public void OnContainerPositionSetup(Vector2 newPos, Vector2 originalPos)
    {
        if (currentCamera is null) InitializeCamera();
        // A map in the interface is moved under the eye, and no camera sees it.
        var camera = previousCameraPosition = currentCamera?.Transform.WorldPosition ?? originalCameraPosition;
        var moved = newPos - camera - (originalPos - originalCameraPosition);
        var growth = new Vector2(originalPos.X == 0 ? 1 : moved.X / originalPos.X, originalPos.Y == 0 ? 1 : moved.Y / originalPos.Y);
        foreach (var layer in layers)
        {
            if (layer.Moves) layer.layer.WorldPosition = newPos - originalPos + layer.startPosition + moved * layer.displacementCoeff;
            if (layer.Scales) layer.layer.Scale = growth * layer.startScale;
        }
    }

    public void InitializeCamera()
    {
        currentCamera = FindBestSuitedCamera();
        if (ignorePositionInitialization) return;
        if ((referencePosition?.Transform ?? currentCamera?.Transform) is { } origin) previousCameraPosition = originalCameraPosition = origin.WorldPosition;
    }

    public static Camera? FindBestSuitedCamera()
    {
        var cameras = World.Current.Scenes.All<Camera>().ToList();
        return cameras.FindLast(camera => camera.Object.Tag == CameraTag) ?? cameras.FirstOrDefault();
    }

    public void TranslateLayers(Vector2 displacement)
    {
        foreach (var layer in layers)
        {
            if (layer.Moves)
            {
                var shift = displacement * layer.displacementCoeff;
                layer.layer.WorldPosition += shift;
                layer.parallaxDisplacement += shift;
            }
            if (layer.Scales) layer.layer.Scale += displacement * layer.scaleCoeff;
        }
    }

    protected override void OnCreated()
    {
        InitializeCamera();
        foreach (var layer in layers) layer.Begin();
    }

    protected override void OnLateFrame()
    {
        if (!currentCamera.Exists() || !currentCamera.IsRunning)
        {
            currentCamera = FindBestSuitedCamera();
            if (currentCamera is not null) previousCameraPosition = currentCamera.Transform.WorldPosition;
            return;
        }
        var position = currentCamera.Transform.WorldPosition;
        if (position == previousCameraPosition) return;
        TranslateLayers(previousCameraPosition - position);
        previousCameraPosition = position;
    }
}
