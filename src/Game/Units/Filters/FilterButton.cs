using System.Numerics;

namespace TinAndThread;

/// <summary>Switches one value of a filter on and off.</summary>
public sealed class FilterButton : Component
{
    const float IconSize = 40, BounceTime = 0.16f, BounceScale = 0.86f;

    public required Image iconFilter, selecterButton, activeImage;
    public required Label textOnIcon;

    /// <summary>Played with every tap.</summary>
    public Action? anim;
    Action? callbackFilter;
    bool isOn;

    /// <summary>None for the one that shows everything.</summary>
    public Enum? Value { get; private set; }
    public RectTransform Rect => (RectTransform)Transform;

    public static FilterButton Make()
    {
        Image off = Ui.Piece(Kit.FilterOff).Fill(), on = Ui.Piece(Kit.FilterOn).Fill(), icon = Ui.Make(new Image(), []).Size(IconSize, IconSize).At(Align.Centre, 0, -3);
        var text = Ui.Text("", Style.Label.Sized(26)).Aligned(Align.Centre).Shrinks(16).Fill((8, 0, 8, 4));
        on.Object.IsActive = false;
        FilterButton filter = null!;
        var button = Ui.Touchable(() => filter.ChangeValueToggle(), off, on, icon, text);
        filter = button.With(new FilterButton { iconFilter = icon, selecterButton = off, activeImage = on, textOnIcon = text });
        filter.anim = () => Tween.Value(BounceScale, 1, BounceTime, scale => button.Rect.Scale = new Vector2(scale)).Ease(Easing.BackOut).Unscaled().Of(button.Object);
        return filter;
    }

    /// <summary>A filter without an icon says its text, and needs more room for it.</summary>
    public void Init(FilterData? filterData, Action callbackFilter, Vector2 defaultSize)
    {
        const int roomForText = 3;
        (this.callbackFilter, Value) = (callbackFilter, filterData?.Filter);
        var size = defaultSize;
        iconFilter.Object.IsActive = filterData?.icon is not null;
        if (filterData?.icon is { } icon)
        {
            iconFilter.Picture = Pictures.Get(icon.id);
            iconFilter.Rect.Scale = new Vector2(filterData.scaleIcon > 0 ? filterData.scaleIcon : 1);
        }
        else if (filterData is not null)
        {
            textOnIcon.Text = filterData.text;
            size.X *= roomForText;
        }
        this.Size(size.X, size.Y);
    }

    public bool IsOn() => isOn;
    public void Activate() => Set(true);
    public void DeActivate() => Set(false);

    public void ChangeValueToggle()
    {
        Set(!isOn);
        anim?.Invoke();
        callbackFilter?.Invoke();
    }

    void Set(bool on) => activeImage.Object.IsActive = isOn = on;
}
