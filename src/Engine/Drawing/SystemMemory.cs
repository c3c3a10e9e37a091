using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The C library of Linux keeps the room of what is gone for itself, unless it is told to give it back.</summary>
static class SystemMemory
{
    const int LeastMappedSize = -3, Large = 256 * 1024, KeptFree = -1, Kept = 64 * 1024 * 1024, MostStores = -8;

    /// <summary>From now on, large blocks such as pictures go back to the system at once.</summary>
    /// <remarks>
    /// Small ones are kept for the next frame: to return and fetch them again and again costs up to half of a crowded one. All threads take
    /// them from few stores, as each store keeps its own rest.
    /// </remarks>
    public static void ReturnLargeBlocks() => Tell(() => mallopt(LeastMappedSize, Large) + mallopt(KeptFree, Kept) + mallopt(MostStores, 2));

    /// <summary>All pages that nobody uses now.</summary>
    public static void ReturnFree() => Tell(() => malloc_trim(0));

    static void Tell(Func<int> tell)
    {
        if (!OperatingSystem.IsLinux()) return;
        try { _ = tell(); }
        // Other C libraries always do so.
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [DllImport("libc.so.6")]
    static extern int mallopt(int option, int value);

    [DllImport("libc.so.6")]
    static extern int malloc_trim(nuint left);
}
