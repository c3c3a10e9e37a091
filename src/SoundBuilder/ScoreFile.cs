/*
 * Reads a score line by line. A line with "|" adds bars to the section begun last, "section"
 * begins a new one, and anything else is a setting of the score. Bars go through Marks, where
 * Share and Place call each other to divide a bar down to single signs, each with its place and
 * length as parts of the bar. The signs stay text here; Performance gives them their pitch.
 */
namespace SoundBuilder;

/// <summary>
/// Reads scores. The signs of a bar share it evenly: "e5 - d5 c5" is a half note and two quarters. "-" holds the note before,
/// "." is silence, "[a4 b4]" shares one place, "c5*3" plays three times in its place, "c4+e4" sounds together, "!" is louder and "?" softer.
/// "1" to "9" are the notes of the chord above the part's floor, "r" its bass note, "v" its fifth, "x" the instrument's own pitch.
/// </summary>
static class ScoreFile
{
    public static Score Read(string text, IReadOnlyDictionary<string, Voice> voices)
    {
        var score = new Score();
        Section? section = null;
        foreach (var (number, line) in Words.Lines(text))
            try
            {
                // What stands before the first "|" names the part and its options; the rest is
                // bars.
                var bars = line.IndexOf('|');
                var words = new Words(bars < 0 ? line : line[..bars]);
                var kind = words.Next("a word");
                if (bars >= 0) Add(section ?? throw new FormatException("No section was begun yet."), score, kind, words, line[bars..]);
                else if (kind == "section") section = Begin(score, words);
                else Set(score, kind, words, voices);
                words.End();
            }
            catch (Exception fault) when (fault is FormatException or ArgumentException)
            {
                // Adds the line number and makes every fault caught here a FormatException, the
                // kind the program reports before going on with other sources.
                throw new FormatException($"line {number}: {fault.Message}");
            }
        // Checked only after the last line, so the form may stand above the sections it names.
        foreach (var name in score.Form)
            if (!score.Sections.ContainsKey(name)) throw new FormatException($"The form names section {name}, which is missing.");
        return score;
    }

    static void Set(Score score, string kind, Words words, IReadOnlyDictionary<string, Voice> voices)
    {
        switch (kind)
        {
            case "tempo": score.Tempo = words.Number(kind); break;
            case "beats": score.Beats = (int)words.Number(kind); break;
            case "swing": score.Swing = words.Number(kind); break;
            case "loudness": score.Loudness = words.Number(kind); break;
            case "echo": score.Echo = words.Number(kind); break;
            case "ends": score.Ends = true; break;
            // Several form lines add up to one form.
            case "form":
                while (!words.IsEmpty) score.Form.Add(words.Next("section"));
                break;
            case "part": score.Parts.Add(ReadPart(words, voices)); break;
            default: throw new FormatException($"{kind} is unknown.");
        }
    }

    static Part ReadPart(Words words, IReadOnlyDictionary<string, Voice> voices)
    {
        var (name, voice) = (words.Next("the part's name"), words.Next("the instrument"));
        // The floor is a note with its octave; c4 gives 60.
        var (pan, room, hold, floor) = (words.Named("pan", 0), words.Named("room", 0.25), words.Named("hold", 0.95), words.NamedWord("floor", "c4"));
        return new Part(name, voices.GetValueOrDefault(voice) ?? throw new FormatException($"There is no instrument {voice}."),
            words.Number("level", 0), pan, room, hold, Pitch.Note(floor) ?? throw new FormatException($"{floor} is no note."));
    }

    /// <summary>
    /// A name used again replaces the earlier section. The model of "like" must already have been
    /// read.
    /// </summary>
    static Section Begin(Score score, Words words)
    {
        var section = score.Sections[words.Next("the section's name")] = new Section();
        if (words.NamedWord("like", "") is not "" and var other)
        {
            var model = score.Sections.GetValueOrDefault(other) ?? throw new FormatException($"There is no section {other} yet.");
            section.Chords.AddRange(model.Chords);
            // The Line objects are shared with the model, the chord list is copied. Add must
            // therefore put a new Line in place before it appends, or the model would change too.
            foreach (var (part, line) in model.Lines) section.Lines[part] = line;
        }
        return section;
    }

