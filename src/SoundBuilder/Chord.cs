namespace SoundBuilder;

/// <summary>A chord by its usual name: C, F#m, Bb7, Dm7, Gsus4, Adim, Caug, Fmaj7, C/E.</summary>
sealed record Chord(int Root, int Bass, int[] Steps)
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10],
        ["aug"] = [0, 4, 8], ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["add9"] = [0, 2, 4, 7], ["9"] = [0, 2, 4, 10], ["5"] = [0, 7],
    };

    public static Chord Parse(string name)
    {
        var parts = name.Split('/');
        var length = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        if (Pitch.Step(parts[0][..length]) is not { } root || !kinds.TryGetValue(parts[0][length..], out var steps))
            throw new FormatException($"{name} is no chord that is known here.");
        var bass = parts.Length < 2 ? root : Pitch.Step(parts[1]) ?? throw new FormatException($"{name} has no bass note.");
        return new Chord(root, bass, steps);
    }

    /// <summary>The chord's notes counted upwards from a floor, 1 being the lowest: neighbouring chords then lie close together.</summary>
    public int Tone(int number, int floor)
    {
        for (var note = floor; ; note++)
            if (Contains(note) && --number <= 0) return note;
    }

    public bool Contains(int note) => Steps.Contains(((note - Root) % 12 + 12) % 12);

    public int BassTone(int floor) => Above(Bass, floor);

    /// <summary>The fifth, or what stands in its place, below the root where there is room.</summary>
    public int Fifth(int floor) => Above(Root + Steps.First(step => step >= 6), floor);

    static int Above(int step, int floor) => floor + ((step - floor) % 12 + 12) % 12;
}
