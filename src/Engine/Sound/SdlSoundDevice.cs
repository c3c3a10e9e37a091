using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The computer's loudspeakers.</summary>
public sealed unsafe class SdlSoundDevice : ISoundDevice
{
    readonly VoiceBlend blend = new();
    readonly float[] buffer = new float[4096];
    GCHandle self;
    SDL_AudioStream* stream;

    SdlSoundDevice() { }

    /// <summary>Whether the game can be heard.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Which system and how many loudspeakers there were.</summary>
    public string Found { get; private set; } = "";
    public string? Fault { get; private set; }

    /// <summary>On any thread, as a sound server may let it wait. Whatever comes of it is disposed of by the window's own.</summary>
    /// <param name="vain">What was there when the last try failed. It isn't tried again: some systems complain aloud each time.</param>
    public static SdlSoundDevice TryOpen(string? vain)
    {
        var device = new SdlSoundDevice();
        var isReady = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        device.Found = $"{SDL_GetCurrentAudioDriver()} {SpeakerCount}";
        device.IsOpen = isReady && device.Found != vain && device.Open();
        device.Fault = SDL_GetError();
        return device;
    }

    static int SpeakerCount
    {
        get
        {
            int count;
            SDL_free(SDL_GetAudioPlaybackDevices(&count));
            return count;
        }
    }

    public void Send(IReadOnlyList<VoiceCommand> commands) => blend.Send(commands);

    public void Pause(bool paused)
    {
        if (paused) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    bool Open()
    {
        self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = VoiceBlend.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(self));
        return stream is not null && SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint self, SDL_AudioStream* stream, int needed, int total)
    {
        var device = (SdlSoundDevice)GCHandle.FromIntPtr(self).Target!;
        for (var left = needed / sizeof(float); left > 0; left -= device.buffer.Length)
        {
            var part = device.buffer.AsSpan(0, Math.Min(left + left % 2, device.buffer.Length));
            device.blend.Fill(part);
            fixed (float* samples = part) SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
        }
    }

    public void Dispose()
    {
        // Waits for the device's thread, which then never comes back.
        if (stream is not null) SDL_DestroyAudioStream(stream);
        stream = null;
        if (self.IsAllocated) self.Free();
        // SDL tells of a lost loudspeaker only here, and no more after the end of what it tells about.
        SDL_PumpEvents();
        // Only from its beginning on does it find a sound server that has started since.
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
