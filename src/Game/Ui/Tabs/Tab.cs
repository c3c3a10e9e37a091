using SkiaSharp;

namespace TinAndThread;

/// <summary>One of several pages to choose from.</summary>
public partial class Tab : Component
{
    const float Top = 1;

    public required Label title;
    public Image? bg;
    public Piece? bgSelected, bgdUnselected;
    public SKColor bgSelectedColor = SKColors.White, bgdUnselectedColor = SKColors.White;
    public LoadedSprite? icon;
    public required Button button;

    /// <summary>Belong to the look; they run after what the screen does.</summary>
    public Action? onSelect, onUnselect;

    /// <summary>Where its page was scrolled to; 1 is the top.</summary>
    public float ScrollValue { get; set; } = Top;
    public Action? SelectCallback { get; set; }
    public Action? UnselectCallback { get; set; }
    public Button TabButton => button;

    public void Init(string titleKey, PictureReference? sprite)
    {
        title.Says(titleKey);
        icon?.LoadIcon(sprite, loaded => { if (loaded is not null) icon.Object.IsActive = true; });
    }

    public string GetTitle() => title.Text;

    public virtual void Select()
    {
        Show(bgSelected, bgSelectedColor);
        SelectCallback?.Invoke();
        onSelect?.Invoke();
    }

    public virtual void SelectWithoutCallback()
    {
        Show(bgSelected, bgSelectedColor);
        onSelect?.Invoke();
    }

    public virtual void Unselect()
    {
        Show(bgdUnselected, bgdUnselectedColor);
        UnselectCallback?.Invoke();
        onUnselect?.Invoke();
    }

    public virtual void UpdateBadge() { }
    public void ForceSelectCall() => SelectCallback?.Invoke();

    void Show(Piece? piece, SKColor colour)
    {
        if (bg is null) return;
        if (piece is not null) bg.Piece = piece;
        if (bg.Colour != colour) bg.Colour = colour;
    }
}
