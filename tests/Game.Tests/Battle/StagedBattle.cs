/*
 * Stages a battle with the real BattleRunner in a World, and draws random battles, teams and
 * blessings for it. A test calls NewWorld first, since the constructor and the drawing methods
 * rely on its World and on GameDataManager.Current. The constructor loads the battle, Play or
 * Until then step the world frame by frame, and the callbacks of the launch set IsWon. End clears
 * the battle away, after which the same world can hold another.
 */
using System.Runtime.CompilerServices;

namespace TinAndThread.Tests;

/// <summary>A battle in its scene, played by itself in fast motion. Without HUD and camera, and without an account to reward.</summary>
sealed class StagedBattle
{
    /// <summary>
    /// Both tables are filled once for each loaded GameDataManager. Their keys are weak, so the
    /// lists go when that data goes, and data loaded anew gets lists of its own.
    /// </summary>
    static readonly ConditionalWeakTable<GameDataManager, UnitData[]> everybody = [];
    static readonly ConditionalWeakTable<GameDataManager, BlessingData[]> castleBlessings = [];

    public World World { get; }
    public BattleRunner Runner { get; }
    public BattleLaunchConfig Launch { get; }
    /// <summary>
    /// Null while nothing is decided. Play stops as soon as it has a value, so whatever continues
    /// the battle has to clear it first.
    /// </summary>
    public bool? IsWon { get; private set; }

    /// <summary>
    /// The two hooks run before the battle is loaded: launch may change the launch settings,
    /// prepare the runner before it enters the scene.
    /// </summary>
    public StagedBattle(World world, BattleData battle, IReadOnlyList<PlayableWaveReadOnly> team, int token, Action<BattleRunner>? prepare = null, Action<BattleLaunchConfig>? launch = null)
    {
        World = world;
        Launch = new(battle, team, token, () => true, answer => answer(null))
        {
            offlineMode = true, loadBattleScene = false, loadMusic = false, instantiateHud = false, instantiateCamera = false,
        };
        Launch.AddOnWinCallback(() => IsWon = true);
        Launch.AddOnLooseCallback(() => IsWon = false);
        launch?.Invoke(Launch);
        Runner = new() { humanControllerTemplate = () => new HumanController { timeBeforeAutoPlay = 0 }, delayBeforeEndBattle = 0, delayBetweenTurns = 0, resetDelay = 0 };
        prepare?.Invoke(Runner);
        world.Scenes.Place(new SceneObject("Battle", Runner));
        Runner.LoadBattle(Launch);
    }

    /// <summary>Plain looks have nothing to play: whatever the units do is over at once.</summary>
    public static World NewWorld(bool hasPlainLooks = true, Preferences? preferences = null)
    {
        // A fixed seed gives each new world the same start for whatever draws from RandomHelper.
        BattleLib.RandomHelper.SetSeed(1);
        var world = new World(preferences: preferences);
        GameDataManager.Current = GameContent.Load(world.Content);
        if (!hasPlainLooks)
        {
            UnitLooks.Provide(world);
            SkillVisuals.Provide(world);
            StatusVisuals.Provide(world);
        }
        else foreach (var id in FigureLibrary.Current.LookIds) world.Assets.Add(new Template(id, () => new SceneObject(id, new UnitVisualConfig())));
        world.Scenes.Keep(new SceneObject("Assets", new AddressableAssetManager()));
        return world;
    }

    /// <summary>Drawn from everybody who can fight, in one to three waves. The foes of the castle are those of the story once more.</summary>
    public static BattleData AnyBattle(Random random)
    {
        var data = GameDataManager.Current!;
        // Mobs come from the records and playable units from the loaded data, without those hidden
        // in the list.
        var all = everybody.GetValue(data, static data => [.. GameContent.ReadRecords(World.Current.Content).All<MobUnitData>(), .. data.GetPlayableUnitDataList().Values.Where(static unit => !unit.hideInUnitList)]);
        return new()
        {
            internalId = 900, mode = random.GetItems(Enum.GetValues<BattleModeEnum>(), 1)[0], initialUltimateGaugeValue = random.Next(8),
            waves = [.. Enumerable.Range(0, random.Next(1, 4)).Select(_ => new BattleData.EnemyWave { enemies = [.. Enumerable.Range(0, GameConstants.maxUnitsPerTeam).Select(i => AnyEnemy(random, all, i))] })],
        };
    }

