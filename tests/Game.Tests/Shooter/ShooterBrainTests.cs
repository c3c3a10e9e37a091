/*
 * Puts foes and toys into small set scenes and checks how they see, aim, heal, change sides, move
 * and choose. The constructor builds a quiet level with two toys that neither act by themselves
 * nor take damage; Foe adds one opponent, and Within steps the level until something is so or time
 * runs out. Tests about walking build a street of their own, mostly through FromTheBridge. The
 * last tests try decisions and brain settings without stepping a level.
 */
using System.Numerics;
using Engine;
using static TinAndThread.AIDecisionMultiConditions;

namespace TinAndThread.Tests;

/// <summary>What foes notice, and what they do about it.</summary>
public sealed class ShooterBrainTests
{
    readonly GameDataManager data;
    readonly ShooterLevelManager level;

    /// <summary>
    /// xUnit makes a new instance for each test, so each begins with a fresh level and may change
    /// it freely.
    /// </summary>
    public ShooterBrainTests()
    {
        data = GameDataManager.Current = GameContent.Load(new World().Content);
        var battle = data.GetBattleDataList().Values.First(static battle => battle.AssetName == "shooter-3");
        // Behind a matchbox on the kitchen floor, and nobody comes.
        level = new ShooterLevelManager(new() { map = battle.levelStructure!.map, startLocation = "matchbox", gameSteps = [new() { type = ShooterLevelStructure.GameStep.GameStepType.HoldPosition, time = 999 }] }, 7);
        level.InstantiatePlayableCharacters([.. PlayedLevel.Squad.Take(2).Select(name => PlayedLevel.Toy(data, name, battle))]);
        level.StartGame();
        foreach (var toy in level.Players)
        {
            // Toys that can't be hurt and have a state without actions leave the foe as the only
            // thing that acts, unless a test gives them more.
            toy.Health.ImmuneToDamage = true;
            toy.Brain = new AIBrain(toy, new AIState("Stand", [], []));
        }
    }

    ShooterCharacter Toy => level.Players[0];

    /// <summary>
    /// Borrows the record from whichever shooter battle first lists that kind, and throws if none
    /// does.
    /// </summary>
    ShooterCharacter Foe(string kind, Vector2 at)
    {
        var record = data.GetBattleDataList().Values.Where(static battle => battle.IsShooter).SelectMany(static battle => battle.levelStructure!.enemyConfigs)
            .First(enemy => enemy.enemyPrefabReference!.AssetName == kind).enemyPrefabReference!;
        var foe = new ShooterCharacter(level, record, GroundLayers.Enemy, at);
        // A round 1000 makes damage easy to read: 100 leaves a Part of 0.9. Revive then fills
        // health to the new maximum.
        foe.Stats.SetBaseMaxHealth(1000);
        foe.Health.Revive();
        level.AddCustomUnit(foe);
        return foe;
    }

    /// <summary>
    /// Steps before it asks, so a condition that already holds still costs one step. It stops at
    /// the first success; with a condition that is never met it just lets time pass.
    /// </summary>
    bool Within(float seconds, Func<bool> isSo)
    {
        for (var time = 0f; time < seconds; time += ShooterLevelManager.StepTime)
        {
            level.Step();
            if (isSo()) return true;
        }
        return false;
    }

    [Fact]
    public void WhoeverOnlyHidesIsGoneRound()
    {
        Toy.Brain = new AIBrain(Toy, new AIState("Hide", [new AIActionDuck(true)], []));
        // With the other toy invisible, the gunner has only the hidden one to go for.
        level.Players[1].invisibiltyRate = 1;
        Within(0.5f, static () => false);
        Assert.True(Toy.IsDucking);
        var gunner = Foe("foe-rusty-can", Toy.At + new Vector2(0, 7));
        // Must hold first, or the long wait below would prove no walk around the box.
        Assert.False(gunner.Sees(Toy));
        Assert.True(Within(40, () => gunner.Brain.CurrentState?.Name == "Shoot" && gunner.Sees(Toy)));
    }

