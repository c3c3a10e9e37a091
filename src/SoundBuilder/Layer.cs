namespace SoundBuilder;

abstract class Layer
{
    public abstract double Length(Voice voice, Tone tone);
    public abstract void AddTo(Span<float> samples, Voice voice, Tone tone);
}
