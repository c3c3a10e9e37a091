namespace TinAndThread;

/// <summary>Gives a guild a name, for marbles.</summary>
public abstract class GuildNameBasePopup : GuildCDRelatedPopup
{
    protected const int LongestName = 20;

    protected ProfanityCheck profanity = null!;
    protected CostButton confirm = null!;

    /// <summary>Names that the service didn't want.</summary>
    readonly List<string> refused = [];
    bool nameBlocked = true;
    List<Cost> costs = [];

    protected abstract int Cost { get; }
    protected abstract string ErrorTitle { get; }
    protected abstract string TransactionName { get; }
    protected virtual bool Blocked => false;
    protected virtual string currentName => "";
    protected bool NameBlocked => nameBlocked;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        costs = [new(GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.HARD)!, Cost)];
        profanity.Init(currentName, OnChecked);
        RefreshBlock();
    }

    public void RefreshBlock() => confirm.ButtonUpdateUI(costs, Blocked || nameBlocked ? "-" : null);

    public virtual void OnBlockedClick()
    {
        if (nameBlocked) profanity.Notify();
        else confirm.Notify();
    }

    protected abstract void UpdateGuildManager(GuildCreateResponse response);

    public void OnResponseReceived(NetworkResult? result)
    {
        if (result is { error: null } && result.GetResponse<GuildCreateResponse>() is { } response)
        {
            UserInfo.Get()!.TakeLoots(response, new BaseTransactionData(TransactionName, response, "DEFAULT", null), false);
            TrackingManager.TrackGuildEvent("CREATE");
            Close();
            UpdateGuildManager(response);
            return;
        }
        var error = result?.error ?? ServerError.UNKOWN_ERROR;
        if (error == ServerError.ERR_JOIN_ON_COOLDOWN)
        {
            LearnCooldown(ErrorTitle);
            return;
        }
        if (error is ServerError.ERR_NAME_IS_BAD or ServerError.ERR_USED_NAME)
        {
            refused.Add(ProfanityCheck.Sanitize(profanity.Text));
            OnChecked(false);
        }
        var told = GenericErrorPopup.ShowError(ErrorTitle, error);
        if (error == ServerError.ERR_PLAYER_HAS_GUILD) told?.AddOnPostCloseCallback(Close);
    }

    void OnChecked(bool isValid)
    {
        nameBlocked = !isValid || refused.Contains(ProfanityCheck.Sanitize(profanity.Text));
        RefreshBlock();
    }
}
