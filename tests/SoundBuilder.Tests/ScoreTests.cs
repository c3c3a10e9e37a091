/*
 * Checks the path from score text to notes and then to sound. Most tests put a bar and its chords
 * into a small score, turn its one part into notes and compare them as text of pitch, start and
 * length. The last renders a whole score and inspects the samples.
 */
namespace SoundBuilder.Tests;

public sealed class ScoreTests
{
    static readonly Dictionary<string, Voice> voices = VoiceFile.Read("voice bell\n  mode 1 0 4\n  pitch 440\n  rings");

    /// <summary>A bar of four seconds over one chord.</summary>
    static List<Note> Play(string bars, string chords = "C", string more = "")
    {
        // At tempo 60 a beat lasts one second, so a four-beat bar's expected times read directly
        // as beats.
        var score = ScoreFile.Read($"tempo 60\n{more}\npart one bell floor c4\nform A\nsection A\nchords | {chords}\none | {bars}", voices);
        return Performance.Notes(score, score.Parts[0]);
    }

    /// <summary>
    /// A note without pitch is written as x; the invariant culture keeps the decimal point whatever
    /// the machine's locale.
    /// </summary>
    static string Write(IEnumerable<Note> notes) => string.Join(' ', notes.Select(note => FormattableString.Invariant($"{note.Pitch?.ToString() ?? "x"}@{note.At:0.##}+{note.Seconds:0.##}")));

    [Theory]
    [InlineData("c4 - e4 .", "C", "60@0+2 64@2+1")]
    [InlineData("[c4 d4] e4", "C", "60@0+1 62@1+1 64@2+2")]
    [InlineData("c4*2 c4+e4", "C", "60@0+1 60@1+1 60@2+2 64@2+2")]
    [InlineData("f#4! bb3? x .", "C", "66@0+1 58@1+1 x@2+1")]
    [InlineData("1 2 3 4", "C", "60@0+1 64@1+1 67@2+1 72@3+1")]
    [InlineData("1 r v 1", "C F/A", "60@0+1 60@1+1 60@2+1 60@3+1")]
    [InlineData("1 r", "Am/E", "60@0+2 64@2+2")]
    [InlineData("c4 | - d4", "C | G7", "60@0+6 62@6+2")]
    [InlineData("r", "C | Dm7b5 - | G", "60@0+4 62@4+4 67@8+4")]
    public void BarsAreSharedAndFollowTheChords(string bars, string chords, string expected) => Assert.Equal(expected, Write(Play(bars, chords)));

    /// <summary>
    /// With swing 0.3 the half-beat moves from 0.5 to 0.5 * 1.3 = 0.65, while the next beat stays
    /// at 1.
    /// </summary>
    [Fact]
    public void SwingDelaysTheSecondHalfOfABeat() =>
        Assert.Equal("60@0+0.65 62@0.65+0.35 64@1+3", Write(Play("[c4 d4] e4 - -", more: "swing 0.3")));

    [Theory]
    [InlineData("[c4 d4", "C")]
    [InlineData("h4", "C")]
    [InlineData("1", "Cfoo")]
    public void MistakesAreNamed(string bars, string chords) => Assert.Throws<FormatException>(() => Play(bars, chords));

    [Fact]
    public void ALoopRingsOnInItsBeginningAndKeepsItsLength()
    {
        // Four beats at tempo 120 last two seconds, and a4 enters only at 1.5.
        var score = ScoreFile.Read("tempo 120\necho 0.5\npart one bell\nform A\nsection A\nchords | C\none | . . . a4", voices);
        var sound = Performance.Play(score);
        Assert.Equal(2 * Sound.Rate, sound.Length);
        // The opening beats are rests, so sound here must be the tail carried round from the end.
        Assert.True(sound.Left[..2000].Max(Math.Abs) > 0.01);
        Assert.True(Math.Abs(sound.Left[0] - sound.Left[^1]) < 0.05);
    }
}
