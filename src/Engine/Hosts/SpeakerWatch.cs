namespace Engine;

/// <summary>Makes the game heard, also when a loudspeaker comes later, or when the sound server begins anew.</summary>
sealed class SpeakerWatch(World world)
{
    static readonly TimeSpan pause = TimeSpan.FromSeconds(5);
    TimeSpan nextLook;
    string? vain;
    bool hasLostOne;

    /// <summary>Sound goes over to another loudspeaker by itself, but where the server went, that one is dead as well.</summary>
    public void NoteLoss() => hasLostOne = true;

    public void Look()
    {
        if (DeviceTime.Now < nextLook) return;
        nextLook = DeviceTime.Now + pause;
        // One that works is left alone: to close it, the game would have to wait for a server that hangs.
        if (world.Sound.Device is not null && !hasLostOne) return;
        hasLostOne = false;
        world.Sound.Close();
        world.Sound.Open(SdlSoundDevice.TryOpen(ref vain));
    }
}
