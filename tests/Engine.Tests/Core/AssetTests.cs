/*
 * Checks that files in a mounted folder win over shipped ones, that lookups stay right under a
 * busy second thread, and that a failed load still ends. xUnit builds a new instance for each
 * test, so each works in its own temporary folder, which Dispose deletes afterwards.
 */
namespace Engine.Tests;

public sealed class AssetTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void PicturesOfMountedFoldersGoBeforeThoseThatWereShipped()
    {
        Directory.CreateDirectory(Path.Combine(folder, "art/ui"));
        // The view box width of 7 marks this drawing, so a width of 7 below proves that the
        // mounted file was read.
        File.WriteAllText(Path.Combine(folder, "art/ui/card.svg"), """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 7 7"/>""");
        using var host = new HeadlessHost();
        // Taken before the mount, as the size that must come back after the unmount.
        var shipped = Pictures.Get("ui/card").Size;
        host.World.Content.Mount(folder);
        var load = host.World.Assets.Load<Picture>("ui/card");
        host.Run();
        Assert.Equal(7, load.Result!.Size.Width);
        Assert.Equal(7, Pictures.Get("ui/card").Size.Width);
        host.World.Content.Unmount(folder);
        Assert.Equal(shipped, Pictures.Get("ui/card").Size);
    }

    [Fact]
    public async Task ASearchThatAnotherThreadBeganBeforeHidesNoNewFile()
    {
        File.WriteAllText(Path.Combine(folder, "late.txt"), "");
        var content = new World().Content;
        using var over = new CancellationTokenSource();
        // This search may begin before a mount and finish after it; a miss found that way must not
        // make Has deny the file.
        var reader = Task.Run(() => { while (!over.IsCancellationRequested) content.Find("late.txt"); });
        var missed = 0;
        for (var i = 0; i < 5000; i++)
        {
            content.Mount(folder);
            if (!content.Has("late.txt")) missed++;
            content.Unmount(folder);
        }
        await over.CancelAsync();
        // Awaiting the reader brings out its exceptions and ends its searches before the folder is
        // deleted.
        await reader;
        Assert.Equal(0, missed);
    }

    [Fact]
    public void AFaultyFileIsLoggedAndItsLoadStillEnds()
    {
        using var host = new HeadlessHost();
        host.World.Assets.ProvideInBackground<string>(_ => throw new IOException("moth hole"));
        var load = host.World.Assets.Load<string>("blanket");
        host.Run();
        Assert.True(load.IsDone);
        Assert.False(load.Succeeded);
        Assert.Contains("moth hole", Assert.Single(host.World.Log.Errors));
    }
}
