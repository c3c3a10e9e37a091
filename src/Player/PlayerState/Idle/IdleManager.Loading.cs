namespace TinAndThread;

public sealed partial class IdleManager
{
    /// <summary>Puts the saved times right: a device's clock that was ahead leaves some that would hold everything up until they come.</summary>
    public void Load()
    {
        var now = Now;
        foreach (var status in statusMap.Values) status.BeginBy(now);
        var free = now;
        foreach (var boost in idleBoosts)
        {
            var ahead = Math.Max(0, boost.startTime - free);
            boost.startTime -= ahead;
            boost.endTime -= ahead;
            free = Math.Max(now, boost.endTime);
        }
        idleBoosts.RemoveAll(boost => boost.endTime <= now && !statusMap.Values.Any(status => status.Counts(boost)));
        if (statusMap.Count == 0) Resume(now);
        Init();
    }

    /// <summary>Whoever held more towers than the table knew once lost everything that it makes.</summary>
    void Resume(long now)
    {
        towerCount = towerList.Count;
        foreach (var loot in GetLoot(towerCount)?.loots ?? []) Begin(loot, now);
    }
}