    static void Add(Section section, Score score, string part, Words words, string bars)
    {
        // The list is built at once, so a faulty bar throws before the section is touched. Empty
        // pieces vanish: "| e5 | . |" gives two bars.
        var read = bars.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(Marks).ToList();
        // The first line of a part replaces what the section took over from another; further lines go on.
        var isFirst = section.Own.Add(part);
        if (part == "chords")
        {
            if (isFirst) section.Chords.Clear();
            // The number of chord bars is the length of the section; the lines of the parts repeat
            // beneath them.
            section.Chords.AddRange(read);
            return;
        }
        // A part must be declared above its first line; "chords" is dealt with before and needs no
        // player.
        if (score.Parts.All(known => known.Name != part)) throw new FormatException($"Nobody plays the part {part}.");
        // The level is read from the part's first line in the section and holds for the further
        // ones.
        if (isFirst) section.Lines[part] = new Line { Level = words.Number("level", 0) };
        section.Lines[part].Bars.AddRange(read);
    }

    static Mark[] Marks(string bar)
    {
        var marks = new List<Mark>();
        Share(bar, 0, 1, "", marks);
        return [.. marks];
    }

    /// <summary>
    /// Each sign gets an equal share: in a whole bar "e5 - d5 c5" stand at 0, 0.25, 0.5 and 0.75. A
    /// bracket divides its own share again.
    /// </summary>
    static void Share(string signs, double at, double length, string accent, List<Mark> marks)
    {
        var parts = Signs(signs);
        foreach (var part in parts)
        {
            Place(part, at, length / parts.Count, accent, marks);
            at += length / parts.Count;
        }
    }

    static void Place(string sign, double at, double length, string accent, List<Mark> marks)
    {
        // A sign's own accent replaces the one from around it: "[a4 b4?]!" gives "a4!" and "b4?".
        // It comes off first, so that "c5*3!" still ends in a number.
        if (sign[^1] is '!' or '?') (sign, accent) = (sign[..^1], sign[^1..]);
        // A star before the last "]" belongs inside the brackets and is left for the inner signs.
        // "c5*3" at 0.5 with length 0.25 gives three marks of 0.083 at 0.5, 0.583 and 0.667.
        if (sign.LastIndexOf('*') is > 0 and var star && star > sign.LastIndexOf(']'))
        {
            var times = int.Parse(sign[(star + 1)..]);
            for (var i = 0; i < times; i++) Place(sign[..star], at + i * length / times, length / times, accent, marks);
        }
        else if (sign[0] == '[') Share(sign[1..^1], at, length, accent, marks);
        else marks.Add(new Mark(sign is "-" or "." ? sign : sign + accent, at, length));
    }

    /// <summary>Splits at spaces outside of brackets.</summary>
    static List<string> Signs(string text)
    {
        var signs = new List<string>();
        var (depth, start) = (0, -1);
        // Goes one step past the end to close the last sign. A start of -1 means between signs, so
        // several spaces in a row give no empty sign.
        for (var i = 0; i <= text.Length; i++)
        {
            if (i == text.Length || text[i] == ' ' && depth == 0)
            {
                if (start >= 0) signs.Add(text[start..i]);
                start = -1;
                continue;
            }
            if (start < 0) start = i;
            depth += text[i] switch { '[' => 1, ']' => -1, _ => 0 };
        }
        // An empty bar or an empty "[]" is refused too; silence must be written as ".".
        if (depth != 0 || signs.Count == 0) throw new FormatException($"The bar \"{text}\" is not complete.");
        return signs;
    }
}
