using System.Numerics;

namespace TinAndThread;

/// <summary>Who is in the level: the squad, foes as their time comes, and what their fall brings.</summary>
public sealed partial class ShooterLevelManager
{
    const float Haste = 4;

    readonly List<ShooterCharacter> characters = [];
    readonly HashSet<ShooterCharacter> enemies = [], secondaryEnemies = [];
    readonly Dictionary<string, ShooterSpawnPositionHandler> enemySpawnPoints = [], wayPoints = [];
    string currentSpawnPoint = "";
    float spawnTimer;
    decimal gained;

    /// <summary>The squad, the fallen too, and whoever joined it.</summary>
    public List<ShooterCharacter> Players { get; } = [];

    /// <summary>Whom the player leads.</summary>
    public ShooterCharacter? Leader { get; private set; }

    /// <summary>Living ones that must fall before a step ends.</summary>
    public IReadOnlyCollection<ShooterCharacter> Enemies => enemies;
    public IReadOnlyList<ShooterCharacter> Characters => characters;
    public IReadOnlyDictionary<string, ShooterSpawnPositionHandler> WayPoints => wayPoints;
    public IReadOnlyDictionary<string, ShooterSpawnPositionHandler> EnemySpawnPoints => enemySpawnPoints;

    /// <summary>Since the start of the step.</summary>
    public float SpawnTimer => spawnTimer;

    /// <summary>Buttons of this level, to be spent between its steps.</summary>
    public int Coins { get; set; }
    public float currencyMultiplier = 1;

    /// <summary>The living of one side.</summary>
    public IEnumerable<ShooterCharacter> CharactersOf(GroundLayers side) => characters.Where(one => one.Side == side && !one.IsDead);

    /// <summary>The squad takes its places at the start.</summary>
    /// <param name="guns">Of the airship; only its maps ask for them.</param>
    public void InstantiatePlayableCharacters(IReadOnlyList<AbstractUnitConfig?> squad, IReadOnlyList<AbstractUnitConfig?>? guns = null)
    {
        currentSpawnPoint = Structure.startLocation;
        if (!Structure.HasNoToys) PlaceSquad(Structure.ignorePlayerTeam ? [] : squad);
        if (Map.view == ShooterMapData.View.Gunship) Gunship = new Gunship(this, guns ?? []);
        else Leader = Players.FirstOrDefault();
        // Who learns to hide needn't wait for it.
        if (Structure.shelterFTUEConfig.fillInvisibility && Leader?.Skill is ShooterCharacterAbilitySpecialSkillHandlerInvisibility hides) hides.FillPower();
    }

    void PlaceSquad(IReadOnlyList<AbstractUnitConfig?> squad)
    {
        if (!wayPoints.TryGetValue(Structure.startLocation, out var start))
            throw new InvalidDataException($"========Spawn point not found, can't spawn player units: {Structure.startLocation}");
        foreach (var unit in squad.OfType<AbstractUnitConfig>())
            if (Players.Count < start.Positions.Count) Place(unit, start.Positions[Players.Count]);
        foreach (var unit in Structure.SceneCharacters) Place(unit, FreePosition() ?? Beside(Players[0], Players[0].At, Players.Count));
    }

    void Place(AbstractUnitConfig unit, Vector2 at)
    {
        if (ShooterToys.DataOf(unit) is not { } data)
        {
            Log.Error($"========No prefab found for unit: {unit.GetUnitData()?.nameLoca}");
            return;
        }
        var toy = new ShooterCharacter(this, data, GroundLayers.Player, at, unit);
        toy.Stats.SetUnitConfig(unit);
        Join(toy);
    }

    public void SetControlledCharacter(ShooterCharacter character)
    {
        if (character.IsDead || character == Leader || !Players.Contains(character)) return;
        Leader = character;
        Control.OnSwapped();
        News.LeaderChanged?.Invoke(character);
    }

    void Join(ShooterCharacter toy)
    {
        toy.PlayerId = Players.Count;
        Players.Add(toy);
        characters.Add(toy);
        News.Spawned?.Invoke(toy);
    }

