/*
 * Measures the built clips of the game's scores and effects against what their source files ask
 * for. Folder finds the sources, Names turns them into test cases, and Open reads a source
 * together with the clip made from it. Loudness, peaks, beginnings and loop seams are measured on
 * decoded samples, while the spacing of the tune is worked out from the score alone. The clips are
 * read as they lie on disk and not built here, so a separate test asks whether each is up to date.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Engine;

namespace SoundBuilder.Tests;

/// <summary>A level meter over everything that the game can play.</summary>
public sealed partial class ContentSoundTests
{
    static readonly Workshop workshop = new(Folder());

    public static TheoryData<string> Music => Names(".score");
    public static TheoryData<string> Effects => Names(".sfx");

    /// <summary>
    /// The compiler fills in the path of this source file. The first ".." drops the file name and
    /// the next two its folders, which leads to content/sound beside tests. Moving this file to
    /// another depth breaks the path.
    /// </summary>
    static string Folder([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(here, "../../../content/sound"));

    static TheoryData<string> Names(string kind) =>
        [.. workshop.Sources.Where(source => source.EndsWith(kind)).Select(source => Path.GetRelativePath(Folder(), source))];

    [Fact]
    public void EverySoundIsMadeFromItsPresentSource() =>
        Assert.All(workshop.Sources, source => Assert.True(workshop.IsCurrent(source), source));

    [Theory]
    [MemberData(nameof(Effects))]
    public void EffectsAreAsLoudAsTheySayAndBeginAtOnce(string name)
    {
        var (clip, channels, text) = Open(name);
        // A source without a loudness line is held to -20, so its loudest moment may lie between
        // -21.5 and -19.3.
        Assert.InRange(LoudnessMeter.Loudest(channels, clip.SampleRate), Loudness(text, -20) - 1.5, Loudness(text, -20) + 0.7);
        Assert.InRange(Peak(channels), 0.01, Limit);
        // Within the first twelfth of a second the first channel must exceed a thirtieth of the
        // clip's peak.
        Assert.True(channels[0].Take(clip.SampleRate / 12).Max(Math.Abs) > Peak(channels) / 30, "It begins with silence.");
        Assert.InRange(clip.Duration, 0.05f, 3);
    }

    [Theory]
    [MemberData(nameof(Music))]
    public void MusicIsEvenlyLoudAndLoopsWithoutAClick(string name)
    {
        var (clip, channels, text) = Open(name);
        Assert.InRange(LoudnessMeter.Whole(channels, clip.SampleRate), Loudness(text, -20) - 0.7, Loudness(text, -20) + 0.7);
        Assert.InRange(Peak(channels), 0.1, Limit);
        // A piece that ends is not looped, so it has no seam to check and may be shorter than a
        // minute.
        if (text.Contains("\nends")) return;

        Assert.True(clip.Duration > 60);
        foreach (var channel in channels)
        {
            // At the seam the wave bends no more than it does everywhere in the second around it.
            float[] around = [.. channel[^(clip.SampleRate / 2)..], .. channel[..(clip.SampleRate / 2)]];
            // The bend is the second difference of three neighbours, near zero on a smooth wave
            // and large at a jump. Entry i belongs to sample i + 1.
            var bends = Enumerable.Range(1, around.Length - 2).Select(i => Math.Abs(around[i - 1] - 2 * around[i] + around[i + 1])).ToArray();
            // Five bends around the seam. At 48000 samples a second the new round begins at sample
            // 24000, and these are centred on 23998 to 24002.
            var seam = bends[(clip.SampleRate / 2 - 3)..(clip.SampleRate / 2 + 2)].Max();
            // The seam may not exceed the bend at 99.5 percent of the sorted list, so loud music
            // allows more than quiet music.
            Assert.True(seam <= bends.Order().ElementAt(bends.Length * 995 / 1000), $"A click of {seam}.");
        }
    }

    /// <summary>Who hears it all the time is no longer glad of it. When it goes on at once on other notes, that is the same visit.</summary>
    [Theory]
    [MemberData(nameof(Music))]
    public void TheTuneOfTheHouseStaysAwayBetweenItsVisits(string name)
    {
        const double LongestVisit = 5, ShortestAbsence = 15;
        var voices = VoiceFile.Read(File.ReadAllText(Path.Combine(Folder(), "instruments.voices")));
        var score = ScoreFile.Read(File.ReadAllText(Path.Combine(Folder(), name)), voices);
        if (score.Ends) return;
        var length = score.BarCount * score.BarSeconds;
        var heard = score.Parts.SelectMany(part => Tunes(Performance.Notes(score, part))).Order().ToList();
        // The first tune of the next round is added, so the gap across the loop is checked too.
        // Heard must not be empty, so a looping score has to hold the tune at least once.
        var visits = heard.Append(heard[0] + length).Aggregate(new List<double>(), (visits, at) =>
        {
            // Measured from the start of the visit, not from the last tune heard. Tunes at 10, 13
            // and 40 s make two visits, 30 s apart.
            if (visits.Count == 0 || at - visits[^1] > LongestVisit) visits.Add(at);
            return visits;
        });
        Assert.All(visits.Zip(visits.Skip(1)), pair => Assert.True(pair.Second - pair.First >= ShortestAbsence, $"At {pair.First:0} and {pair.Second:0} s."));
    }

    /// <summary>When it begins: up a fifth, half a step down and back.</summary>
    static IEnumerable<double> Tunes(List<Note> notes) => Enumerable.Range(0, Math.Max(0, notes.Count - 3))
        .Where(i => notes[i + 1].Pitch - notes[i].Pitch == 7 && notes[i + 2].Pitch - notes[i + 1].Pitch == -1 && notes[i + 3].Pitch == notes[i + 1].Pitch)
        .Select(i => notes[i].At);

    const double Limit = 0.891;

    static double Peak(float[][] channels) => channels.Max(channel => channel.Max(Math.Abs));

    static double Loudness(string text, double otherwise) =>
        LoudnessLine().Match(text) is { Success: true } found ? double.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture) : otherwise;

    static (SoundClip Clip, float[][] Channels, string Text) Open(string name)
    {
        var source = Path.Combine(Folder(), name);
        var clip = SoundClip.Read(Workshop.Target(source));
        var samples = clip.Decode();
        float[][] channels = [new float[clip.Frames], new float[clip.Frames]];
        // The samples of the two channels alternate: 0 and 2 go to the first channel, 1 and 3 to
        // the second.
        for (var i = 0; i < samples.Length; i++) channels[i % 2][i / 2] = samples[i];
        return (clip, channels, File.ReadAllText(source));
    }

    [GeneratedRegex(@"^loudness (\S+)", RegexOptions.Multiline)]
    private static partial Regex LoudnessLine();
}
