using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

/// <summary>Shows a short message outside of the window, through the program that each system has for it.</summary>
static class DesktopNotice
{
    const string MacScript = "on run words\ndisplay notification (item 2 of words) with title (item 1 of words)\nend run";

    const string WindowsScript = """
        Add-Type -AssemblyName System.Windows.Forms, System.Drawing
        $icon = New-Object System.Windows.Forms.NotifyIcon
        $icon.Icon = [System.Drawing.SystemIcons]::Information
        $icon.Visible = $true
        $icon.ShowBalloonTip(8000, $env:NOTICE_TITLE, $env:NOTICE_TEXT, 'None')
        Start-Sleep 9
        $icon.Dispose()
        """;

    /// <summary>None where the program for it is missing, as on some small Linux desktops.</summary>
    public static Action<string, string>? Find() => !OperatingSystem.IsLinux() || IsInstalled("notify-send") ? Show : null;

    static bool IsInstalled(string program) =>
        Environment.GetEnvironmentVariable("PATH")?.Split(Path.PathSeparator).Any(folder => File.Exists(Path.Combine(folder, program))) == true;

    static void Show(string title, string text)
    {
        var start = OperatingSystem.IsWindows() ? new ProcessStartInfo("powershell", ["-NoProfile", "-WindowStyle", "Hidden", "-Command", WindowsScript])
            : OperatingSystem.IsMacOS() ? new ProcessStartInfo("osascript", ["-e", MacScript, title, text])
            : new ProcessStartInfo("notify-send", ["--", title, text]);
        // The words go as values, never as a part of a script.
        (start.Environment["NOTICE_TITLE"], start.Environment["NOTICE_TEXT"]) = (title, text);
        (start.CreateNoWindow, start.RedirectStandardError) = (true, true);
        try
        {
            using var process = Process.Start(start);
        }
        catch (Win32Exception)
        {
            Log.Info($"{title}: {text}");
        }
    }
}
