namespace Engine;

/// <summary>Desktops don't tell a program that memory runs low, but the collector of the runtime knows it.</summary>
sealed class MemoryWatch
{
    int collections;

    public void Look(World world)
    {
        var done = GC.CollectionCount(GC.MaxGeneration);
        if (done <= collections) return;
        collections = done;
        var memory = GC.GetGCMemoryInfo(GCKind.Any);
        if (memory.MemoryLoadBytes < memory.HighMemoryLoadThresholdBytes) return;
        world.ReportLowMemory();
        // What is let go now is collected at once, and that is no news.
        collections++;
    }
}
