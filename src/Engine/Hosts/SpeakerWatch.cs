namespace Engine;

/// <summary>Makes the game heard, also when a loudspeaker comes later, or when the sound server begins anew.</summary>
sealed class SpeakerWatch(World world)
{
    static readonly TimeSpan pause = TimeSpan.FromSeconds(5), moment = TimeSpan.FromSeconds(0.2), farewell = TimeSpan.FromSeconds(1);
    Task<SdlSoundDevice>? opening;
    TimeSpan nextLook;
    string? vain;
    bool hasLostOne;

    /// <summary>Sound goes over to another loudspeaker by itself, but where the server went, that one is dead as well.</summary>
    public void NoteLoss() => hasLostOne = true;

    /// <summary>From now on another game is heard.</summary>
    public void Follow(World next)
    {
        world.Sound.Close();
        (world, nextLook) = (next, default);
    }

    public void Look()
    {
        if (opening is { IsCompleted: true }) TakeOver(opening.Result);
        if (opening is not null || DeviceTime.Now < nextLook) return;
        nextLook = DeviceTime.Now + pause;
        // One that works is left alone: to close it, the game would have to wait for a server that hangs.
        if (world.Sound.Device is not null && !hasLostOne) return;
        hasLostOne = false;
        world.Sound.Close();
        // Whoever asks a server that hangs waits as long as it does.
        opening = Task.Run(() => SdlSoundDevice.TryOpen(vain));
        // Most answer at once and are waited for: SDL can lock up when its sound begins while the window asks for events.
        opening.Wait(moment);
    }

    /// <summary>Whoever still asks gets a moment to finish: a program shouldn't end under his feet. One that hangs is left behind.</summary>
    public void Leave() => opening?.Wait(farewell);

    void TakeOver(SdlSoundDevice device)
    {
        opening = null;
        if (device.IsOpen)
        {
            vain = null;
            world.Sound.Open(device);
            return;
        }
        if (device.Found != vain) Log.Warning($"No sound device, the game is silent: {device.Fault}");
        vain = device.Found;
        device.Dispose();
    }
}