    [Fact]
    public void ARedThreadWarnsAndAKnockOnTheHeadBeginsItAnew()
    {
        var marksman = Foe("foe-bookworm", Toy.At + new Vector2(-3, 8));
        var gun = marksman.Weapon!;
        Assert.True(Within(20, () => gun.HasLaserSight));
        // An empty magazine is the sign that the shot has been fired.
        Assert.False(Within(1.3f, () => gun.Ammo == 0));
        marksman.Health.Damage(1, Toy, customValueForEvent: 2);
        // The two waits make 2.6 seconds without a shot, yet the next line wants one within 1.2
        // seconds more. Had the hit not begun the aiming anew, a shot due within 2.5 seconds would
        // have fallen into this wait.
        Assert.False(Within(1.3f, () => gun.Ammo == 0));
        Assert.True(Within(1.2f, () => gun.Ammo == 0));
        Within(0.2f, static () => false);
        Assert.False(gun.HasLaserSight);
    }

    [Fact]
    public void WhoChangesSidesTakesNothingOfHisAimAlongAndComesBack()
    {
        var marksman = Foe("foe-bookworm", Toy.At + new Vector2(-3, 8));
        Assert.True(Within(20, () => marksman.Weapon!.HasLaserSight));
        marksman.Hacking.Hack(1);
        // Asked without a step in between, so the change of sides itself has to drop the sight.
        Assert.False(marksman.Weapon!.HasLaserSight);
        Assert.Equal(GroundLayers.Player, marksman.Side);
        Assert.True(Within(1.2f, () => marksman.Side == GroundLayers.Enemy));
        // Back on his old side he must be able to aim again, not merely carry the old Side.
        Assert.True(Within(20, () => marksman.Weapon!.HasLaserSight));
    }

    /// <summary>Over the edge of a fort each of his shots is worth four.</summary>
    [Fact]
    public void WhoChangesSidesInAFortShootsNoHeavyBursts()
    {
        var gunner = Foe("foe-rusty-can", Toy.At + new Vector2(0, 7));
        gunner.Brain = new AIBrain(gunner, new AIState("Shoot", [new AIActionShootAtWhoIsUp()], []));
        // Waits for a heavy burst first; otherwise the 1 below could simply be the value he began
        // with.
        Assert.True(Within(5, () => gunner.Weapon!.HandDamage > 1));
        gunner.Hacking.Hack(1);
        // No step has passed, so Hack has to reset this at once.
        Assert.Equal(1, gunner.Weapon!.HandDamage);
    }

    [Fact]
    public void WhoHasNoGunBitesForTheOtherSideToo()
    {
        var (runner, neighbour) = (Foe("foe-sugar-ant", Toy.At + new Vector2(0, 7)), Foe("foe-sugar-ant", Toy.At + new Vector2(1.5f, 7)));
        // The neighbour is kept still, so that he stays near and does nothing himself.
        neighbour.Brain = new AIBrain(neighbour, new AIState("Stand", [], []));
        runner.Stats.SetAttack(10);
        runner.Hacking.Hack(3);
        // Shorter than the 3 seconds of the hack, so the bite falls while the runner is on the
        // other side. With 10 attack against 1000 health a single bite is enough to show.
        Assert.True(Within(2.9f, () => neighbour.Health.Part < 1));
        Assert.True(Within(3, () => !runner.Hacking.IsHacked));
        // One more step lets the brain choose again after the hack has ended.
        level.Step();
        Assert.Contains(runner.Brain.Target, level.Players);
    }

    [Fact]
    public void NobodyShootsAtWhoHasChangedSides()
    {
        var foe = Foe("foe-rusty-can", Toy.At + new Vector2(0, 7));
        (Toy.Brain.Target, level.Control.Mark) = (foe, foe);
        level.Step();
        // Shows that both last through a step while the foe is still hostile; without this the
        // nulls below would prove little.
        Assert.Equal((foe, foe), (Toy.Brain.Target, level.Control.Mark));
        foe.Hacking.Hack(1);
        level.Step();
        Assert.Equal((null, null), (Toy.Brain.Target, level.Control.Mark));
    }

