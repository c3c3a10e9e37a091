using System.Globalization;

namespace SoundBuilder;

/// <summary>Notes by name: c4 is the middle C, f#5 and bb3 are raised and lowered.</summary>
static class Pitch
{
    const string Names = "c d ef g a b";

    public static double Frequency(double note) => 440 * Math.Pow(2, (note - 69) / 12);

    /// <summary>The MIDI number of a note, or null for any other word.</summary>
    public static int? Note(string word)
    {
        var octave = word.Length > 1 ? word[^1] - '0' : -1;
        return octave is >= 0 and <= 9 && Step(word[..^1]) is { } step ? step + 12 * (octave + 1) : null;
    }

    /// <summary>The half tones above C of a name without octave.</summary>
    public static int? Step(string name)
    {
        if (name.Length is 0 or > 2 || char.ToLowerInvariant(name[0]) is < 'a' or > 'g') return null;
        var step = Names.IndexOf(char.ToLowerInvariant(name[0]));
        return name[1..] switch { "" => step, "#" => step + 1, "b" => step - 1, _ => null };
    }

    /// <summary>In Hertz, from a note's name or a number.</summary>
    public static double Hertz(string word) =>
        Note(word) is { } note ? Frequency(note) : double.Parse(word, CultureInfo.InvariantCulture);
}
