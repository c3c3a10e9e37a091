namespace TinAndThread;

/// <summary>Battle records stay on this device.</summary>
public static class LoggingNetworkHelper
{
    public static void SendBattleLog(BattleRecord battleLog) { }
}

public sealed class GenerateUploadURLResponse : BaseResponse
{
    public int key = -1;
    public string url = "";
}

public sealed class UploadDataRequest : BaseRequest
{
    public BattleRecord? battle;
}

public sealed class UploadDataResponse : BaseResponse
{
    public string content = "";
}

public sealed class NotifyUploadDoneRequest : BaseRequest
{
    public int key;
    public string? logType;
}