    [Fact]
    public void WhoeverIsStunnedForgetsWhatHeWasAbout()
    {
        var runner = Foe("foe-sugar-ant", Toy.At + new Vector2(0.8f, 0));
        Assert.True(Within(3, () => runner.Brain.CurrentState?.Name == "Wind up"));
        runner.ChangeCharacterConditionTemporarily(CharacterConditions.Stunned, 0.5f, true, false);
        var bites = 0;
        level.News.Struck += _ => bites++;
        // The wait outlasts the stun by 0.4 seconds; a bite in that time would mean that the old
        // wind-up was carried on. The next line makes sure that he does bite in the end.
        Assert.False(Within(0.9f, () => bites > 0));
        Assert.True(Within(1, () => bites > 0));
    }

    [Fact]
    public void AHealerGoesToTheWeakestAndLeavesTheSoundAlone()
    {
        var healer = Foe("foe-mould-blob", Toy.At + new Vector2(0, 10));
        // The weakest stands 2 units from the healer and the slightly hurt one only 1, so health
        // has to decide and not nearness.
        var (weak, weaker, sound) = (Foe("foe-sugar-ant", healer.At + new Vector2(1, 0)), Foe("foe-sugar-ant", healer.At + new Vector2(0, 2)), Foe("foe-sugar-ant", healer.At + new Vector2(-1, 0)));
        weak.Health.Damage(100, null);
        weaker.Health.Damage(500, null);
        healer.Stats.SetAttack(100);
        Within(1, static () => false);
        Assert.Equal(weaker, healer.Brain.Target);
        // From 500 this allows between 50 and 200 healed in the second.
        Assert.InRange(weaker.Health.CurrentHealth, 550, 700);
        // With everybody whole again the healer must go back to waiting.
        weak.Health.Revive();
        weaker.Health.Revive();
        Within(1, static () => false);
        Assert.Equal("Wait", healer.Brain.CurrentState!.Name);
        Assert.Equal(1, sound.Health.Part);
    }

    [Fact]
    public void AParcelComesDownAndHoldsAChoiceAfterWhichTheStepGoesOn()
    {
        var choices = 0;
        level.ChoiceWanted = () => choices++;
        var parcel = Foe("parcel", Toy.At + new Vector2(0, 4));
        parcel.Stats.SetBaseMaxHealth(3);
        parcel.Health.Revive();
        // It starts in the air, and only time brings it down to the floor.
        Assert.True(parcel.Body.Bottom > 3);
        Assert.True(Within(5, () => parcel.Body.Bottom == 0));
        // A parcel doesn't count among the Enemies, so it can't be what a wave waits for.
        Assert.Empty(level.Enemies);
        // Hits count here, not damage: with a health of 3, two hits of 5000 leave it alive and a
        // third of 0.5 finishes it.
        for (var hit = 0; hit < 2; hit++) parcel.Health.Damage(5000, Toy);
        Assert.False(parcel.IsDead);
        parcel.Health.Damage(0.5f, Toy);
        Assert.Equal((1, ShooterLevelManager.GameState.BlessingChoice), (choices, level.CurrentState));
        var (time, step) = (level.Time, level.CurrentStepIndex);
        level.Step();
        // Time stands still while the choice is open.
        Assert.Equal(time, level.Time);
        level.OnblessingChoiceFinished();
        level.Step();
        // The same step goes on afterwards; it is neither skipped nor begun again under another
        // index.
        Assert.Equal((ShooterLevelManager.GameState.Wave, step), (level.CurrentState, level.CurrentStepIndex));
        Assert.True(level.Time > time);
    }

    [Fact]
    public void WhoeverPressesAgainShootsOnWithWhatIsLeft()
    {
        var (hand, gun) = (level.Control, Toy.CurrentWeapon!);
        hand.AimAt = Toy.AimPoint + new Vector3(0, 0, 5);
        hand.Fire = true;
        Assert.True(Within(0.1f, () => gun.Ammo < gun.MagazineSize));
        hand.Fire = false;
        // Letting go of the button sends the toy down and starts a reload, which the next press
        // has to interrupt.
        Assert.True(Within(0.35f, () => Toy.IsDucking && gun.Reloading > 0));
        var left = gun.Ammo;
        hand.Fire = true;
        // Fewer rounds than before the press prove a shot out of the old magazine; a finished
        // reload would have raised the number.
        Assert.True(Within(0.4f, () => gun.Ammo < left));

        // An order to reload stands, though the button is still held.
        hand.Reload();
        // Watches until 0.1 seconds before the full time: a held button that broke off the reload
        // would end it early and fail here.
        Assert.False(Within(gun.ReloadTime - 0.1f, () => gun.Reloading <= 0));
    }

