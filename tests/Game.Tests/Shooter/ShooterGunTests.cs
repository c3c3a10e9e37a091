/*
 * Tries guns, skills and damage directly on a level manager, with no screen and no input. xUnit
 * makes a new instance for each case, so the constructor sets up content and level again before
 * it, and a test may change records and health as it likes. Holder picks a toy by its gun, and Foe
 * puts a sturdy target before it. Time passes only where a test lets it: Fly moves nothing but the
 * projectiles, Step on a character moves him alone, and Step on the level moves the whole of it.
 */
using System.Numerics;
using BattleLib;
using Engine;

namespace TinAndThread.Tests;

/// <summary>What makes one gun another than the next.</summary>
public sealed class ShooterGunTests
{
    readonly GameDataManager data;
    readonly ShooterLevelManager level;

    public ShooterGunTests()
    {
        // The content is also set as the current one, which is static, and this happens before the
        // level and its toys are made.
        data = GameDataManager.Current = GameContent.Load(new World().Content);
        var battle = Battle("shooter-3");
        level = new ShooterLevelManager(battle.levelStructure!, 7);
        // Three more toys join the usual squad, so that Holder finds the guns they bring.
        level.InstantiatePlayableCharacters([.. PlayedLevel.Squad.Append("lumi-lantern").Append("rag-witch").Append("rosie-watt").Select(name => PlayedLevel.Toy(data, name, battle))]);
        level.StartGame();
    }

    BattleData Battle(string name) => data.GetBattleDataList().Values.First(battle => battle.AssetName == name);
    /// <summary>
    /// Asks for the gun and not for the toy's name, and throws if nobody in the level carries it.
    /// </summary>
    ShooterCharacter Holder(string gun) => level.Players.First(toy => toy.Weapon!.Data.AssetName == gun);

    /// <summary>A foe that only stands there, on free ground before a toy.</summary>
    ShooterCharacter Foe(ShooterCharacter from, float away, string kind = "foe-sugar-ant")
    {
        // Straight ahead means a greater Y, which is why the tests on being thrown back compare
        // nothing but Y.
        var foe = new ShooterCharacter(level, Find(kind), GroundLayers.Enemy, from.At + new Vector2(0, away));
        // So much health that ordinary shots only scratch it. Revive then fills it up to the new
        // maximum, otherwise the shares read later wouldn't start from 1.
        foe.Stats.SetBaseMaxHealth(100_000);
        foe.Health.Revive();
        level.AddCustomUnit(foe);
        return foe;
    }

    /// <summary>
    /// All shooter levels are searched, not only the one in play, so a test can use a kind that its
    /// own level doesn't bring. Those of another sort are sorted out before their structure is
    /// touched.
    /// </summary>
    ShooterCharacterData Find(string kind) => data.GetBattleDataList().Values.Where(static battle => battle.IsShooter)
        .SelectMany(static battle => battle.levelStructure!.enemyConfigs).First(enemy => enemy.enemyPrefabReference!.AssetName == kind).enemyPrefabReference!;

    /// <summary>
    /// The characters stand still meanwhile, so a foe can't walk out of the way of a shot.
    /// </summary>
    static void Fly(ShooterLevelManager level, float seconds)
    {
        // The copy is made anew for each step, since a projectile may change the list while it
        // moves; those that are over are left out.
        for (var time = 0f; time < seconds; time += ShooterLevelManager.StepTime)
            foreach (var shot in level.Projectiles.Where(static shot => !shot.IsOver).ToArray()) shot.Step(ShooterLevelManager.StepTime);
    }

    [Fact]
    public void ANeedleHitsInTheMomentInWhichItIsShotAndACorkFlies()
    {
        var needle = Holder("long-needle");
        var foe = Foe(needle, 4);
        Assert.True(needle.Weapon!.TryShoot(foe.AimPoint, 0));
        // No time has passed since the shot, so the damage can only come from the shot itself.
        Assert.True(foe.Health.Part < 1);

        var cork = Holder("cork-rifle");
        var other = Foe(cork, 4);
        Assert.True(cork.Weapon!.TryShoot(other.AimPoint, 0));
        // The cork has left the gun but hasn't arrived. Only after half a second of flight may the
        // foe be hurt.
        Assert.Equal(1, other.Health.Part);
        Fly(level, 0.5f);
        Assert.True(other.Health.Part < 1);
    }

