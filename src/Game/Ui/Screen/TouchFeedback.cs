using System.Numerics;

namespace TinAndThread;

/// <summary>Shows where the player touched.</summary>
public sealed class TouchFeedback : UiBehaviour
{
    const float LifeTime = 3, RingTime = 0.35f, RingSize = 90;

    public Template<UiBehaviour> touchFeedbackPrefab = new(Ring);

    protected override void OnFrame()
    {
        if (Ui.ReducesMotion || InputManager.GetInputEvent() is not { inputType: InputType.Press } press) return;
        var shown = touchFeedbackPrefab.Place(Object);
        shown.Rect.WorldPosition = new Vector2(press.position.X, press.position.Y);
        shown.Object.Add(new AutoKill { lifeSpan = LifeTime });
    }

    static UiBehaviour Ring()
    {
        var ring = Ui.Glow(Palette.Cream.WithAlpha(150)).Size(RingSize, RingSize);
        ring.Get<LayoutElement>()!.IsIgnored = true;
        var group = ring.Group();
        Tween.Start(RingTime, t => (group.Opacity, ring.Rect.Scale) = (1 - t, new Vector2(0.4f + 0.8f * t))).Unscaled().Of(ring.Object);
        return ring;
    }
}
