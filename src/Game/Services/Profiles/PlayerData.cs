using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>What other players may see of one: name, picture, level, units and progress.</summary>
public sealed class PlayerData : IPlayerData
{
    /// <summary>A unit as others see it.</summary>
    public sealed class Unit
    {
        public int id;
        public int star = 1;
        public int lvl = 1;
        public int tier;
        public List<SlotType> equippedSlots = [];
        public int battleCount;

        public Unit() { }

        public Unit(PlayableUnitConfig config) =>
            (id, star, lvl, tier, equippedSlots, battleCount) =
            (config.unitData!.internalId, config.star, config.GetLevel(), config.tier, [.. config.equippedSlots], config.battleCount);

        /// <summary>None for a unit that the game does not know.</summary>
        public PlayableUnitConfig? CreateConfig()
        {
            if (GameDataManager.Current?.GetPlayableUnitDataList().GetValueOrDefault(id) is not { } data) return null;
            var config = new PlayableUnitConfig();
            config.Init(data, star, lvl, tier, equippedSlots, battleCount);
            return config;
        }
    }

    public string friendlyName = "Name";
    public string accountUid = "ID";
    public int pictureId = 1;
    public int level;

    /// <summary>The year 1 is unknown.</summary>
    public DateTime lastOnline;
    public List<Unit> units = [];

    /// <summary>By <see cref="BattleModeEnum"/>: the last battle won.</summary>
    public int[] progress = new int[Enum.GetValues<BattleModeEnum>().Length];
    List<PlayableUnitConfig>? unitConfigList;

    public string GetFriendlyName() => friendlyName;
    [JsonIgnore] public string UserId => accountUid;
    public string GetAccountUid() => accountUid;
    public int GetPictureId() => pictureId;
    public int GetLevel() => level;
    public int[] GetProgress() => progress;
    public bool ShouldRefresh() => false;
    public List<PlayableUnitConfig> GetUnitList() => unitConfigList ??= [.. units.Select(unit => unit.CreateConfig()).OfType<PlayableUnitConfig>()];

    public void SetUnits(IEnumerable<PlayableUnitConfig> configs) => (units, unitConfigList) = ([.. configs.Select(config => new Unit(config))], null);

    /// <summary>The player's own profile, as the game stands now.</summary>
    public static PlayerData OfPlayer()
    {
        var player = UserInfo.Get() ?? throw new InvalidOperationException("No account is loaded.");
        var profile = new PlayerData { friendlyName = player.GetName(), accountUid = player.GetAccountId(), pictureId = player.ProfilePicture, level = player.GetLevel() };
        profile.SetUnits(UnitManager.Sort([UnitSortingOrders.ORDER_BY_BATTLE_COUNT], player.GetUnitManager().GetUnitListCopy()));
        foreach (var mode in new[] { BattleModeEnum.NORMAL, BattleModeEnum.MIRROR, BattleModeEnum.MAGIC_BEAN })
            profile.progress[(int)mode] = player.GetBattleHistoryManager().GetLastBeatenBattleId(GameDataManager.Current?.GetRegionList(mode));
        return profile;
    }
}
