namespace TinAndThread;

/// <summary>
/// A tap is heard once. What all buttons, pages and popups have in common waits for the end of the frame: a sound that only
/// this tap has comes first, then a page or a price, then the knock of wood.
/// </summary>
public sealed partial class SoundManager
{
    /// <summary>In seconds. A page or popup that comes up so soon after a tap is its answer, and the tap was heard.</summary>
    const double TapTime = 0.1;

    /// <summary>By <see cref="GenericButtonSfxEnum"/>.</summary>
    public MenuSound[] genericButtonAudioClips = [];

    /// <summary>Of a button that does nothing now.</summary>
    public MenuSound? refusal;

    /// <summary>Of a switch that is turned on or off.</summary>
    public MenuSound? switching;

    MenuSound? waitingTap;
    bool isAnswered;
    long lastOwnSound = -1;
    double lastTap = -1;

    MenuSound? Knock => genericButtonAudioClips.ElementAtOrDefault((int)GenericButtonSfxEnum.Action);

    public void PlayGenericButtonSound(GenericButtonSfxEnum buttonSfxEnum) => PlayTap(genericButtonAudioClips.ElementAtOrDefault((int)buttonSfxEnum));

    /// <summary>Unless something else sounds in this frame.</summary>
    public void PlayTap(MenuSound? sound)
    {
        if (waitingTap is null || waitingTap == Knock) waitingTap = sound;
    }

    /// <summary>What comes up in a moment is heard instead.</summary>
    public void SilenceTap() => isAnswered = true;

    public void PlayRefusal() => PlayTap(refusal);

    protected override void OnLateFrame()
    {
        var (tap, isSilent) = (waitingTap, isAnswered);
        (waitingTap, isAnswered) = (null, false);
        if (tap is null || Clock.UnscaledTime - lastTap < TapTime) return;
        if (!isSilent && lastOwnSound != Clock.Frame) PlayMenuSound(tap);
        if (isSilent || lastOwnSound == Clock.Frame) lastTap = Clock.UnscaledTime;
    }

    void OnClicked(Component clicked)
    {
        if (clicked is not Control control || control is not (Button or Toggle) || control.Get<IClickSound>() is not null) return;
        if (control.IsInteractable) PlayTap(control is Toggle ? switching : Knock);
        else PlayRefusal();
    }
}
