using Engine;

namespace TinAndThread.Gallery.Tests;

/// <summary>Every page of the gallery opens and plays without a fault, shows all its texts to be read, and leaves its pictures in artifacts/pictures.</summary>
public abstract class GalleryTests<TPart>
{
    /// <summary>Only classes are tested side by side, so each takes a part of the pages.</summary>
    static readonly Type[] parts = [typeof(FirstPages), typeof(SecondPages), typeof(ThirdPages), typeof(FourthPages), typeof(FifthPages), typeof(SixthPages), typeof(SeventhPages), typeof(EighthPages)];

    public static TheoryData<string> Pages => [.. GalleryWindow.AllPages.Where((_, i) => i % parts.Length == Array.IndexOf(parts, typeof(TPart))).Select(page => page.Name)];

    static GalleryTests() => (Pictures.CacheFolder, Pictures.AfterLeaving) = (Path.Combine(PictureFolder, "..", "rasters"), TimeSpan.FromSeconds(10));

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

public class FirstPages : GalleryTests<FirstPages>;
public class SecondPages : GalleryTests<SecondPages>;
public class ThirdPages : GalleryTests<ThirdPages>;
public class FourthPages : GalleryTests<FourthPages>;
public class FifthPages : GalleryTests<FifthPages>;
public class SixthPages : GalleryTests<SixthPages>;
public class SeventhPages : GalleryTests<SeventhPages>;
public class EighthPages : GalleryTests<EighthPages>;
