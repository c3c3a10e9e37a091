namespace TinAndThread;

/// <summary>The managers that everything else leans on. They outlive every change of scene.</summary>
public static class CoreServices
{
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
            new GameResolutionUpdater(),
            new SafeAreaUpdater(),
            new Framerate(),
            new SavingWatch(),
            new ChatManager());
        World.Current.Scenes.Keep(services);
        return services;
    }
}
