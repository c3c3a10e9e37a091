namespace TinAndThread;

public class BaseRequest;

/// <summary>What a callback receives.</summary>
public sealed class NetworkResult
{
    /// <summary>None on success; otherwise a text's key, or a plain text.</summary>
    public string? error;
    public BaseResponse? responseData;

    public T? GetResponse<T>() where T : BaseResponse => responseData as T;
}

public delegate void NetworkCallback(NetworkResult? result);
