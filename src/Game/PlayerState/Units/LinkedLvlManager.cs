using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>Units that share the level of the best others.</summary>
public sealed partial class LinkedLvlManager
{
    public sealed class Slot
    {
        /// <summary>Below 1 the slot is empty.</summary>
        public int unitId = -1;
        public long refreshEndTime = -1;
    }

    /// <summary>The open slots, by their number.</summary>
    [JsonProperty] Dictionary<int, Slot> slots = [];

    /// <summary>Takes what an account has; without anything it starts empty.</summary>
    public void Init(LinkedLvlManager? saved) => slots = saved?.slots ?? [];
}
