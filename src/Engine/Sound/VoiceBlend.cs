using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Adds up the voices of a device into buffers of stereo samples. Filling a buffer allocates nothing.</summary>
public sealed class VoiceBlend
{
    public const int Rate = 44100;

    /// <summary>Volumes move over so many frames, so that no change clicks.</summary>
    const int Block = 256;
    const float Ceiling = 0.9f;

    /// <summary>How much of its way back the volume finds in each block after a loud moment.</summary>
    const float Recovery = 0.012f;

    readonly object gate = new();
    readonly List<SoundingVoice> voices = [];
    readonly Stack<SoundingVoice> idle = new();
    List<VoiceCommand> waiting = [], taken = [];
    float gain = 1;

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
            Limit(block);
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

    /// <summary>Many loud sounds at once are turned down together; what still stands out is rounded off.</summary>
    void Limit(Span<float> block)
    {
        var peak = 0f;
        foreach (var sample in block) peak = MathF.Max(peak, MathF.Abs(sample));
        var target = MathF.Min(gain + (1 - gain) * Recovery, peak > Ceiling ? Ceiling / peak : 1);
        var change = (target - gain) / block.Length;
        foreach (ref var sample in block)
        {
            gain += change;
            var value = sample * gain;
            var size = MathF.Abs(value);
            sample = size <= Ceiling ? value : MathF.CopySign(Ceiling + (1 - Ceiling) * MathF.Tanh((size - Ceiling) / (1 - Ceiling)), value);
        }
        gain = target;
    }
}
