using SkiaSharp;

namespace TinAndThread;

/// <summary>Gives groups of images one colour each; an image that leaves its group turns white again.</summary>
public sealed class ImageColorAssigner : Component
{
    public sealed class ColorGroup
    {
        public SKColor color = SKColors.White;
        public List<Image> images = [];
        public List<Image> previousImages = [];
    }

    public ColorGroup? primaryColorGroup, secondaryColorGroup, tertiaryColorGroup;

    protected override void OnCreated() => Apply();

    /// <summary>To be called after the groups were changed.</summary>
    public void Apply()
    {
        if (primaryColorGroup is null || secondaryColorGroup is null || tertiaryColorGroup is null) return;
        foreach (var group in new[] { primaryColorGroup, secondaryColorGroup, tertiaryColorGroup })
        {
            foreach (var image in group.previousImages.Except(group.images).Where(image => image.Exists())) image.Colour = SKColors.White;
            foreach (var image in group.images.Where(image => image.Exists())) image.Colour = group.color;
            group.previousImages = [.. group.images];
        }
    }
}