    [Fact]
    public void WhenTheLedToyFallsOneOfTheSquadTakesOverNotAFriendCalledAlongTheWay()
    {
        var caller = Holder("scatter-gun");
        // The skill of whoever holds this gun calls a friend, and that is how a guest gets into
        // the level.
        caller.Skill!.TryActivateSpecialAbility();
        Assert.Contains(level.Players, static toy => toy.IsGuest);
        // The friend is the only one in perfect health.
        foreach (var toy in level.Players.Where(static toy => !toy.IsGuest)) toy.Health.Damage(0.3f * toy.Health.MaximumHealth, null);
        level.Leader!.Health.Kill();
        // The change isn't made in the moment of the fall, so the level gets 90 steps for it.
        for (var i = 0; i < 90; i++) level.Step();
        Assert.False(level.Leader!.IsDead);
        Assert.False(level.Leader.IsGuest);
    }

    [Fact]
    public void ACalledFriendComesToHisCallerAndGoesAlongWithTheSquad()
    {
        var caller = Holder("scatter-gun");
        caller.Skill!.TryActivateSpecialAbility();
        var friend = level.Players.First(static toy => toy.IsGuest);
        // Near his caller but not on top of him: at least 0.3 and at most 1 away.
        Assert.InRange(friend.DistanceTo(caller), 0.3f, 1);
        // After 480 steps he must be within 5 of the middle of the first place on the way, and so
        // can't have stayed behind where he was called.
        for (var i = 0; i < 60 * 8; i++) level.Step();
        Assert.InRange(Vector2.Distance(friend.At, level.WayPoints["matchbox"].Middle), 0, 5);
    }

    [Theory]
    [InlineData("")]
    [InlineData("matchbox")]
    public void ACalledFriendMayAppearElsewhere(string place)
    {
        var caller = Holder("scatter-gun");
        (caller.Data.spawnerName, caller.Data.spawnPositionShift) = (place, new(0, 0.5f));
        caller.Skill!.TryActivateSpecialAbility();
        IReadOnlyList<Vector2> starts = place == "" ? [caller.At] : level.WayPoints[place].Positions;
        // Whichever start was taken is good, as long as the friend stands 0.5 further along Y,
        // give or take 0.1. He is the last in the list because he came last.
        Assert.Contains(starts, start => Vector2.Distance(start + new Vector2(0, 0.5f), level.Players[^1].At) < 0.1f);
    }

    [Fact]
    public void ABobbinsThreadIsSeenForAsLongAsItHolds()
    {
        var toy = Holder("bobbin-thrower");
        var (foe, told) = (Foe(toy, 3), ((ShooterCharacter, float)?)null);
        // Keeps the latest news only. A picture that doesn't exist turns it into null, so the
        // comparison below also proves that there is something to show.
        level.News.Changed += (character, picture, time) => told = Pictures.Exists(picture) ? (character, time) : null;
        var speed = foe.Stats.WalkSpeed;
        toy.Weapon!.TryShoot(foe.AimPoint, 0);
        Fly(level, 0.5f);
        // The sign is shown over the foe who was hit, for the very time the slowing lasts by the
        // gun's record.
        Assert.Equal((foe, toy.Weapon.Data.weaponStatModifiersDuration), told);
        Assert.True(foe.Stats.WalkSpeed < speed);
    }