    /// <summary>Nobody waits for foes: whoever has cleared the floor meets the next ones sooner, except where he has to hold out for a time.</summary>
    bool IsIdle => enemies.Count == 0 && spawnTimer > 1 && CurrentStep!.type != ShooterLevelStructure.GameStep.GameStepType.HoldPosition;

    void HandleEnemySpawnTimer()
    {
        var previous = spawnTimer;
        spawnTimer += IsIdle ? StepTime * Haste : StepTime;
        var isReset = false;
        foreach (var entry in CurrentStep!.enemySpawnConfigs)
        {
            if (entry.spawnTime <= previous || entry.spawnTime > spawnTimer) continue;
            if (!isReset)
                foreach (var point in enemySpawnPoints.Values) point.ResetUsedTransformList();
            isReset = true;
            SpawnEntities(entry, Dice.Next((int)entry.enemyCount.rangeStart, (int)Math.Max(entry.enemyCount.rangeStart, entry.enemyCount.rangeEnd) + 1));
        }
    }

    public void SpawnEntities(ShooterLevelStructure.EnemySpawnConfig entry, int amount)
    {
        if (Structure.enemyConfigs.Find(config => config.configName == entry.enemyConfig) is not { } kind) Log.Error($"========Enemy config not found: {entry.enemyConfig}");
        else if (!enemySpawnPoints.TryGetValue(entry.spawnPoint, out var point)) Log.Error($"========Spawn point not found: {entry.spawnPoint}");
        else
        {
            var positions = new List<Vector2>();
            point.GetRandomTransforms(positions, amount, Dice);
            foreach (var at in positions.Take(amount)) SpawnEnemy(kind, at, entry.countForVictoryDefeat);
        }
    }

    /// <param name="counts">The step can't end before it has fallen.</param>
    ShooterCharacter? SpawnEnemy(ShooterLevelStructure.EnemyConfig kind, Vector2 at, bool counts = true)
    {
        // A foe that is missing in the records is left out; the level goes on without it.
        if (kind.enemyPrefabReference is not { } data) return null;
        var foe = new ShooterCharacter(this, data, GroundLayers.Enemy, Ways.Standing(Inside(at))) { Name = kind.configName };
        foe.Stats.SetBaseMaxHealth(difficultyScale * kind.health);
        foe.Stats.SetAttack(difficultyScale * kind.attack);
        foe.Stats.SetDefense(difficultyScale * kind.defense);
        foe.Stats.CountForVictoryDefeat &= counts;
        foe.Health.PointsWhenDestroyed = kind.gainOnDeath;
        foe.Health.Revive();
        characters.Add(foe);
        (foe.Stats.CountForVictoryDefeat ? enemies : secondaryEnemies).Add(foe);
        News.Spawned?.Invoke(foe);
        return foe;
    }

    internal void OnDeath(ShooterCharacter dead)
    {
        if (dead.Hacking.IsHacked) dead.Hacking.StopHack();
        Ground.Remove(dead.Body);
        if (dead.Health.PointsWhenDestroyed is not 0 and var points)
        {
            // A part of a grain waits for the next foe.
            gained += (decimal)currencyMultiplier * points;
            var gain = (int)gained;
            gained -= gain;
            Coins += gain;
            News.Gained?.Invoke(dead, gain);
        }
        enemies.Remove(dead);
        secondaryEnemies.Remove(dead);
        News.Died?.Invoke(dead);
        if (dead.Side == GroundLayers.Player)
        {
            if (Players.TrueForAll(static toy => toy.IsDead)) End(false);
            return;
        }
        characters.Remove(dead);
        if (dead.IsThing) OnBlessingCrateDestroyed();
    }

    /// <summary>A unit that a skill or a blessing brings.</summary>
    public void AddCustomUnit(ShooterCharacter unit)
    {
        if (Players.Contains(unit)) return;
        if (unit.Side == GroundLayers.Player) Join(unit);
        else
        {
            characters.Add(unit);
            (unit.Stats.CountForVictoryDefeat ? enemies : secondaryEnemies).Add(unit);
            News.Spawned?.Invoke(unit);
        }
    }

