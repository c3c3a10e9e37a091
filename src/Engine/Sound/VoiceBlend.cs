using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Adds up the voices of a device into buffers of stereo samples. Filling a buffer allocates nothing.</summary>
public sealed class VoiceBlend
{
    public const int Rate = 44100;

    /// <summary>Volumes move over so many frames, so that no change clicks.</summary>
    const int Block = 256;
    const float Ceiling = 0.89f;

    /// <summary>How much of its way back the volume finds in each block after a loud moment.</summary>
    const float Recovery = 0.012f;

    readonly object gate = new();
    readonly List<SoundingVoice> voices = [];
    readonly Stack<SoundingVoice> idle = new();
    List<VoiceCommand> waiting = [], taken = [];

    /// <summary>The block that plays, and the next one.</summary>
    readonly float[] sound = new float[Block * 4];
    int played = Block * 2;

    /// <summary>The volume at the end of the block that plays, and the most that the next one bears.</summary>
    float gain = 1, room = 1;

    public void Send(IReadOnlyList<VoiceCommand> commands)
    {
        lock (gate)
            for (var i = 0; i < commands.Count; i++) waiting.Add(commands[i]);
    }

    /// <summary>Left and right in turn.</summary>
    public void Fill(Span<float> buffer)
    {
        Take();
        while (!buffer.IsEmpty)
        {
            if (played == Playing.Length) Mix();
            var part = Math.Min(buffer.Length, Playing.Length - played);
            Playing.Slice(played, part).CopyTo(buffer);
            played += part;
            buffer = buffer[part..];
        }
    }

    Span<float> Playing => sound.AsSpan(0, Block * 2);
    Span<float> Coming => sound.AsSpan(Block * 2);

    void Mix()
    {
        Coming.CopyTo(Playing);
        Coming.Clear();
        played = 0;
        for (var i = voices.Count - 1; i >= 0; i--)
            if (!voices[i].AddTo(Coming)) Remove(i);
        Limit();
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

    /// <summary>Many loud sounds at once are turned down together, on the way to the loudest moment: what is cut off there crackles.</summary>
    void Limit()
    {
        var peak = FindPeak();
        var next = peak > Ceiling ? Ceiling / peak : 1;
        var target = MathF.Min(gain + (1 - gain) * Recovery, MathF.Min(room, next));
        var change = (target - gain) / Playing.Length;
        foreach (ref var sample in Playing) sample *= gain += change;
        (gain, room) = (target, next);
    }

    /// <summary>Of the next block, and of the wave halfway between its samples, which may stand out by 3 dB.</summary>
    float FindPeak()
    {
        var peak = 0f;
        for (var i = Block * 2 - 6; i < sound.Length - 6; i++)
        {
            var halfway = 0.625f * (sound[i] + sound[i + 2]) - 0.156f * (sound[i - 2] + sound[i + 4]) + 0.031f * (sound[i - 4] + sound[i + 6]);
            peak = MathF.Max(peak, MathF.Max(MathF.Abs(sound[i]), MathF.Abs(halfway)));
        }
        return peak;
    }
}
