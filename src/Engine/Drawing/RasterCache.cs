using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Keeps rasterised art on disk, under a name made of its source and size: changed art never meets old pixels.
/// Even the smallest pictures: a start that paints none need not load what reads drawings. Without a folder everything is made anew.
/// </summary>
static class RasterCache
{
    /// <summary>To be raised when the way in which pictures are painted changes.</summary>
    const string Version = "1";

    /// <summary>Of the last space on the disk nothing is taken: the player's progress needs it.</summary>
    const long LeftFree = 50L << 20;

    static readonly Lock queueing = new();
    static long waited;

    static RasterCache() => SystemMemory.ReturnLargeBlocks();

    public static string? Folder { get; set; }

    /// <summary>Done when all that was made so far lies on disk.</summary>
    public static Task Writing { get; private set; } = Task.CompletedTask;

    /// <summary>How long the game has waited for pixels so far.</summary>
    public static TimeSpan Waited => new(Interlocked.Read(ref waited));

    /// <summary>In the background. Art changes and windows get other sizes, so much of what is kept is never asked for again.</summary>
    public static void RemoveUnused(TimeSpan age)
    {
        if (Folder is not { } folder || !Directory.Exists(folder)) return;
        var oldest = DateTime.UtcNow - age;
        lock (queueing) Writing = Writing.ContinueWith(_ => RemoveOlder(folder, oldest), TaskScheduler.Default);
    }

    public static SKImage GetOrMake(string source, int width, int height, Action<SKCanvas, int, int> paint)
    {
        var start = Stopwatch.GetTimestamp();
        var image = Find(source, width, height, paint);
        Interlocked.Add(ref waited, Stopwatch.GetElapsedTime(start).Ticks);
        return image;
    }

    static SKImage Find(string source, int width, int height, Action<SKCanvas, int, int> paint)
    {
        if (Folder is not { } folder) return Make(width, height, paint);
        var path = Path.Combine(folder, $"{Hash(source)}-{width}x{height}.png");
        if (Read(path, width, height) is { } kept) return kept;
        var made = Make(width, height, paint);
        lock (queueing) Writing = Writing.ContinueWith(_ => Write(path, made), TaskScheduler.Default);
        return made;
    }

    /// <summary>Skia paints drawings up to nine times faster in the system's own order of colours. What is kept has the order of the screen.</summary>
    public static SKImage Make(int width, int height, Action<SKCanvas, int, int> paint)
    {
        using var surface = SKSurface.Create(Info(width, height).WithColorType(SKImageInfo.PlatformColorType)) ?? throw new OutOfMemoryException($"No memory for {width} x {height} pixels.");
        paint(surface.Canvas, width, height);
        using var bitmap = new SKBitmap(Info(width, height));
        surface.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    static string Hash(string source) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Version + source)))[..32];

    static SKImage? Read(string path, int width, int height)
    {
        try
        {
            if (!File.Exists(path)) return null;
            using var codec = SKCodec.Create(path);
            using var bitmap = new SKBitmap(Info(width, height));
            if (codec is null || codec.GetPixels(bitmap.Info, bitmap.GetPixels()) != SKCodecResult.Success) return null;
            MarkAsUsed(path);
            bitmap.SetImmutable();
            return SKImage.FromBitmap(bitmap);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return null; }
    }

    /// <summary>Once a day is enough. Many systems don't note by themselves when a file was last read.</summary>
    static void MarkAsUsed(string path)
    {
        var now = DateTime.UtcNow;
        if (now - File.GetLastWriteTimeUtc(path) > TimeSpan.FromDays(1)) File.SetLastWriteTimeUtc(path, now);
    }

    static void RemoveOlder(string folder, DateTime oldest)
    {
        try
        {
            foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*.png*").Where(file => file.LastWriteTimeUtc < oldest)) file.Delete();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }

    static void Write(string path, SKImage image)
    {
        try
        {
            if (SafeFile.FreeSpace(Directory.CreateDirectory(Path.GetDirectoryName(path)!).FullName) < LeftFree) return;
            using var png = QuickPng.Of(image);
            if (png is null) return;
            // Two programs may keep the same picture at once.
            var fresh = $"{path}.{Environment.ProcessId}";
            SafeFile.Write(fresh, png.AsSpan());
            File.Move(fresh, path, overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }
}
