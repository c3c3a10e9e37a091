namespace TinAndThread;

/// <summary>What the player has of each currency.</summary>
public sealed partial class CurrencyManager
{
    /// <summary>By <see cref="CurrencyEnum"/>.</summary>
    List<AccountCurrency> currencies = [.. Enum.GetValues<CurrencyEnum>().Select(_ => new AccountCurrency())];

    public List<AccountCurrency> Currencies => currencies;
    public AccountCurrency GetAccountCurrency(CurrencyEnum currency) => currencies[(int)currency];
    public long GetCurrencyTotal(CurrencyEnum currency) => GetAccountCurrency(currency).totalCurrency;

    /// <summary>Hard currency counts together with what was paid for.</summary>
    public long GetCurrency(CurrencyEnum currency) =>
        GetAccountCurrency(currency).currentValue + (currency == CurrencyEnum.HARD ? GetAccountCurrency(CurrencyEnum.HARD_PAID).currentValue : 0);
}
