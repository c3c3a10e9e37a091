using System.Diagnostics;

namespace TinAndThread;

/// <summary>
/// Log lines by category, each of which can be switched off for good. Only builds with the symbol CATEGORY_LOGS write them.
/// </summary>
public static class LogExtension
{
    static readonly GameLocal<HashSet<LogType>> disabled = new(() => []);

    public enum LogType { BATTLE, NAV, CASTLE, NETWORK }

    public static bool IsEnabled(LogType key) => !disabled.Value.Contains(key);

    /// <summary>Takes the switches from the preferences.</summary>
    public static void LoadLogs() =>
        disabled.Value = [.. Enum.GetValues<LogType>().Where(key => World.Current.Preferences.GetInteger(Preference(key), 1) != 1)];

    public static void ChangeStatusLog(bool value, LogType key)
    {
        if (value) disabled.Value.Remove(key);
        else disabled.Value.Add(key);
        World.Current.Preferences.Set(Preference(key), value ? 1 : 0);
        World.Current.Preferences.Flush();
    }

    [Conditional("CATEGORY_LOGS")]
    public static void Log(LogType key, object log)
    {
        if (IsEnabled(key)) Log($"{key}: {log}");
    }

    [Conditional("CATEGORY_LOGS")]
    public static void Log(string log) => Engine.Log.Info(log);

    static string Preference(LogType key) => $"{key}_LOG";
}
