namespace Engine;

/// <summary>A voice as the device's thread knows it.</summary>
sealed class SoundingVoice
{
    DecodedSound? sound;
    double position, step;
    float left, right, targetLeft, targetRight;
    bool isLooping, isEnding;

    public int Id { get; private set; }

    public void Start(in VoiceCommand command)
    {
        (Id, sound, isEnding) = (command.Voice, command.Sound, false);
        position = command.Position * sound!.Rate;
        Change(command.State, ends: false);
        // A short clip brings its own beginning. A loop begins in the echo of its end, and others come back in their middle.
        (left, right) = position > 0 || isLooping ? (0, 0) : (targetLeft, targetRight);
    }

    public void Change(VoiceState state, bool ends)
    {
        isEnding = ends;
        isLooping = state.IsLooping;
        step = Math.Max(0, state.Pitch) * sound!.Rate / VoiceBlend.Rate;
        targetLeft = ends ? 0 : state.Gain * Math.Min(1, 1 - state.Balance);
        targetRight = ends ? 0 : state.Gain * Math.Min(1, 1 + state.Balance);
    }

    public void Forget() => sound = null;

    /// <summary>False when it has ended.</summary>
    public bool AddTo(Span<float> block)
    {
        var samples = sound!.Samples;
        var (frames, ready) = (sound.Frames, sound.Ready);
        var second = sound.Channels - 1;
        var count = block.Length / 2;
        var (moveLeft, moveRight) = ((targetLeft - left) / count, (targetRight - right) / count);
        for (var i = 0; i < count; i++, position += step)
        {
            if (position >= frames)
            {
                if (!isLooping || frames == 0) return false;
                position %= frames;
            }
            var at = (int)position;
            var next = at + 1 < frames ? at + 1 : isLooping ? 0 : at;
            if (Math.Max(at, next) >= ready) return true;
            var part = (float)(position - at);
            var (here, there) = (at << second, next << second);
            left += moveLeft;
            right += moveRight;
            block[i * 2] += (samples[here] + (samples[there] - samples[here]) * part) * left / 32768f;
            block[i * 2 + 1] += (samples[here + second] + (samples[there + second] - samples[here + second]) * part) * right / 32768f;
        }
        (left, right) = (targetLeft, targetRight);
        return !isEnding;
    }
}
