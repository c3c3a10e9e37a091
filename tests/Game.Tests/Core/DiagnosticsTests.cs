using static TinAndThread.LogExtension.LogType;

namespace TinAndThread.Tests;

public class DiagnosticsTests
{
    [Fact]
    public void LogCategoriesStaySwitchedOff()
    {
        var preferences = new Preferences();
        _ = new World(preferences: preferences);
        LogExtension.LoadLogs();
        Assert.True(LogExtension.IsEnabled(NAV));
        LogExtension.ChangeStatusLog(false, NAV);

        _ = new World(preferences: preferences);
        LogExtension.LoadLogs();
        Assert.False(LogExtension.IsEnabled(NAV));
        Assert.True(LogExtension.IsEnabled(BATTLE));
    }

    [Fact]
    public void ACrashReportTellsWhereInTheGameItHappened()
    {
        var folder = Directory.CreateTempSubdirectory("crash").FullName;
        var world = new World();
        using (var reporter = new CrashReporter(world, folder))
        {
            reporter.Set("scene", "MENU");
            reporter.Set("scene", "BATTLE");
            Log.Info("the last thing");
            var report = File.ReadAllText(reporter.Report(new InvalidOperationException("moth hole")));
            Assert.Contains("moth hole", report);
            Assert.Contains("scene: BATTLE", report);
            Assert.Contains("the last thing", report);
        }
        Directory.Delete(folder, recursive: true);
    }
}
