namespace TinAndThread;

public sealed partial class FakeLeaderboardData
{
    /// <summary>A made-up player. All that its profile shows follows from its name.</summary>
    public sealed partial class PlayerData
    {
        public string friendlyName = "Name";
        public string accountUid = "ID";
        public bool randomPicture;
        public int pictureId;
        public long score;
        public int level;
        public List<PlayableUnitConfig> unitList = [];

        /// <summary>The battle reached, by <see cref="BattleModeEnum"/>.</summary>
        public int[] progress = new int[Enum.GetValues<BattleModeEnum>().Length];

        /// <summary>Where its units come from; without it from all playable units.</summary>
        public MetaLootGroupData? allowedunitsGroupData;
        public bool init;
    }
}
