using System.Diagnostics;

namespace Engine;

/// <summary>Files of which a crash at any moment leaves the old or the new state, never half of one.</summary>
public static class SafeFile
{
    /// <summary>Virus scanners and backups hold a file for a moment. Reading happens at the start, writing while somebody plays.</summary>
    static readonly TimeSpan toRead = TimeSpan.FromSeconds(2), toWrite = TimeSpan.FromSeconds(0.5);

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
        if (previous is not null && File.Exists(path)) Move(path, previous);
        Move(fresh, path);
    }

    /// <summary>Bytes that are left where a folder lies.</summary>
    public static long FreeSpace(string folder) => new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace;

    /// <summary>None when there is no such file.</summary>
    public static byte[]? Read(string path) => Patiently(toRead, () => File.Exists(path) ? File.ReadAllBytes(path) : null);

    static void Move(string from, string to) => Patiently(toWrite, () =>
    {
        File.Move(from, to, overwrite: true);
        return true;
    });

    static T Patiently<T>(TimeSpan patience, Func<T> use)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(20))
        {
            try { return use(); }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException && watch.Elapsed < patience) { }
        }
    }
}
