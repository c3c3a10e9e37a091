namespace TinAndThread;

public static partial class UserHelper
{
    public static string GetAccountId() => GetUserKeyStringValue(ACCOUNT_ID_PARAM);

    /// <summary>Written with the next save of the account.</summary>
    public static void SetAccountId(string id) => Store.Set(ACCOUNT_ID_PARAM, Scramble(id));

    public static string GetAccountUid() => GetUserKeyStringValue(ACCOUNT_UID_PARAM);
    public static void SaveAccountUid(string uid) => SetUserKeyValue(ACCOUNT_UID_PARAM, uid);

    public static string GetAccountLocalSave() => GetUserKeyStringValue(ACCOUNT_LOCAL_SAVE);

    /// <summary>The state before the last save.</summary>
    public static string GetPreviousAccountLocalSave() => GetUserKeyStringValue(PREVIOUS_ACCOUNT_LOCAL_SAVE);
    public static bool HasAccountLocalSave() => UserKeyExists(ACCOUNT_LOCAL_SAVE) || UserKeyExists(PREVIOUS_ACCOUNT_LOCAL_SAVE);

    public static void SaveAccountLocally(string json)
    {
        if (UserKeyExists(ACCOUNT_LOCAL_SAVE)) Store.Set(PREVIOUS_ACCOUNT_LOCAL_SAVE, Store.GetText(ACCOUNT_LOCAL_SAVE));
        SetUserKeyValue(ACCOUNT_LOCAL_SAVE, json);
    }

    /// <summary>Of an account service. The game comes without one: empty.</summary>
    public static string GetUserId() => GetUserKeyStringValue(ACCOUNT_USER_ID);
    public static string GetOpenId() => GetUserKeyStringValue(OPEN_ID_PARAM);
    public static string GetSessionProvider() => GetUserKeyStringValue(SESSION_PROVIDER_PARAM);

    public static bool IsFtueFinished() => GetFlag(FTUE_FINISH_FLAG_PARAM, false);
    public static void FinishFtue(bool finished) => SetFlag(FTUE_FINISH_FLAG_PARAM, finished);
    public static int GetFTUEValidateTerms() => GetUserKeyIntValue(FTUE_VALIDATE_PRIVACY, 0);
    public static void SetFTUEValidateTerms(int value) => SetUserKeyValue(FTUE_VALIDATE_PRIVACY, value);

    /// <summary>Tells this installation from others, and nothing about the device.</summary>
    public static string GetDeviceId()
    {
        if (!UserKeyExists(DEVICE_ID_PARAM)) SetUserKeyValue(DEVICE_ID_PARAM, Guid.NewGuid().ToString());
        return GetUserKeyStringValue(DEVICE_ID_PARAM);
    }
}
