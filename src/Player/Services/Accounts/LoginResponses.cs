namespace TinAndThread;

public sealed class Session
{
    public string expirationTime = "";
    public string userId = "";
    public string accountId = "";
}

public sealed class ServerTokenResponse : BaseResponse
{
    public string token = "";
    public Session? session;
}

public sealed class MappingCheckResponse : BaseResponse
{
    public string externalId = "";
    public string playerId = "";
}

/// <summary>The way into the chat, until a time.</summary>
public sealed class ChatResponse : BaseResponse
{
    public string token = "";
    public long exp;
}
