/*
 * Shows one picture as an item of a selector. Init looks the picture up by its id, and a click
 * runs the callback through which the selector moves the mark.
 */
namespace TinAndThread;

/// <summary>A picture to choose.</summary>
public sealed class SelectableImage : Component, ISelectable<PictureReference>
{
    /// <summary>Marks the chosen one.</summary>
    public required SceneObject selected;
    public required Image image;
    Action? onClick;

    public void Init(PictureReference t, bool selected, Action onClick)
    {
        image.Picture = Pictures.Find(t.id);
        // A missing picture is only logged; the item stays in the row and can still be chosen.
        if (image.Picture is null) Log.Warning($"There is no picture {t.id}.");
        this.onClick = onClick;
        this.selected.IsActive = selected;
    }

    public void OnSelect() => selected.IsActive = true;
    public void OnDeselect() => selected.IsActive = false;
    public void OnClick() => onClick?.Invoke();
}

public sealed class ImageSelector : Selector<PictureReference, SelectableImage>;
