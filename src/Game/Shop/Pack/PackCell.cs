namespace TinAndThread;

/// <summary>A compartment of the box: empty, waiting for a choice, or filled.</summary>
public sealed class PackCell : UiBehaviour
{
    public const float Width = 324, Height = 380;

    public required SceneObject empty, lit, full;
    public required LoadedImage icon;
    public required Label count;
    float size;
    bool isFilled;

    public static PackCell Make(Action tapped, float size)
    {
        Image empty = Ui.Picture("ui/box-empty", Width, Height), full = Ui.Picture("ui/box-full", Width, Height);
        var lit = Ui.Layers(Ui.Glow(Palette.Gold.WithAlpha(240)).Size(1.7f * Width, 1.45f * Height).At(Align.Centre), Ui.Picture("ui/box-lit", Width, Height).At(Align.Centre));
        var (icon, count) = (LoadedImage.Icon(180, 180), Ui.Text("", Style.Reward.Sized(40)));
        return Ui.Touchable(tapped, empty.At(Align.Centre), lit.Fill(), full.At(Align.Centre), icon.At(Align.Centre, 0, -24), count.At(Align.Bottom, 0, -34)).Size(Width, Height)
            .With(new PackCell { empty = empty, lit = lit, full = full, icon = icon, count = count, size = size });
    }

    public void Fill(ItemData item, long amount)
    {
        isFilled = true;
        icon.LoadIcon(item.iconRef);
        count.Text = "×" + TextProvider.BigNumbers(amount);
        Tween.Start(0.35f, t => icon.Transform.Scale = new(0.6f + 0.4f * t)).Ease(Easing.BackOut).Of(icon.Object);
    }

    /// <param name="isChosen">Its choices are on the table.</param>
    public void Show(bool isChosen)
    {
        (empty.IsActive, full.IsActive) = (!isFilled && !isChosen, isFilled);
        lit.IsActive = isChosen && !isFilled;
        Rect.Scale = new(size * (isChosen ? 1.04f : 1));
    }
}
