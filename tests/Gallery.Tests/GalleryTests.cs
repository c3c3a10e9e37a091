using Engine;

namespace TinAndThread.Gallery.Tests;

/// <summary>Every page of the gallery opens and plays without a fault, shows all its texts to be read, and leaves its pictures in artifacts/pictures.</summary>
public class GalleryTests
{
    public static TheoryData<string> Pages => [.. GalleryWindow.AllPages.Select(page => page.Name)];

    static GalleryTests() => Pictures.CacheFolder = Path.Combine(PictureFolder, "..", "rasters");

    [Theory, MemberData(nameof(Pages))]
    public void PagePlaysWithoutAFault(string name)
    {
        var page = GalleryWindow.AllPages.Single(page => page.Name == name);
        var faults = GalleryVisit.Run(page, GameWorld.Create(), PictureFolder);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static string PictureFolder
    {
        get
        {
            var folder = new DirectoryInfo(AppContext.BaseDirectory);
            while (folder is not null && !File.Exists(Path.Combine(folder.FullName, "TinAndThread.slnx"))) folder = folder.Parent;
            return Path.Combine(folder?.FullName ?? AppContext.BaseDirectory, "artifacts", "pictures");
        }
    }
}
