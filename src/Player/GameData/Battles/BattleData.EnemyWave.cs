namespace TinAndThread;

public sealed partial class BattleData
{
    public sealed class EnemyWave
    {
        /// <summary>By team slot.</summary>
        public Enemy?[] enemies = new Enemy?[GameConstants.maxUnitsPerTeam];

        /// <summary>A minigame is played after the wave.</summary>
        public bool hasPostWaveGame;

        public List<ClassEnum> GetClasses() => [.. enemies.Where(enemy => enemy?.unitData is not null).Select(enemy => enemy!.unitData!.classMask)];

        /// <summary>Content may leave out the empty slots at the end.</summary>
        internal void Complete()
        {
            if (enemies.Length < GameConstants.maxUnitsPerTeam) Array.Resize(ref enemies, GameConstants.maxUnitsPerTeam);
            foreach (var enemy in enemies)
                if (enemy?.unitData is PlayableUnitData) enemy.unitDataType = UnitDataType.PLAYABLE;
        }
    }

    /// <summary>One enemy of a wave; without a definition its slot is empty.</summary>
    public sealed class Enemy
    {
        public UnitData? unitData;
        public UnitDataType unitDataType;

        /// <summary>Health and attack of a mob; playable units bring their own.</summary>
        public int hp;
        public int attack;
        public int level;
        public int starLevel;

        /// <summary>A boss makes its wave a boss wave.</summary>
        public EnemyTypeEnum ennemyType;
        public UnitAIData? ai;
        public float startingHpPercentage = 100;

        public Enemy() { }

        public Enemy(PlayableUnitConfig config)
        {
            unitData = config.unitData;
            unitDataType = UnitDataType.PLAYABLE;
            level = config.GetLevel();
            starLevel = config.star;
            startingHpPercentage = config.startingHpPercentage;
        }
    }
}
