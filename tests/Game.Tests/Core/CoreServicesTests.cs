namespace TinAndThread.Tests;

public class CoreServicesTests
{
    [Fact]
    public void AllServicesRunTogetherAndOutliveAChangeOfScene()
    {
        var folder = Directory.CreateTempSubdirectory("core").FullName;
        var world = GameWorld.Create(preferences: new Preferences(Path.Combine(folder, "preferences.json")));
        CoreServices.Place();
        for (var i = 0; i < 3; i++) world.Step(0.02);
        world.Scenes.OpenEmpty();
        world.Step(0.02);
        Assert.True(TimeSyncManager.IsInitialized());
        Assert.True(CrashReportManager.IsReady);
        Assert.NotEqual("DLC_POPUP_TITLE", TextProvider.GetText("DLC_POPUP_TITLE"));
        DLCManager.GetInstance()!.CheckForUpdates(false);
        for (var i = 0; i < 5; i++) world.Step(0.02);
        Assert.True(DLCManager.GetInstance()!.IsTagDownloaded("all"));
        Assert.Empty(world.Log.Errors);
        Directory.Delete(folder, recursive: true);
    }
}
