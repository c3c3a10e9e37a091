using System.Collections;
using SkiaSharp;

namespace TinAndThread;

public enum AnimatedTransition { NEW_UNIT_TRANSITION, SCENE_TRANSITION, LOADING_TRANSITION, NEW_UNIT_LEGENDARY_TRANSITION }

/// <summary>A fade that moves instead of only turning opaque, such as a curtain.</summary>
public interface ITransitionLook
{
    /// <summary>Seconds until the screen is hidden, and until it is free again.</summary>
    float InDuration { get; }
    float OutDuration { get; }

    /// <summary>How far it covers the screen, 0 to 1.</summary>
    void Cover(float share);
}

/// <summary>
/// Hides the screen while menus are swapped and scenes are loaded. Everybody shares this one; who closes it must see to it that it opens.
/// </summary>
public sealed class FadingTransition : UiBehaviour
{
    public enum State { STAND_BY, FADE_IN, FADE_OUT, STAY }

    const float LongFrame = 0.5f, AfterStall = 0.1f, TextDelay = 0.5f;

    public float fadeInDuration = 0.18f, fadeOutDuration = 0.22f, stayDuration = 0.05f;

    /// <summary>The plain look.</summary>
    public Image image = null!;
    public SceneObject textObject = null!;
    public Dictionary<AnimatedTransition, ITransitionLook> animatedConfigs = [];

    ITransitionLook? selectedTransition;
    SKColor color = SKColors.Black;
    State state = State.STAND_BY;
    float elapsedTime, alpha;
    bool canFadeOut, showText;

    float InDuration => selectedTransition?.InDuration ?? fadeInDuration;
    float OutDuration => selectedTransition?.OutDuration ?? fadeOutDuration;

    public event Action<State>? callback;

    public bool IsFadingIn() => state == State.FADE_IN;
    public bool IsFadingOut() => state == State.FADE_OUT;
    public bool IsInStandBy() => state == State.STAND_BY;
    public bool IsInStay() => state == State.STAY;

    /// <summary>Turns opaque and stays so until it is released, or by itself no longer than needed. One under way only takes the new wishes.</summary>
    public void Transition(bool autoFadeOut, bool showText)
    {
        (canFadeOut, this.showText) = (autoFadeOut, showText);
        if (state is State.FADE_IN or State.STAY) return;
        // One that is still opening turns round where it is.
        elapsedTime = alpha * InDuration;
        Object.IsActive = true;
        image.TakesFingers = true;
        textObject.IsActive = false;
        Show();
        state = State.FADE_IN;
    }

    /// <summary>Lets it open as soon as it may.</summary>
    public void FadeOut() => canFadeOut = true;

    /// <summary>Chooses the look of the next fade; one under way keeps its own.</summary>
    public void SetTransitionAnimation(AnimatedTransition transition, MenuSound? menuSound = null)
    {
        if (!IsInStandBy()) return;
        Select(animatedConfigs.GetValueOrDefault(transition));
        if (menuSound?.clip is not null) SoundManager.GetInstance()?.PlayMenuSound(menuSound);
    }

    public void SetColor(SKColor color)
    {
        this.color = color;
        Show();
    }

    public Routine LaunchActionAfterFade(Action action) => SceneFieldManager.GetInstance()!.StartRoutine(AfterStay(action));

    IEnumerator AfterStay(Action action)
    {
        while (IsInStay()) yield return null;
        action();
    }

    protected override void OnFrame()
    {
        // A stall must not skip the fade, nor one after the other make it last for seconds.
        var step = Clock.UnscaledDelta > LongFrame ? AfterStall : Clock.UnscaledDelta;
        elapsedTime += step;
        switch (state)
        {
            case State.FADE_IN:
                alpha = Share(InDuration);
                Show();
                if (alpha >= 1) Enter(State.STAY);
                break;
            case State.STAY:
                textObject.IsActive |= elapsedTime >= TextDelay;
                if (canFadeOut && elapsedTime >= stayDuration) Enter(State.FADE_OUT);
                break;
            case State.FADE_OUT:
                alpha = 1 - Share(OutDuration);
                Show();
                if (alpha <= 0) Enter(State.STAND_BY);
                break;
        }
    }

    void Enter(State next)
    {
        state = next;
        elapsedTime = 0;
        textObject.IsActive = next == State.STAY && showText;
        // What moves still hides much of the screen while it opens.
        if (next == State.FADE_OUT) image.TakesFingers = selectedTransition is not null;
        if (next == State.STAND_BY)
        {
            Object.IsActive = false;
            Select(null);
        }
        callback?.Invoke(next);
    }

    void Select(ITransitionLook? look)
    {
        selectedTransition?.Cover(0);
        selectedTransition = look;
    }

    float Share(float duration) => duration <= 0 ? 1 : Math.Clamp(elapsedTime / duration, 0, 1);

    void Show()
    {
        selectedTransition?.Cover(alpha);
        image.Colour = color.WithAlpha(selectedTransition is null ? (byte)(alpha * 255) : (byte)0);
    }
}
