using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>A time that counts twice.</summary>
public sealed class IdleBoost
{
    public long startTime;
    public long endTime;

    [JsonIgnore] public long Duration => endTime - startTime;
}
