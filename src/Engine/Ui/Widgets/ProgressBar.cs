namespace Engine;

/// <summary>Shows how much of something is there. The fill is cut off, never squeezed.</summary>
public class ProgressBar : UiBehaviour
{
    float value;
    Tween? motion;

    public Image? Fill { get; set; }

    /// <summary>Paler, follows a falling value a moment later.</summary>
    public Image? Rest { get; set; }
    public Label? Label { get; set; }

    /// <summary>0 to 1, shown at once.</summary>
    public float Value
    {
        get => value;
        set
        {
            motion?.Kill();
            this.value = Math.Clamp(value, 0, 1);
            Show(this.value);
            if (Rest is not null) Rest.Fill = this.value;
        }
    }

    /// <summary>Goes there in the time that the eye can follow.</summary>
    public Tween MoveTo(float to, float seconds = 0.16f)
    {
        motion?.Kill();
        var from = Fill?.Fill ?? value;
        value = Math.Clamp(to, 0, 1);
        if (Rest is { } rest) Tween.Value(rest.Fill, value, 0.3f, fill => rest.Fill = fill).Delay(0.3f).Of(Object);
        return motion = Tween.Value(from, value, seconds, Show).Ease(Easing.Out).Of(Object);
    }

    void Show(float shown)
    {
        if (Fill is not null) Fill.Fill = shown;
    }
}