    /// <summary>A friend with a part of his caller's strength. He comes to his caller, and takes his own place in the squad from there.</summary>
    /// <param name="part">0 = all of it.</param>
    public void SpawnCompanion(ShooterCharacter caller, float part)
    {
        if (caller.Data.entityToSpawn is not { } data) return;
        var friend = new ShooterCharacter(this, data, caller.Side, StartBy(caller));
        friend.Place = FreePosition() ?? Beside(caller, caller.Place, Players.Count);
        if (part > 0) friend.Stats.SpecialSkillStatModifier = part;
        if (caller.Stats.UnitConfig is { } unit) friend.Stats.SetUnitConfig(unit);
        else friend.Stats.TakeAfter(caller.Stats);
        friend.Health.Revive();
        AddCustomUnit(friend);
    }

    Vector2 StartBy(ShooterCharacter caller)
    {
        var shift = caller.Data.spawnPositionShift;
        if (wayPoints.TryGetValue(caller.Data.spawnerName, out var place)) return Ways.Standing(Inside(place.Positions[Dice.Next(place.Positions.Count)] + shift));
        return shift == default ? Beside(caller, caller.At, Players.Count) : Ground.Slide(caller.Body, Inside(caller.At + shift));
    }

    /// <summary>Somebody from the level's kinds who joins the squad with the strength that is written there.</summary>
    public void SpawnAlly(string unitToSpawn)
    {
        if (Structure.enemyConfigs.Find(config => config.configName == unitToSpawn) is not { enemyPrefabReference: { } data } kind)
        {
            Log.Error($"========Unit additin: no unit found for unit type : {unitToSpawn}");
            return;
        }
        var led = Leader ?? Players.FirstOrDefault();
        if ((FreePosition() ?? (led is null ? null : Beside(led, led.At, Players.Count))) is not { } at) return;
        var ally = new ShooterCharacter(this, data, GroundLayers.Player, at) { Name = unitToSpawn };
        ally.Stats.SetBaseMaxHealth(kind.health);
        ally.Stats.SetAttack(kind.attack);
        ally.Stats.SetDefense(kind.defense);
        ally.Health.Revive();
        Join(ally);
    }

    /// <summary>Where the squad is, the next one behind those who stand there.</summary>
    Vector2? FreePosition()
    {
        if (wayPoints.TryGetValue(currentSpawnPoint, out var place)) return place.Positions.Count > Players.Count ? place.Positions[Players.Count] : null;
        Log.Error($"========Spawn point not found: {currentSpawnPoint}");
        return null;
    }

    /// <summary>Where all positions are taken: next to one of them.</summary>
    /// <param name="number">Of whoever comes there; one goes to the right, the next to the left.</param>
    public Vector2 Beside(ShooterCharacter friend, Vector2 at, int number) => Ground.Slide(friend.Body, Inside(at + new Vector2(number % 2 == 0 ? 0.6f : -0.6f, -0.3f)));

    /// <summary>A lord who is hurt calls runners, and gunners to cover them.</summary>
    public void CallHelp(ShooterCharacter lord, int time)
    {
        foreach (var (brain, count) in new[] { (ShooterBrainKind.Runner, 4), (ShooterBrainKind.Gunner, time) })
            if (Structure.enemyConfigs.Find(config => config.enemyPrefabReference?.brain == brain) is { } kind)
                for (var i = 0; i < count; i++) SpawnEnemy(kind, lord.Place + new Vector2(i - count / 2f, 0.6f * (i % 2)));
    }

    /// <param name="side">Of whoever wants to change a heart.</param>
    public HackingTarget? GetValidHackingTarget(GroundLayers side)
    {
        var candidates = (side == GroundLayers.Player ? enemies.Concat(secondaryEnemies) : Players)
            .Where(static one => !one.IsDead && !one.IsThing && one.Data.brain != ShooterBrainKind.Lord && !one.Hacking.IsHacked).ToList();
        return candidates.Count == 0 ? null : candidates[Dice.Next(candidates.Count)].Hacking;
    }
}
