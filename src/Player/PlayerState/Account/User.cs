using System.Security.Cryptography;

namespace TinAndThread;

/// <summary>
/// The player's account: makes it, loads it and saves it. Whoever changes the player's state calls <see cref="SaveLocally"/> afterwards.
/// </summary>
public sealed partial class User : Singleton<User>
{
    const string FreshAccount = "tables/fresh-account.json", Guest = "login guest";

    readonly UserInfo userInfo = new();
    Account? loadedAccount;
    Inbox inbox = new();

    public UserInfo GetUserInfo() => userInfo;
    public Inbox GetInbox() => inbox;

    /// <summary>0 without an account.</summary>
    public long GetGameAccountId() => loadedAccount?.id ?? 0;
    public bool IsAccountLoaded() => loadedAccount is not null && userInfo.GetBattleHistoryManager().Initialized;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (GetInstance() != this) return;
        UserInfo.Set(userInfo);
        if (!World.Current.Preferences.IsLost || UserHelper.HasAccountLocalSave()) return;
        // An unreadable account stands for the lost one: whoever isn't new is told, also if he closes the game before he answers.
        UserHelper.FinishFtue(true);
        UserHelper.SaveAccountLocally("");
    }

    protected override void OnStarted() => Repeat(1, 1, () =>
    {
        if (!IsAccountLoaded()) return;
        userInfo.EnergyRefill.Refresh();
        // Letters also come to whoever stays on one page.
        inbox.UpdateStatRegularly();
    });

    public void CheckAccount()
    {
        if (UserHelper.HasAccountLocalSave()) Load();
        else CreateGameAccount();
    }

    public void CreateGameAccount()
    {
        if (AccountJson.Read(World.Current.Content.Text(FreshAccount)) is not { } account) return;
        account.id = 1 + (long)(BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(sizeof(ulong))) >> 12);
        account.auth = new() { UID = Guid.NewGuid().ToString() };
        account.stats = new() { createTime = TickSpan.Now, signupTime = TickSpan.Now, loginTime = TickSpan.Now };
        if (account.player is { } player) player.name = TextProvider.GetText(player.name);
        loadedAccount = account;
        TrackingManager.RegistrationEvent(Guest);
        UpdateFromServer();
        SaveLocally();
        NotifyLoaded();
    }

    /// <summary>A save that can't be read, or not be played, gives way to the one before it.</summary>
    public void Load()
    {
        if (!TryEnter(UserHelper.GetAccountLocalSave()))
        {
            if (!TryEnter(UserHelper.GetPreviousAccountLocalSave()))
            {
                OfferFreshStart();
                return;
            }
            // Otherwise the next save would put the damaged one in the place of the good one.
            UserHelper.DeleteUserKey(UserHelper.ACCOUNT_LOCAL_SAVE);
        }
        userInfo.GuildManager.Refresh(loading: false);
        NotifyLoaded();
    }

    bool TryEnter(string save)
    {
        if (AccountJson.Read(save) is not { } account) return false;
        loadedAccount = account;
        try
        {
            DateLeap.Follow(account.player!);
            UpdateFromServer();
            return true;
        }
        catch (Exception fault)
        {
            Log.Error(fault, "The saved account can't be played");
            userInfo.Reset();
            (loadedAccount, inbox) = (null, new());
            return false;
        }
    }

    /// <summary>Then the title waits for a new player. Without screens nobody can be asked.</summary>
    void OfferFreshStart()
    {
        IScreens.Current?.ShowLoading(false);
        if (IScreens.Current?.Insist("ACCOUNT_LOST_TITLE", "ACCOUNT_LOST_TEXT", () => ResetGuestAccount(forceSplash: true)) != true) CreateGameAccount();
    }

    public void SaveLocally()
    {
        if (loadedAccount?.player is not { } player) return;
        userInfo.UpdateAccountPlayer(player);
        loadedAccount.playerProfile = new() { selectedProfilePicture = userInfo.ProfilePicture };
        player.tutorialState = SaveState.Current;
        (player.past ??= new()).Keep(player);
        UserHelper.SetAccountId($"{loadedAccount.id}");
        UserHelper.SaveAccountLocally(AccountJson.Write(loadedAccount));
    }

    /// <summary>Brings the loaded account into play.</summary>
    public void UpdateFromServer()
    {
        IScreens.Current?.ShowLoading(false);
        if (loadedAccount?.player is { } player)
        {
            UserHelper.SetAccountId($"{loadedAccount.id}");
            userInfo.Init(
                loadedAccount.stats?.createTime ?? 0, loadedAccount.auth?.UID ?? "", player.nameChangedCount,
                player.name, player.level, loadedAccount.playerProfile?.selectedProfilePicture ?? 1);
            userInfo.Load(player);
            TrackingManager.LoginEvent(Guest);
            UserHelper.FinishFtue(player.hasCompletedTheFTUE);
            SaveState.Current.Update(player.tutorialState);
            UserGeneratedContentHelper.Init();
        }
        PromoPopupManager.GetInstance()?.Init();
        inbox.Init();
    }

    static void NotifyLoaded() => NotificationManager.GetInstance()?.Notify(new AccountLoadedNotification(true), forced: true);
}
