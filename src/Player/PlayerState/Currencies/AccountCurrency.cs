using Newtonsoft.Json;

namespace TinAndThread;

public sealed class AccountCurrency
{
    public long currentValue = -1;

    /// <summary>-1 is no maximum.</summary>
    public long currentMaxValue = -1;
    public long extendedMaxValue = -1;

    /// <summary>Everything ever gained.</summary>
    public long totalCurrency = -1;

    /// <summary>What the screens show; it waits for the reward animations.</summary>
    [JsonIgnore] public long visualValue = -1;

    public long GetMaxValue() => currentMaxValue == -1 ? -1 : currentMaxValue + extendedMaxValue;
}
