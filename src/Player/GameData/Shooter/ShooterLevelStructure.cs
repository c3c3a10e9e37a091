namespace TinAndThread;

/// <summary>A level of the shooter mode: its enemies and the steps to play.</summary>
public sealed class ShooterLevelStructure
{
    public sealed class EnemyConfig
    {
        public string configName = "";
        public ShooterCharacterData? enemyPrefabReference;
        public int health;
        public int attack;
        public int defense;
        public int gainOnDeath;
    }

    public sealed class EnemySpawnConfig
    {
        public float spawnTime;
        public string spawnPoint = "";

        /// <summary>The name of one of the level's enemies.</summary>
        public string enemyConfig = "";
        public MinMaxRange enemyCount = new();

        /// <summary>The step can't end before they have fallen.</summary>
        public bool countForVictoryDefeat = true;
    }

    public sealed class GameStep
    {
        public enum GameStepType { MoveTo, HoldPosition, KillAll }

        public GameStepType type;
        public string targetPoint = "";
        public float time;
        public string targetLoca = "";

        /// <summary>What the toys say when it begins, until the level has been won once.</summary>
        public DialogSequence? dialog;

        /// <summary>Raised when it begins and when it is done, and heard: each is called after one of the sounds in "sound/shooter".</summary>
        public string startingFeedbackEvent = "", endingFeedbackEvent = "";
        public bool requireAllEnemiesKilled;
        public List<EnemySpawnConfig> enemySpawnConfigs = [];
    }

    public ShooterMapData? map;

    /// <summary>Only there the guns of the hangar fight along.</summary>
    public bool HasAirship => map?.view == ShooterMapData.View.Gunship;

    /// <summary>Multiplies what its enemies have: C the first time, and with n rounds through the loop A n² + B n more.</summary>
    public float loopDifficultyAValue, loopDifficultyBValue, loopDifficultyCValue = 1;

    public float DifficultyAfter(int loops) => loopDifficultyCValue + loopDifficultyAValue * loops * loops + loopDifficultyBValue * loops;

    public List<EnemyConfig> enemyConfigs = [];

    /// <summary>Everybody whom the level sends, the lord last.</summary>
    public IEnumerable<string> FoeLooks => enemyConfigs.Where(enemy => enemy.enemyPrefabReference?.brain != ShooterBrainKind.Parcel && gameSteps.Exists(step => step.enemySpawnConfigs.Exists(entry => entry.enemyConfig == enemy.configName)))
        .Select(static enemy => enemy.enemyPrefabReference?.look?.id).OfType<string>();
    public string startLocation = "";

    /// <summary>Only the level's own toys play.</summary>
    public bool ignorePlayerTeam;

    /// <summary>Toys that the level brings along; they stand beside the player's.</summary>
    public List<PlayableUnitConfig> SceneCharacters = [];

    /// <summary>Only the airship can do without.</summary>
    public bool HasNoToys => ignorePlayerTeam && SceneCharacters.Count == 0;

    /// <summary>The blessings of this level instead of those of its map.</summary>
    public BlessingWeightList? customBlessingConfigs;
    public BlessingWeightList? Blessings => customBlessingConfigs ?? map?.blessingConfigs;
    public List<GameStep> gameSteps = [];

    /// <summary>Where a small game is played between the steps, a round of it comes before the first one, too.</summary>
    public bool startWithMiniGame = true;

    /// <summary>After which steps a sponsor's clip follows the small game, each once; 0 = after every one.</summary>
    public List<int> wavesWithInterstitial = [];
    public int battlePower;

    /// <summary>Seconds for the whole level; 0 is no limit.</summary>
    public int globalTimer;
    public bool isCamAngleRandom = true;
    public float camInitialAngle;

    /// <summary>The lamp is out: only what the sight points at is seen, and the eyes of the foes.</summary>
    public bool isDark;
    public ShelterFTUEConfig shelterFTUEConfig = new();

    /// <summary>What is read at its end.</summary>
    public string victoryStepLoca = "VICTORY", defeatStepLoca = "GAME_OVER";
}
