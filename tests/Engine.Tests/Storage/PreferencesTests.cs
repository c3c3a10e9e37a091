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
        var whole = File.ReadAllBytes(FilePath);
        var before = File.ReadAllBytes(FilePath + ".previous");
        var damaged = Enumerable.Range(0, whole.Length).Select(length => whole[..length]).Append([0xff, 0x00, 0x7b]);
        foreach (var bytes in damaged)
        {
            File.WriteAllBytes(FilePath, bytes);
            File.WriteAllBytes(FilePath + ".previous", before);
            Assert.Equal("old", Load());
            Save("next");
            Assert.Equal("next", Load());
        }
    }

    [Fact]
    public void ACrashBetweenTheTwoRenamesKeepsTheOldState()
    {
        Save("old");
        File.Move(FilePath, FilePath + ".previous", overwrite: true);
        File.WriteAllText(FilePath + ".new", "{\"word\":\"new\"}");
        Assert.Equal("old", Load());
    }

    [Fact]
    public void WhatTheDiskRefusedIsWrittenWithTheNextFlush()
    {
        var preferences = new Preferences(FilePath);
        preferences.Set("word", "new");
        var obstacle = Directory.CreateDirectory(FilePath + ".new");
        Assert.ThrowsAny<SystemException>(preferences.Flush);
        obstacle.Delete();
        preferences.Flush();
        Assert.Equal("new", Load());
    }
}