    [Fact]
    public void ASkillMayBringAGunOfItsOwn()
    {
        var (unit, rocket) = (Holder("cork-rifle").Stats.UnitConfig!, Holder("rocket").Weapon!.Data);
        // The skill's record is changed before the second level is built, because the toy gets its
        // guns when it is brought into a level.
        unit.GetSkillData(SkillType.ActionA)!.weaponPrefabReference = rocket;
        var fort = new ShooterLevelManager(Battle("shooter-2").levelStructure!, 7);
        fort.InstantiatePlayableCharacters([unit]);
        // The gun from the skill takes the place of the usual one, while the special gun stays
        // what it was.
        Assert.Equal((rocket, "big-cork"), (fort.Players[0].Weapon!.Data, fort.Players[0].SecondaryWeapon!.Data.AssetName));
    }

    [Fact]
    public void HoneyGivesSomethingBackToWhoeverShootsIt()
    {
        var medic = Holder("honey-sprayer");
        // Hurt first, since at full health nothing given back could be seen.
        medic.Health.Damage(300, null);
        var before = medic.Health.CurrentHealth;
        medic.Weapon!.TryShoot(Foe(medic, 3).AimPoint, 0);
        Fly(level, 0.5f);
        Assert.True(medic.Health.CurrentHealth > before);
    }

    [Theory]
    [InlineData("foe-sugar-ant", true)]
    [InlineData("foe-mouse-trap", false)]
    [InlineData("foe-can-king", false)]
    public void AScatterGunThrowsBackWhoIsLight(string kind, bool isThrown)
    {
        var toy = Holder("scatter-gun");
        var foe = Foe(toy, 2, kind);
        var before = foe.At;
        toy.Weapon!.TryShoot(foe.AimPoint, 1);
        Fly(level, 0.5f);
        // All three kinds must be hurt, so a foe that doesn't move was hit and not missed.
        Assert.True(foe.Health.Part < 1);
        // A brain with nothing to do keeps him from walking, so what he moves in the next 20 steps
        // comes from the push.
        foe.Brain = new AIBrain(foe, new AIState("Idle", [], []));
        for (var i = 0; i < 20; i++) foe.Step(ShooterLevelManager.StepTime);
        Assert.Equal(isThrown, foe.At.Y > before.Y + 0.2f);
    }

    /// <summary>Whatever its owner is able to do.</summary>
    [Theory]
    [InlineData(ShooterWeaponData.DamageMode.standard, 40, 40)]
    [InlineData(ShooterWeaponData.DamageMode.standard, -40, -40)]
    [InlineData(ShooterWeaponData.DamageMode.ProportionalToTargetMaxHealth, 0.1f, 10_000)]
    [InlineData(ShooterWeaponData.DamageMode.ProportionalToTargetCurrentHealth, 0.1f, 5_000)]
    public void AGunMayHaveADamageOfItsOwn(ShooterWeaponData.DamageMode mode, float damage, float expected)
    {
        var toy = Holder("long-needle");
        var foe = Foe(toy, 4);
        // Half of the 100,000 goes first, so that a share of the maximum and a share of what is
        // left give different numbers.
        foe.Health.Damage(50_000, null);
        var gun = ShooterWeapon.Make(toy, new() { isHitscan = true, damageLocked = true, minDamage = damage, maxDamage = damage, damageMode = mode });
        // The gun's damage is locked, so this must change nothing.
        gun.SetDamage(999);
        Assert.True(gun.TryShoot(foe.AimPoint, 0));
        // A tenth of the maximum is 10,000 and leaves 40,000; a tenth of the 50,000 left is 5,000
        // and leaves 45,000. A damage of -40 heals, to 50,040.
        Assert.Equal(50_000 - expected, foe.Health.CurrentHealth, 0.1f);
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(100_000, false)]
    public void AGunMayThrowOnlyTheFallen(float health, bool isThrown)
    {
        var toy = Holder("long-needle");
        var foe = Foe(toy, 2);
        // The shot takes 200: more than a maximum of 100, so that foe falls, and next to nothing
        // of 100,000.
        foe.Health.SetMaximum(health);
        var before = foe.At;
        var gun = ShooterWeapon.Make(toy, new() { isHitscan = true, knockback = 1, knockBackOnlyOnDeath = true, damageLocked = true, minDamage = 200, maxDamage = 200 });
        Assert.True(gun.TryShoot(foe.AimPoint, 0));
        foe.Brain = new AIBrain(foe, new AIState("Idle", [], []));
        // The push is carried out in the foe's own steps, so even a fallen one has to be stepped.
        for (var i = 0; i < 20; i++) foe.Step(ShooterLevelManager.StepTime);
        // Falling and flying go together: either both happen or neither.
        Assert.Equal((isThrown, isThrown), (foe.IsDead, foe.At.Y > before.Y + 0.5f));
    }

