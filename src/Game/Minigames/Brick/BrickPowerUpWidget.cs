using System.Numerics;

namespace TinAndThread;

/// <summary>Over the toy's head: by how much blocks with signs of toys have made him stronger. It is seen for a moment, then fades.</summary>
sealed class BrickPowerUpWidget
{
    const float displayDuration = 1.5f, fadeOutDuration = 1;

    readonly Label text;
    Tween? motion;

    public BrickPowerUpWidget()
    {
        Background = Ui.Piece(Kit.Pill, Ui.Row(8, Ui.Icon("sign-battle", 50), text = Ui.Text("", Style.Heading.Sized(34) with { Colour = Palette.Gold })).Pad(14, 0, 24, 4)).Height(64);
        Hide();
    }

    public Image Background { get; }

    public void UpdateValue(float bonus)
    {
        motion?.Kill();
        (Background.Object.IsActive, Background.Group().Opacity, text.Text) = (true, 1, TextProvider.GetText("UNIT_PERCENT", $"+{bonus * 100:0}"));
        motion = Tween.Start(0.25f, t => Background.Rect.Scale = new Vector2(1.4f - 0.4f * Easing.BackOut.At(t))).Unscaled().Of(Background.Object)
            .Then(() => motion = Tween.Start(fadeOutDuration, t => Background.Group().Opacity = 1 - t).Delay(displayDuration).Unscaled().Of(Background.Object).Then(Hide));
    }

    public void Hide()
    {
        motion?.Kill();
        Background.Object.IsActive = false;
    }
}
