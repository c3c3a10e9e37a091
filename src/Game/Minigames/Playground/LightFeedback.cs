using SkiaSharp;

namespace TinAndThread;

/// <summary>Lets a light answer to what happens: it flares and fades, changes at once, or goes over into another strength and colour.</summary>
public sealed class LightFeedback(Gradient boundLight) : Component
{
    public enum Modes { OverTime, Instant, ToDestination }

    public Modes mode;
    public float duration = 0.2f;

    /// <summary>The strength that it has at the start and the end of its curve, or that it goes to.</summary>
    public float intensityZero, intensityOne = 1;
    public Func<float, float> intensityCurve = static t => t;
    public Func<float, SKColor>? colorOverTime;

    /// <summary>False where only the colour changes.</summary>
    public bool modifyIntensity = true;

    /// <summary>The colour that it takes at once or in the end; its own when none is set.</summary>
    public SKColor? colorDestination;

    Tween? sequence;

    public float Duration => mode == Modes.Instant ? 0 : duration;
    public float Intensity => boundLight.From.Alpha / 255f;

    /// <summary>A light that is still answering isn't disturbed.</summary>
    public void Play(float strength = 1)
    {
        var (intensity, colour) = (Intensity, boundLight.From);
        if (mode == Modes.Instant) Set(intensityOne * strength, colorDestination ?? colour);
        else if (sequence is { IsDone: false }) return;
        else if (mode == Modes.OverTime)
            sequence = Run(t => Set((intensityZero + intensityCurve(t) * (intensityOne - intensityZero)) * strength, colorOverTime?.Invoke(t) ?? colour));
        else
            sequence = Run(t => Set(intensity + (intensityOne * strength - intensity) * Math.Clamp(intensityCurve(t), 0, 1), Colours.Mix(colour, colorDestination ?? colour, t)));
    }

    public void Stop() => sequence?.Kill();

    Tween Run(Action<float> apply) => Tween.Start(duration, apply).Ease(Easing.Linear).Of(Object);

    void Set(float intensity, SKColor colour)
    {
        boundLight.From = modifyIntensity ? colour.WithAlpha((byte)(255 * Math.Clamp(intensity, 0, 1))) : colour.WithAlpha(boundLight.From.Alpha);
        boundLight.To = colour.WithAlpha(0);
    }
}
