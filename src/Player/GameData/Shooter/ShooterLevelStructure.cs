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
    }

    public sealed class GameStep
    {
        public enum GameStepType { MoveTo, HoldPosition, KillAll }

        public GameStepType type;
        public string targetPoint = "";
        public float time;
        public string targetLoca = "";
        public string startingFeedbackEvent = "";
        public string endingFeedbackEvent = "";
        public bool requireAllEnemiesKilled;
        public List<EnemySpawnConfig> enemySpawnConfigs = [];
    }

    public ShooterMapData? map;

    /// <summary>Multiplies what its enemies have.</summary>
    public float difficulty = 1;
    public List<EnemyConfig> enemyConfigs = [];

    /// <summary>Everybody whom the level sends, the lord last.</summary>
    public IEnumerable<string> FoeLooks => enemyConfigs.Where(enemy => gameSteps.Exists(step => step.enemySpawnConfigs.Exists(entry => entry.enemyConfig == enemy.configName)))
        .Select(static enemy => enemy.enemyPrefabReference?.look ?? "").Where(static look => look != "");
    public string startLocation = "";
    public bool ignorePlayerTeam;

    /// <summary>The blessings of this level instead of the usual ones.</summary>
    public BlessingWeightList? customBlessingConfigs;
    public List<GameStep> gameSteps = [];
    public int battlePower;

    /// <summary>Seconds for the whole level; 0 is no limit.</summary>
    public int globalTimer;
    public bool isCamAngleRandom = true;
    public float camInitialAngle;
    public ShelterFTUEConfig shelterFTUEConfig = new();
}
