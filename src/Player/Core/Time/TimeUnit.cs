/*
 * Converts between times in milliseconds and counts of minutes, hours or days. Callers pass the
 * unit as the number of a Type, and Length turns it into milliseconds.
 */
namespace TinAndThread;

/// <summary>Milliseconds of the usual units, and rates per unit.</summary>
public static class TimeUnit
{
    public const long SEC_IN_MS = 1000;
    public const long MIN_IN_MS = 60 * SEC_IN_MS;
    public const long HOUR_IN_MS = 60 * MIN_IN_MS;
    public const long DAY_IN_MS = 24 * HOUR_IN_MS;

    public enum Type { PER_MIN, PER_HOUR, PER_DAY }

    public static long GetDurationInMilliseconds(int timeUnitType, int numCycles) => Length(timeUnitType) * numCycles;

    /// <summary>
    /// Fractions are kept: 90000 ms per minute gives 1.5.
    /// </summary>
    public static float GetNumCycles(long elapsedTime, int timeUnitType) =>
        Length(timeUnitType) is > 0 and var length ? (float)elapsedTime / length : 0;

    public static string? GetText(int timeUnitType) =>
        Length(timeUnitType) > 0 ? TextProvider.GetText($"TIME_UNIT_{(Type)timeUnitType}") : null;

    /// <summary>
    /// 0 marks an unknown unit: durations and cycles become 0, and the text null.
    /// </summary>
    static long Length(int timeUnitType) => (Type)timeUnitType switch
    {
        Type.PER_MIN => MIN_IN_MS,
        Type.PER_HOUR => HOUR_IN_MS,
        Type.PER_DAY => DAY_IN_MS,
        _ => 0,
    };
}
