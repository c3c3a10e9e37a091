/*
 * Starts the program with good and bad words, folders and surroundings, and checks how it ends.
 * The cases go through StartedProgram.Run; those that must fail hand the result to AssertOneLine,
 * which wants one line of errors that names the cause. Exit code 2 stands for wrong words and 1
 * for a start that fails for another reason.
 */
using System.Diagnostics;

namespace TinAndThread.Tests;

public sealed class WrongStartTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("start");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void ARightStartShowsFrames()
    {
        var picture = Path.Combine(folder.FullName, "last.png");
        // With a data folder given, a HOME that is no folder must not matter.
        var started = StartedProgram.Run(["--frames", "5", "--size", "640x360", "--picture", picture, "--data", folder.FullName], null, ("HOME", "/dev/null"));
        Assert.Equal((0, ""), (started.ExitCode, started.Errors));
        Assert.True(File.Exists(picture));
    }

    /// <summary>Whoever opens a pipe that nobody reads waits for ever, as at a sound server that hangs.</summary>
    [Fact]
    public void ASoundServerThatHangsHoldsNobodyBack()
    {
        var (pipe, settings) = (Path.Combine(folder.FullName, "pipe"), Path.Combine(folder.FullName, "asound.conf"));
        Process.Start("mkfifo", pipe).WaitForExit();
        // With two dollar signs single braces are plain text, and {{pipe}} is filled in.
        File.WriteAllText(settings, $$"""pcm.!default { type file file "{{pipe}}" format raw slave.pcm { type null } }""");
        // If the program waited for the sound, Run would kill it after its minute and the exit
        // code would not be 0.
        var started = StartedProgram.Run(["--frames", "5", "--data", folder.FullName], null, ("SDL_AUDIO_DRIVER", "alsa"), ("ALSA_CONFIG_PATH", settings));
        Assert.Equal((0, ""), (started.ExitCode, started.Errors));
    }

    [Fact]
    public void HelpPrintsTheOptions()
    {
        var started = StartedProgram.Run(["--help"]);
        Assert.Equal((0, ""), (started.ExitCode, started.Errors));
        Assert.Contains("--data FOLDER", started.Output);
    }

    /// <summary>
    /// The words are split at spaces, so "--size 12" arrives as two. The last case expects a name
    /// that does exist, as the message lists the choices.
    /// </summary>
    [Theory]
    [InlineData("--nosuch", "--nosuch")]
    [InlineData("--size 12", "--size 12")]
    [InlineData("--size 0x9", "--size 0x9")]
    [InlineData("--frames many", "--frames many")]
    [InlineData("--data", "--data")]
    [InlineData("--gallery nosuch", "Figures")]
    public void WrongWordsAreNamed(string words, string named) => AssertOneLine(2, named, StartedProgram.Run(words.Split(' ')));

    [Fact]
    public void AFolderThatCannotBeWrittenIsNamed()
    {
        // A plain file where the folder should be fails for any user, even one whom permissions
        // would not stop.
        var file = Path.Combine(folder.FullName, "file");
        File.WriteAllText(file, "");
        AssertOneLine(1, file, StartedProgram.Run(["--frames", "1", "--data", file]));
    }

    [Fact]
    public void WithoutAHomeItAsksForAFolder() =>
        AssertOneLine(1, "--data", StartedProgram.Run(["--frames", "1"], null, ("HOME", "/dev/null"), ("XDG_DATA_HOME", "")));

    [Fact]
    public void WithoutADisplayItSaysSo() =>
        AssertOneLine(1, "window", StartedProgram.Run(["--frames", "1", "--data", folder.FullName], null, ("SDL_VIDEO_DRIVER", "nosuch")));

    [Fact]
    public void ASecondGameOverTheSameDataIsRefused()
    {
        // Held open without sharing until the method ends, this file plays the part of the first
        // game.
        using var claim = new FileStream(Path.Combine(folder.FullName, "in-use"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        // The full stop after the path shows that the message names the folder and not the file in
        // it.
        AssertOneLine(1, folder.FullName + ".", StartedProgram.Run(["--frames", "1", "--data", folder.FullName]));
    }

    static void AssertOneLine(int exitCode, string part, StartedProgram started)
    {
        Assert.Equal(exitCode, started.ExitCode);
        Assert.Contains(part, Assert.Single(started.Errors.Split('\n', StringSplitOptions.RemoveEmptyEntries)));
    }
}
