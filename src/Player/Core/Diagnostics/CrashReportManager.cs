namespace TinAndThread;

/// <summary>Lets a crash report tell where in the game it happened. Keys set before it is ready are dropped.</summary>
public sealed class CrashReportManager : Singleton<CrashReportManager>
{
    CrashReporter? reporter;

    public static bool IsReady => GetInstance()?.reporter is not null;

    public static void AddKey(string key, string value) => GetInstance()?.reporter?.Set(key, value);

    protected override void OnStarted()
    {
        // Without a folder of its own the game runs for a test or a picture.
        if (World.Current.Preferences.Folder is not { } folder) return;
        try
        {
            reporter = new CrashReporter(World.Current, Path.Combine(folder, "crashes"));
            // The program may outlive the game, and must not keep it.
            World.Current.Quitting += reporter.Dispose;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Crash reports cannot be written: {fault.Message}");
            return;
        }
        AddKey("branch", Versioning.GetBuildBranch());
        AddKey("date", Versioning.GetBuildDate());
    }

    protected override void OnDestroyed() => reporter?.Dispose();
}
