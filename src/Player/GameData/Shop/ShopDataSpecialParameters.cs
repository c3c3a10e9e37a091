namespace TinAndThread;

/// <summary>What opens a promotion.</summary>
public abstract class ShopDataSpecialParameters;

public sealed class ShopDataScheduledParameters : ShopDataSpecialParameters
{
    public int schedulerId = -1;
}

public sealed class ShopDataUnlockParameters : ShopDataSpecialParameters
{
    public int unlockId = -1;
}
