/*
 * Checks how pictures are painted, how their pixels are kept in memory and on disk, and when they
 * are let go. Cache folder and clock are static settings of Pictures: the constructor points them
 * at a fresh folder and a hand-driven clock, and DisposeAsync puts them back. Files are written in
 * the background, so tests await Pictures.Keeping before they look into the folder. A new Picture
 * of the same drawing starts without pixels in memory, which is how the tests get at the kept
 * files.
 */
using SkiaSharp;

namespace Engine.Tests;

/// <summary>All pictures share one cache folder, so nobody else may paint while it is looked into.</summary>
[CollectionDefinition(nameof(PictureTests), DisableParallelization = true)]
[Collection(nameof(PictureTests))]
public sealed class PictureTests : IAsyncLifetime
{
    /// <summary>
    /// Only the left half is filled: x runs from -50 to 0, and the half from 0 to 50 stays
    /// transparent.
    /// </summary>
    const string Square = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 100 100"><path d="M-50-50H0V50H-50z" fill="#FF0000"/></svg>""";

    /// <summary>Not there yet, as at the first start.</summary>
    readonly string folder = Path.Combine(Directory.CreateTempSubdirectory().FullName, "pictures");

    readonly Hourglass time = new();

    public PictureTests() => (Pictures.CacheFolder, Pictures.Time) = (folder, time);

    public Task InitializeAsync() => Task.CompletedTask;

    public async Task DisposeAsync()
    {
        (Pictures.CacheFolder, Pictures.Time) = (null, TimeProvider.System);
        // Writing must be over before the folder goes, or a late file could make the deletion
        // fail.
        await Pictures.Keeping;
        // The parent is deleted, as the folder itself is a subfolder of the temporary one and may
        // never have been made.
        Directory.Delete(Path.GetDirectoryName(folder)!, recursive: true);
    }

    [Theory]
    [InlineData("")]
    [InlineData("<svg viewBox=\"0 0 50 50\"><path d=\"M0 0")]
    public void ADamagedDrawingIsAPlainShapeAndLoggedOnce(string svg)
    {
        var world = new World();
        var picture = new Picture("spoilt", svg);
        // Two sizes mean painting twice, yet the damage must be logged a single time.
        foreach (var size in new[] { 20, 40 })
        {
            using var pixels = SKBitmap.FromImage(picture.Raster(size, size));
            Assert.Equal(255, pixels.GetPixel(size / 2, size / 2).Alpha);
        }
        Assert.Contains("spoilt", Assert.Single(world.Log.Errors));
    }

    [Fact]
    public void LiesWhereItsViewBoxSaysWithTheColoursOfItsMaterial()
    {
        using var bitmap = new SKBitmap(200, 200);
        using var canvas = new SKCanvas(bitmap);
        // Puts the drawing's origin at pixel (100, 100), so the filled half covers x from 50 to
        // 100. Pixel 60 lies in it, 140 in the empty half and 40 outside the view box.
        canvas.Translate(100, 100);
        // A Flash of 1 replaces the red of the drawing wholly by the flash colour.
        new Picture("square", Square).Draw(canvas, new Material { Flash = 1, FlashColour = SKColors.Blue });
        Assert.Equal(SKColors.Blue, bitmap.GetPixel(60, 100));
        Assert.Equal(0, bitmap.GetPixel(140, 100).Alpha);
        Assert.Equal(0, bitmap.GetPixel(40, 100).Alpha);
    }

    /// <param name="overlap">Where a shape lies over another, or its line over its filling.</param>
    [Theory]
    [InlineData("""<path d="M0 0H60V100H0z" fill="#F00" opacity="0.5"/>""", 0.5f, 0.5f)]
    [InlineData("""<path d="M30 0V100" fill="none" stroke="#F00" stroke-width="60" stroke-opacity="0.5" opacity="0.5"/>""", 0.25f, 0.25f)]
    [InlineData("""<path d="M0 0H50V100H0z" fill="#F00" stroke="#F00" stroke-width="20" opacity="0.5"/>""", 0.5f, 0.5f)]
    [InlineData("""<g stroke="#F00" stroke-width="20"><path d="M0 0H50V100H0z" fill="#F00" opacity="0.5"/></g>""", 0.5f, 0.5f)]
    [InlineData("""<g opacity="0.5"><path d="M0 0H50V100H0z" fill="#F00"/><path d="M40 0H60V100H40z" fill="#F00"/></g>""", 0.5f, 0.5f)]
    [InlineData("""<g opacity="0.5"><path d="M0 0H60V100H0z" fill="#F00" opacity="0.5"/><path d="M40 0H60V100H40z" fill="#F00"/></g>""", 0.25f, 0.5f)]
    public void SeeThroughShapesCoverAsMuchAsTheySay(string shapes, float left, float overlap)
    {
        using var bitmap = SKBitmap.FromImage(new Picture("glass", $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">{shapes}</svg>""").Raster(100, 100));
        // At x = 20 a single layer lies; at x = 50 two overlap. Opacity counts once for a whole
        // shape or group, so filling and line at 0.5 give 0.5 together, not 0.75. Nested values
        // multiply: in the last case the left is 0.5 * 0.5 = 0.25, while the opaque second shape
        // brings the overlap to 0.5.
        Assert.Equal(left, bitmap.GetPixel(20, 50).Alpha / 255f, 0.01f);
        Assert.Equal(overlap, bitmap.GetPixel(50, 50).Alpha / 255f, 0.01f);
    }

