namespace TinAndThread;

/// <summary>What a service's callback receives: an answer, or an error that is a text key or a plain text.</summary>
public sealed class NetworkResult
{
    public string? error;
    public BaseResponse? responseData;

    // Only an answer from elsewhere has these.
    public long responseCode;
    public BaseResponseMetadata? responseMetadata;
    public string? rawResponseData;
    public string? responseHeader;
    public long timestamp;

    public NetworkResult(BaseResponse? responseData = null) => this.responseData = responseData;

    public static NetworkResult Failure(string error) => new() { error = error };

    /// <summary>The answer when it is of that class.</summary>
    public T? GetResponse<T>() where T : BaseResponse => responseData as T;
}

/// <summary>Called once, before the service operation returns. Some operations have nothing to say and give null.</summary>
public delegate void NetworkCallback(NetworkResult? result);
