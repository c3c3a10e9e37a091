using System.Buffers.Binary;
using NVorbis;

namespace Engine;

/// <summary>Reads the samples of one file from its beginning to its end.</summary>
abstract class SoundReader : IDisposable
{
    /// <summary>Fills up to the whole span; 0 is the end.</summary>
    public abstract int Read(Span<float> samples);
    public virtual void Dispose() { }
}

sealed class WaveReader(byte[] file) : SoundReader
{
    readonly WaveFormat format = Parse(file);
    int at;

    public static (int Rate, int Channels, int Frames) ReadHead(byte[] file)
    {
        var format = Parse(file);
        return (format.Rate, format.Channels, format.Length / (format.Bits / 8 * Math.Max(1, format.Channels)));
    }

    public override int Read(Span<float> samples)
    {
        var size = format.Bits / 8;
        var count = Math.Min(samples.Length, (format.Length - at) / size);
        for (var i = 0; i < count; i++, at += size)
        {
            var bytes = file.AsSpan(format.Start + at, size);
            samples[i] = (format.IsFloat, size) switch
            {
                (true, 4) => BinaryPrimitives.ReadSingleLittleEndian(bytes),
                (_, 1) => (bytes[0] - 128) / 128f,
                (_, 2) => BinaryPrimitives.ReadInt16LittleEndian(bytes) / 32768f,
                (_, 3) => ((bytes[2] << 24 | bytes[1] << 16 | bytes[0] << 8) >> 8) / 8388608f,
                _ => BinaryPrimitives.ReadInt32LittleEndian(bytes) / 2147483648f,
            };
        }
        return count;
    }

    readonly record struct WaveFormat(int Rate, int Channels, int Bits, bool IsFloat, int Start, int Length);

    static WaveFormat Parse(ReadOnlySpan<byte> file)
    {
        var format = new WaveFormat();
        for (var at = 12; at + 8 <= file.Length;)
        {
            var kind = file.Slice(at, 4);
            var size = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]);
            at += 8;
            if (size < 0) break;
            if (kind.SequenceEqual("fmt "u8) && at + 16 <= file.Length)
                format = new WaveFormat(
                    BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]),
                    BinaryPrimitives.ReadInt16LittleEndian(file[(at + 2)..]),
                    BinaryPrimitives.ReadInt16LittleEndian(file[(at + 14)..]),
                    BinaryPrimitives.ReadInt16LittleEndian(file[at..]) == 3, 0, 0);
            else if (kind.SequenceEqual("data"u8) && format.Bits is 8 or 16 or 24 or 32)
                return format with { Start = at, Length = Math.Min(size, file.Length - at) };
            if (size > file.Length - at) break;
            at += size + size % 2;
        }
        throw new InvalidDataException("The WAV file has no samples that can be read.");
    }
}

sealed class OggReader(byte[] file) : SoundReader
{
    readonly VorbisReader reader = new(new MemoryStream(file, writable: false));

    public override int Read(Span<float> samples) => reader.ReadSamples(samples);
    public override void Dispose() => reader.Dispose();

    /// <summary>From the first and the last page, without starting a decoder.</summary>
    public static (int Rate, int Channels, int Frames) ReadHead(ReadOnlySpan<byte> file)
    {
        var head = file.IndexOf("\u0001vorbis"u8);
        var last = file.LastIndexOf("OggS"u8);
        if (head < 0 || head + 16 > file.Length || last + 14 > file.Length) throw new InvalidDataException("The Ogg file holds no Vorbis sound.");
        return (BinaryPrimitives.ReadInt32LittleEndian(file[(head + 12)..]), file[head + 11],
            (int)BinaryPrimitives.ReadInt64LittleEndian(file[(last + 6)..]));
    }
}
