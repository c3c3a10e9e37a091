/*
 * Checks that preferences survive damaged files, broken-off saves and a disk that refuses for a
 * while. Save and Load each build a new Preferences on the same path, so a word gets from one to
 * the other only through the disk. Three names matter: the file itself, .previous with the state
 * before it, and .new, which is written first and renamed afterwards. Every test has a temporary
 * folder of its own, which Dispose removes.
 */
namespace Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tin").FullName;
    string FilePath => Path.Combine(folder, "preferences.json");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Save(string word)
    {
        var preferences = new Preferences(FilePath);
        preferences.Set("word", word);
        preferences.Flush();
    }

    string Load() => new Preferences(FilePath).GetText("word", "nothing");

    [Fact]
    public void AFileCutOffAnywhereOrFullOfNoiseLeadsBackToTheStateBefore()
    {
        Save("old");
        Save("new");
        // After two saves the file holds "new" and .previous holds "old".
        var whole = File.ReadAllBytes(FilePath);
        var before = File.ReadAllBytes(FilePath + ".previous");
        var damaged = Enumerable.Range(0, whole.Length).Select(length => whole[..length]).Append([0xff, 0x00, 0x7b]);
        foreach (var bytes in damaged)
        {
            File.WriteAllBytes(FilePath, bytes);
            // Put back in every round, because the save at the end of the last one replaced it.
            File.WriteAllBytes(FilePath + ".previous", before);
            Assert.Equal("old", Load());
            // Damage must not block later saves either.
            Save("next");
            Assert.Equal("next", Load());
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoFailsAtAPauseOrAtTheEndKeepsNobodyFromSaving(bool isEnd)
    {
        var world = new World(preferences: new Preferences(FilePath));
        world.Quitting += () => throw new InvalidOperationException("the sound device is gone");
        world.PauseChanged += _ => throw new InvalidOperationException("the sound device is gone");
        // Added after the handler that throws, so it runs only if that fault is caught for each
        // handler alone. Nobody calls Flush here: Quit and Pause have to write, and only after the
        // handlers.
        world.Quitting += () => world.Preferences.Set("word", "last");
        world.PauseChanged += _ => world.Preferences.Set("word", "last");
        if (isEnd) world.Quit();
        else world.Pause(true);
        Assert.Equal("last", Load());
    }

    [Fact]
    public void ACrashBetweenTheTwoRenamesKeepsTheOldState()
    {
        // The state in between: no main file, the old one already moved to .previous, and a
        // readable .new that must not be taken for the saved state.
        Save("old");
        File.Move(FilePath, FilePath + ".previous", overwrite: true);
        File.WriteAllText(FilePath + ".new", "{\"word\":\"new\"}");
        Assert.Equal("old", Load());
    }

    [Fact]
    public void WhatTheDiskRefusedIsWrittenWithTheNextFlush()
    {
        Save("old");
        var preferences = new Preferences(FilePath);
        preferences.Set("word", "new");
        // A directory in the place of .new makes the write fail before the good file is touched.
        var obstacle = Directory.CreateDirectory(FilePath + ".new");
        preferences.Flush();
        Assert.NotNull(preferences.Fault);
        Assert.Equal("old", Load());
        obstacle.Delete();
        preferences.Flush();
        Assert.Null(preferences.Fault);
        Assert.Equal("new", Load());
    }

    [Fact]
    public void AFlippedBitLeadsBackToTheStateBefore()
    {
        Save("old");
        Save("new");
        var whole = File.ReadAllBytes(FilePath);
        var before = File.ReadAllBytes(FilePath + ".previous");
        for (var i = 0; i < whole.Length; i++)
        {
            var flipped = whole.ToArray();
            // The remainder is taken before the shift, so the bit moves on with each byte: bit 0
            // in byte 0, bit 1 in byte 9.
            flipped[i] ^= (byte)(1 << i % 8);
            File.WriteAllBytes(FilePath, flipped);
            File.WriteAllBytes(FilePath + ".previous", before);
            // Some flips only turn one letter into another and leave valid JSON, so reading it
            // without error is not proof enough.
            Assert.Equal("old", Load());
        }
    }

    [Fact]
    public void ASaveWithoutChecksumLoads()
    {
        File.WriteAllText(FilePath, "{\"word\":\"from long ago\"}");
        Assert.Equal("from long ago", Load());
    }

    [Fact]
    public void AFileThatAnotherProgramHoldsForAMomentIsNotBroken()
    {
        Save("old");
        Save("new");
        var other = new FileStream(FilePath, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // On a thread of its own: the shared ones may all be busy for longer than anybody waits for a file.
        var program = new Thread(() =>
        {
            Thread.Sleep(300);
            other.Dispose();
        });
        program.Start();
        // Has to wait out the 300 milliseconds; falling back to .previous at once would give
        // "old".
        Assert.Equal("new", Load());
        program.Join();
    }

    [Theory]
    [InlineData("")]
    [InlineData(".previous")]
    public void AFileThatCannotBeReplacedForAMomentIsReplacedAfterIt(string ending)
    {
        var preferences = new Preferences(FilePath);
        // An older file is needed for something to be moved to .previous. Without an ending the
        // path must stay free, or the directory could not be made there.
        if (ending != "") Save("old");
        var obstacle = Directory.CreateDirectory(FilePath + ending);
        var program = new Thread(() =>
        {
            while (!File.Exists(FilePath + ".new")) Thread.Sleep(1);
            // .new shows that the flush is under way; the obstacle then stays a little longer, so
            // a single try at renaming would fail.
            Thread.Sleep(50);
            obstacle.Delete();
        });
        program.Start();
        preferences.Set("word", "new");
        preferences.Flush();
        program.Join();
        Assert.Null(preferences.Fault);
        Assert.Equal("new", Load());
    }
}
