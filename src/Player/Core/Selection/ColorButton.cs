/*
 * Shows one colour as an item of a selector. A click runs the callback from Init, through which
 * the selector moves the mark by OnDeselect and OnSelect.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>A colour to choose.</summary>
public sealed class ColorButton : Component, ISelectable<SKColor>
{
    /// <summary>Marks the chosen one.</summary>
    public required SceneObject selected;
    public required Image image;
    Action? onClick;

    public void Init(SKColor t, bool selected, Action onClick)
    {
        image.Colour = t;
        // Replaced on each Init, because the selector uses its items again for other values.
        this.onClick = onClick;
        this.selected.IsActive = selected;
    }

    public void OnSelect() => selected.IsActive = true;
    public void OnDeselect() => selected.IsActive = false;
    public void OnClick() => onClick?.Invoke();
}

public sealed class ColorSelector : Selector<SKColor, ColorButton>;
