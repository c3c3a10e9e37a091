namespace Engine;

/// <summary>Makes the game heard, also when a loudspeaker comes later, or when the sound server begins anew.</summary>
sealed class SpeakerWatch(World world)
{
    static readonly TimeSpan pause = TimeSpan.FromSeconds(5);
    TimeSpan nextLook;
    string? vain;

    public void Look()
    {
        if (DeviceTime.Now < nextLook) return;
        nextLook = DeviceTime.Now + pause;
        if (world.Sound.Device is SdlSoundDevice device && device.IsHeard()) return;
        world.Sound.Close();
        world.Sound.Open(SdlSoundDevice.TryOpen(ref vain));
    }
}
