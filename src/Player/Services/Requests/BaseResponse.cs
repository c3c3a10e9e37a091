namespace TinAndThread;

/// <summary>The answer to a request.</summary>
public class BaseResponse
{
    /// <summary>In milliseconds; 0 when the game answered itself.</summary>
    public long serverTime;
}

/// <summary>Which data an answer was made from.</summary>
public sealed class BaseResponseMetadata
{
    public long scheduleVersion;
    public long segmentVersion;
    public string? activeDataRevision;
}