    [Fact]
    public void IsMadeOncePerSizeEvenWhileItGrows()
    {
        var picture = new Picture("square", Square);
        Assert.Same(picture.Raster(80, 80), picture.Raster(80, 80));
        using var surface = SKSurface.Create(new SKImageInfo(400, 400));
        var before = GC.GetAllocatedBytesForCurrentThread();
        // These are 640 draws, each at a new size, so the limit leaves about 625 bytes for each.
        // The counter sees managed memory of this thread, not native pixels.
        for (var size = 80f; size < 400; size += 0.5f) picture.Draw(surface.Canvas, SKRect.Create(size, size));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 400_000);
    }

    [Fact]
    public async Task KeptPixelsAreReadAgainAndHalfAFileIsNot()
    {
        new Picture("square", Square).Raster(100, 100);
        await Pictures.Keeping;
        var file = Directory.GetFiles(folder).Single();
        // The kept file is replaced by a lime image of the same size; lime in a new Picture then
        // proves that its pixels came from the file and not from the drawing.
        using (var other = new SKBitmap(100, 100))
        {
            other.Erase(SKColors.Lime);
            using var png = other.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(file, png.ToArray());
        }
        Assert.Equal(SKColors.Lime, LeftHalf(new Picture("square", Square)));
        // The first 60 bytes still begin like a PNG but lack the full pixels. The picture must
        // then be painted from its drawing, which gives red again.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..60]);
        Assert.Equal(SKColors.Red, LeftHalf(new Picture("square", Square)));
    }

    [Fact]
    public async Task KeptPixelsThatNobodyDrawsAreRemoved()
    {
        foreach (var size in new[] { 100, 50 }) new Picture("square", Square).Raster(size, size);
        await Pictures.Keeping;
        // Both files are now 90 days old, beyond the limit of 60. Drawing the size 100 again must
        // make its file count as used, so just the one of size 50 goes.
        foreach (var file in Directory.GetFiles(folder)) File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-90));
        new Picture("square", Square).Raster(100, 100);
        Pictures.RemoveUnused(TimeSpan.FromDays(60));
        await Pictures.Keeping;
        Assert.EndsWith("100x100.png", Assert.Single(Directory.GetFiles(folder)));
    }

    [Fact]
    public void WhoHoldsAPictureShowsItsNewDrawingWhenTheContentIsReadAnew()
    {
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "art")).FullName, "square.svg");
        File.WriteAllText(file, Square);
        new World().Content.Mount(folder);
        var picture = Pictures.Get("square");
        Assert.Equal(SKColors.Red, LeftHalf(picture));
        // The new drawing is blue and twice as wide. Pixel 20 of 100 now lies at -50 + 0.2 * 200 =
        // -10, still in the filled part.
        File.WriteAllText(file, Square.Replace("#FF0000", "#0000FF").Replace("100 100", "200 100"));
        Content.ReadAnew();
        Assert.Equal((SKColors.Blue, 200), (LeftHalf(picture), picture.Size.Width));
        // The Picture object stays the same and takes on the new drawing, so holders need not ask
        // for it again.
        Assert.Same(picture, Pictures.Get("square"));
    }

    /// <summary>And a toy of the place with it.</summary>
    [Fact]
    public void WhoLeavesAPlaceKeepsOnlyWhatWasPaintedBefore()
    {
        var (picture, look) = (new Picture("square", Square), FigureLibrary.Current.GetLook("bear-medic"));
        var (old, oldSheet) = (picture.Raster(80, 80), look.GetSheet(0.2f, false));
        // Moves the clock on, so that what was painted above is older than the arrival.
        time.Milliseconds += 50;
        var arrival = Pictures.Now;
        // The clock has not moved since the arrival, so things painted at that very moment count
        // as painted since.
        var (fresh, freshSheet) = (picture.Raster(90, 90), look.GetSheet(0.1f, false));
        Pictures.ForgetSince(arrival);
        // Asking again yields the same object if it was kept and a new one if it was forgotten;
        // figure sheets follow the same rule as pictures.
        Assert.Same(old, picture.Raster(80, 80));
        Assert.Same(oldSheet, look.GetSheet(0.2f, false));
        Assert.NotSame(fresh, picture.Raster(90, 90));
        Assert.NotSame(freshSheet, look.GetSheet(0.1f, false));
    }

    [Fact]
    public void WhatIsOnTheScreenStaysWhenMemoryRunsLow()
    {
        var picture = new Picture("square", Square);
        var (shown, unseen) = (picture.Raster(80, 80), picture.Raster(90, 90));
        time.Milliseconds += 1100;
        // Drawing the size 80 again marks it as in use now, while the size 90 was last used 1100
        // milliseconds ago and may go.
        picture.Raster(80, 80);
        new World().ReportLowMemory();
        Assert.Same(shown, picture.Raster(80, 80));
        Assert.NotSame(unseen, picture.Raster(90, 90));
    }

    /// <summary>Time that passes when a test says so.</summary>
    sealed class Hourglass : TimeProvider
    {
        public long Milliseconds;

        /// <summary>
        /// A thousand ticks per second make a timestamp equal to Milliseconds.
        /// </summary>
        public override long TimestampFrequency => 1000;
        public override long GetTimestamp() => Milliseconds;
    }

    /// <summary>
    /// Pixel (20, 50) of a 100 by 100 raster lies in the filled half of Square; the size matches
    /// the files that the tests swap or cut.
    /// </summary>
    static SKColor LeftHalf(Picture picture)
    {
        using var bitmap = SKBitmap.FromImage(picture.Raster(100, 100));
        return bitmap.GetPixel(20, 50);
    }
}
