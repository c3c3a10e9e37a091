/*
 * Turns a Score into a finished Sound. Notes places the marks of a part in time, the private Play
 * renders them through the part's voice into a buffer as long as the whole piece, and the public
 * Play levels these buffers and mixes them. Each part also goes into a second buffer, from which
 * one shared Room makes the echo, before mastering comes last. A score that doesn't end is a loop
 * at each of these stages, so what rings past the end is heard at the beginning.
 */
namespace SoundBuilder;

/// <summary>Notes of a score in time, ready to be played.</summary>
readonly record struct Note(double At, double Seconds, int? Pitch, double Force);

/// <summary>Plays a score: finds the notes, lets people play them, and mixes the parts in their room.</summary>
static class Performance
{
    /// <summary>
    /// Room for the last notes and the echo to ring out; Trim takes away what stays quiet.
    /// </summary>
    const double TailSeconds = 3;

    public static Sound Play(Score score)
    {
        var (mix, echo) = (NewSound(score), NewSound(score));
        for (var i = 0; i < score.Parts.Count; i++)
        {
            var part = score.Parts[i];
            // The seed is the part's place in the score, so the same score gives the same small
            // irregularities each time.
            var played = Play(score, part, seed: i);
            // Levels are as heard: whatever the instrument, the same number is as loud.
            var loudness = LoudnessMeter.Whole([played.Left, played.Right], Sound.Rate);
            // An infinite loudness can give an infinite gain, and infinity times a silent sample
            // is NaN, which would spoil the whole mix.
            if (double.IsInfinity(loudness)) continue;
            // With a score at -20, a part at -6 and a measured -14, the gain is -12 decibels,
            // about 0.25.
            var gain = Sound.Factor(score.Loudness + part.Level - loudness);
            mix.Add(played, gain);
            echo.Add(played, gain * part.Room);
        }
        new Room(score.Echo).AddEcho(echo, mix, !score.Ends);
        // Open changes the loudness, so it comes before Level; Trim comes last because its -48
        // decibels refer to the finished level.
        Mastering.Open(mix);
        Mastering.Level(mix, score.Loudness, isMusic: true, isLoop: !score.Ends);
        return score.Ends ? Mastering.Trim(mix, -48) : mix;
    }

    static Sound NewSound(Score score) =>
        new((int)Math.Round((score.BarCount * score.BarSeconds + (score.Ends ? TailSeconds : 0)) * Sound.Rate));

    static Sound Play(Score score, Part part, int seed)
    {
        var random = new Random(seed * 7919 + 17);
        var sound = NewSound(score);
        foreach (var note in Notes(score, part))
        {
            var pitch = note.Pitch is { } key ? Pitch.Frequency(key) : part.Voice.OwnPitch;
            var force = note.Force * (0.92 + random.NextDouble() * 0.16);
            var samples = part.Voice.Play(new Tone(pitch, pitch, note.Seconds * part.Hold, force, random.Next()));
            // Nobody plays quite on the beat.
            var at = (int)((note.At + random.NextDouble() * 0.006) * Sound.Rate);
            sound.Add(samples, at, part.Pan, 1, wraps: !score.Ends);
        }
        return sound;
    }

    /// <summary>All notes of one part, held ones joined.</summary>
    public static List<Note> Notes(Score score, Part part)
    {
        var notes = new List<Note>();
        // lastCount is how many notes the last sign struck, so that "-" can lengthen a whole
        // "c4+e4". It outlives the bar, which lets a note be held over the bar line.
        var (bar, lastCount) = (0, 0);
        foreach (var section in score.Form.Select(name => score.Sections[name]))
            for (var i = 0; i < section.Chords.Count; i++, bar++)
            {
                if (!section.Lines.TryGetValue(part.Name, out var line)) continue;
                foreach (var mark in line.Bars[i % line.Bars.Count])
                {
                    var (start, end) = (Time(score, bar, mark.At), Time(score, bar, mark.At + mark.Length));
                    // After a rest the count is 0, so a "-" that follows lengthens nothing.
                    if (mark.Text == ".") lastCount = 0;
                    else if (mark.Text == "-")
                        for (var back = 1; back <= lastCount; back++) notes[^back] = notes[^back] with { Seconds = end - notes[^back].At };
                    else
                    {
                        var chord = ChordAt(section.Chords[i], mark.At);
                        var force = Sound.Factor(line.Level) * (mark.Text[^1] switch { '!' => 0.95, '?' => 0.42, _ => 0.68 });
                        var signs = mark.Text.TrimEnd('!', '?').Split('+');
                        notes.AddRange(signs.Select(sign => new Note(start, end - start, Key(sign, chord, part), force)));
                        lastCount = signs.Length;
                    }
                }
            }
        return notes;
    }

    static double Time(Score score, int bar, double at)
    {
        // With 4 beats and a swing of 0.3, a mark at 0.125 is half beat 1 and moves to 1.3 / 8 =
        // 0.1625 of the bar; one at 0.25 is half beat 2 and stays.
        var halves = at * score.Beats * 2;
        var (whole, part) = ((int)Math.Floor(halves + 1e-6), halves - Math.Floor(halves + 1e-6));
        // The first half beat of each pair grows by the swing, and the second shrinks.
        var late = whole % 2 == 1 ? score.Swing * (1 - part) : score.Swing * part;
        return (bar + (halves + late) / (score.Beats * 2)) * score.BarSeconds;
    }

    /// <summary>
    /// The last chord begun by then counts. "-" is passed over, so in "C - F G" the place 0.25
    /// still has C.
    /// </summary>
    static Chord ChordAt(Mark[] chords, double at)
    {
        var name = chords.Last(chord => chord.Text != "-" && (chord.At <= at + 1e-6 || chord.At == 0)).Text;
        return Chord.Parse(name);
    }

    static int? Key(string sign, Chord chord, Part part) => sign switch
    {
        "x" => null,
        "r" => chord.BassTone(part.Floor),
        "v" => chord.Fifth(part.Floor),
        [>= '1' and <= '9'] => chord.Tone(sign[0] - '0', part.Floor),
        _ => Pitch.Note(sign) ?? throw new FormatException($"{part.Name}: {sign} is no note."),
    };
}
