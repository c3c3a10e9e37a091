namespace TinAndThread;

/// <summary>The managers that everything else leans on. They outlive every change of scene.</summary>
public static class CoreServices
{
    // Whoever is weak in one of both counts as slow.
    static readonly GameResolutionUpdater.DevicePerfCategory
        slow = new() { perfCategory = GameResolutionUpdater.PerfCategory.LOW, memorySize = new(0, 4096), processorCount = new(1, 2) },
        fast = new() { perfCategory = GameResolutionUpdater.PerfCategory.HIGH, memorySize = new(4097, float.MaxValue), processorCount = new(3, float.MaxValue) };

    public static SceneObject Place()
    {
        var services = new SceneObject("Core",
            new NotificationManager(),
            new DLCManager(),
            new TextProvider(),
            new TimeSyncManager(),
            new InputManager(),
            new AddressableAssetManager(),
            new AdditiveSceneLoader(),
            new CrashReportManager(),
            new GameResolutionUpdater { devicePerf = [slow, fast] },
            new SafeAreaUpdater(),
            new Framerate(),
            new SavingWatch(),
            new ChatManager());
        World.Current.Scenes.Keep(services);
        return services;
    }
}
