/*
 * Builds whole WAVE files in memory, so that tests know beforehand which samples they should hear.
 * Steady repeats one level and hands it to Clip, which has Wave write header and data and wraps
 * the bytes in a SoundClip. Samples lie between -1 and 1, with the channels interleaved.
 */
using System.Text;

namespace Engine.Tests;

/// <summary>Makes clips with known samples.</summary>
static class Tone
{
    public static SoundClip Steady(float seconds, float level = 0.5f, int rate = VoiceBlend.Rate) =>
        Clip("steady", rate, 1, [.. Enumerable.Repeat(level, (int)(seconds * rate))]);

    public static SoundClip Clip(string name, int rate, int channels, float[] samples, int bits = 16) => new(name, Wave(rate, channels, samples, bits));

    public static byte[] Wave(int rate, int channels, float[] samples, int bits)
    {
        var size = bits / 8;
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(Encoding.ASCII.GetBytes("RIFF"));
        // The 36 bytes are the rest of the header: 4 for WAVE, 24 for the format chunk and 8 for
        // the data chunk's head.
        writer.Write(36 + samples.Length * size);
        writer.Write(Encoding.ASCII.GetBytes("WAVEfmt "));
        writer.Write(16);
        writer.Write((short)(bits == 32 ? 3 : 1));
        writer.Write((short)channels);
        writer.Write(rate);
        writer.Write(rate * channels * size);
        writer.Write((short)(channels * size));
        writer.Write((short)bits);
        writer.Write(Encoding.ASCII.GetBytes("data"));
        writer.Write(samples.Length * size);
        foreach (var sample in samples)
            switch (bits)
            {
                // Eight-bit samples are unsigned around 128: 0.5 becomes 191.5, cut to 191.
                case 8: writer.Write((byte)(sample * 127 + 128)); break;
                case 16: writer.Write((short)(sample * 32767)); break;
                case 24: writer.Write(BitConverter.GetBytes((int)(sample * 8388607)).AsSpan(0, 3)); break;
                default: writer.Write(sample); break;
            }
        return file.ToArray();
    }
}
