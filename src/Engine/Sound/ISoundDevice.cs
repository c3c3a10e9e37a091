namespace Engine;

/// <summary>Makes the game heard. It is told once a frame what changed.</summary>
public interface ISoundDevice : IDisposable
{
    /// <summary>Takes a copy: the list is used again.</summary>
    void Send(IReadOnlyList<VoiceCommand> commands);
    void Pause(bool paused);
}

public enum VoiceOrder { Start, Change, Stop }

/// <summary>One change to one voice of a device. It never changes itself, so any thread may read it.</summary>
public readonly record struct VoiceCommand
{
    internal VoiceCommand(VoiceOrder order, int voice, VoiceState state, DecodedSound? sound = null, double position = 0) =>
        (Order, Voice, State, Sound, Position) = (order, voice, state, sound, position);

    public VoiceOrder Order { get; }
    public int Voice { get; }
    internal VoiceState State { get; }
    internal DecodedSound? Sound { get; }
    internal double Position { get; }
}
