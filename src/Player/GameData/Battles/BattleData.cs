using System.Text.RegularExpressions;

namespace TinAndThread;

/// <summary>A battle: where it stands on the map, what it costs and gives, and whom it is fought against.</summary>
public sealed partial class BattleData : RegistryDataObject
{
    public BattleModeEnum mode;

    /// <summary>The region that holds it; -1 is none.</summary>
    public int regionDataId = -1;
    public BattleNodeEnum.Type nodeType;
    public string nameLoca = "BATTLE_NAME";

    /// <summary>The label of its node: a number, or a text key.</summary>
    public string nodeTextLoca = "";
    public List<Loot> loots = [];
    public bool anyConditionValidatesUnlock;
    public List<UnlockCondition> unlockConditions = [];
    public List<Cost> costs = [];
    public BattleModeConfig? battleModeConfig;
    public bool requireReplay;
    public float initialUltimateGaugeValue;

    /// <summary>0 takes a new seed for every battle.</summary>
    public int fixedRandomSeedValue;

    /// <summary>The stars of the region that a star node asks for.</summary>
    public int numUnlockStars;
    public List<BattleScriptData> battleScripts = [];
    public SceneReference? battleSceneRef;
    public MusicConfigAssetReference? music;
    public int enemyTeamSlotIndex;
    public EnemyWave[] waves = [new()];
    public Restriction restrictions = new();
    public ComponentReference? menuPrefabRef;

    /// <summary>Settings for the minigame played during the battle; without any it keeps its own.</summary>
    public IMinigameConfigOverride? miniGameConfigOverride;
    public List<BattleScriptData> MinigameBattleScripts = [];

    /// <summary>The level, when the battle is played in the shooter mode.</summary>
    public ShooterLevelStructure? levelStructure;

    [GeneratedRegex(@"[1-9]\d*|0", RegexOptions.CultureInvariant)]
    private static partial Regex Digits();

    public string GetNameLoca() => TextProvider.GetText(nameLoca, GetNodeText());

    /// <summary>Labels with a digit are shown as they are; the others are text keys.</summary>
    public string GetNodeText() => nodeTextLoca == "" || Digits().IsMatch(nodeTextLoca) ? nodeTextLoca : TextProvider.GetText(nodeTextLoca);

    public BattleModeEnum GetMode() => mode;
    public void SetBattleMode(BattleModeEnum newMode) => mode = newMode;
    public int GetRegionId() => regionDataId;
    public BattleNodeEnum.Type GetNodeType() => nodeType;
    public MusicConfigAssetReference? GetMusic() => music;
    public void SetMusic(MusicConfigAssetReference? reference) => music = reference;
    public SceneReference? SceneAssetRef { get => battleSceneRef; set => battleSceneRef = value; }
    public ComponentReference? MenuPrefabRef { get => menuPrefabRef; set => menuPrefabRef = value; }
    public int GetEnemyTeamSlot() => enemyTeamSlotIndex;

    public bool IsEventMode() => mode is BattleModeEnum.SPECIAL or BattleModeEnum.FARMING or BattleModeEnum.FACTION_TOWER or BattleModeEnum.PVP_ARENA;

    /// <summary>Elsewhere it doesn't matter how many toys stand at the end.</summary>
    public bool CountsStars() => mode is BattleModeEnum.NORMAL or BattleModeEnum.MIRROR or BattleModeEnum.FARMING or BattleModeEnum.SPECIAL;

    public bool IsRegionSameMode(RegionData region) =>
        region.mode == mode && (mode is not (BattleModeEnum.FARMING or BattleModeEnum.FACTION_TOWER) || region.internalId == regionDataId);

    public List<Loot> GetLoots() => loots;
    public List<Cost> GetCosts() => costs;
    public void RemoveLoot(Loot loot) => loots.Remove(loot);

    public List<Loot> GetFeaturedLoots(bool includeFirstLoot) =>
        loots.FindAll(loot => loot.featured && (includeFirstLoot || !loot.IsFirstLootOnly));

