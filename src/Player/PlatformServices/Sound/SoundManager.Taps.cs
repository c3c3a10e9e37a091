namespace TinAndThread;

/// <summary>
/// A tap is heard once. What all buttons, pages and popups have in common waits for the end of the frame: a sound that only
/// this tap has comes first, then a page or a price, then the knock of wood.
/// </summary>
public sealed partial class SoundManager
{
    /// <summary>By <see cref="GenericButtonSfxEnum"/>.</summary>
    public MenuSound[] genericButtonAudioClips = [];

    /// <summary>Of a button that does nothing now.</summary>
    public MenuSound? refusal;

    MenuSound? waitingTap;
    long lastOwnSound = -1;

    MenuSound? Knock => genericButtonAudioClips.ElementAtOrDefault((int)GenericButtonSfxEnum.Action);

    public void PlayGenericButtonSound(GenericButtonSfxEnum buttonSfxEnum) => PlayTap(genericButtonAudioClips.ElementAtOrDefault((int)buttonSfxEnum));

    /// <summary>Unless something else sounds in this frame.</summary>
    public void PlayTap(MenuSound? sound)
    {
        if (waitingTap is null || waitingTap == Knock) waitingTap = sound;
    }

    public void PlayRefusal() => PlayTap(refusal);

    protected override void OnLateFrame()
    {
        if (waitingTap is not { } tap) return;
        waitingTap = null;
        if (lastOwnSound != Clock.Frame) PlayMenuSound(tap);
    }

    void OnClicked(Component clicked)
    {
        if (clicked is not Control control || control is not (Button or Toggle) || control.Get<IClickSound>() is not null) return;
        if (control.IsInteractable) PlayTap(Knock);
        else PlayRefusal();
    }
}
