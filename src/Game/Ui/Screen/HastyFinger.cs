using System.Numerics;

namespace TinAndThread;

/// <summary>
/// Something else has come under a finger that may still be tapping: until it has left, or has rested for a moment, it doesn't mean what lies there now.
/// </summary>
/// <param name="pace">Seconds between two taps. Whoever waits longer has looked.</param>
public sealed class HastyFinger(float pace = 0.6f)
{
    /// <summary>A finger that has moved so far has left. One that stays is given so long to see what came under it.</summary>
    const float Away = 60, TimeToSee = 1.5f;

    const float Resting = 0.5f;

    Vector2 place;
    double seenAt;

    static double Now => World.Current.Clock.UnscaledTime;
    static Input Input => World.Current.Input;

    public void Surprise() => (place, seenAt) = (Input.Pointer, Now + TimeToSee);

    /// <summary>To be asked in every frame, so that it sees the finger leave.</summary>
    public bool IsOn(Button button)
    {
        if ((Input.Pointer - place).Length() > Away * Canvas.PixelsPerUnit) seenAt = 0;
        if (Now >= seenAt) return false;
        // It taps on without looking.
        if (Input.Fingers.Count > 0) seenAt = Math.Max(seenAt, Now + pace);
        return button.Rect.Contains(button.Rect.ToLocal(place));
    }

    /// <summary>Lets the button look as if it rested as long as the finger doesn't mean it.</summary>
    public void Fade(Button button) => button.Group().Opacity = IsOn(button) ? Resting : 1;
}
