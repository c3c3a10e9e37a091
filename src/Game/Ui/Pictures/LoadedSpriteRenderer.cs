using System.Numerics;

namespace TinAndThread;

/// <summary>A loaded picture in the scene. It never moves.</summary>
public class LoadedSpriteRenderer : LoadedSprite
{
    public SceneObject? loading;
    public Sprite? icon;
    float? originalColor;

    public Sprite? ImageComp => icon;
    public override Picture? Sprite => icon?.Picture;

    /// <summary>Remembers how opaque the picture is when it is shown.</summary>
    public void ResetOriginalColor() => originalColor = icon?.Material.Opacity;

    protected override void Hide()
    {
        HideWithoutUnload();
        ShowIcon(false);
    }

    protected override void HideWithoutUnload()
    {
        if (loading is not null) loading.IsActive = true;
        originalColor ??= icon?.Material.Opacity;
    }

    protected override void UnloadSprite()
    {
        if (loading is not null) loading.IsActive = false;
        ShowIcon(false);
        if (icon is not null) icon.Picture = null;
    }

    protected override void OnNewSpriteSet(Picture? sprite, Vector2? offset, float? scale)
    {
        if (icon is not null) icon.Picture = sprite;
        ShowIcon(true);
        if (loading is not null) loading.IsActive = false;
    }

    void ShowIcon(bool shows)
    {
        if (icon is null || originalColor is not { } opacity) return;
        if (icon.Material == Material.Plain) icon.Material = new Material();
        icon.Material.Opacity = shows ? opacity : 0;
    }
}
