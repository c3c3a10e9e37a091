using System.Numerics;

namespace TinAndThread;

/// <summary>Says in large letters what has happened to a region.</summary>
public sealed class RegionBanner : Component
{
    const float Width = 820, Height = 160;

    Label regionText = null!, note = null!;
    CanvasGroup regionTextGroup = null!;
    Tween? fade;
    float shown;

    /// <summary>What stands in its place at other times: one is gone before the other comes.</summary>
    CanvasGroup[] instead = [];

    public static RegionBanner Make(params CanvasGroup[] instead)
    {
        var banner = new RegionBanner { instead = instead };
        var name = (banner.regionText = Ui.Text("", Style.Title.Sized(60))).Aligned(Align.Centre).Shrinks().Fill((130, 16, 130, 8));
        banner.note = Ui.Text("", Style.Label).At(Align.Top, 0, 14);
        var whole = Ui.Layers(Ui.Glow(Palette.Gold.WithAlpha(150)).Fill((-120, -90, -120, -90)), Ui.Piece(Kit.Ribbon()).Fill(), name, banner.note).Size(Width, Height);
        whole.Object.Add(banner.regionTextGroup = new CanvasGroup { Opacity = 0, BlocksInput = false });
        whole.Object.IsActive = false;
        return whole.With(banner);
    }

    /// <param name="note">A small line above.</param>
    public void Appear(string text, string note, float seconds)
    {
        (regionText.Text, this.note.Text) = (text, note);
        Object.IsActive = true;
        FadeTo(1, seconds);
        if (!Ui.ReducesMotion) Tween.Value(0.6f, 1, seconds * 1.4f, width => Transform.Scale = new Vector2(width, 1)).Ease(Easing.BackOut).Of(Object);
    }

    public void Disappear(float seconds) => FadeTo(0, seconds).Then(() => Object.IsActive = false);

    Tween FadeTo(float end, float seconds)
    {
        fade?.Kill();
        return fade = Tween.Value(shown, end, seconds, now =>
        {
            (shown, regionTextGroup.Opacity) = (now, Math.Max(0, 2 * now - 1));
            foreach (var other in instead) other.Opacity = Math.Max(0, 1 - 2 * now);
        }).Of(Object);
    }
}