    [Fact]
    public void AKindMayBeWeakerAndHardToStunAndItsGunStuns()
    {
        // The three percentages are factors, not hundredths: 0.5 halves and 2 doubles. They are
        // part of the kind and work on whatever is set afterwards.
        var kind = new ShooterCharacterData
        {
            look = new("moth"), unitConfigHealthPercent = 0.5f, unitConfigAttackPercent = 2, unitConfigDefensePercent = 0.1f, temporaryConditionPriority = [CharacterConditions.Frozen],
            weapon = new() { isHitscan = true, critRate = 100, critDamage = 0.5f, canStun = true, stunDuration = 3 },
        };
        var (toy, foe) = (level.Players[0], new ShooterCharacter(level, kind, GroundLayers.Enemy, level.Players[0].At + new Vector2(0, 3)));
        foe.Stats.SetBaseMaxHealth(100);
        foe.Stats.SetAttack(100);
        foe.Stats.SetDefense(100);
        // Each was set to 100: half of it makes 50 health, twice as much 200 attack, and a tenth
        // 10 defense.
        Assert.Equal((50, 200, 10), (foe.Health.MaximumHealth, foe.Stats.Attack, foe.Stats.Defense.Defense));
        // The kind names only Frozen as a condition, which shuts out being stunned.
        Assert.Equal((false, true), (foe.ConditionAllowed(CharacterConditions.Stunned), foe.ConditionAllowed(CharacterConditions.Frozen)));

        // Without defense nothing is taken off the hit, and the number below can be exact.
        toy.Stats.SetDefense(0);
        var before = toy.Health.CurrentHealth;
        Assert.True(foe.Weapon!.TryShoot(toy.AimPoint, 0));
        // The attack of 200 and half as much again for the critical hit make 300; with a rate of
        // 100 the hit is sure to be critical.
        Assert.Equal((before - 300, CharacterConditions.Stunned), (toy.Health.CurrentHealth, toy.Condition));
    }

    /// <summary>In somebody's hands and under the airship.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AGunThatIsFilledInNoTimeShootsOn(bool isHeld)
    {
        var (toy, data) = (Holder("cork-rifle"), new ShooterWeaponData { reload = 0, rate = 5 });
        ShooterWeapon gun = isHeld ? ShooterWeapon.Make(toy, data) : new ShooterProjectileWeapon(level, data, GroundLayers.Enemy);
        var shots = 0;
        for (var i = 0; i < 60; i++)
        {
            // Asked at every step, and before the gun's own step, so the first shot leaves at
            // once. From then on only the rate of 5 holds it back, for a reload of 0 costs no
            // time.
            if (gun.TryShoot(new(0, 0, 9), 0)) shots++;
            gun.Step(ShooterLevelManager.StepTime);
        }
        Assert.Equal(5, shots);
    }

