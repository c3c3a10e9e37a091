/*
 * Puts toys and enemies into shooter levels built from the loaded content and checks what the
 * level, its characters and their guns make of it. The constructor picks the level shooter-1 and
 * keeps its structure in written; Begin starts a level manager on that same structure, and Foe
 * adds one enemy to a running level. Tests that alter the structure or a toy's record do so before
 * the level is made, and then read the result from the level manager or its characters.
 */
using BattleLib;
using Engine;

namespace TinAndThread.Tests;

/// <summary>What an author can write in a level and its toys.</summary>
public sealed class ShooterLevelTests
{
    /// <summary>
    /// xUnit constructs the class anew for each case, so content is loaded again and an edit to a
    /// level or a toy's record does not reach the next case. The static Current is set to the same
    /// object, so code that looks there sees the edits too.
    /// </summary>
    readonly GameDataManager data = GameDataManager.Current = GameContent.Load(new World().Content);
    readonly BattleData battle;
    readonly ShooterLevelStructure written;
    readonly string foe;

    public ShooterLevelTests()
    {
        battle = data.GetBattleDataList().Values.First(static battle => battle.AssetName == "shooter-1");
        written = battle.levelStructure!;
        // Parcels are passed over because killing one opens a blessing choice, which would disturb
        // tests that need a plain enemy.
        foe = written.enemyConfigs.First(static kind => kind.enemyPrefabReference!.brain != ShooterBrainKind.Parcel).configName;
    }

    ShooterLevelManager Begin(params string[] squad)
    {
        var level = new ShooterLevelManager(written, 7);
        // The squad has to be in the level before StartGame, and the order of names becomes the
        // order of Players.
        level.InstantiatePlayableCharacters([.. squad.Select(name => PlayedLevel.Toy(data, name, battle))]);
        level.StartGame();
        return level;
    }

    ShooterCharacter Foe(ShooterLevelManager level, string kind, bool counts = true)
    {
        level.SpawnEntities(new() { enemyConfig = kind, spawnPoint = written.map!.entrances.Keys.First(), countForVictoryDefeat = counts }, 1);
        // The new enemy is taken from the end of the list, so this holds as long as a spawn is
        // added there at once.
        return level.Characters[^1];
    }

    [Fact]
    public void TwoParcelsOpenedByOneBlastHoldTwoChoices()
    {
        var (level, choices) = (Begin("tin-soldier"), 0);
        level.ChoiceWanted = () => choices++;
        ShooterCharacter[] parcels = [Foe(level, "parcel"), Foe(level, "parcel")];
        // Both parcels die without a level step in between, so the second choice has to wait while
        // the first is still open.
        foreach (var parcel in parcels) parcel.Health.Kill();
        for (var opened = 1; opened <= parcels.Length; opened++)
        {
            // In the first round one choice has been asked for, and finishing it must bring up the
            // second, so the count is 2 in the next round. After that the state returns to Wave
            // and the count stays at 2.
            Assert.Equal((opened, ShooterLevelManager.GameState.BlessingChoice), (choices, level.CurrentState));
            level.OnblessingChoiceFinished();
        }
        Assert.Equal((2, 0, ShooterLevelManager.GameState.Wave), (choices, level.CurrentStepIndex, level.CurrentState));
    }

