using System.Buffers.Binary;
using OggVorbisEncoder;

namespace SoundBuilder;

/// <summary>Writes Ogg files that are exactly as long as their sound and remember what they were made from.</summary>
static class OggFile
{
    const string SourceTag = "SOURCE";
    const int Portion = 1024;

    /// <summary>The encoder swallows so many samples at the beginning, and at times so many at the end.</summary>
    const int LostAtStart = 1024, LostAtEnd = 128;

    public static void Write(string path, Sound sound, string source, float quality, bool isLoop)
    {
        foreach (var more in new[] { 0, LostAtEnd })
        {
            var file = Encode(Lengthen(sound.Left, isLoop, more), Lengthen(sound.Right, isLoop, more), source, quality);
            if (LengthOf(file) != sound.Length && isLoop) continue;
            File.WriteAllBytes(path, file);
            return;
        }
        throw new FormatException("The loop cannot be stored at its exact length; change its tempo a little.");
    }

    static byte[] Encode(float[] left, float[] right, string source, float quality)
    {
        var info = VorbisInfo.InitVariableBitRate(2, Sound.Rate, quality);
        var stream = new OggStream(1);
        var comments = new Comments();
        comments.AddTag(SourceTag, source);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(comments));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        using var file = new MemoryStream();
        Flush(stream, file, force: true);

        var state = ProcessingState.Create(info);
        float[][] samples = [left, right];
        var length = left.Length;
        for (var at = 0; at <= length; at += Portion)
        {
            if (at < length) state.WriteData(samples, Math.Min(Portion, length - at), at);
            if (at + Portion > length) state.WriteEndOfStream();
            while (!stream.Finished && state.PacketOut(out var packet))
            {
                stream.PacketIn(packet);
                Flush(stream, file, force: false);
            }
        }
        Flush(stream, file, force: true);
        return file.ToArray();
    }

    /// <summary>What a file was made from, or null.</summary>
    public static string? ReadSource(string path)
    {
        if (!File.Exists(path)) return null;
        using var file = File.OpenRead(path);
        var head = new byte[512];
        var text = System.Text.Encoding.Latin1.GetString(head, 0, file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false));
        var at = text.IndexOf(SourceTag + "=", StringComparison.Ordinal);
        return at < 0 ? null : text.Substring(at + SourceTag.Length + 1, 32);
    }

    /// <summary>A loop is led in by its own end and led out by its beginning, so that it closes without a seam.</summary>
    static float[] Lengthen(float[] samples, bool isLoop, int more) => isLoop
        ? [.. samples[^LostAtStart..], .. samples, .. samples[..more]]
        : [.. new float[LostAtStart], .. samples];

    static void Flush(OggStream stream, Stream file, bool force)
    {
        while (stream.PageOut(out var page, force))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }

    /// <summary>The last page says how many samples there are.</summary>
    static long LengthOf(ReadOnlySpan<byte> file) => BinaryPrimitives.ReadInt64LittleEndian(file[(file.LastIndexOf("OggS"u8) + 6)..]);
}
