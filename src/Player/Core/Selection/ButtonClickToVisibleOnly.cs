namespace TinAndThread;

/// <summary>Lets fingers through where the picture of its object is transparent.</summary>
public sealed class ButtonClickToVisibleOnly : Component
{
    protected override void OnStarted()
    {
        if (Get<Image>() is { } image) image.TakesShapeOnly = true;
    }
}
