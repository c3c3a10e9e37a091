namespace TinAndThread;

public class AccountNotification(Notification.Type type, bool success) : Notification(type)
{
    public bool success = success;
}

public sealed class AccountRegisteredNotification(bool success) : AccountNotification(Type.ACCOUNT_REGISTERED, success);

public sealed class AccountLoggedInNotification(bool success) : AccountNotification(Type.ACCOUNT_LOGGED_IN, success);

public sealed class AccountLoadedNotification(bool success) : AccountNotification(Type.ACCOUNT_LOADED, success);

public sealed class RenameNotification(string newName = "") : Notification(Type.PROFILE_RENAME)
{
    public string newName = newName;
}
