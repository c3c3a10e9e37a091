namespace TinAndThread;

public sealed class FirebaseUserData
{
    public string userId = "";
    public string provider = "";
    public string? token;
}

/// <summary>Where a player may be known from.</summary>
public static class FirebaseProvider
{
    public const string None = "", Guest = "guest", Google = "google", Apple = "apple", Facebook = "facebook";
}

/// <summary>Players are guests on their own device; nobody signs in.</summary>
public sealed class FirebaseLogin : Singleton<FirebaseLogin>;

public sealed class AppleSignIn : Component;
