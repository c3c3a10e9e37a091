namespace TinAndThread;

/// <summary>How one item accrues.</summary>
public sealed partial class IdleStatus
{
    public long startTime;

    /// <summary>The periods, by their time unit.</summary>
    public Dictionary<int, List<IdleState>> stateList = [];

    /// <summary>A number of towers that counts from the next collection on; 0 is none.</summary>
    public int towerOnHold;
    public int towerCount;
}

/// <summary>A period in which the number of towers stayed the same. Times in server milliseconds.</summary>
public sealed class IdleState
{
    /// <summary>A <see cref="TimeUnit.Type"/>.</summary>
    public int type;
    public int towerCount;
    public long startTime;

    /// <summary>0 while the period is open.</summary>
    public long endTime;
}