    /// <summary>It ends with its magazine all the same.</summary>
    [Theory, InlineData(0, 0, true), InlineData(0, 30, false), InlineData(30, 0, true)]
    public void ASpecialWeaponWithoutAPauseIsReadyAgainAtOnce(float reload, float pause, bool isReady)
    {
        var toy = Holder("cork-rifle");
        (toy.Data.secondaryWeapon!.reload, toy.Data.skillCooldown) = (reload, pause);
        // A level of its own, built after the two values have been set, so that toy and special
        // gun start out with them.
        var fort = new ShooterLevelManager(Battle("shooter-2").levelStructure!, 7);
        fort.InstantiatePlayableCharacters([toy.Stats.UnitConfig]);
        var cork = fort.Players[0];
        // He does nothing but shoot, so the special gun is emptied as fast as it allows.
        cork.Brain = new AIBrain(cork, new AIState("Shoot", [new Shooting()], []));
        fort.StartGame();
        fort.Control.IsAuto = true;
        Assert.True(cork.Skill!.TryActivateSpecialAbility());
        var ended = false;
        // Up to 300 steps for the magazine to run out. The skill must end by that, even where
        // neither a pause nor a reload follows.
        for (var i = 0; i < 60 * 5 && !ended; i++)
        {
            cork.Step(ShooterLevelManager.StepTime);
            ended = !cork.Skill.IsSpecialAbilityActivated;
        }
        Assert.True(ended);
        for (var i = 0; i < 60; i++) cork.Step(ShooterLevelManager.StepTime);
        // The pause alone decides: with 30 the skill still waits after 60 more steps, while a
        // reload of 30 with no pause doesn't hold it up.
        Assert.Equal(isReady, cork.Skill.IsReady);
    }

    sealed class Shooting : AIAction
    {
        /// <summary>
        /// Shoots with whatever gun is in his hands at the moment, one unit ahead of the muzzle, so
        /// he goes on with the usual gun when the special one is spent.
        /// </summary>
        public override void PerformAction(float time) => Owner.CurrentWeapon!.TryShoot(Owner.Muzzle + Vector3.UnitZ, 0);
    }

    /// <summary>Each after a foe of its own, or close to the others; and what doesn't burst hits, too.</summary>
    [Theory, InlineData(true, 3), InlineData(false, 1)]
    public void EveryGunLetsAsManyFlyAsItsRecordSays(bool isHeld, int hit)
    {
        // The record names no blast, so a foe is hurt only by a projectile that reaches him.
        var (toy, data) = (Holder("rocket"), new ShooterWeaponData { pellets = 3, isHoming = true, damageLocked = true });
        ShooterCharacter[] foes = [Foe(toy, 3), Foe(toy, 4), Foe(toy, 5)];
        ShooterWeapon gun = isHeld ? ShooterWeapon.Make(toy, data) : new ShooterProjectileWeapon(level, data, GroundLayers.Enemy);
        // Aimed at the middle one of the three; reaching the others is left to the homing.
        Assert.True(gun.TryShoot(new(foes[1].At.X, 0, foes[1].At.Y), 0));
        Assert.Equal(3, level.Projectiles.Count);
        Fly(level, 1);
        // From a toy's hands the three must find three foes. From the airship they may come down
        // on the same one, so a single foe hurt is enough.
        Assert.InRange(foes.Count(static foe => foe.Health.Part < 1), hit, 3);
    }

    /// <summary>On the floor under whom it has hit.</summary>
    [Fact]
    public void WhatARocketLeavesBurnsOn()
    {
        var toy = Holder("rocket");
        var foe = Foe(toy, 3);
        Assert.True(ShooterWeapon.Make(toy, new() { blast = 1, lingers = 2, damageLocked = true }).TryShoot(foe.AimPoint, 0));
        Fly(level, 0.5f);
        // The rocket must still be in the list after its hit, as the only one. The health is noted
        // after the first blow, so that what the fire does can be told from it.
        var (rocket, before) = (Assert.Single(level.Projectiles), foe.Health.CurrentHealth);
        Assert.Equal((true, 0), (rocket.IsLingering, rocket.At.Y));
        Assert.True(before < foe.Health.MaximumHealth);
        // Otherwise he might walk out of the fire, and nothing could be said about how it burns.
        foe.Brain = new AIBrain(foe, new AIState("Idle", [], []));
        for (var i = 0; i < 60; i++) level.Step();
        Assert.True(foe.Health.CurrentHealth < before);
        // Together with the flight and the first 60 steps this goes beyond the 2 for which it
        // lingers, so it has to be gone.
        for (var i = 0; i < 60; i++) level.Step();
        Assert.DoesNotContain(rocket, level.Projectiles);
    }

