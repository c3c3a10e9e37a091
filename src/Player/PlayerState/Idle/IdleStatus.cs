namespace TinAndThread;

/// <summary>How one item accrues.</summary>
public sealed class IdleStatus
{
    public long startTime;

    /// <summary>The periods, by their time unit.</summary>
    public Dictionary<int, List<IdleState>> stateList = [];

    /// <summary>A number of towers that counts from the next collection on; 0 is none.</summary>
    public int towerOnHold;

    /// <summary>That of the latest period.</summary>
    public int towerCount;

    /// <summary>Of what the periods made: the purse had no room for the rest.</summary>
    public long taken;

    IEnumerable<IdleState> States => stateList.Values.SelectMany(states => states);

    /// <summary>After it nothing accrues: all periods together last as long as the idle time, those that were gifted too.</summary>
    public long GetEndTime()
    {
        var duration = IdleManager.GetIdleDuration();
        return GetLastState() is { } open ? open.startTime + Math.Max(0, duration - GetTotalDuration(open.startTime)) : startTime + duration;
    }

    public long GetTotalDuration(long timeNow) => States.Sum(state => (state.endTime == 0 ? timeNow : state.endTime) - state.startTime);

    /// <summary>The open period.</summary>
    public IdleState? GetLastState() => States.FirstOrDefault(state => state.endTime == 0);

    public void setEndTimeToLastState(long timeNow)
    {
        if (GetLastState() is { } open) open.endTime = timeNow;
    }

    /// <summary>Nothing can have begun later than now.</summary>
    public void BeginBy(long now)
    {
        startTime = Math.Min(startTime, now);
        foreach (var state in States.Where(state => state.startTime > now))
        {
            if (state.endTime != 0) state.endTime -= state.startTime - now;
            state.startTime = now;
        }
    }

    /// <summary>Whether the next collection counts some of that time.</summary>
    public bool Counts(IdleBoost boost)
    {
        var openEnd = GetEndTime();
        return States.Any(state => boost.endTime > state.startTime && boost.startTime < (state.endTime == 0 ? openEnd : state.endTime));
    }

    /// <summary>Begins a period with more towers. When the idle time is used up it waits for the next collection.</summary>
    public void Add(IdleState idleState, long timeNow, long maxIdleDuration)
    {
        if (towerOnHold != 0 || GetTotalDuration(timeNow) >= maxIdleDuration)
        {
            towerOnHold = idleState.towerCount;
            return;
        }
        towerCount = idleState.towerCount;
        setEndTimeToLastState(timeNow);
        stateList.AddInKey(idleState.type, idleState);
    }

    /// <summary>Gives time that counts at once, as much as the idle time has left.</summary>
    public void UpdateGiftHours(int towerCount, long giftDuration, long now, long maxDuration)
    {
        if (GetTotalDuration(now) + giftDuration - maxDuration is > 0 and var excess)
        {
            towerOnHold = towerCount;
            giftDuration -= excess;
        }
        if (giftDuration < 1) return;
        startTime = Math.Min(startTime, now);
        foreach (var (unit, states) in stateList)
            states.Add(new() { type = unit, towerCount = towerCount, startTime = now, endTime = now + giftDuration });
    }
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
