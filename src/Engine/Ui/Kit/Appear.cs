/*
 * Runs a tween at each enabling that grows the object from 0.88 to full size and fades in its
 * CanvasGroup, if it has one.
 */
using System.Numerics;

namespace Engine;

/// <summary>Lets a popup come with a small jump.</summary>
public sealed class Appear : UiBehaviour
{
    const float ComeTime = 0.22f, SmallScale = 0.88f;

    Tween? motion;

    protected override void OnEnabled()
    {
        Show(0);
        motion?.Kill();
        motion = Tween.Start(ComeTime, Show).Ease(Easing.BackOut).Unscaled().Of(Object);
    }

    void Show(float t)
    {
        if (!Ui.ReducesMotion) Rect.Scale = new Vector2(SmallScale + (1 - SmallScale) * t);
        // BackOut overshoots 1, which suits the scale but not opacity.
        if (Get<CanvasGroup>() is { } group) group.Opacity = Math.Clamp(t, 0, 1);
    }
}