    [Fact]
    public void AGuestsFriendHasAPartOfHisStrength()
    {
        // The guard's record is made into that of a caller, with the same friend as the scatter
        // gun's owner has, before a guard is made from it.
        var guard = level.Structure.enemyConfigs.Find(static kind => kind.configName == "tin-guard")!;
        (guard.enemyPrefabReference!.skill, guard.enemyPrefabReference.entityToSpawn) = (ShooterSkillKind.SpawnEntity, Holder("scatter-gun").Data.entityToSpawn);
        level.SpawnAlly("tin-guard");
        level.SpawnCompanion(level.Players[^1], 0.5f);
        var friend = level.Players[^1];
        // The friend is measured by the guard who calls him: half of the guard's health, attack
        // and defense as the level records them.
        Assert.Equal((guard.health / 2f, guard.attack / 2f, guard.defense / 2f), (friend.Health.CurrentHealth, friend.Stats.Attack, friend.Stats.Defense.Defense));
    }

    /// <summary>What is seen and heard of a hit tells when it is time to shoot.</summary>
    [Fact]
    public void AnOpenShieldHoldsNothingBack()
    {
        var toy = Holder("cork-rifle");
        var foe = Foe(toy, 3, "foe-mouse-trap");
        // Single also makes sure that this foe has one shield and no second that could hold in
        // place of the opened one.
        var shield = foe.Health.Resistances.OfType<ShooterShieldResistance>().Single();
        Assert.True(Shoot());
        shield.IsActive = false;
        Assert.False(Shoot());

        bool Shoot()
        {
            var before = foe.Health.CurrentHealth;
            // Filled and stepped on by 1, so the second call isn't refused because of the first
            // shot.
            toy.Weapon!.Fill();
            toy.Weapon.Step(1);
            Assert.True(toy.Weapon.TryShoot(foe.AimPoint, 0));
            Fly(level, 0.5f);
            // The foe loses health with the shield closed as well; what differs is only whether
            // the shield says that it has held.
            Assert.True(foe.Health.CurrentHealth < before);
            return shield.HasHeld;
        }
    }

    [Fact]
    public void EmbersBurnOnUntilSomebodyHelps()
    {
        var toy = level.Players[0];
        var dragon = Foe(toy, 3, "foe-toaster-dragon");
        dragon.Stats.SetAttack(200);
        // Both stand idle, so no other shot and no step aside gets mixed up with the burning.
        dragon.Brain = new AIBrain(dragon, new AIState("Idle", [], []));
        toy.Brain = new AIBrain(toy, new AIState("Idle", [], []));

        // The embers hurt in the first two stretches of 61 steps and have gone out by the third.
        Assert.Equal([true, true, false], Burns(helps: false));
        Assert.Equal([false, false, false], Burns(helps: true));

        bool[] Burns(bool helps)
        {
            // Back to full health, so the second round doesn't begin with the wounds of the first.
            toy.Health.Revive();
            // The hit is made by hand, without a flight, so the stretches are counted from the
            // touch itself.
            new ShooterDamageOnTouch(dragon.Weapon!) { damage = 60 }.Colliding(toy.Body, toy.AimPoint, new Vector3(0, 0, -1));
            Assert.True(toy.Health.Part < 1);
            // A single point of healing is enough to put the embers out; it's the help that counts
            // and not the amount.
            if (helps) toy.Health.ReceiveHealth(1, null);
            // The stretches run one after the other while the array is filled, so the answers
            // stand in the order of time.
            return [.. Enumerable.Range(0, 3).Select(_ =>
            {
                var before = toy.Health.CurrentHealth;
                for (var i = 0; i < 61; i++) toy.Step(ShooterLevelManager.StepTime);
                return toy.Health.CurrentHealth < before;
            })];
        }
    }

