using BattleLib;

namespace TinAndThread;

public sealed partial class FakeLeaderboardData
{
    /// <summary>A made-up player. All that its profile shows follows from its name.</summary>
    public sealed class PlayerData : IPlayerData
    {
        /// <summary>Made-up players have left the first battles of long regions behind.</summary>
        const int LeastBattles = 100;

        static readonly BattleModeEnum[] playedModes = [BattleModeEnum.NORMAL, BattleModeEnum.MIRROR, BattleModeEnum.MAGIC_BEAN];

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

        /// <summary>The profile is complete as it is.</summary>
        public bool init;

        public string GetFriendlyName() => friendlyName;
        public string? UserId => null;
        public string GetAccountUid() => Generated().accountUid;

        /// <summary>Who has none gets one.</summary>
        public int GetPictureId() => pictureId > 0 && !randomPicture ? pictureId : Generated().pictureId;
        public int GetLevel() => level;
        public List<PlayableUnitConfig> GetUnitList() => Generated().unitList;
        public int[] GetProgress() => Generated().progress;
        public bool ShouldRefresh() => false;

        PlayerData Generated()
        {
            if (!init) GenerateFakeData();
            return this;
        }

        /// <summary>Takes over the random numbers of battles, so never during one.</summary>
        public void GenerateFakeData()
        {
            if (GameDataManager.Current is not { } data) return;
            accountUid = friendlyName.Replace(' ', '_').ToLowerInvariant();
            RandomHelper.SetDetermenisticSeed(friendlyName.Aggregate(0, (seed, letter) => unchecked((seed + letter) * 2)));
            foreach (var mode in playedModes) GenerateProgress(mode, data.GetRegionList(mode)?.regionList);
            level = 40 + RandomHelper.GetNextDeterministic(30);
            if ((randomPicture || pictureId == 0) && data.botAllowedProfilePictures is { Count: > 0 } pictures)
                pictureId = pictures[RandomHelper.GetNextDeterministic(pictures.Count)].internalId;
            // All candidates are drawn before the first unit is.
            unitList = Candidates(data).ToList().ConvertAll(Generate);
            init = true;
        }

        void GenerateProgress(BattleModeEnum mode, List<RegionData>? regions)
        {
            if (regions is not { Count: > 0 }) return;
            var battles = regions[RandomHelper.GetNextDeterministic(regions.Count)].GetBattleDatas();
            if (battles.Count == 0) return;
            var reached = battles.Count switch
            {
                < LeastBattles => battles.Count - 1,
                // As long as the beanstalk, which few have climbed to its top.
                LeastBattles => RandomHelper.GetNextDeterministic(LeastBattles),
                _ => LeastBattles + RandomHelper.GetNextDeterministic(battles.Count - LeastBattles),
            };
            progress[(int)mode] = battles[reached]?.internalId ?? 0;
        }

        IEnumerable<PlayableUnitData> Candidates(GameDataManager data) => allowedunitsGroupData is null
            ? data.GetPlayableUnitDataList().Values.Where(unit => !unit.hideInUnitList && IsTaken())
            : allowedunitsGroupData.GetDetailledGachaRates(1, false).Where(_ => IsTaken())
                .Select(rate => (data.GetItemData(rate.itemId) as ShardItemData)?.GetPlayableUnitData()).OfType<PlayableUnitData>();

        static bool IsTaken() => RandomHelper.GetNextDeterministic() % 100 <= 50;

        static PlayableUnitConfig Generate(PlayableUnitData unit)
        {
            var (forStar, forLevel, forBattles) = (RandomHelper.GetNextDeterministic(), RandomHelper.GetNextDeterministic(), RandomHelper.GetNextDeterministic());
            var star = forStar % GameConstants.maxStarLevel + 1;
            var config = new PlayableUnitConfig();
            config.Init(unit, star, forLevel % (GameConstants.maxLevelPerStarLevel * star) + 1, 0, [], forBattles % 899 + 100);
            return config;
        }
    }
}
