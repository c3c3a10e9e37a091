using System.Text;

namespace Engine;

/// <summary>
/// When a fault ends the program, writes what happened to a file: the fault, the keys that the game has set, and the last log lines.
/// </summary>
public sealed class CrashReporter : IDisposable
{
    const int LinesOfLog = 200;

    readonly World world;
    readonly string folder;
    readonly SortedDictionary<string, string> keys = [];

    public CrashReporter(World world, string folder)
    {
        (this.world, this.folder) = (world, folder);
        Directory.CreateDirectory(folder);
        AppDomain.CurrentDomain.UnhandledException += Crashed;
    }

    public void Set(string key, string value)
    {
        lock (keys) keys[key] = value;
    }

    public string Report(Exception fault)
    {
        var text = new StringBuilder().AppendLine(fault.ToString()).AppendLine();
        lock (keys)
            foreach (var (key, value) in keys) text.AppendLine($"{key}: {value}");
        text.AppendLine();
        foreach (var line in world.Log.Lines.TakeLast(LinesOfLog)) text.AppendLine($"{line.Frame} {line.Level}: {line.Text}");
        var path = Path.Combine(folder, $"crash-{world.Clock.UtcNow:yyyyMMdd-HHmmss}.txt");
        File.WriteAllText(path, text.ToString());
        return path;
    }

    public void Dispose() => AppDomain.CurrentDomain.UnhandledException -= Crashed;

    void Crashed(object sender, UnhandledExceptionEventArgs crash)
    {
        if (crash.ExceptionObject is Exception fault) Report(fault);
    }
}
