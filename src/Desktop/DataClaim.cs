using Engine;

namespace TinAndThread;

/// <summary>Two programs over one saved game would overwrite each other's progress, so the first claims the folder until it ends.</summary>
static class DataClaim
{
    /// <summary>None while another program has it. The system lets go of it even when the program crashes.</summary>
    public static IDisposable? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException fault) when (fault.IsAboutFileInUse) { return null; }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new IOException(StartTexts.Get("START_FOLDER_REFUSED", folder, fault.Message), fault);
        }
    }
}
