namespace TinAndThread;

/// <summary>The saved game: one document, written whole. Its field names and their order are the file's format.</summary>
public sealed class Account
{
    public long id;
    public int ver;
    public int rev;
    public AccountStats? stats;
    public AccountAuth? auth;
    public AccountConfig? config;
    public AccountPlayer? player;
    public Dictionary<string, double>? scores;
    public PlayerProfile? playerProfile;
    public bool toDelete;
}

/// <summary>In ticks.</summary>
public sealed class AccountStats
{
    public long createTime;
    public long signupTime;
    public long loginTime;
    public long previousLoginTime;
}

public sealed class AccountAuth
{
    public string deviceId = "";
    public string token = "";
    public bool hasLinkedEmail;
    public bool hasLinkedFacebook;
    public string UID = "";
}

public sealed class AccountConfig
{
    public string langKey = "";
}

public sealed class PlayerProfile
{
    public int selectedProfilePicture;
}
