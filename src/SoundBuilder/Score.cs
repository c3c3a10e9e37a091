namespace SoundBuilder;

/// <summary>A piece of music as it is written: parts, sections and the order in which they are played.</summary>
sealed class Score
{
    public double Tempo { get; set; } = 100;
    public int Beats { get; set; } = 4;

    /// <summary>How far every second half beat comes late, as a part of a half beat.</summary>
    public double Swing { get; set; }
    public double Loudness { get; set; } = -20;
    public double Echo { get; set; } = 1.5;

    /// <summary>Ends and rings out instead of beginning again.</summary>
    public bool Ends { get; set; }
    public List<Part> Parts { get; } = [];
    public List<string> Form { get; } = [];
    public Dictionary<string, Section> Sections { get; } = [];

    public double BarSeconds => Beats * 60 / Tempo;
    public int BarCount => Form.Sum(name => Sections[name].Chords.Count);
}

/// <summary>Who plays: an instrument, how loud it is heard beside the others, where it stands, and the lowest note for what it makes of the chords.</summary>
sealed record Part(string Name, Voice Voice, double Level, double Pan, double Room, double Hold, int Floor);

/// <summary>Some bars of music: the chords, and a line for each part that plays.</summary>
sealed class Section
{
    public List<Mark[]> Chords { get; } = [];
    public Dictionary<string, Line> Lines { get; } = [];

    /// <summary>Parts with lines of their own; the others may come from the section that this one is like.</summary>
    public HashSet<string> Own { get; } = [];
}

/// <summary>What one part plays in a section. It begins again when it is shorter.</summary>
sealed class Line
{
    public double Level { get; set; }
    public List<Mark[]> Bars { get; } = [];
}

/// <summary>A sign in a bar: where it stands and how long it is, both as a part of the bar.</summary>
readonly record struct Mark(string Text, double At, double Length);
