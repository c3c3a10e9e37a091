using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How long the device has run, its sleep included. Nobody changes it by setting the date.</summary>
static class DeviceTime
{
    // .NET's own timer stands still while a Linux machine or a Mac sleeps; these clocks of theirs go on.
    const int LinuxSinceBoot = 7, MacMonotonic = 6;

    public static TimeSpan Now
    {
        get
        {
            var clock = OperatingSystem.IsLinux() ? LinuxSinceBoot : OperatingSystem.IsMacOS() ? MacMonotonic : (int?)null;
            return clock is { } id && clock_gettime(id, out var time) == 0
                ? new TimeSpan(time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / TimeSpan.NanosecondsPerTick)
                : Stopwatch.GetElapsedTime(0);
        }
    }

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out Time time);

    struct Time
    {
        public nint Seconds, Nanoseconds;
    }
}
