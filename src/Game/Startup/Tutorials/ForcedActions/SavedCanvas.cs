namespace TinAndThread;

/// <summary>How something was drawn before it was lifted over a dark layer.</summary>
sealed class SavedCanvas(Canvas canvas)
{
    readonly (string Layer, int Order, bool IgnoresGroups, bool IsEnabled) saved = (canvas.SortingLayer, canvas.Order, canvas.IgnoresGroups, canvas.IsEnabled);

    public Canvas GetCanvas()
    {
        (canvas.SortingLayer, canvas.Order, canvas.IgnoresGroups, canvas.IsEnabled) = saved;
        return canvas;
    }
}