    public static IReadOnlyList<PlayableWaveReadOnly> AnyTeams(Random random)
    {
        // Draws 1 or 2 waves of 3 to 6 toys. GetItems may pick the same hero again, so a wave can
        // hold doubles.
        var heroes = GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(unit => (unit.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0).ToArray();
        return [.. Enumerable.Range(0, random.Next(1, 3)).Select(_ => new PlayableWaveReadOnly([.. random.GetItems(heroes, random.Next(3, 7)).Select(unit =>
        {
            var config = new PlayableUnitConfig();
            config.Init(unit, random.Next(1, 4), random.Next(20, 40), 0, [], 0);
            return config;
        })]))];
    }

    /// <summary>Of those that can be won in the castle, by side.</summary>
    public static List<List<BlessingData>> AnyBlessings(Random random, int most = 3) =>
        SideBlessings.ByReceiver(random.GetItems(castleBlessings.GetValue(GameDataManager.Current!,
            static _ => [.. GameContent.ReadRecords(World.Current.Content).All<CastleData>().SelectMany(static castle => castle.blessingList).Distinct()]), random.Next(most + 1)));

    /// <summary>
    /// Place 0 is always filled, so no wave is without a foe; the other places stay empty one time
    /// in three.
    /// </summary>
    static BattleData.Enemy? AnyEnemy(Random random, UnitData[] all, int place) => place > 0 && random.Next(3) == 0 ? null : AnyEnemy(random, random.GetItems(all, 1)[0]);

    static BattleData.Enemy AnyEnemy(Random random, UnitData unit) => new()
    {
        unitData = unit, unitDataType = unit is PlayableUnitData ? UnitDataType.PLAYABLE : UnitDataType.MOB, hp = random.Next(200, 2000), attack = random.Next(50, 200), level = random.Next(10, 30), starLevel = 1,
    };

    /// <summary>
    /// Ends with the outcome or after mostFrames. IsWon is still null in the second case, which
    /// tells a caller that the battle didn't finish.
    /// </summary>
    public StagedBattle Play(int mostFrames = 20_000)
    {
        for (var frame = 0; frame < mostFrames && IsWon is null; frame++) Step();
        return this;
    }

    /// <summary>At a hundred, whatever takes time is over on the next frame.</summary>
    public float Speed { get; init; } = 100;

    public void Step()
    {
        // Sets the speed again whenever the runner is back at 1, and leaves other scales alone.
        if (Runner.GetBattleTimeScale() == 1) Runner.SetBattleTimeScale(Speed);
        // At normal speed a frame is a thirtieth of a second. In fast motion it is 0.1, which at a
        // scale of 100 makes ten seconds of battle.
        World.Step(Speed == 1 ? 1 / 30.0 : 0.1);
    }

    /// <summary>
    /// Without clearing the old outcome, Play would return before the first frame.
    /// </summary>
    public void Retry()
    {
        IsWon = null;
        Runner.StartBattle(() => { });
    }

    /// <summary>
    /// Asks before the first step, so a condition that already holds costs no frame. It is asked
    /// once more for the assertion and must still hold then.
    /// </summary>
    public void Until(Func<bool> condition)
    {
        for (var frame = 0; frame < 5000 && !condition(); frame++) Step();
        Assert.True(condition());
    }

    /// <summary>The end that was seen was not the last one.</summary>
    public void Forget() => IsWon = null;

    /// <summary>The next opponents come, and the team stays.</summary>
    public void Next()
    {
        IsWon = null;
        Runner.LoadNewEnemy();
    }

    /// <summary>
    /// The short step after the removal lets the world run once without the battle.
    /// </summary>
    public void End()
    {
        Runner.Object.DestroyNow();
        World.Step(0.02);
    }
}
