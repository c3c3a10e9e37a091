namespace TinAndThread;

/// <summary>Taps pass through where its images are transparent.</summary>
public sealed class ImageBoard : Component
{
    protected override void OnStarted()
    {
        foreach (var image in Object.All<Image>()) image.TakesShapeOnly = true;
    }
}