    public IReadOnlyList<UnlockCondition> GetUnlockConditions() => unlockConditions;
    public bool AnyConditionValidatesUnlock() => anyConditionValidatesUnlock;
    public int GetNumUnlockStars() => numUnlockStars;
    public bool IsNecessaryToUnlock(BattleData other) => GetUnlockConditionWithBattleData(other) is not null;
    public UnlockCondition? GetUnlockConditionWithBattleData(BattleData other) => unlockConditions.Find(condition => condition.battleId == other.internalId);

    public EnemyWave[] EnemyWaves => waves;
    public IReadOnlyList<EnemyWave> GetWaves() => waves;
    public IReadOnlyList<Enemy?> GetEnemyList(int waveIndex) => waves[waveIndex].enemies;
    public List<ClassEnum> GetEnemyClasses(int waveIndex) => waves[waveIndex].GetClasses();

    /// <summary>Units beyond the slots of the wave are left out; slots beyond the units become empty.</summary>
    public void SetEnemies(IReadOnlyList<PlayableUnitConfig?> configs, int waveIndex)
    {
        var enemies = waves[waveIndex].enemies;
        for (var i = 0; i < enemies.Length; i++)
            enemies[i] = configs.ElementAtOrDefault(i) is { } config ? new Enemy(config) : null;
    }

    public void SetWaves(List<PlayableWave> newWaves)
    {
        if (waves.Length < newWaves.Count) waves = [.. newWaves.Select(_ => new EnemyWave())];
        for (var i = 0; i < newWaves.Count; i++) SetEnemies(newWaves[i].units, i);
    }

    /// <summary>The class that does best against each enemy, without repeats.</summary>
    public List<ClassData> GetRecommendedClass()
    {
        if (GameDataManager.Current is not { } data) return [];
        return [.. waves.SelectMany(wave => wave.GetClasses()).Select(data.defaultBattleConfig.GetBestClassAgainst).OfType<ClassData>().Distinct()];
    }

    public int GetBattlePower() => levelStructure?.battlePower ?? UnitStatsHelpers.ComputeEnemyTeamPower(waves[^1].enemies);

    public bool HasRestrictions => restrictions.IsNotEmpty;
    public Restriction Restrictions => restrictions;
    public List<FilterData> GetRestrictionsFilter(Restriction other) => Restriction.Substract(restrictions, other).GetRestrictionsFilter();

    public float GetInitialUltimateGaugeValue() => initialUltimateGaugeValue;
    public int GetFixedRandomSeedValue() => fixedRandomSeedValue;
    public List<BattleScriptData> GetBattleScripts() => battleScripts;
    public BattleModeConfig? BattleModeConfig => battleModeConfig;
    public InstantModeConfig? GetInstantModeConfig() => battleModeConfig as InstantModeConfig;
    public int PlaysPerDay => GetInstantModeConfig()?.NumPlaysPerDay ?? InstantModeConfig.NoLimit;
    public bool ShouldSendReplay() => requireReplay;
    public IMinigameConfigOverride? GetMiniGameConfigOverride() => miniGameConfigOverride;
    public List<BattleScriptData> GetMinigameBattleScripts() => MinigameBattleScripts;
    public ShooterLevelStructure? LevelStructure => levelStructure;

    /// <summary>After each of them something is reached: waves, or the steps of a shooter level.</summary>
    public int StageCount => levelStructure?.gameSteps.Count ?? waves.Length;
    public bool IsShooter => levelStructure is { gameSteps.Count: > 0 };

    /// <summary>Whoever misses a toy or a piece of gear is led to the battles that give it, were it only for the first victory.</summary>
    internal void OfferAsShortcut()
    {
        foreach (var item in loots.Select(static loot => loot.lootData.GetFeatureItem()).Distinct())
            (item switch { ShardItemData shard => shard.playableUnitDataV2?.battleShortcutIds, GearData gear => gear.battleShortcutIds, _ => null })?.Add(internalId);
    }

    protected override void OnLoaded()
    {
        foreach (var wave in waves) wave.Complete();
        foreach (var condition in unlockConditions) condition.Complete();
    }
}

public sealed record BattleDataAssetReference(string id) : AssetReference(id);
