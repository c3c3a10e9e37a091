using System.Security.Cryptography;
using System.Text;

namespace SoundBuilder;

/// <summary>Makes the sound files of a folder out of their sources. Each lies beside its source and is made again only when that changed.</summary>
public sealed class Workshop(string folder)
{
    /// <summary>Raise it when the same files would sound different, so that all are made again.</summary>
    const string Version = "2";

    readonly string instruments = File.ReadAllText(Path.Combine(folder, "instruments.voices"));

    public IEnumerable<string> Sources => Directory.EnumerateFiles(folder, "*.*", SearchOption.AllDirectories)
        .Where(path => path.EndsWith(".score") || path.EndsWith(".sfx")).Order(StringComparer.Ordinal);

    public static string Target(string source) => Path.ChangeExtension(source, ".ogg");

    public bool IsCurrent(string source) => OggFile.ReadSource(Target(source)) == Hash(source);

    public void Make(string source)
    {
        try
        {
            var text = File.ReadAllText(source);
            var voices = VoiceFile.Read(instruments);
            var score = source.EndsWith(".score") ? ScoreFile.Read(text, voices) : null;
            var sound = score is null ? EffectFile.Play(text, voices) : Performance.Play(score);
            OggFile.Write(Target(source), sound, Hash(source), score is null ? 0.4f : 0.3f, isLoop: score is { Ends: false });
        }
        catch (FormatException fault)
        {
            throw new FormatException($"{Path.GetRelativePath(folder, source)}, {fault.Message}", fault);
        }
    }

    string Hash(string source)
    {
        var all = Version + instruments + File.ReadAllText(source);
        return Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(all.ReplaceLineEndings("\n"))));
    }
}
