namespace TinAndThread;

public class LoginRequest : BaseRequest
{
    public string? deviceId;
    public string? secretKey;
    public string? platform;
    public string? langKey;
}

public sealed class LoginRequestWithEmailPassword : LoginRequest
{
    public string? emailAddress;
    public string? password;
    public string? facebookToken;
    public string? firebaseFacebookUid;
}

public sealed class LoginRequestWithFirebaseFacebook : LoginRequest
{
    public string? facebookToken;
    public string? firebaseFacebookUid;
}

public sealed class TokenRequest : BaseRequest
{
    public string? token;
}

public sealed class RefreshRequest : BaseRequest
{
    public string? lastToken;
    public string deviceId = "";
}

public sealed class BindRequest : BaseRequest
{
    public string newToken = "";
}
