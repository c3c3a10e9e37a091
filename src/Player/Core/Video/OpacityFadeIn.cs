namespace TinAndThread;

/// <summary>Lets its object appear slowly. A group takes no fingers until it is there.</summary>
public sealed class OpacityFadeIn : Component
{
    public OpacityType type = OpacityType.Image;
    public float fadeTime = 1;
    public bool autoFade;
    public Easing fadeEase = Easing.Linear;
    Tween? tween;

    public enum OpacityType { Skeleton, Canvas, Image }

    public float GetFadeTime() => fadeTime;

    public void StartFade()
    {
        switch (type)
        {
            case OpacityType.Image when Get<Graphic>() is { } image:
                var colour = image.Colour;
                Fade(t => image.Colour = colour.WithAlpha((byte)MathF.Round(colour.Alpha * t)));
                break;
            case OpacityType.Canvas when Get<CanvasGroup>() is { } group:
                group.BlocksInput = false;
                Fade(t => group.Opacity = t).Then(() => group.BlocksInput = true);
                break;
            case OpacityType.Skeleton when Get<Figure>() is { } figure:
                if (figure.Material == Material.Plain) figure.Material = new Material();
                Fade(t => figure.Material.Opacity = t);
                break;
        }
    }

    protected override void OnEnabled()
    {
        if (autoFade) StartFade();
    }

    protected override void OnDestroyed() => tween?.Kill();

    Tween Fade(Action<float> show)
    {
        // A fade that is cut short must not make its half-way state the goal of the next one.
        tween?.Complete();
        show(0);
        return tween = Tween.Start(fadeTime, show).Ease(fadeEase);
    }
}
