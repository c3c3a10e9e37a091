namespace Engine;

/// <summary>
/// Everything that sounds in one game. The game's clock alone decides when a sound ends, so a game without a device
/// runs the same; a device only makes it heard.
/// </summary>
public sealed class SoundPlayer
{
    readonly List<Voice> voices = [], ranking = [];
    readonly List<VoiceCommand> commands = [];
    int lastId;

    /// <summary>So many are heard at once. The others go on unheard and come back when there is room.</summary>
    public int VoiceLimit { get; set; } = 40;

    /// <summary>The mixer in use: its transitions run while it stands here.</summary>
    public SoundMixer? Mixer { get; set; }
    public ISoundDevice? Device { get; private set; }
    public int PlayingCount => voices.Count(voice => !voice.IsDone);

    public void Open(ISoundDevice? device)
    {
        Device?.Dispose();
        Device = device;
        foreach (var voice in voices) voice.DeviceId = 0;
    }

    public void Close() => Open(null);

    /// <summary>Lets time pass for all that plays.</summary>
    public void Advance(float seconds)
    {
        Mixer?.Advance(seconds);
        foreach (var voice in voices) voice.Advance(seconds);
    }

    /// <summary>Hands all that changed in this frame to the device in one piece, so that what starts together stays in step.</summary>
    public void Send()
    {
        if (voices.Count == 0) return;
        ChooseHeard();
        if (Device is not null)
        {
            foreach (var voice in voices) Tell(voice);
            if (commands.Count > 0) Device.Send(commands);
            commands.Clear();
        }
        voices.RemoveAll(static voice => voice.IsDone);
    }

    internal Voice Start(AudioSource source, SoundClip clip, float volume, bool isOneShot)
    {
        var voice = new Voice(source, clip, volume, isOneShot);
        voices.Add(voice);
        return voice;
    }

    internal void Stop(AudioSource source)
    {
        foreach (var voice in voices)
            if (voice.Source == source) voice.Stop();
    }

    internal bool IsPlaying(AudioSource source)
    {
        foreach (var voice in voices)
            if (voice.Source == source && !voice.IsDone) return true;
        return false;
    }

    void ChooseHeard()
    {
        if (voices.Count <= VoiceLimit)
        {
            foreach (var voice in voices) voice.IsHeard = true;
            return;
        }
        ranking.Clear();
        foreach (var voice in voices)
            if (!voice.IsDone) ranking.Add(voice);
        ranking.Sort(static (one, other) => one.Source.Priority != other.Source.Priority
            ? one.Source.Priority.CompareTo(other.Source.Priority)
            : other.Gain.CompareTo(one.Gain));
        for (var i = 0; i < ranking.Count; i++) ranking[i].IsHeard = i < VoiceLimit;
    }

    void Tell(Voice voice)
    {
        var isPlayed = voice.DeviceId != 0;
        var state = voice.State;
        if (voice.IsDone ? isPlayed && voice.IsStopped : isPlayed && !voice.IsHeard)
        {
            commands.Add(new VoiceCommand(VoiceOrder.Stop, voice.DeviceId, state));
            voice.DeviceId = 0;
        }
        else if (!voice.IsDone && !isPlayed && voice.IsHeard)
        {
            voice.DeviceId = ++lastId;
            commands.Add(new VoiceCommand(VoiceOrder.Start, voice.DeviceId, state, voice.Clip.Decoded, voice.Position));
        }
        else if (!voice.IsDone && isPlayed && state != voice.Told)
            commands.Add(new VoiceCommand(VoiceOrder.Change, voice.DeviceId, state));
        voice.Told = state;
    }
}
