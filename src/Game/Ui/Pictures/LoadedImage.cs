using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A loaded picture on an interface, with something to see while it is on its way.</summary>
public class LoadedImage : LoadedSprite
{
    public SceneObject? loading;
    public Image? icon;

    /// <summary>The icon stays as the template placed it, whatever the picture asks for.</summary>
    public bool keepOriginalTransform;
    SKColor? originalColor;

    public Image? ImageComp => icon;
    public override Picture? Sprite => icon?.Picture;

    /// <summary>An icon of a size that follows its layout.</summary>
    public static LoadedImage Icon(float width, float height)
    {
        var icon = Ui.Make(new Image(), []).Size(width, height);
        return icon.With(new LoadedImage { icon = icon });
    }

    /// <summary>Fills its place, whatever that cuts off.</summary>
    public static LoadedImage Cover()
    {
        var icon = Ui.Make(new Image { Fit = ImageFit.Cover }, []).Fill();
        return icon.With(new LoadedImage { icon = icon });
    }

    public void ResetOriginalColor() => originalColor = icon?.Colour;

    protected override void Hide()
    {
        HideWithoutUnload();
        ShowIcon(false);
    }

    protected override void HideWithoutUnload()
    {
        if (loading is not null) loading.IsActive = true;
        originalColor ??= icon?.Colour;
    }

    protected override void UnloadSprite()
    {
        if (loading is not null) loading.IsActive = false;
        ShowIcon(false);
        SetPicture(null);
    }

    protected override void OnNewSpriteSet(Picture? sprite, Vector2? offset, float? scale)
    {
        if (icon is not null)
        {
            SetPicture(sprite);
            ShowIcon(true);
            // Only the picture moves: its place belongs to the layout.
            if (!keepOriginalTransform) (icon.Rect.Shift, icon.Rect.Scale) = (offset ?? default, new Vector2(scale ?? 1));
        }
        if (loading is not null) loading.IsActive = false;
    }

    protected override void OnCreated()
    {
        if (icon is { Picture: null }) icon.IsEnabled = false;
    }

    /// <summary>An image without a picture would be a plain square.</summary>
    void SetPicture(Picture? sprite)
    {
        if (icon is null) return;
        icon.Picture = sprite;
        icon.IsEnabled = sprite is not null;
    }

    void ShowIcon(bool shows)
    {
        if (icon is not null && originalColor is { } colour) icon.Colour = shows ? colour : colour.WithAlpha(0);
    }
}
