namespace TinAndThread;

/// <summary>A popup that may meet the pause between two guilds, and counts it down.</summary>
public abstract class GuildCDRelatedPopup : BasePopup
{
    GenericErrorPopup? errorPopup;
    Routine? countdown;

    protected static GuildManager Manager => UserInfo.Get()!.GuildManager;
    protected static bool IsCoolingDown => TimeSyncManager.GetCurrentServerTime() < Manager.JoinTime;

    public void CDError(string title)
    {
        errorPopup = GenericErrorPopup.ShowError(title, (ServerError.ERR_JOIN_ON_COOLDOWN, GetCdText()));
        countdown = Repeat(1, 1, UpdateErrorTimer);
        errorPopup?.AddOnCloseCallback(() =>
        {
            countdown?.Stop();
            errorPopup = null;
        });
    }

    /// <summary>The service knows of a pause that the game doesn't: learns it, then says it.</summary>
    protected void LearnCooldown(string title) => GuildNetworkHelper.Status(result =>
    {
        if (result is not { error: null } || result.GetResponse<GuildStatusResponse>() is not { } status) return;
        Manager.Set(status.guild, status.app, status.role, status.joinTime);
        CDError(title);
    }, loading: true);

    void UpdateErrorTimer()
    {
        if (IsCoolingDown) errorPopup?.UpdateDesc((ServerError.ERR_JOIN_ON_COOLDOWN, GetCdText()));
        else errorPopup?.Close();
    }

    static string GetCdText() => TimeSyncManager.GetRemainingTimeString(Manager.JoinTime, upRounded: true) ?? "00:00";
}
