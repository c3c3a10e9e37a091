using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The C library of Linux keeps the room of pictures that are gone, unless it is told that large blocks go back to the system.</summary>
static class LargeBlocks
{
    const int LeastMappedSize = -3, Large = 256 * 1024;

    public static void ReturnToSystem()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { _ = mallopt(LeastMappedSize, Large); }
        // Other C libraries always do so.
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [DllImport("libc.so.6")]
    static extern int mallopt(int option, int value);
}
