/*
 * Puts a shortened copy of a content file into a temporary folder and mounts that folder, so that
 * the game meets the damage where it would read its own file. The tests call Damage before they
 * look for the sound or start the services, because the copy must be in place when the loader
 * comes. Dispose ends the host before it deletes the folder mounted in it.
 */
namespace TinAndThread.Tests;

/// <summary>Files of the game that a disk or a hand has spoilt.</summary>
public sealed class DamagedContentTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("damaged");
    readonly HeadlessHost host = new(GameWorld.Create(), 1920, 1080);

    public void Dispose()
    {
        host.Dispose();
        folder.Delete(recursive: true);
    }

    void Damage(string path, int share = 2)
    {
        var whole = host.World.Content.Bytes(path);
        var copy = Path.Combine(folder.FullName, path);
        Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
        // Integer division sets the length: a share of 2 keeps the first half, 1 keeps the file
        // whole, and int.MaxValue gives 0 bytes for a shorter file.
        File.WriteAllBytes(copy, whole[..(whole.Length / share)]);
        host.World.Content.Mount(folder.FullName);
    }

    [Fact]
    public void ADamagedSoundIsSilentAndLoggedOnce()
    {
        Damage("sound/interface/action.ogg", share: int.MaxValue);
        for (var i = 0; i < 2; i++) Assert.Null(SoundAssets.Find(new("interface/action")));
        Assert.StartsWith("sound/interface/action.ogg: ", Assert.Single(host.World.Log.Errors));
    }

    [Theory]
    [InlineData("data/build/build.json")]
    [InlineData("data/items/currencies.json")]
    [InlineData("tables/player-level.json")]
    public void AFaultInRecordsIsToldOnTheTitle(string path)
    {
        Damage(path);
        GameServices.Start();
        // The second round shows that OK leads back to a title that can be tapped and that the
        // message comes again.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            host.Tap("TAP_TO_START");
            host.Until(() => host.Shows(TextProvider.GetText("DAMAGED_CONTENT_TITLE")), "the message");
            Assert.Contains(host.Texts(), text => text.Contains(path));
            host.RunSeconds(1);
            Assert.False(NetworkHelper.IsLoadingOverlayActive);
            host.Tap("OK");
        }
    }

    [Fact]
    public void AFileThatVanishesUnderTheTitleIsToldToo()
    {
        Damage("text/languages.json", share: 1);
        GameServices.Start();
        host.Until(() => host.CanTap("TAP_TO_START"), "the title");
        Assert.True(host.World.Content.Has("text/languages.json"));
        // The copy was whole while the title came up, so only the reading after the tap can fail.
        Directory.Delete(Path.Combine(folder.FullName, "text"), recursive: true);
        host.Tap("TAP_TO_START");
        host.Until(() => host.Shows(TextProvider.GetText("DAMAGED_CONTENT_TITLE")), "the message");
        Assert.Contains(host.Texts(), text => text.Contains("languages.json"));
    }
}