    [Fact]
    public void AFriendComesThoughAllPlacesAreTaken()
    {
        // The record is added under a name of its own, because SpawnAlly finds its kind by
        // configName in this level's structure.
        level.Structure.enemyConfigs.Add(new() { configName = "guard", health = 100, enemyPrefabReference = data.GetBattleDataList().Values.First(static battle => battle.IsShooter).levelStructure!.enemyConfigs.Find(static kind => kind.configName == "tin-guard")!.enemyPrefabReference });
        var places = level.WayPoints["matchbox"].Positions.Count;
        while (level.Players.Count < places + 2) level.SpawnAlly("guard");
        // Those beyond the number of places gather close to the first toy, but not on top of him.
        Assert.All(level.Players.Skip(places), friend => Assert.InRange(friend.DistanceTo(Toy), 0.3f, 1));

        // The level began with a single step, so the added one has index 1, which StartWave is
        // given next.
        level.Structure.gameSteps.Add(new() { type = ShooterLevelStructure.GameStep.GameStepType.MoveTo, targetPoint = "sugar" });
        level.StartWave(1);
        // Here too there are more friends than places, so several may share one, each within a
        // unit of it.
        Assert.All(level.Players, friend => Assert.Contains(level.WayPoints["sugar"].Positions, place => Vector2.Distance(place, friend.Place) < 1));
    }

    [Fact]
    public void WhoIsSentIntoABoxHoldsNobodyUp()
    {
        var battle = data.GetBattleDataList().Values.First(static battle => battle.AssetName == "shooter-4");
        // The walk is the only step, so the level is won just when the squad counts as arrived.
        var street = new ShooterLevelManager(new() { map = battle.levelStructure!.map, startLocation = "bridge", gameSteps = [new() { type = ShooterLevelStructure.GameStep.GameStepType.MoveTo, targetPoint = "corner" }] }, 7);
        street.InstantiatePlayableCharacters([.. PlayedLevel.Squad.Take(2).Select(name => PlayedLevel.Toy(data, name, battle))]);
        street.StartGame();
        // A thick book; then the player leads somebody else.
        street.Control.GoTo(street.Map.boxes.Find(static box => box is { art: "book", at.Y: > 15 })!.at);
        // Changing the leader leaves the first toy with his order into the box and nobody to
        // correct it.
        street.SetControlledCharacter(street.Players[1]);
        for (var i = 0; i < 60 * 20; i++) street.Step();
        Assert.True(street.IsWon);
    }

    /// <summary>Entrances are wide, and boxes stand close to some of them. A lord calls help from all around him.</summary>
    [Fact]
    public void NobodyBeginsInABox() => Assert.All(data.GetBattleDataList().Values.Where(static battle => battle.IsShooter), static battle =>
    {
        // The level isn't started, as only the places where foes appear matter here.
        var begun = new ShooterLevelManager(battle.levelStructure!, 7);
        // Many of each entry are spawned, so that the whole width of an entrance is tried.
        foreach (var entry in begun.Structure.gameSteps.SelectMany(static step => step.enemySpawnConfigs)) begun.SpawnEntities(entry, 99);
        // Copied first, because CallHelp adds characters to the list that is being searched.
        foreach (var lord in begun.Characters.Where(static foe => foe.Data.brain == ShooterBrainKind.Lord).ToArray()) begun.CallHelp(lord, 6);
        Assert.DoesNotContain(begun.Characters, foe => begun.Ground.Shapes.Any(shape => shape is GroundBox box && box.DistanceTo(foe.At) < 0.1f));
    });