    [Fact]
    public void AnAirshipsGunStrikesAsItsToyDoesWithBothBarrels()
    {
        var toy = PlayedLevel.Toy(data, "cork-cannon", Battle("shooter-5"));
        // The only one there is takes the place of the big one.
        var ship = new Gunship(level, [null, toy]);
        // The effect is given to weapon A only and has to reach the barrel that shoots along with
        // it.
        ship.ApplySpecialEffect(Gunship.ActiveWeapon.A, new() { type = ShooterBlessingSpecialEffect.SpecialEffectType.stun, value = 0.15f, timer = 0.8f });
        Assert.All(new[] { ship.WeaponA!, ship.WeaponA!.syncWeapon! }, gun =>
        {
            // The toy states its critical damage in hundredths and the gun as a factor, hence the
            // division by 100.
            Assert.Equal((toy.GetAttack(), toy.GetCritRate(), toy.GetCritDamage() / 100f), (gun.MinDamage, gun.CritRate, gun.CritDamage));
            // The blessing's 0.15 arrives as a rate of 15, so the gun counts its chance of
            // stunning in hundredths.
            Assert.True(gun is { CritRate: > 0, CanStun: true, StunRate: 15 });
        });
    }

    [Fact]
    public void WhatAScoutHasMarkedCanHideWhenHeFalls()
    {
        var scout = Holder("spark-sprayer");
        var (eyes, foe) = ((ShooterCharacterAbilitySpecialSkillHandlerTargetTracking)scout.Skill!, Foe(scout, 3));
        eyes.StartSpecialAbility();
        // A second foe comes only after the skill has begun. With two of them there, the limit set
        // below has something to cut off.
        Foe(scout, 4);
        Assert.Contains(foe, eyes.Tracked);
        // The limit is lowered while the skill is running and must hold at once, without a new
        // start.
        scout.Data.maxTracked = 1;
        Assert.Single(eyes.Tracked);
        scout.Health.Kill();
        // The marks hang on the scout being alive; the foes themselves are still there.
        Assert.Empty(eyes.Tracked);
    }

    [Fact]
    public void ASkillThatLastsMayRunFromTheStart()
    {
        var (scout, record) = (Holder("spark-sprayer").Skill!, new SkillData { specialSkillStartActive = true, specialSkillCooldown = 9, specialSkillDuration = 2 });
        Assert.False(scout.IsSpecialAbilityActivated);
        // Taking over the record already starts the skill, though nobody has used it.
        scout.SetSkillData(record);
        Assert.True(scout.IsSpecialAbilityActivated);
        // The whole duration of 2 passes in a single step. After it the skill is over but not
        // ready, because the cooldown of 9 comes next.
        scout.Step(2);
        Assert.False(scout.IsSpecialAbilityActivated || scout.IsReady);

        var cork = Holder("cork-rifle");
        cork.Skill!.SetSkillData(new() { specialSkillCooldown = 9 });
        // For a skill that lives from a special gun the cooldown is that gun's reload: it starts
        // out empty, with 9 still to go.
        Assert.Equal((0, 9), (cork.SecondaryWeapon!.Ammo, cork.SecondaryWeapon.Reloading));
        cork.Skill.SetSkillData(record);
        Assert.True(cork.Skill.TryActivateSpecialAbility());
        Assert.Equal((true, cork.SecondaryWeapon), (cork.Skill.IsSpecialAbilityActivated, cork.CurrentWeapon));
        // Emptying the gun doesn't end the skill; its next step does, even one of no length.
        cork.SecondaryWeapon.Empty(0);
        cork.Skill.Step(0);
        Assert.Equal((false, cork.Weapon), (cork.Skill.IsSpecialAbilityActivated, cork.CurrentWeapon));
    }

