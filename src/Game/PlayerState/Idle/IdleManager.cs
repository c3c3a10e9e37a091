using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>What the idle towers produce while the player is away.</summary>
public sealed partial class IdleManager
{
    public int? nextTowerCount;

    /// <summary>By the item's number.</summary>
    public Dictionary<int, IdleStatus> statusMap = [];
    [JsonIgnore] public long startTime = -1;
    [JsonIgnore] public long endTime;
    [JsonIgnore] public int towerCount;

    /// <summary>The battles that hold a tower, in the order taken.</summary>
    public List<int> towerList = [];
    public List<IdleBoost> idleBoosts = [];
}