    /// <summary>The box that he comes from, a wall on the way, and the open floor.</summary>
    [Theory, InlineData(-2.1f, 6.9f, 60, true), InlineData(-4.6f, 10.5f, 15, true), InlineData(-2.1f, 4, 15, false)]
    public void WhoIsLedBehindABoxStaysThereThoughTheSquadGoesOn(float x, float z, int after, bool stays)
    {
        // after counts steps, 60 to a second: he is led away after one second or after a quarter
        // of one.
        var (street, place) = (FromTheBridge(), new Vector2(x, z));
        var led = street.Leader!;
        // He is led during the first 5 seconds at most; the other 10 show whether he stays or
        // follows the squad.
        for (var i = 0; i < 60 * 15; i++)
        {
            // After all have set out he is led elsewhere, and then left to himself.
            street.Control.Walk = i > after && i < 60 * 5 && Vector2.Distance(led.At, place) > 0.1f ? Vector2.Normalize(place - led.At) : default;
            street.Step();
        }
        Assert.Equal(stays, Vector2.Distance(led.At, place) < 0.5f);
    }

    /// <summary>For a second against the box in front of him, a step to each side, and a step not far from the end of the way.</summary>
    [Theory, InlineData(0, 1, 0.1f, 1), InlineData(1, 0, 0.1f, 0.3f), InlineData(-1, 0, 0.1f, 0.3f), InlineData(-1, 0, 2.6f, 0.3f)]
    public void WhoOnlyStepsAsideAsTheSquadSetsOutGoesAlong(float x, float z, float after, float time)
    {
        var street = FromTheBridge();
        for (var i = 0; i < 60 * 15; i++)
        {
            // Unlike in the test above, after and time are seconds here: the first row pushes from
            // 0.1 to 1.1 seconds.
            street.Control.Walk = i / 60f > after && i / 60f < after + time ? new(x, z) : default;
            street.Step();
        }
        // Arriving means standing at the first place of the corner, which belongs to the first
        // toy.
        Assert.True(Vector2.Distance(street.Leader!.At, street.WayPoints["corner"].Positions[0]) < 1);
    }

    /// <summary>He stands still beside a box, as after a step out of a ring, and nobody has led him there.</summary>
    [Fact]
    public void WhoIsTakenOverWhileHeDodgesGoesAlong()
    {
        var street = FromTheBridge();
        var friend = street.Players[1];
        for (var i = 0; i < 60 * 15; i++)
        {
            // A tenth of a second in, while both are setting out. His path is stopped before he is
            // taken over, so he is standing still when the player gets him.
            if (i == 6)
            {
                friend.Pathfinder.Stop();
                street.SetControlledCharacter(friend);
            }
            street.Step();
        }
        // He is the second toy, hence the second place.
        Assert.True(Vector2.Distance(friend.At, street.WayPoints["corner"].Positions[1]) < 1);
    }

    /// <summary>Two toys leave their boxes for the corner of the street.</summary>
    ShooterLevelManager FromTheBridge()
    {
        var battle = data.GetBattleDataList().Values.First(static battle => battle.AssetName == "shooter-4");
        // The long hold after the walk keeps the level running on arrival, so that the tests can
        // watch where everybody ends up.
        var street = new ShooterLevelManager(new() { map = battle.levelStructure!.map, startLocation = "bridge", gameSteps = [new() { type = ShooterLevelStructure.GameStep.GameStepType.MoveTo, targetPoint = "corner" }, new() { time = 999, type = ShooterLevelStructure.GameStep.GameStepType.HoldPosition }] }, 7);
        street.InstantiatePlayableCharacters([.. PlayedLevel.Squad.Take(2).Select(name => PlayedLevel.Toy(data, name, battle))]);
        street.StartGame();
        return street;
    }

