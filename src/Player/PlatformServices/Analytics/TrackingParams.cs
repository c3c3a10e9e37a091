using System.Globalization;

namespace TinAndThread;

/// <summary>What is told about an event, by key: texts, numbers, nested maps and lists of maps.</summary>
public class TrackingParams
{
    readonly Dictionary<string, object?> _params = [];

    public void AddParam(string key, object? value) => _params[key] = value switch
    {
        TrackingProduct product => product.AsDictionary(),
        DateTime time => time.ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture),
        _ => value,
    };

    public object? GetParam(string key) => _params.GetValueOrDefault(key);
    public Dictionary<string, object?> AsDictionary() => _params;
}
