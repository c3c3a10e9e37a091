using SkiaSharp;

namespace TinAndThread;

/// <summary>A guild's emblem: a cut cloth in the guild's colour with a sign sewn on.</summary>
public sealed class UIGuildIcon : Component
{
    public required LoadedImage bg, front;

    public static UIGuildIcon Make(float size)
    {
        LoadedImage bg = LoadedImage.Icon(size, size), front = LoadedImage.Icon(size * 0.56f, size * 0.56f).At(Align.Centre, 0, -size * 0.02f);
        return Ui.Layers(bg, front).Size(size, size).With(new UIGuildIcon { bg = bg, front = front });
    }

    /// <summary>A cloth or sign that the library lacks is left out.</summary>
    public void Init(GuildInfo.Icon icon)
    {
        var library = GameDataManager.Current!.GuildIcons;
        SetTint((SKColor)icon.color);
        bg.LoadIcon(library.GetBackground(icon.bg));
        front.LoadIcon(library.GetFront(icon.front));
    }

    public void SetTint(SKColor colour)
    {
        bg.icon!.Colour = colour;
        bg.ResetOriginalColor();
    }
}
