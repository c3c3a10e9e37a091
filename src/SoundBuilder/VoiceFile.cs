/*
 * Turns the text of an instruments file into voices that can be looked up by name. Read goes
 * through the lines that Words.Lines yields: a voice line opens a voice, and Add puts each later
 * line into it until the next one opens. Words are used up as they are read, so what is left over
 * is rejected by Words.End. Format and argument faults come out as a FormatException that carries
 * the line number.
 */
namespace SoundBuilder;

/// <summary>Reads instruments: "voice NAME" and below it a line for each layer and each habit.</summary>
static class VoiceFile
{
    public static Dictionary<string, Voice> Read(string text)
    {
        var voices = new Dictionary<string, Voice>();
        Voice? voice = null;
        foreach (var (number, line) in Words.Lines(text))
            try
            {
                var words = new Words(line);
                var kind = words.Next("a word");
                if (kind == "voice")
                {
                    voice = new Voice(words.Next("the name"));
                    // A second voice of the same name throws an ArgumentException here, which the
                    // catch below turns into a message with its line.
                    voices.Add(voice.Name, voice);
                }
                else Add(voice ?? throw new FormatException("No voice was named yet."), kind, words);
                words.End();
            }
            catch (Exception fault) when (fault is FormatException or ArgumentException)
            {
                throw new FormatException($"line {number}: {fault.Message}");
            }
        return voices;
    }

    static void Add(Voice voice, string kind, Words words)
    {
        switch (kind)
        {
            case "mode":
                voice.Layers.Add(new ModeLayer(words.Number("ratio"), words.Number("level"), words.Number("decay")));
                break;
            case "string":
                voice.Layers.Add(new StringLayer(words.Number("level"), words.Number("decay"), words.Number("brightness"), words.Number("place")));
                break;
            case "noise" or "breath":
                // The decay may be left out and is then 0; a word there that is no number stays in
                // the line for End to reject.
                voice.Layers.Add(new NoiseLayer(words.Number("low edge"), words.Number("high edge"), kind == "breath", words.Number("level"), words.Number("decay", 0)));
                break;
            case "sine" or "triangle" or "saw" or "pulse":
                // These two are taken out first, so they may stand even before the level; ratio
                // and edge are looked up after the level and must follow it.
                var (apart, players) = (words.Named("apart", 0), (int)words.Named("players", 1));
                voice.Layers.Add(new WaveLayer(Enum.Parse<WaveKind>(kind, ignoreCase: true),
                    words.Number("level"), words.Named("ratio", 1), words.Named("edge", 12), apart, players));
                break;
            case "pitch": voice.OwnPitch = Pitch.Hertz(words.Next("pitch")); break;
            case "attack": voice.Attack = words.Number("seconds"); break;
            case "release": voice.Release = words.Number("seconds"); break;
            case "rings": voice.Rings = true; break;
            case "vibrato": voice.Vibrato = (words.Number("rate"), words.Number("cents"), words.Number("delay")); break;
            case "bend": voice.Bend = (words.Number("cents"), words.Number("seconds")); break;
            default: throw new FormatException($"{kind} is unknown.");
        }
    }
}
