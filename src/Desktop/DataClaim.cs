namespace TinAndThread;

/// <summary>Two programs over one saved game would overwrite each other's progress, so the first claims the folder until it ends.</summary>
static class DataClaim
{
    /// <summary>None while another program has it. The system lets go of it even when the program crashes.</summary>
    public static IDisposable? Take(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) { return null; }
    }
}
