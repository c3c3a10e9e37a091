using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Adds up the voices of a device into buffers of stereo samples. Filling a buffer allocates nothing.</summary>
public sealed class VoiceBlend
{
    public const int Rate = 44100;

    /// <summary>Volumes move over so many frames, so that no change clicks.</summary>
    const int Block = 256;
    const float Knee = 0.8f;

    readonly object gate = new();
    readonly List<SoundingVoice> voices = [];
    readonly Stack<SoundingVoice> idle = new();
    List<VoiceCommand> waiting = [], taken = [];

    public int VoiceCount => voices.Count;

    public void Send(IReadOnlyList<VoiceCommand> commands)
    {
        lock (gate)
            for (var i = 0; i < commands.Count; i++) waiting.Add(commands[i]);
    }

    /// <summary>Left and right in turn.</summary>
    public void Fill(Span<float> buffer)
    {
        Take();
        buffer.Clear();
        for (var at = 0; at < buffer.Length; at += Block * 2)
        {
            var block = buffer.Slice(at, Math.Min(Block * 2, buffer.Length - at));
            for (var i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].AddTo(block)) Remove(i);
            foreach (ref var sample in block) sample = Bend(sample);
        }
    }

    void Take()
    {
        lock (gate) (waiting, taken) = (taken, waiting);
        foreach (ref readonly var command in CollectionsMarshal.AsSpan(taken))
        {
            if (command.Order == VoiceOrder.Start) Start(command);
            else if (Find(command.Voice) is { } voice) voice.Change(command.State, ends: command.Order == VoiceOrder.Stop);
        }
        taken.Clear();
    }

    void Start(in VoiceCommand command)
    {
        if (!idle.TryPop(out var voice)) voice = new SoundingVoice();
        voice.Start(command);
        voices.Add(voice);
    }

    SoundingVoice? Find(int id)
    {
        foreach (var voice in voices)
            if (voice.Id == id) return voice;
        return null;
    }

    void Remove(int index)
    {
        voices[index].Forget();
        idle.Push(voices[index]);
        voices.RemoveAt(index);
    }

    /// <summary>Many loud sounds at once are pressed together instead of cut off.</summary>
    static float Bend(float sample)
    {
        var size = MathF.Abs(sample);
        return size <= Knee ? sample : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((size - Knee) / (1 - Knee)), sample);
    }
}
