using System.Diagnostics;

namespace Engine;

/// <summary>Files of which a crash at any moment leaves the old or the new state, never half of one.</summary>
public static class SafeFile
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(2);

    /// <summary>With <paramref name="previous"/> the state before this one is kept under that name.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content, string? previous = null)
    {
        var fresh = path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using (var file = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None, 1 << 16))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        if (previous is not null && File.Exists(path)) File.Move(path, previous, overwrite: true);
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>Bytes that are left where a folder lies.</summary>
    public static long FreeSpace(string folder) => new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace;

    /// <summary>None when there is no such file. One that another program holds is waited for.</summary>
    public static byte[]? Read(string path)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(50))
        {
            try { return File.Exists(path) ? File.ReadAllBytes(path) : null; }
            catch (IOException) when (watch.Elapsed < patience) { }
        }
    }
}