    [Fact]
    public void ASkillMaySayOnlyHowStrongItIs()
    {
        var (medic, hurt) = (Holder("honey-sprayer"), Holder("cork-rifle"));
        medic.Skill!.SetSkillData(new() { specialSkillPower = 0.5f });
        // Only a tenth of the health is left, so there is room for the healing to show in full.
        hurt.Health.Damage(0.9f * hurt.Health.MaximumHealth, null);
        var before = hurt.Health.Part;
        medic.Skill.StartSpecialAbility();
        // Without the unit's attack the power is a share of the patient's maximum: 0.1 and 0.5
        // make 0.6.
        Assert.Equal(before + 0.5f, hurt.Health.Part, 0.001f);
        // The record names no cooldown, so the one from the toy's own data must hold. One second
        // before its end the skill can't be ready.
        medic.Skill.Step(medic.Data.skillCooldown - 1);
        Assert.False(medic.Skill.IsReady);

        medic.Data.useUnitAttack = true;
        // From 0.6 down to 0.2 again, so that the second healing isn't cut off at the maximum.
        hurt.Health.Damage(0.4f * hurt.Health.MaximumHealth, null);
        var left = hurt.Health.CurrentHealth;
        medic.Skill.StartSpecialAbility();
        // Now the power is a share of the medic's attack, given as points and no longer as a part
        // of the patient's health.
        Assert.Equal(left + 0.5f * medic.Stats.Attack, hurt.Health.CurrentHealth, 0.1f);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void WhoeverHidesWithoutAnOrderWaitsUntilItIsOver(bool isLed, bool isAuto)
    {
        var hidden = Holder("long-needle");
        // Somebody has to be within sight, or there would be no temptation to shoot and come out
        // of hiding.
        Foe(hidden, 4);
        level.SetControlledCharacter(isLed ? hidden : Holder("cork-rifle"));
        level.Control.IsAuto = isAuto;
        ((ShooterCharacterAbilitySpecialSkillHandlerInvisibility)hidden.Skill!).FillPower();
        level.Control.UseSkill(hidden);
        // Stops a tenth of a second before the skill would end by itself, so if it is already
        // over, something else has ended it.
        for (var time = 0f; time < hidden.Data.skillDuration - 0.1f; time += ShooterLevelManager.StepTime) level.Step();
        Assert.True(hidden.Skill.IsSpecialAbilityActivated);
    }

    [Fact]
    public void EveryPartOfAGrainOfDustCounts()
    {
        // Five foes of 2 points each at 1.2 make 12. Were each 2.4 cut down to 2 on its own, only
        // 10 would be left, so the parts must be kept from one foe to the next.
        level.currencyMultiplier = 1.2f;
        for (var i = 0; i < 5; i++)
        {
            var foe = Foe(level.Players[0], 5);
            foe.Health.PointsWhenDestroyed = 2;
            foe.Health.Kill();
        }
        Assert.Equal(12, level.Coins);
    }

    [Fact]
    public void AFriendComesAlsoWhereNobodyStandsYet()
    {
        var empty = new ShooterLevelManager(Battle("shooter-5").levelStructure!, 7);
        // With an empty squad there is nobody beside whom the guest could be placed, and he must
        // come all the same.
        empty.InstantiatePlayableCharacters([]);
        empty.SpawnAlly("tin-guard");
        Assert.Equal("tin-guard", Assert.Single(empty.Players).Name);
    }

    [Fact]
    public void WhatWasThrownHurtsAgainWhoeverStaysInIt()
    {
        var thrower = Foe(level.Players[0], 5, "foe-burnt-toast");
        thrower.Stats.SetAttack(100);
        var toy = level.Players[0];
        // The same touch serves for the blast and for staying in it, so it has to remember whom it
        // has just hurt.
        var touch = new ShooterDamageOnTouch(thrower.Weapon!) { damage = 100, Blast = AIActionThrow.Radius };
        level.Add(new HomingProjectile(level, touch, thrower.Muzzle, new Vector3(toy.At.X, 0, toy.At.Y), 0.1f, 1));
        Fly(level, 0.15f);
        var afterBlast = toy.Health.CurrentHealth;
        Assert.True(afterBlast < toy.Health.MaximumHealth);
        // Right after the blast, staying costs nothing yet. Sixty steps later the same call hurts
        // again.
        touch.Stay(new Vector3(toy.At.X, 0, toy.At.Y));
        Assert.Equal(afterBlast, toy.Health.CurrentHealth);
        for (var i = 0; i < 60; i++) level.Step();
        // The place is read anew, because the toy may have walked during those steps.
        touch.Stay(new Vector3(toy.At.X, 0, toy.At.Y));
        Assert.True(toy.Health.CurrentHealth < afterBlast);
    }
}
