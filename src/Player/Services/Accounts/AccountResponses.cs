/*
 * Carries the answers to account requests; UpdateAccountResponse alone derives from
 * BaseLootResponse, so it can be booked through UserInfo.TakeLoots.
 */
namespace TinAndThread;

public sealed class AccountLoadResponse : BaseResponse
{
    public Account? account;
}

public sealed class AccountRegionLoadResponse : BaseResponse
{
    public Dictionary<int, RegionHistorySummary>? regions;
    public RegionHistorySummary? Region;
}

public sealed class UpdateAccountResponse : BaseLootResponse
{
    public AccountDailyLoginManager? dailyLoginManager;

    /// <summary>
    /// Sets the source that Book passes on, so that changes with source -1 count as DAILY_LOGIN.
    /// </summary>
    public UpdateAccountResponse() => baseSource = ReceivableSourceEnum.DAILY_LOGIN;
}

/// <summary>Times in milliseconds.</summary>
public sealed class BanStatus
{
    public long created_at;
    public string? reason;
    public long expires_at;
}

public sealed class BannedResponse : BaseResponse
{
    public bool banned;
    public BanStatus? ban_info;
    public string? error;
}

public sealed class RedeemCodeResponse : BaseResponse
{
    public string? error;
}
