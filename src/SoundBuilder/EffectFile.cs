namespace SoundBuilder;

/// <summary>
/// Reads and plays short sounds. Each line is one stroke: its time, the instrument, a pitch ("c5", "800" or "300>90") and a level;
/// then, where wanted, "for" seconds, "pan", "room", and "times" with "every", "fading" decibels and "rising" half tones.
/// </summary>
static class EffectFile
{
    public static Sound Play(string text, IReadOnlyDictionary<string, Voice> voices)
    {
        var (loudness, echo) = (-20.0, 0.9);
        var strokes = new List<Stroke>();
        foreach (var (number, line) in Words.Lines(text))
            try
            {
                var words = new Words(line);
                if (line.StartsWith("loudness ")) loudness = words.Named("loudness", 0);
                else if (line.StartsWith("echo ")) echo = words.Named("echo", 0);
                else strokes.AddRange(ReadStrokes(words, voices));
                words.End();
            }
            catch (FormatException fault) { throw new FormatException($"line {number}: {fault.Message}"); }
        if (strokes.Count == 0) throw new FormatException("Nothing is played.");
        return Mix(strokes, loudness, echo);
    }

    sealed record Stroke(double At, Voice Voice, Tone Tone, double Pan, double Room);

    static IEnumerable<Stroke> ReadStrokes(Words words, IReadOnlyDictionary<string, Voice> voices)
    {
        var (seconds, pan, room) = (words.Named("for", 0.15), words.Named("pan", 0), words.Named("room", 0.12));
        var (times, every, fading, rising) = ((int)words.Named("times", 1), words.Named("every", 0.08), words.Named("fading", 0), words.Named("rising", 0));
        var (at, name, pitch, level) = (words.Number("time"), words.Next("the instrument"), words.Next("pitch"), words.Number("level", 0));
        if (!voices.TryGetValue(name, out var voice)) throw new FormatException($"There is no instrument {name}.");
        var ends = pitch.Split('>').Select(end => end == "x" ? voice.OwnPitch : Pitch.Hertz(end)).ToArray();
        for (var i = 0; i < times; i++)
        {
            var shift = Math.Pow(2, i * rising / 12);
            yield return new Stroke(at + i * every, voice,
                new Tone(ends[0] * shift, ends[^1] * shift, seconds, Sound.Factor(level - i * fading) * 0.7, (int)(at * 1000) + i * 31 + name.Length), pan, room);
        }
    }

    static Sound Mix(List<Stroke> strokes, double loudness, double echo)
    {
        var played = strokes.Select(stroke => (stroke, Samples: stroke.Voice.Play(stroke.Tone))).ToList();
        var length = played.Max(one => (int)(one.stroke.At * Sound.Rate) + one.Samples.Length) + (int)(echo * Sound.Rate);
        var (dry, sent) = (new Sound(length), new Sound(length));
        foreach (var (stroke, samples) in played)
        {
            var at = (int)(stroke.At * Sound.Rate);
            dry.Add(samples, at, stroke.Pan, 1, wraps: false);
            sent.Add(samples, at, stroke.Pan, stroke.Room, wraps: false);
        }
        new Room(echo).AddEcho(sent, dry, isLoop: false);
        Mastering.Level(dry, loudness, isMusic: false);
        return Mastering.Trim(dry, -62);
    }
}
