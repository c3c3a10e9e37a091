/*
 * Carries the data of the account requests; each class adds its fields to BaseRequest and leaves
 * sending to others.
 */
namespace TinAndThread;

public sealed class AccountLoadRequest : BaseRequest
{
    public string platform = "";
}

/// <summary>
/// Left unsealed because the sign-ups by e-mail and by Facebook inherit these common fields and add
/// only their own credentials.
/// </summary>
public class AccountRegisterRequest : BaseRequest
{
    public string? deviceId;
    public string? platform;
    public string? langKey;
    public string? desiredPlayerTemplate;
}

public sealed class AccountRegisterRequestWithEmailPassword : AccountRegisterRequest
{
    public string? emailAddress;
    public string? password;
}

public sealed class AccountRegisterRequestWithFacebook : AccountRegisterRequest
{
    public string? facebookToken;
    public string? firebaseFacebookUid;
}

public sealed class UpdateAccountRequest : BaseRequest
{
    public string? platform;
}

public sealed class SaveBattleProgressRequest : BaseRequest
{
    public int regionId;
    public int battleId;
    public int bossBattleId;
}

public sealed class DeleteAccountRequest : BaseRequest
{
    /// <summary>
    /// Starts empty, so a request built with new carries no options; GetRequest is what adds the
    /// user's id under "analytics".
    /// </summary>
    public Dictionary<string, string> opts = [];

    /// <summary>What the analytics know of the player goes, too.</summary>
    public static DeleteAccountRequest GetRequest() => new() { opts = { ["analytics"] = UserHelper.GetUserId() } };
}