    [Fact]
    public void AnAirshipFightsAloneWhereTheSquadStaysAtHome()
    {
        var sky = data.GetBattleDataList().Values.First(static battle => battle.AssetName == "shooter-5");
        // A toy is still handed over below, but ignorePlayerTeam has to keep him out of Players.
        var alone = new ShooterLevelManager(new() { map = sky.levelStructure!.map, ignorePlayerTeam = true, globalTimer = 1, gameSteps = [new() { type = ShooterLevelStructure.GameStep.GameStepType.HoldPosition, time = 9 }] }, 7);
        alone.InstantiatePlayableCharacters([PlayedLevel.Toy(data, "tin-soldier", sky)], [PlayedLevel.Toy(data, "cork-cannon", sky)]);
        alone.StartGame();
        alone.Gunship!.Fires = true;
        // At 60 steps a second this is just over the one second of globalTimer, so the level ends
        // by the clock and counts as lost.
        for (var i = 0; i < 65; i++) alone.Step();
        Assert.Empty(alone.Players);
        Assert.NotEmpty(alone.Projectiles);
        Assert.Equal((ShooterLevelManager.GameState.End, false, 0), (alone.CurrentState, alone.IsWon, alone.GlobalTimer));
        // Cards for toys aren't offered.
        var rule = new ShooterBlessingWeightModifierRule(alone);
        // Sorted by name, so the order of the cards in the pool doesn't matter.
        Assert.Equal(["heavy-corks", "twin-barrels"], sky.levelStructure.Blessings!.blessings.Where(card => rule.ModifyWeight(card.blessing, 1) > 0).Select(static card => card.blessing.AssetName).Order());
    }

    [Fact]
    public void TheNearestWhoCanBeSeenIsChosenAndNobodyWhoIsInvisible()
    {
        var look = new AIDecisionDetectTargetRadius3DWithOptions { Radius = 30 };
        // Halfway between the toys and 9 units further on. Dividing by 2 is right only because the
        // level has exactly two of them.
        var free = level.Players.Select(static toy => toy.At).Aggregate(static (one, other) => one + other) / 2 + new Vector2(0, 9);
        var foe = Foe("foe-rusty-can", free);
        foe.Brain = new AIBrain(foe, new AIState("Look", [new AIActionLookRound(look)], []));
        // The expected choice is worked out apart from the brain, by sight first and then by
        // distance.
        var seen = level.Players.Where(foe.Sees).OrderBy(foe.DistanceTo).ToList();
        Assert.NotEmpty(seen);
        level.Step();
        Assert.Equal(seen[0], foe.Brain.Target);
        seen[0].invisibiltyRate = 1;
        // No step has passed since he vanished, so the brain must let go of him without looking
        // round again.
        Assert.NotEqual(seen[0], foe.Brain.Target);
    }

    /// <summary>
    /// No questions at all count as met for both kinds, even for Any, where LINQ's Any would say
    /// false.
    /// </summary>
    [Theory]
    [InlineData(DecisionValidationType.All, "", true)]
    [InlineData(DecisionValidationType.Any, "", true)]
    [InlineData(DecisionValidationType.All, "yes yes", true)]
    [InlineData(DecisionValidationType.All, "yes no", false)]
    [InlineData(DecisionValidationType.Any, "no yes", true)]
    [InlineData(DecisionValidationType.Any, "no no", false)]
    public void SeveralQuestionsAreOne(DecisionValidationType type, string answers, bool isMet)
    {
        var all = answers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static answer => new AIDecisionMultiConditionElement(new AIDecisionWhen(_ => answer == "yes"))).ToArray();
        Assert.Equal(isMet, new AIDecisionMultiConditions(type, all).Decide());
    }

    [Fact]
    public void ABrainTakesTheValuesOfItsMode()
    {
        var (chance, time) = (new AIDecisionRandom(1, 1), new AIDecisionTimeInState(0, 0));
        // The same range goes to both decisions but arrives differently: the whole numbers of the
        // random one are cut down to 2 and 4, not rounded to 5, while the time keeps its
        // fractions.
        var modes = new BrainBehaviorConfig([chance, time], new BrainBehaviorConfig.AIDecisionConfig("Default", (2.5f, 4.9f), (2.5f, 4.9f), (1, 1)));
        modes.SetDecitionConfig("Default");
        Assert.Equal((2, 4), (chance.TotalChance, chance.Odds));
        Assert.Equal((2.5f, 4.9f), (time.AfterTimeMin, time.AfterTimeMax));
        // An unknown name must leave the mode that was set before.
        modes.SetDecitionConfig("Unknown");
        Assert.Equal("Default", modes.currentConfig);
    }
}
