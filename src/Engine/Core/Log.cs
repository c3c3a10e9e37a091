namespace Engine;

public enum LogLevel { Information, Warning, Error }

public readonly record struct LogLine(LogLevel Level, string Text, long Frame);

/// <summary>Plain text lines at three levels. The last ones are kept for the log view and for tests.</summary>
public sealed class Log
{
    const int Kept = 2000;
    readonly Queue<LogLine> lines = new();

    public IReadOnlyCollection<LogLine> Lines => lines;
    public event Action<LogLine>? Written;

    public IEnumerable<string> Errors => lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text);

    public void Write(LogLevel level, string text, long frame)
    {
        if (lines.Count == Kept) lines.Dequeue();
        var line = new LogLine(level, text, frame);
        lines.Enqueue(line);
        Written?.Invoke(line);
    }

    public void Clear() => lines.Clear();

    public static void Info(string text) => Say(LogLevel.Information, text);
    public static void Warning(string text) => Say(LogLevel.Warning, text);
    public static void Error(string text) => Say(LogLevel.Error, text);
    public static void Error(Exception fault, string where) => Error($"{where}: {fault}");

    /// <summary>Tools use parts of the game without running one.</summary>
    static void Say(LogLevel level, string text)
    {
        if (World.IsRunning) World.Current.Write(level, text);
        else Console.Error.WriteLine($"{level}: {text}");
    }
}
