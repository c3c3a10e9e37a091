using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

public sealed partial class ChestButton
{
    const float Width = 156, PictureHeight = 150, LastScale = 1.2f, Faded = 0.6f;

    /// <summary>Its feet stand on the gauge, which lies so far above the chest's lower edge.</summary>
    public const float Height = 240, GaugeMiddle = 62;

    static readonly SKColor locked = new(0xff6a5899);

    readonly Image picture = Ui.Make(new Image(), []).Size(Width, PictureHeight).At(Align.Bottom, 0, -GaugeMiddle - 12);
    readonly Image dot = Ui.Colour(Palette.Gold, 9).Fill(4), tick = Ui.Icon("mark-check", 66).At(Align.Bottom, 0, -GaugeMiddle - 32), news = Badge.Mark(38).At(Align.Bottom, 62, -GaugeMiddle - 116);
    readonly Gradient glow = Ui.Glow(Palette.Gold.WithAlpha(150)).Size(Width * 1.7f, Width * 1.7f).At(Align.Bottom, 0, -GaugeMiddle + 26);
    readonly Label chestValue = Ui.Text("", Style.Label.Sized(26)).Aligned(Align.Centre).Size(Width, 36).At(Align.Bottom);
    Tween? motion;
    float scale = 1;

    public static ChestButton Make()
    {
        var chest = new ChestButton();
        Image ring = Ui.Colour(Palette.Ink, 13).Size(26, 26).At(Align.Bottom, 0, 13 - GaugeMiddle);
        ring.Object.Add(chest.dot.Object);
        var button = Ui.Touchable(chest.OnClick, chest.glow, chest.picture, chest.tick, chest.news, ring, chest.chestValue).Size(Width, Height);
        button.Object.Add(new ToolTipOpener());
        return button.With(chest);
    }

    /// <summary>Over its place on the gauge, from 0 to 1.</summary>
    public void StandAt(float place, bool isLast)
    {
        this.At(Align.Bottom);
        Rect.SetAnchors(new Vector2(place, 1), new Vector2(place, 1));
        (Rect.Position, kind) = (default, isLast ? "epic" : "rare");
        scale = isLast ? LastScale : 1;
    }

    void Show()
    {
        Object.IsActive = state != ChestVisualState.Hidden;
        var (isReady, isOpen) = (state == ChestVisualState.Ready, state is ChestVisualState.Opening or ChestVisualState.Opened);
        picture.Picture = Pictures.Get($"world/chest-{kind}-{(isOpen ? "open" : "closed")}");
        picture.OwnMaterial.Opacity = state == ChestVisualState.Opened ? Faded : 1;
        tick.Object.IsActive = state == ChestVisualState.Opened;
        glow.Object.IsActive = news.Object.IsActive = isReady;
        glow.Object.IsActive |= state == ChestVisualState.Opening;
        dot.Colour = state == ChestVisualState.Locked ? locked : Palette.Gold;
        chestValue.Colour = state == ChestVisualState.Locked ? Palette.Note : Palette.Gold;
        motion?.Kill();
        (picture.Rect.Rotation, picture.Rect.Scale) = (0, new Vector2(scale));
        if (Ui.ReducesMotion) return;
        if (isReady) motion = Tween.Start(1.6f, t => picture.Rect.Rotation = t < 0.4f ? MathF.Sin(t * 40) * 5 * (1 - t / 0.4f) : 0).Ease(Easing.Linear).Loop().Of(Object);
        else if (state == ChestVisualState.Opening) motion = Tween.Value(1.3f, 1, 0.35f, jump => picture.Rect.Scale = new Vector2(jump * scale)).Ease(Easing.BackOut).Of(Object);
    }
}
