namespace TinAndThread;

/// <summary>Groups of players that a back end would treat differently. The game has none.</summary>
public static class SegmentHelper
{
    public static void UploadSegments() { }
    public static string GetPlayerTags() => "{}";
}

public sealed class SegmentUploadRequest : BaseRequest
{
    public string? Tags;
    public string appId = StaticGameConfigData.AppId;
    public string playerId = UserHelper.GetUserId();
}

public sealed class SegmentUploadResponse : BaseResponse
{
    public string error = "";
    public int result = -1;
}
