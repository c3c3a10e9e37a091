namespace Engine;

public sealed partial class World
{
    SoundPlayer? sound;

    public SoundPlayer Sound => sound ??= StartSound();

    SoundPlayer StartSound()
    {
        var player = new SoundPlayer();
        Every(FramePhase.Input, () => player.Advance(Clock.UnscaledDelta));
        Every(FramePhase.Layout, player.Send);
        PauseChanged += paused => player.Device?.Pause(paused);
        // Silent, but not closed: that would take as long as a sound server hangs. It goes with the program.
        Quitting += () => player.Device?.Pause(true);
        return player;
    }
}
