namespace TinAndThread;

/// <summary>How far the player is with the login calendars.</summary>
public sealed partial class DailyLoginManager
{
    public void SetDailyLoginStatus(Dictionary<int, AccountDailyLoginStatus>? saved) { }
    public void UpdateAccountModel(AccountDailyLoginManager accountDailyLoginManager) { }
    public void Reset() { }
}
