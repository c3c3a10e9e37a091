using System.Numerics;

namespace Engine;

/// <summary>Lets the children of a list come one after the other when it is shown.</summary>
public sealed class InTurn : UiBehaviour
{
    const float Time = 0.16f, Apart = 0.04f, Rise = 16;

    /// <summary>Later ones come together, so that nobody waits for a long list.</summary>
    const int MostSteps = 8;

    protected override void OnEnabled()
    {
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (Object.Children[i].Transform is not RectTransform child) continue;
            var group = child.Object.Get<CanvasGroup>() ?? child.Object.Add(new CanvasGroup());
            Show(child, group, 0);
            Tween.Start(Time, t => Show(child, group, t)).Ease(Easing.Out).Delay(Math.Min(i, MostSteps) * Apart).Unscaled().Of(child.Object);
        }
    }

    static void Show(RectTransform child, CanvasGroup group, float t)
    {
        group.Opacity = t;
        child.Shift = Ui.ReducesMotion ? default : new Vector2(0, Rise * (1 - t));
    }
}
