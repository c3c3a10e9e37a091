namespace TinAndThread;

/// <summary>Energy comes back by itself, also while the game is closed, until the player has as much as fits.</summary>
public sealed class EnergyRefill(CurrencyManager currencies)
{
    /// <summary>Up to when what came back is counted, in server milliseconds; saved with the account.</summary>
    public long CountedUntil { get; set; }

    static long Interval => GameDataManager.Current?.energyRefillTime * TimeUnit.MIN_IN_MS ?? 0;
    long Missing => Interval == 0 ? 0 : currencies.GetCurrencyMax(CurrencyEnum.ENERGY) - currencies.GetCurrency(CurrencyEnum.ENERGY);

    /// <summary>Until the next one is there; none while nothing is missing.</summary>
    public TimeSpan? TimeToNext =>
        Missing > 0 ? TimeSpan.FromMilliseconds(Math.Clamp(CountedUntil + Interval - TimeSyncManager.GetCurrentServerTime(), 0, Interval)) : null;

    public void Refresh()
    {
        var now = TimeSyncManager.GetCurrentServerTime();
        var missing = Missing;
        // The time counts from the moment in which something is missing, and a clock set back begins anew.
        if (missing <= 0 || CountedUntil <= 0 || CountedUntil > now)
        {
            CountedUntil = now;
            return;
        }
        var back = Math.Min((now - CountedUntil) / Interval, missing);
        if (back == 0) return;
        CountedUntil = back == missing ? now : CountedUntil + back * Interval;
        currencies.SetCurrency(CurrencyEnum.ENERGY, currencies.GetCurrency(CurrencyEnum.ENERGY) + back, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
    }
}
