using System.Globalization;

namespace SoundBuilder;

/// <summary>One line of a sound file: words, of which some are names followed by their value.</summary>
sealed class Words(string line)
{
    readonly List<string> words = [.. line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>The lines that say something, with their numbers for messages.</summary>
    public static IEnumerable<(int Number, string Text)> Lines(string text) =>
        text.Split('\n').Select((line, index) => (index + 1, line.Trim())).Where(line => line.Item2 != "" && !line.Item2.StartsWith("# ") && line.Item2 != "#");

    public bool IsEmpty => words.Count == 0;

    public string Next(string what)
    {
        if (IsEmpty) throw new FormatException($"{what} is missing.");
        var word = words[0];
        words.RemoveAt(0);
        return word;
    }

    public double Number(string what)
    {
        var word = Next(what);
        return double.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"{word} is no number for {what}.");
    }

    public double Number(string what, double otherwise) =>
        words.Count > 0 && double.TryParse(words[0], CultureInfo.InvariantCulture, out _) ? Number(what) : otherwise;

    /// <summary>Takes a name and the number behind it out of the line, wherever they stand.</summary>
    public double Named(string name, double otherwise)
    {
        var at = words.IndexOf(name);
        if (at < 0) return otherwise;
        words.RemoveAt(at);
        var value = new Words(at < words.Count ? words[at] : "").Number(name);
        words.RemoveAt(at);
        return value;
    }

    public string NamedWord(string name, string otherwise)
    {
        var at = words.IndexOf(name);
        if (at < 0 || at + 1 >= words.Count) return otherwise;
        var value = words[at + 1];
        words.RemoveRange(at, 2);
        return value;
    }

    public void End()
    {
        if (!IsEmpty) throw new FormatException($"{string.Join(' ', words)} is not understood.");
    }
}
