using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>Units in linked slots share the level of the weakest of the player's best others.</summary>
public sealed class LinkedLvlManager
{
    public sealed class Slot
    {
        /// <summary>Below 1 the slot is empty.</summary>
        public int unitId = -1;
        public long refreshEndTime = -1;
    }

    /// <summary>The open slots, by their number.</summary>
    [JsonProperty] Dictionary<int, Slot> slots = [];
    readonly List<PlayableUnitConfig> highest = [];
    bool listens;

    [JsonIgnore] public IReadOnlyDictionary<int, Slot> Slots => slots;

    /// <summary>The units that set the shared level, the best first.</summary>
    [JsonIgnore] public IReadOnlyList<PlayableUnitConfig> Highest => highest;

    static IReadOnlyList<PlayableUnitConfig> Units => UserInfo.Get()?.GetUnitManager().GetUnitList() ?? [];

    /// <summary>Takes what an account has; without anything it starts empty.</summary>
    public void Init(LinkedLvlManager? saved)
    {
        slots = saved?.slots ?? [];
        PlayableUnitConfig.LinkedLvl = -1;
        Link();
        RefreshHighest();
        if (listens || NotificationManager.GetInstance() is not { } bus) return;
        listens = true;
        bus.AddListener(Notification.Type.UNIT_INVENTORY_UPDATE, _ => RefreshHighest(), ignorePreviousNotifications: true);
        bus.AddListener(Notification.Type.UNIT_CONFIG_UPDATE, _ => RefreshHighest(), ignorePreviousNotifications: true);
    }

    /// <summary>Takes the slots that a service answers.</summary>
    public void Update(LinkedLvlManager manager)
    {
        slots = manager.slots;
        Link();
        RefreshHighest();
    }

    /// <summary>One slot as a service leaves it.</summary>
    public void Set(int slotId, Slot slot)
    {
        slots[slotId] = slot;
        Link();
        RefreshHighest();
        GameDataManager.Current?.InvalidateSortedPlayableUnitDataListOrder();
        UserGeneratedContentHelper.SetDirty(UGCDataDirty.UnitList);
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.LINKED_LVL), forced: true);
    }

    /// <summary>The shared level would lift it.</summary>
    public bool CanTake(PlayableUnitConfig unit) => !unit.IsLinkedLvl && !unit.IsMercenary() && !highest.Contains(unit) && unit.RealLevel < PlayableUnitConfig.LinkedLvl;

    void Link()
    {
        var linked = slots.Values.Select(slot => slot.unitId).ToHashSet();
        foreach (var unit in Units.Where(unit => unit.IsLinkedLvl != linked.Contains(unit.unitData!.internalId)))
        {
            unit.IsLinkedLvl = !unit.IsLinkedLvl;
            unit.ComputeStatsValues();
        }
    }

    void RefreshHighest()
    {
        highest.Clear();
        highest.AddRange(Units.Where(unit => !unit.IsLinkedLvl && !unit.IsMercenary()).OrderByDescending(unit => unit.RealLevel).Take(GameConstants.linkedLvlCount));
        if (highest.Count < GameConstants.linkedLvlCount || PlayableUnitConfig.LinkedLvl == highest[^1].RealLevel) return;
        PlayableUnitConfig.LinkedLvl = highest[^1].RealLevel;
        foreach (var unit in Units.Where(unit => unit.IsLinkedLvl)) unit.ComputeStatsValues();
    }
}