    [Theory]
    [InlineData(false, "volt-robot bear-medic")]
    [InlineData(true, "bear-medic")]
    public void ALevelMayBringToysOfItsOwn(bool ignoresTeam, string expected)
    {
        written.ignorePlayerTeam = ignoresTeam;
        // The level's own toy comes after the player's squad, or stands alone when the team is
        // ignored, and in both cases the first of Players leads.
        written.SceneCharacters.Add(PlayedLevel.Toy(data, "bear-medic", battle));
        var level = Begin("volt-robot");
        Assert.Equal(expected, string.Join(' ', level.Players.Select(static toy => toy.Look)));
        Assert.Equal((level.Players[0], false), (level.Leader, level.Players[^1].IsGuest));
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void AStepWaitsForThoseWhoCount(bool counts, int expected)
    {
        // A foe who counts keeps the KillAll step at index 0. One who does not count leaves nobody
        // to wait for, so a single Step moves on to index 1.
        written.gameSteps[0] = new() { type = ShooterLevelStructure.GameStep.GameStepType.KillAll };
        var level = Begin("tin-soldier");
        Foe(level, foe, counts);
        level.Step();
        Assert.Equal(expected, level.CurrentStepIndex);
    }

    [Fact]
    public void AHitWakesWhoeverIsLightAsleep()
    {
        var sleeper = Foe(Begin("tin-soldier"), foe);
        // Stunned alone is made breakable by a hit. The frozen sleeper therefore stays frozen
        // after the first hit, and is then stunned on top of it; the second hit must bring him
        // back to Normal, not to Frozen.
        sleeper.Data.cancelRules.Add(CharacterConditions.Stunned);
        foreach (var (condition, wakes) in new[] { (CharacterConditions.Frozen, false), (CharacterConditions.Stunned, true) })
        {
            sleeper.ChangeCharacterConditionTemporarily(condition, 9, resetControllerForces: true, disableGravity: false);
            sleeper.Health.Damage(1, null);
            Assert.Equal(wakes, sleeper.Condition == CharacterConditions.Normal);
        }
    }

    /// <summary>For a mistyped one nobody waits.</summary>
    [Theory]
    [InlineData("puppets/moth", "moth")]
    [InlineData("puppets/mouth", "tin-soldier")]
    public void AToyWearsTheFigureThatItsRecordNames(string figure, string look)
    {
        var toy = PlayedLevel.Toy(data, "tin-soldier", battle).unitData!;
        // The figure is changed on the record and not on this toy alone, so the toy of the same
        // name that Begin makes wears it as well.
        toy.battlePrefab = new(figure);
        toy.LoadCharacterPrefab();
        World.Current.Step(0.02);
        // A figure that cannot be found must still count as loaded, or whoever waits for it would
        // wait forever. The toy then shows its usual look.
        Assert.True(toy.IsLoaded());
        Assert.Equal(look, Begin("tin-soldier").Players[0].Look);
    }

    /// <summary>Also when it holds another gun for a while.</summary>
    [Fact]
    public void AToyShootsAsFastAsItsPageSays()
    {
        var unit = PlayedLevel.Toy(data, "tin-soldier", battle);
        // The guns' own figures are read first, as the yardstick for the doubled rate and the
        // halved reload.
        var (usual, special) = (ShooterToys.GunOf(unit)!, ShooterToys.DataOf(unit)!.secondaryWeapon!);
        unit.unitData!.fireRate *= 2;
        unit.unitData.segments.reloadTimeSegments = [.. unit.unitData.segments.reloadTimeSegments.Select(static star => star / 2)];
        // The star stays the same; the call makes the unit work out its values again from the
        // changed record.
        unit.UpdateStarLevel(unit.star);
        // Begin would make a toy of its own, so the level is set up here by hand with the unit
        // that was just recalculated.
        var level = new ShooterLevelManager(written, 7);
        level.InstantiatePlayableCharacters([unit]);
        var toy = level.Players[0];
        Assert.Equal((unit.GetFireRate(), unit.GetReloadTime()), (toy.Weapon!.Rate, toy.Weapon.ReloadTime));
        Assert.Equal((2 * usual.rate, usual.reload / 2), (toy.Weapon.Rate, toy.Weapon.ReloadTime));
        // The second gun is scaled by the same factors and does not take over the first gun's
        // values: a rate of 3 becomes 6, a reload of 2 becomes 1.
        Assert.Equal((2 * special.rate, special.reload / 2), (toy.SecondaryWeapon!.Rate, toy.SecondaryWeapon.ReloadTime));
    }

    [Fact]
    public void AnAirshipMountsTheGunThatItsOwnerBrings()
    {
        var (cannon, lamp) = (PlayedLevel.Toy(data, "cork-cannon", battle), PlayedLevel.Toy(data, "star-lamp", battle));
        // The lamp's gun is put into the cannon's skill, so a gunship that used a fixed gun for
        // the cannon would fail here.
        var own = cannon.GetSkillData(SkillType.ActionA)!.weaponPrefabReference = ShooterToys.DataOf(lamp)!.weapon;
        Assert.Equal(own, new Gunship(Begin("tin-soldier"), [cannon]).WeaponA!.Data);
    }
}
