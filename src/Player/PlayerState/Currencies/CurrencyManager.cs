namespace TinAndThread;

/// <summary>What the player has of each currency, and what the screens show of it: gains wait for their reward animation.</summary>
public sealed class CurrencyManager
{
    public static readonly int CURRENCY_COUNT = Enum.GetValues<CurrencyEnum>().Length;

    /// <summary>By <see cref="CurrencyEnum"/>.</summary>
    List<AccountCurrency> currencies = [];

    /// <summary>Gains still to be shown, the oldest first.</summary>
    readonly List<CurrencyWaiter> waitingCurrencies = [];

    public CurrencyManager() => FillUp();

    public List<AccountCurrency> Currencies => currencies;
    public AccountCurrency GetAccountCurrency(CurrencyEnum currency) => currencies[(int)currency];
    public long GetCurrencyTotal(CurrencyEnum currency) => GetAccountCurrency(currency).totalCurrency;

    /// <summary>Hard currency counts together with what was paid for.</summary>
    public long GetCurrency(CurrencyEnum currency) => currency == CurrencyEnum.HARD
        ? Sum(currency, entry => entry.currentValue)
        : GetAccountCurrency(currency).currentValue;
    public long GetVisualCurrency(CurrencyEnum currency) => Sum(currency, entry => entry.visualValue);

    public static bool IsSimilar(CurrencyEnum one, CurrencyEnum two) => one == two || IsHard(one) && IsHard(two);

    /// <summary>Below 1 there is no maximum.</summary>
    public long GetCurrencyMax(CurrencyEnum currency)
    {
        var max = Sum(currency, entry => entry.GetMaxValue());
        return max < 1 ? max : max + (UserInfo.Get()?.VipManager.GetCurrencyMax(currency) ?? 0);
    }

    public void SetCurrencyMaxComponent(CurrencyEnum currency, long amount, bool isBaseValue)
    {
        if (isBaseValue) GetAccountCurrency(currency).currentMaxValue = amount;
        else GetAccountCurrency(currency).extendedMaxValue = amount;
    }

    /// <summary>Takes the list of an account; both share it from then on.</summary>
    public void SetCurrencies(List<AccountCurrency>? currencies, ReceivableSourceEnum source)
    {
        this.currencies = currencies ?? [];
        waitingCurrencies.Clear();
        FillUp();
        foreach (var currency in this.currencies) currency.visualValue = currency.currentValue;
        Notify(new CurrencyUpdateNotification(visual: false, source: source));
    }

    /// <summary>Sets what <see cref="GetCurrency"/> gives, without counting a gain.</summary>
    public void SetCurrency(CurrencyEnum currency, long newAmount, ReceivableSourceEnum source, ReceivableSourceEnum sourceOfChange, bool boundingText) =>
        SetCurrency(currency, GetCurrency(currency), newAmount, source, sourceOfChange, boundingText, ignoreTotal: true);

    /// <summary>A change from another source than the answer's own shows when that source is released.</summary>
    public void SetCurrency(CurrencyEnum currency, long oldAmount, long newAmount, ReceivableSourceEnum source, ReceivableSourceEnum sourceOfChange, bool boundingText, bool ignoreTotal)
    {
        if (currency == CurrencyEnum.PLAYER_XP && newAmount < oldAmount)
        {
            // A level was passed: experience counts from zero again.
            waitingCurrencies.RemoveAll(waiter => waiter.currencyEnum == currency);
            (GetAccountCurrency(currency).currentValue, GetAccountCurrency(currency).visualValue) = (0, 0);
            oldAmount = 0;
        }
        var difference = newAmount - oldAmount;
        // Before it is spent, so that the counters see one amount follow on the other.
        if (sourceOfChange == source) OnForceCurrency(currency, GetVisualCurrency(currency) + difference);
        var shown = GetVisualCurrency(currency);
        foreach (var (part, amount) in Split(currency, difference))
        {
            GetAccountCurrency(part).currentValue += amount;
            if (sourceOfChange == source) GetAccountCurrency(part).visualValue += amount;
            else waitingCurrencies.Add(new(part, amount, sourceOfChange));
        }
        if (difference > 0 && !ignoreTotal) GetAccountCurrency(currency).totalCurrency += difference;
        if (IsHard(currency))
        {
            newAmount = GetCurrency(CurrencyEnum.HARD);
            oldAmount = newAmount - difference;
        }
        if (sourceOfChange == source) Notify(new CurrencyUpdateNotification(visual: true, currency, shown, GetVisualCurrency(currency), source, boundingText));
        Notify(new CurrencyUpdateNotification(visual: false, currency, oldAmount, newAmount, source, boundingText));
    }

    /// <summary>Shows waiting gains until the amount that is going to be shown isn't negative any more.</summary>
    public void OnForceCurrency(CurrencyEnum currency, long visual)
    {
        for (var i = waitingCurrencies.Count - 1; i >= 0 && visual < 0; i--)
        {
            if (!IsSimilar(waitingCurrencies[i].currencyEnum, currency)) continue;
            visual += waitingCurrencies[i].amount;
            Show(i);
        }
    }

    /// <summary>Shows every waiting gain of a source.</summary>
    public void OnForceReceivable(ReceivableSourceEnum source)
    {
        for (var i = waitingCurrencies.Count - 1; i >= 0; i--)
            if (waitingCurrencies[i].source == source) Show(i);
    }

    void Show(int index)
    {
        var waiter = waitingCurrencies[index];
        waitingCurrencies.RemoveAt(index);
        var shown = GetVisualCurrency(waiter.currencyEnum);
        GetAccountCurrency(waiter.currencyEnum).visualValue += waiter.amount;
        Notify(new CurrencyUpdateNotification(visual: true, waiter.currencyEnum, shown, shown + waiter.amount, waiter.source));
    }

    /// <summary>A price in hard currency is taken from what was earned first, then from what was paid for.</summary>
    IEnumerable<(CurrencyEnum Currency, long Amount)> Split(CurrencyEnum currency, long difference)
    {
        if (currency != CurrencyEnum.HARD || difference >= 0) return [(currency, difference)];
        var earned = Math.Max(0, GetAccountCurrency(CurrencyEnum.HARD).currentValue);
        var paid = Math.Max(0, GetAccountCurrency(CurrencyEnum.HARD_PAID).currentValue);
        var fromPaid = Math.Clamp(-difference - earned, 0, paid);
        return fromPaid == 0 ? [(currency, difference)] : [(currency, difference + fromPaid), (CurrencyEnum.HARD_PAID, -fromPaid)];
    }

    long Sum(CurrencyEnum currency, Func<AccountCurrency, long> value) => IsHard(currency)
        ? value(GetAccountCurrency(CurrencyEnum.HARD)) + value(GetAccountCurrency(CurrencyEnum.HARD_PAID))
        : value(GetAccountCurrency(currency));

    void FillUp()
    {
        for (var i = 0; i < currencies.Count; i++) currencies[i] ??= new();
        while (currencies.Count < CURRENCY_COUNT) currencies.Add(new());
    }

    static bool IsHard(CurrencyEnum currency) => currency is CurrencyEnum.HARD or CurrencyEnum.HARD_PAID;
    static void Notify(Notification notification) => NotificationManager.GetInstance()?.Notify(notification, forced: true);

    sealed record CurrencyWaiter(CurrencyEnum currencyEnum, long amount, ReceivableSourceEnum source);
}
