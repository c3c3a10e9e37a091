/*
 * Starts the real program on content in which one file is cut in half, and checks that the player
 * is told about it once. The fixture copies program and content a single time for all cases, so a
 * case must leave the copy whole for the next.
 */
namespace TinAndThread.Tests;

/// <summary>A copy of the game in which files are spoilt one after the other.</summary>
public sealed class DamagedFileTests(DamagedFileTests.CopiedGame game) : IClassFixture<DamagedFileTests.CopiedGame>
{
    public sealed class CopiedGame : IDisposable
    {
        readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("copy");

        public CopiedGame()
        {
            Copy(AppContext.BaseDirectory, folder.FullName);
            Copy(Engine.Content.Shipped, Path.Combine(folder.FullName, "content"));
        }

        public string Folder => folder.FullName;
        public void Dispose() => folder.Delete(recursive: true);

        static void Copy(string from, string to)
        {
            foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(to, Path.GetRelativePath(from, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                // File.Copy refuses to overwrite, so a content file already present in the copied
                // program folder would stop the fixture.
                File.Copy(file, copy);
            }
        }
    }

    /// <summary>Cut in half, each is named once, and the game shows its title or ends with that one line.</summary>
    [Theory]
    [InlineData("text/languages.json", 0)]
    [InlineData("text/en/start.json", 0)]
    [InlineData("art/ui/logo.svg", 0)]
    [InlineData("art/ui/icon-nav-settings.svg", 0)]
    [InlineData("art/figures/looks/tin-soldier.json", 0)]
    [InlineData("art/figures/parts/eyes/happy.svg", 0)]
    [InlineData("sound/mixers/house.json", 0)]
    [InlineData("art/figures/figures.json", 1)]
    public void ADamagedFileIsNamedOnce(string path, int exitCode)
    {
        var file = Path.Combine(game.Folder, "content", path);
        var whole = File.ReadAllBytes(file);
        File.WriteAllBytes(file, whole[..(whole.Length / 2)]);
        StartedProgram started;
        try { started = StartedProgram.Run(["--frames", "60", "--data", Path.Combine(game.Folder, "data")], game.Folder); }
        finally { File.WriteAllBytes(file, whole); }

        Assert.Equal(exitCode, started.ExitCode);
        // Both streams are searched, because the line may come on either. The warning about OpenGL
        // depends on the machine and does not count.
        var lines = (started.Output + started.Errors).Split('\n', StringSplitOptions.RemoveEmptyEntries).Where(line => !line.StartsWith("Warning: No OpenGL"));
        Assert.Contains(Path.GetFileNameWithoutExtension(path), Assert.Single(lines));
    }
}
