using System.Runtime.CompilerServices;

namespace TinAndThread.Tests;

/// <summary>Hundreds of games run here, and each gives its pictures back when it leaves a place: they are painted once, and read from then on.</summary>
static class PaintedOnce
{
    [ModuleInitializer]
    internal static void Keep()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "paintings");
        // Another run may be painting there: then both use it.
        try { if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true); }
        catch (IOException) { }
        Pictures.CacheFolder = folder;
        // One search for garbage stops all these games, so they share it.
        Pictures.AfterLeaving = TimeSpan.FromSeconds(10);
    }
}
