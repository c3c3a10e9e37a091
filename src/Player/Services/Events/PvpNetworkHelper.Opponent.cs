namespace TinAndThread;

public static partial class PvpNetworkHelper
{
    /// <summary>Whose team is fought in the arena.</summary>
    public sealed class Opponent
    {
        public string id = "";
        public AccountPlayerUnit[] team = [];

        /// <summary>The place that a victory takes over.</summary>
        public int rank = -1;
        public bool bot;

        /// <summary>Units that the game does not know stay at home.</summary>
        public List<PlayableUnitConfig> GetUnitList()
        {
            var known = GameDataManager.Current?.GetPlayableUnitDataList();
            var units = new List<PlayableUnitConfig>();
            foreach (var unit in team)
            {
                if (known?.GetValueOrDefault(unit.id) is not { } data) continue;
                var config = new PlayableUnitConfig();
                config.Init(data, unit.starLevel, unit.level, unit.tier, unit.equippedSlots, unit.battleCount);
                units.Add(config);
            }
            return units;
        }
    }
}
