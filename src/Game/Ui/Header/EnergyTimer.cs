namespace TinAndThread;

/// <summary>Tells under the energy when the next one is back.</summary>
public sealed class EnergyTimer : HeaderTimer
{
    public override bool IsValid() => UserInfo.Get() is not null;

    public override bool RefreshTimer()
    {
        var left = UserInfo.Get()?.EnergyRefill.TimeToNext;
        NullCheck.SetActive(timer?.Container, left is not null);
        if (left is { } time) timer?.UpdateTimer(TimeSyncManager.GetCountdown(time));
        if (Get<CurrencyComponent>() is { count: { Increment: null } } counter) counter.Refresh();
        return left is not null;
    }
}
