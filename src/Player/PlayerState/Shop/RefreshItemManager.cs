namespace TinAndThread;

/// <summary>Items that can be refilled for a price which rises within a window of time.</summary>
public sealed class RefreshItemManager
{
    public sealed class State
    {
        /// <summary>When the window opened, in server milliseconds.</summary>
        public long startTime;

        /// <summary>Refills bought since.</summary>
        public int count;
    }

    /// <summary>By the item's number.</summary>
    public Dictionary<int, State> stateMap = [];

    /// <summary>Takes what an account has; without anything it starts empty.</summary>
    public void Init(RefreshItemManager? saved) => Update(saved);
    public void Update(RefreshItemManager? saved) => stateMap = saved?.stateMap ?? [];

    /// <summary>No state removes the item.</summary>
    public void Update(int id, State? state)
    {
        if (state is null) stateMap.Remove(id);
        else stateMap[id] = state;
    }

    public void Reset() => stateMap = [];
}
