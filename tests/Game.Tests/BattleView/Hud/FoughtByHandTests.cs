/*
 * Fights staged battles in a headless game with taps, hud calls and now and then a direct call to
 * the runner, and compares what the player sees with what the rules hold. The constructor brings a
 * fresh host to the home screen for every test. A test first sets foeName, blessings, guests or
 * scripts if it needs them, because Start reads them while it builds the battle. Start returns
 * once the first choice is open; Strike and FightUntil carry the fight on from there. At the end
 * Dispose fails a test that has left an error in the log.
 */
using System.Numerics;
using BattleLib;

namespace TinAndThread.Tests;

/// <summary>Battles as a player fights them: with taps on skills, foes and buttons.</summary>
public sealed class FoughtByHandTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create());

    public FoughtByHandTests()
    {
        GameServices.StartAtHome();
        host.AwaitScreen();
    }

    /// <summary>Who is fought; without a name the first foe of all.</summary>
    string foeName = "";
    /// <summary>
    /// The outer list goes by side, the player's first: WhoIsFrozenStandsStill leaves the first
    /// list empty and freezes the foes through the second.
    /// </summary>
    List<List<BlessingData>>? blessings;

    /// <summary>Toys with an ultimate, in place of the one hero without.</summary>
    int guests;
    List<BattleScriptData> scripts = [];

    /// <summary>
    /// Which units count is a set of flags, but secondaryValue is a float, hence the cast. The
    /// duration of 99 outlasts the three rounds of the test that uses it.
    /// </summary>
    static readonly BlessingData faster = new()
    {
        skillData = new()
        {
            targetSide = UnitActionTargetSide.Self,
            skillEffectDatas =
            [
                new()
                {
                    skillEffectData = new()
                    {
                        type = SkillEffectType.UltimateGaugeBuffOnUnitCount, category = SkillEffectCategory.Buff, target = SkillEffectTarget.Self, lineType = LineTypeTarget.FRONT | LineTypeTarget.BACK,
                        dynamicValue = 0.1f, secondaryValue = (float)(SkillEffectUnitCountRule.aliveUnit | SkillEffectUnitCountRule.playerSide), duration = 99,
                    },
                },
            ],
        },
    };

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    /// <summary>
    /// Looked up at each use, so it follows the battle that runs now. Side and Hud hang on it, so
    /// all three need a battle that has begun.
    /// </summary>
    static BattleRunner Runner => BattleRunner.instance!;
    static HumanController Side => Runner.GetHumanController()!;
    static Hud Hud => (Hud)Side.GetHud()!;
    /// <summary>
    /// Null while no popup is open, which several tests take as the sign that the field is free
    /// again.
    /// </summary>
    static ScreenType? OpenPopup => MenuManager.GetInstance()?.ActivePopup?.Data?.screenType;

    public void Dispose()
    {
        // A test that provokes an error on purpose has to check it and clear the log before it
        // ends.
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    BattleLaunchConfig Start(int strength, params int[] wavesOfFoes) => Start(strength, null, wavesOfFoes);

    /// <summary>
    /// Builds one wave for each number, with foes whose hp and attack both equal strength, and
    /// returns when the player may choose. Strength steers the fight: a foe of 1 falls at the first
    /// blow, one of 300 outlives it, and foes of 2000 beat the team. The event data brings the time
    /// limit where a test needs one.
    /// </summary>
    BattleLaunchConfig Start(int strength, EventData? eventData, params int[] wavesOfFoes)
    {
        var data = GameDataManager.Current!;
        // Waves may have empty places, so null is passed over before the name is compared. A name
        // that no foe bears makes First throw.
        var foe = data.GetBattleDataList().Values.SelectMany(battle => battle.GetWaves()).SelectMany(wave => wave.enemies).First(enemy => enemy is not null && (foeName == "" || enemy.unitData?.AssetName == foeName))!.unitData;
        // A wave has a place for every possible unit, and those beyond the count stay null: for
        // Start(20, 1, 2) the first wave holds one foe, the second two. The loot is borrowed from
        // a real battle, so that a win has something to pay.
        var battle = new BattleData
        {
            internalId = 999, loots = data.GetBattleDataList()[1].loots, battleScripts = scripts,
            waves = [.. wavesOfFoes.Select(count => new BattleData.EnemyWave
            {
                enemies = [.. Enumerable.Range(0, GameConstants.maxUnitsPerTeam).Select(i => i < count ? new BattleData.Enemy { unitData = foe, hp = strength, attack = strength, level = 1, starLevel = 1 } : null)],
            })],
        };
        // Borrowed from the first unit on record that has one. With no guests it stays null, and
        // the toy fights without an ultimate.
        var ultimate = guests == 0 ? null : GameContent.ReadRecords(host.World.Content).All<PlayableUnitConfig>().First(static unit => unit.guestUltimate is not null).guestUltimate;
        // Guests of 0 and of 1 both give a team of one; they differ only in the ultimate.
        var team = data.GetPlayableUnitDataList().Values.Take(Math.Max(1, guests)).Select(toy =>
        {
            var hero = new PlayableUnitConfig();
            hero.Init(toy, 1, 10, 1, [], 0);
            hero.guestUltimate = ultimate;
            return hero;
        });
        // The seed is fixed at 7, so that the draws of a test are the same in each run. The last
        // callback answers a request for a new try at once with null, which stands for no error
        // and so lets it begin.
        var launch = new BattleLaunchConfig(battle, [new PlayableWaveReadOnly([.. team])], 7, () => true, answer => answer(null)) { eventData = eventData, blessingToAdds = blessings };
        Scenes.StartBattle(launch);
        host.Until(IsAsked, "the first choice", 3000);
        return launch;
    }

    /// <summary>
    /// The fade counts as well: a side may wait for its player while the picture is still dark.
    /// Without a battle the pattern doesn't match, and the answer is false.
    /// </summary>
    static bool IsAsked() => BattleRunner.instance?.GetHumanController() is { IsWaitingForPlayer: true } && Scenes.fading.IsInStandBy();

    /// <summary>
    /// Waits for a choice, then taps the first living foe with whatever skill is selected. It
    /// doesn't wait for the blow to be over, so callers have to wait for what they want to see.
    /// </summary>
    void Strike()
    {
        host.Until(IsAsked, "a choice", 3000);
        var foe = Runner.GetPlayers()[1].GetUnits().First(unit => !unit.IsDead());
        // The tap goes 60 above the unit's position, at the chest, and through the camera, because
        // the host taps in screen coordinates.
        host.Tap(Side.GetPlayerCamera()!.GetCamera().ToScreen(foe.Transform.WorldPosition - new Vector2(0, 60)));
    }

    /// <summary>
    /// Strikes until the popup is open, 60 times at most. A different popup that stays open lets no
    /// choice come, so the wait inside fails and names what was missing.
    /// </summary>
    void FightUntil(ScreenType popup)
    {
        for (var turn = 0; turn < 60 && OpenPopup != popup; turn++)
        {
            host.Until(() => IsAsked() || OpenPopup == popup, $"a choice or {popup}", 3000);
            // The wait may have ended because of the popup, and then there is nobody left to
            // strike.
            if (OpenPopup != popup) Strike();
        }
        Assert.Equal(popup, OpenPopup);
    }

    [Fact]
    public void TwoWavesAreBeatenAndPay()
    {
        var launch = Start(strength: 20, 1, 2);
        FightUntil(ScreenType.BATTLE_RESULT);
        // Played back before the result is left, while Runner still belongs to this fight.
        RecordedBattle.PlayBack(Runner.Recorder!.Record.ToProto(), launch);
        var loot = ((BattleResultScreen.NavigationData)MenuManager.GetInstance()!.ActivePopup!.Data).loots!;
        Assert.NotEmpty(loot);
        // At least as much, not exactly as much, since the player may have owned some of it
        // before.
        Assert.All(loot, static got => Assert.True(GameDataManager.Current!.GetItemDataList()[got.instanceId].GetQuantity() >= got.quantity));
        host.Tap("CONTINUE");
        host.Tap("CONTINUE");
        host.Until(() => Scenes.CurrentSceneType == SceneType.MENU && Scenes.fading.IsInStandBy(), "home", 1200);
    }

    /// <summary>Each turn draws anew whether the toy may act twice.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void AToyCriesOutOnlyForAnActionThatItHasWon(int chance, bool criesOut)
    {
        const string Cry = "CRY_ENERGIZE";
        // The chance goes into hardValue: with 0 the action is not won, with 1 it is. Only the
        // player's side gets the blessing, so a cry can't come from a foe's own draw.
        blessings =
        [
            [new() { skillData = new() { targetSide = UnitActionTargetSide.Self, skillEffectDatas = [new() { skillEffectData = new()
            {
                type = SkillEffectType.Energize, category = SkillEffectCategory.Buff, target = SkillEffectTarget.Self, hardValue = chance, secondaryValue = 1, duration = 3, ingameText = Cry,
            } }] } }],
            [],
        ];
        Start(strength: 20, 4);
        var hasCried = false;
        // Goes by the turn that the rules count, so a second action won in turn 1 is played here
        // too.
        while (Side.battleLibPlayer.battle.turns == 1)
        {
            Strike();
            host.Until(() =>
            {
                // Looked for at every check of the wait and kept once found, because the words may
                // be gone again when the next choice opens.
                hasCried |= IsSaid(Cry);
                return IsAsked();
            }, "the next choice", 3000);
        }
        Assert.Equal(criesOut, hasCried);
    }

    /// <summary>Of the toy that fights here.</summary>
    static IEnumerable<SkillFxWithTarget> Visuals => GameDataManager.Current!.GetPlayableUnitDataList().Values.First().skills.actionSkills[0]!.skillList.Select(static skill => skill!.skillFxData.skillFxList[0]);

    /// <summary>The battle would wait for a visual that nobody plays.</summary>
    [Theory, InlineData(SkillFxTarget.launcher_team), InlineData(SkillFxTarget.world)]
    public void ASkillIsPlayedWhereverItsRecordWantsItToBeSeen(SkillFxTarget place)
    {
        // The record is changed before Start, so that the battle plays the skill with the new
        // target.
        foreach (var visual in Visuals) visual.target = place;
        Start(strength: 300, 1);
        Strike();
        // Turn 2 can come only if the battle has stopped waiting for the visual of the blow.
        host.Until(static () => Runner.GetNumberTurn() > 1, "the next turn", 3000);
    }

    [Fact]
    public void ASkillWhoseRecordLetsItWaitIsSeenAllTheSame()
    {
        foreach (var visual in Visuals) visual.delay = 0.5f;
        Start(strength: 300, 1);
        Strike();
        // The wait also ends when the turn leaves the player, so a blow that nobody saw fails at
        // the assertion below and not by a timeout.
        host.Until(() => IsSeen() || !Side.isMyTurn, "the blow", 3000);
        Assert.True(IsSeen());
        host.Until(static () => Runner.GetNumberTurn() > 1, "the next turn", 3000);

        // A play without targets doesn't count, for then nobody on the field is shown to be hit.
        bool IsSeen() => host.World.Scenes.All<SkillPlay>().Any(static play => play.Targets.Count > 0);
    }

    [Fact]
    public void AThiefIsGladOnlyOfWhatHeHasFound()
    {
        const string Cry = "CRY_STEAL";
        Start(strength: 20, 1);
        var foe = Runner.GetPlayers()[1].GetUnits().First();
        var (from, on) = (Side.GetUnits().First().battleLibUnit.unitSlot!, foe.battleLibUnit.unitSlot!);
        // Applies a theft in the rules and then tells the hud of it, as two separate steps, so the
        // cry has to depend on what the theft has really taken.
        bool IsGladOfATheft()
        {
            var theft = new SkillEffectSteal(Rules(new() { type = SkillEffectType.Steal, hardValue = 1, secondaryValue = (float)SkillEffectCategory.Other, ingameText = Cry }), from, on, null);
            theft.Apply(on);
            Hud.OnUnitReceiveSkill(foe, theft);
            return IsSaid(Cry);
        }
        // The theft without booty has to come first: IsSaid searches the whole field, and a cry
        // left over from a success would be found here.
        Assert.False(IsGladOfATheft());
        // Now the foe carries one effect of the category that the theft looks for.
        foe.battleLibUnit.AttachSkillEffect(SkillEffectBuilder.Build(Rules(new() { type = SkillEffectType.AttackModifier, category = SkillEffectCategory.Other, duration = 2 }), on, on, null)!);
        Assert.True(IsGladOfATheft());
    }

    /// <summary>Each turn draws anew, and what was won before it is gone.</summary>
    [Fact]
    public void AToyIsGladOnlyOfAnActionInItsTurn()
    {
        const string Cry = "CRY_ENERGIZE";
        Start(strength: 20, 1);
        // The foe comes first, since a cry of the toy would still hang over the field. It is the
        // player's turn, so the foe gains no action from the same effect that serves the toy in
        // the next check.
        Assert.False(IsGladOfAnAction(Runner.GetPlayers()[1].GetUnits().First()));
        Assert.True(IsGladOfAnAction(Side.GetUnits().First()));

        bool IsGladOfAnAction(Unit unit)
        {
            var place = unit.battleLibUnit.unitSlot!;
            var energize = new SkillEffectEnergize(Rules(new() { type = SkillEffectType.Energize, hardValue = 1, secondaryValue = 1, duration = 2, ingameText = Cry }), place, place, null);
            energize.Apply(place);
            Hud.OnUnitReceiveSkill(unit, energize);
            return IsSaid(Cry);
        }
    }

    /// <summary>One that can do nothing passes by itself, a little later than an impatient player.</summary>
    [Fact]
    public void TheTurnStaysWithWhomThePlayerHasHandedItTo()
    {
        // Three are needed: the one who begins, the one who can do nothing, and one to whom the
        // player can hand the turn after that.
        guests = 3;
        Start(strength: 20, 1);
        var first = Side.selectedUnit!;
        // Asks for the toy that the next swap will reach, so that the stun hits the right one.
        var helpless = Side.GetNextUnit(Side.currentUnitIndex + 1, true).Unit!;
        var place = helpless.battleLibUnit.unitSlot!;
        helpless.battleLibUnit.AttachSkillEffect(SkillEffectBuilder.Build(Rules(new() { type = SkillEffectType.Stun, category = SkillEffectCategory.Debuff, duration = 3 }), place, place, null)!);
        // The swap still lands on the stunned toy, which would pass by itself after a while. Ten
        // frames later the player swaps on, before that has happened.
        Hud.OnSwapButton(true);
        Assert.Equal(helpless, Side.selectedUnit);
        host.Run(10);
        Hud.OnSwapButton(true);
        var chosen = Side.selectedUnit!;
        Assert.True(chosen != first && chosen != helpless);
        var starts = 0;
        // Counts the actions that begin from here on. A belated pass of the stunned toy would show
        // as a start or as another selection, so both are checked after two seconds.
        Side.OnUnitActionStartEvent += () => starts++;
        host.RunSeconds(2);
        Assert.Equal((chosen, 0, true), (Side.selectedUnit, starts, IsAsked()));
    }

    /// <summary>The first one's step is over before the player has lifted his finger.</summary>
    [Fact]
    public void WhoFollowsOneTooAfraidToActCanChooseASkill()
    {
        guests = 2;
        Start(strength: 300, 1);
        // The toy that begins is kept, because the wait below has to tell its turn from that of
        // its neighbour.
        var afraid = Side.selectedUnit!;
        var place = afraid.battleLibUnit.unitSlot!;
        afraid.battleLibUnit.AttachSkillEffect(SkillEffectBuilder.Build(Rules(new() { type = SkillEffectType.Fear, category = SkillEffectCategory.Debuff, secondaryValue = 1, duration = 3 }), place, place, null)!);
        Strike();
        host.Until(() => IsAsked() && Side.selectedUnit != afraid, "the next one", 600);
        // Gives the buttons a second to come in, so that the checks see their final state.
        host.RunSeconds(1);
        // A group that blocks input is one that takes taps, so this is the sign that the skills
        // can be chosen.
        Assert.True(((HudPlayerActionbutton)Hud.GetActionButton(SkillType.ActionA)!).Get<CanvasGroup>()!.BlocksInput);
        Assert.Contains(host.World.Scenes.All<HudActionIcon>(), static icon => icon.Shown is not null);
    }

    /// <summary>It may just be answering a blow from afar.</summary>
    [Fact]
    public void WhoeverTurnsAutoBattleOffCanChooseASkill()
    {
        Start(strength: 300, 1);
        // Marks the toy as busy while auto battle goes on and off again, and frees it only
        // afterwards. The skills have to come back although the toy could not act when the button
        // was pressed.
        Side.selectedUnit!.actionRunning = true;
        Hud.OnAutoBattleButton();
        host.Run(20);
        Hud.OnAutoBattleButton();
        Side.selectedUnit.actionRunning = false;
        host.Run(20);
        // Full opacity means that the button has come back entirely, not that it is still fading
        // in.
        Assert.Equal(1, ((HudPlayerActionbutton)Hud.GetActionButton(SkillType.ActionA)!).Get<CanvasGroup>()!.Opacity);
    }

    /// <summary>Also after it has come to the field, and after it has got out of the way.</summary>
    [Fact]
    public void WhoIsFrozenStandsStill()
    {
        var ice = new SkillEffectData { type = SkillEffectType.Freeze, category = SkillEffectCategory.Debuff, target = SkillEffectTarget.Self, duration = 3 };
        // Given as a blessing, the ice is there from the start, before any blow has been struck.
        blessings = [[], [new() { skillData = new() { targetSide = UnitActionTargetSide.Self, skillEffectDatas = [new() { skillEffectData = ice }] } }]];
        Start(strength: 300, 1);
        var foe = Runner.GetPlayers()[1].GetUnits().First();
        // IsIdling tells whether the idle movement runs, so false is what a frozen foe must show.
        Assert.False(foe.GetSkeleton()!.IsIdling);
        var place = foe.battleLibUnit.unitSlot!;
        // A skill that misses makes the foe step aside. It moves for that short time, and a second
        // later the ice must hold it again.
        foe.ApplySkillFail(new(null, null, Rules(ice), place, place, false));
        host.Run(5);
        Assert.True(foe.GetSkeleton()!.IsIdling);
        host.RunSeconds(1);
        Assert.False(foe.GetSkeleton()!.IsIdling);
        // Whoever has won is glad all the same.
        Runner.GetPlayers()[1].PlayUnitVictory();
        // Four seconds are longer than the step aside took, so a freeze that came back after the
        // cheer would be seen.
        host.RunSeconds(4);
        Assert.True(foe.GetSkeleton()!.IsIdling);
    }

    /// <summary>
    /// Turns a record of the game into the form that the rules work with, by way of the wrapper
    /// that can also carry a chance.
    /// </summary>
    static BattleLib.SkillEffectData Rules(SkillEffectData record) => new SkillEffectDataWithChance { skillEffectData = record }.GenerateBattleLibSkillEffect();

    /// <summary>
    /// Labels show the translated text, so the key is translated before it is compared. The search
    /// covers all the words on the field, whoever they float over; a test that expects silence must
    /// ask before the same words have been said.
    /// </summary>
    bool IsSaid(string key) => host.World.Scenes.All<HudTextDisplayer>().Any(words => words.Texts.Values.Any(word => word.textMesh.Text == TextProvider.GetText(key)));

    /// <summary>While a number still collects hits, and however soon the next name follows.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(20)]
    public void TextsOverOneFoeMakeRoomForEachOther(int framesBetween)
    {
        Start(strength: 300, 1);
        var foe = Runner.GetPlayers()[1].GetUnits().First();
        // Not the last hit, so the number stays open for more and is still there when the names
        // arrive.
        Hud.OnUnitReceiveDamage(foe, new(SkillEffectType.Damage, 5, UnitDamageInfo.DamageStrength.SMALL, false, 0, isLastHit: false, null, null) { hpChange = -5 }, false, 0);
        for (var name = 0; name < 3; name++)
        {
            Hud.ShowSkillName(foe.battleLibUnit.GetSkillFromType(SkillType.ActionA)!, foe);
            // With 0 no frame runs between the names, so all three are asked for within the same
            // frame; 4 and 20 let the earlier ones rise first.
            Look(framesBetween);
        }
        Look(60);

        void Look(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                host.Run();
                var heights = host.World.Scenes.All<HudTextDisplayer>().Select(static text => text.moving.Transform.WorldPosition.Y / Canvas.PixelsPerUnit).Order().ToList();
                // The heights are sorted, so each text is compared with the next one above it:
                // 100, 150 and 185 would fail, because the last two are only 35 apart. A single
                // text has no neighbour and passes. The check runs in every frame, not just when
                // the texts have come to rest.
                Assert.All(heights.Zip(heights.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 40));
            }
        }
    }

    /// <summary>Whoever closes the window after the last blow has won.</summary>
    [Fact]
    public void AWinIsSavedBeforeAnybodyCheers()
    {
        Start(strength: 20, 1);
        // The whole save is kept as it was, so that any change made by the win can be seen.
        var before = UserHelper.GetAccountLocalSave();
        // Stops as soon as the end is registered, which comes before the result is shown. That gap
        // is what the test is about.
        while (!Runner.IsEndRegistered())
        {
            Strike();
            host.Until(() => IsAsked() || Runner.IsEndRegistered(), "the answer", 3000);
        }
        // The save has changed while no popup is open yet, so closing the window now would lose
        // nothing.
        Assert.NotEqual(before, UserHelper.GetAccountLocalSave());
        Assert.Null(OpenPopup);
    }

    /// <summary>A script that says nothing of its size means the usual one.</summary>
    [Theory]
    [InlineData("Pause", ArrowTargetType.Button)]
    [InlineData("Enemy_1", ArrowTargetType.Unit)]
    public void AnArrowOfAScriptIsSeen(string target, ArrowTargetType type)
    {
        Start(strength: 20, 1);
        // A fresh record with only the rotation set stands for a script without a size.
        var displacement = new BattleScriptActionData().transform;
        displacement.rotation = new(0, 0, 90);
        // The pointer picture may already be on the hud, so the arrows from before are remembered,
        // and only the new one is judged.
        HashSet<SceneObject> before = [.. Arrows()];
        Runner.DisplayTutorialArrow(target, displacement, type);
        var arrow = Assert.Single(Arrows(), arrow => !before.Contains(arrow));
        Assert.Equal((Vector2.One, 90), (arrow.Transform.Scale, arrow.Transform.Rotation));

        // The picture's parent is returned, because that is the object which carries scale and
        // rotation.
        static IEnumerable<SceneObject> Arrows() => Hud.Object.All<Image>().Where(static image => image.Picture == Pictures.Get("ui/pointer")).Select(static image => image.Object.Parent!);
    }

    /// <summary>Who is about to do the worst, and of which element: for foes as for friends, wave by wave, also where all wind up faster.</summary>
    [Theory]
    [InlineData(false, 150, 1)]
    [InlineData(true, 60, 2)]
    public void GaugesAndElementsAreThoseOfTheField(bool isFaster, int strength, int foes)
    {
        // This foe has an ultimate; the plain first foe need not have one, and then there would be
        // no gauge to compare.
        foeName = "can-king";
        // Both sides wind up faster, since the hud has to follow the gauges of foes and friends
        // alike.
        if (isFaster) blessings = [[faster], [faster]];
        var launch = Start(strength, foes, 2);
        // Set when the battle already runs, so it needs the new try in the next line to take
        // effect.
        launch.battle.initialUltimateGaugeValue = 3;
        Runner.RetryBattle();
        for (var turn = 0; turn < 3; turn++)
        {
            host.Until(IsAsked, "a choice", 3000);
            // Gives the hud time to catch up with the rules before the two gauges are compared.
            host.RunSeconds(1.5f);
            Assert.True(Runner.GetPlayers()[1].GetUnits().All(static unit => unit.HasUltimate()));
            // Equal to three decimal places, since both are fractions that have come about by
            // different ways.
            Assert.All(Runner.GetPlayers().SelectMany(static side => side.GetUnits()).Where(static unit => unit.HasUltimate()), static unit => Assert.Equal(unit.GetUltimateGauge(), Hud.GetUltimateSkillEnergy(unit), 3));
            Strike();
        }
    }

    /// <summary>However close they stand together.</summary>
    [Fact]
    public void WhoIsPointedAtIsMeant()
    {
        // A full side stands closest together, which is where a neighbour's click area could get
        // in the way.
        Start(strength: 300, GameConstants.maxUnitsPerTeam);
        var camera = Side.GetPlayerCamera()!.GetCamera();
        Assert.All(Runner.GetPlayers().SelectMany(side => side.GetUnits()), unit =>
        {
            var chest = camera.ToScreen(unit.Transform.WorldPosition - new Vector2(0, 60));
            // The same unit object is demanded, because the foes are all alike in their data.
            Assert.Same(unit, Side.GetUnitUnderSelector(new Vector3(chest, 0))?.unitOnSpot);
        });
    }

    [Fact]
    public void WhoIsGoneTakesNoClickMeantForTheOneBehind()
    {
        Start(strength: 20, 2);
        var foes = Runner.GetPlayers()[1].GetUnits().ToList();
        Strike();
        // To be dead in the rules is not enough; the wait lasts until the fallen foe's figure has
        // been put away.
        host.Until(() => foes[0].GetUnitGraphObject()!.IsActive == false, "an empty place", 900);
        // Moves the click area of the living foe up against the empty place, 40 above it, so that
        // a tap at the fallen one's chest could be meant for either.
        foes[1].slotSelecter!.Transform.WorldPosition = foes[0].slotSelecter!.Transform.WorldPosition - new Vector2(0, 40);
        var chest = Side.GetPlayerCamera()!.GetCamera().ToScreen(foes[0].slotSelecter!.Transform.WorldPosition - new Vector2(0, 60));
        Assert.Same(foes[1], Side.GetUnitUnderSelector(new Vector3(chest, 0))?.unitOnSpot);
    }

    [Fact]
    public void TheRingIsOnWhomAClickHitsAlsoWhenTheCameraMovesOrAPauseEnds()
    {
        Start(strength: 300, 2);
        // Two seconds let the field come to rest, since the pointer is placed by positions taken
        // now.
        host.RunSeconds(2);
        var camera = Side.GetPlayerCamera()!.GetCamera();
        var foes = Runner.GetPlayers()[1].GetUnits().ToList();
        // A skill is chosen first, so that there is something to aim and a foe can be marked.
        host.Tap((HudPlayerActionbutton)Hud.GetActionButton(SkillType.ActionA)!);
        host.World.Input.Move(Input.Mouse, camera.ToScreen(foes[0].Transform.WorldPosition - new Vector2(0, 60)));
        host.Run(2);
        Assert.Equal([true, false], foes.Select(IsMarked));
        // Moves the camera by the distance between the two foes while the pointer stays where it
        // is. The second foe is now under it, so the ring has to follow the view and not just the
        // movements of the mouse.
        camera.Transform.WorldPosition += foes[1].Transform.WorldPosition - foes[0].Transform.WorldPosition;
        host.Run(2);
        Assert.Equal([false, true], foes.Select(IsMarked));

        Hud.OnPauseButton();
        host.RunSeconds(1);
        // The pointer moves while the battle is paused. After the pause the ring must be on the
        // foe under it, without a further movement.
        host.World.Input.Move(Input.Mouse, camera.ToScreen(foes[0].Transform.WorldPosition - new Vector2(0, 60)));
        host.RunSeconds(1);
        MenuManager.GetInstance()!.ActivePopup!.OnReturnButton();
        host.RunSeconds(1);
        Assert.Equal([true, false], foes.Select(IsMarked));

        static bool IsMarked(Unit foe) => foe.GetVisualConfig()!.rings.Exists(static ring => ring.IsEnabled);
    }

    [Fact]
    public void ALostTeamIsWoundUpOnceAndMayTryAgain()
    {
        var launch = Start(strength: 2000, 1);
        FightUntil(ScreenType.BATTLE_REVIVE_POPUP);
        // Back must not answer a question that decides the battle.
        host.Press(Key.Back);
        Assert.Equal(ScreenType.BATTLE_REVIVE_POPUP, OpenPopup);
        PopupManager.NotifyUser("Over the middle of the question");
        // The notice has to lie in the middle, over the popup, so its X is 0.
        Assert.Equal(0, host.World.Scenes.All<UiNotification>().Last().Rect.Position.X);
        host.Tap("WIND_UP");
        // The revival is paid for by a sponsor's card, and the toys rise only after that has been
        // closed.
        host.Tap("SPONSOR_CLOSE");
        host.Until(IsAsked, "the turn of those who rise", 3000);
        // The share of hp comes from the revival's own blessing: with 0.5, a toy of 1,000 hp would
        // rise with 500. A deviation of 1 is allowed for rounding.
        var share = GameDataManager.Current!.blessingForRevive!.skillData!.skillEffectDatas[0].skillEffectData.dynamicValue;
        Assert.All(Runner.GetPlayers()[0].GetUnits(), unit => Assert.Equal(unit.battleLibUnit.GetTotalStats().hp * share, unit.battleLibUnit.currentHp, 1f));
        // The second defeat has to lead straight to the result. If the question came once more, no
        // choice would open and the wait would fail.
        FightUntil(ScreenType.BATTLE_RESULT);
        RecordedBattle.PlayBack(RecordedBattle.Of(Runner), launch);
        // It lies where the last foe stood.
        host.RunSeconds(2);
        host.Tap("BATTLE_AGAIN");
        host.Until(IsAsked, "the battle begins anew", 3000);
        Assert.Equal((1, null), (Runner.GetNumberTurn(), OpenPopup));

        // Once an evening.
        FightUntil(ScreenType.BATTLE_RESULT);
    }

    /// <summary>"Again" comes to lie where he has just given up, and has its price.</summary>
    [Fact]
    public void WhoTapsOnWhileHeGivesUpBeginsNoFight()
    {
        var tries = 0;
        // Replaces the callback that grants a new try with one that counts, so that each start of
        // a fight would be noticed.
        Start(strength: 2000, 1).restartBattle = answer =>
        {
            tries++;
            answer(null);
        };
        FightUntil(ScreenType.BATTLE_REVIVE_POPUP);
        host.RunSeconds(1);
        // The spot is measured once, while GIVE_UP lies there. Whatever the following popups put
        // in its place gets the same taps.
        var place = ScreenReader.Middle(MenuManager.GetInstance()!.ActivePopup!.Object.All<Button>().First(static button => button.Label?.Key == "GIVE_UP"));
        // Forty taps with 0.3 seconds after each make at least 12 seconds of impatience, long
        // enough for the result to come up under the finger.
        for (var i = 0; i < 40; i++)
        {
            host.Tap(place);
            host.RunSeconds(0.3f);
        }
        Assert.Equal((0, ScreenType.BATTLE_RESULT), (tries, OpenPopup));
        // Who has calmed down means it.
        host.RunSeconds(0.5f);
        // With the 0.3 seconds after the last tap this makes 0.8 without a touch, and now the same
        // spot begins a new try.
        host.Tap(place);
        Assert.Equal(1, tries);
    }

    [Fact]
    public void ADefeatOfTheStoryIsNotForSale()
    {
        Start(strength: 300, 1);
        // The flag says that the story wants this defeat. FightUntil would fail at the question
        // about a revival, so reaching the result proves that it was not asked.
        Runner.ScriptRunner!.SetDefeatFlag();
        FightUntil(ScreenType.BATTLE_RESULT);
    }

    [Fact]
    public void ANewTryIsInTheHandsOfThePlayer()
    {
        Start(strength: 300, 1);
        // Auto battle and a ban on the player's actions are both left over from the old try. If
        // either survived the new start, the first turn would not be put to the player.
        Side.SetAutoBattle(true);
        Runner.PreventPlayerAction(true);
        Runner.RetryBattle();
        host.Until(IsAsked, "the first turn once more", 3000);
        // A real tap shows that the ban is gone in the hud too, not just in the state that IsAsked
        // reads.
        Strike();
        host.Until(() => IsAsked() && Runner.GetNumberTurn() > 1, "the next turn", 3000);
    }

    /// <summary>Who doesn't keep auto battle chooses again after a new start.</summary>
    [Fact]
    public void AutoBattleEndsWithTheOldTry()
    {
        Start(strength: 300, 1);
        // Set explicitly, because what the player wants to keep decides whether auto battle
        // outlives a new start.
        UserHelper.SetAutoModeKeepForBattleSave(false);
        host.Tap("AUTO");
        Runner.RetryBattle();
        host.Until(IsAsked, "the first turn once more", 3000);
        // Half a second at 60 frames for the buttons to settle after the choice has opened.
        host.Run(30);
        Assert.Equal(AutoModeButton.AutoState.MANUAL, Hud.autoButton.CurrentState);
        Assert.True(((HudPlayerActionbutton)Hud.GetActionButton(BattleLib.SkillType.ActionA)!).Get<CanvasGroup>()!.BlocksInput);
    }

    [Fact]
    public void WhatAScriptHasForbiddenInOneTryIsFreeInTheNext()
    {
        Start(strength: 300, 1);
        Runner.PreventAutoModeForBattle();
        // SwitchAutoBattle reports whether auto battle runs afterwards, so false here means that
        // the ban holds.
        Assert.False(Hud.SwitchAutoBattle());
        Runner.RetryBattle();
        host.Until(IsAsked, "the first turn once more", 3000);
        Assert.True(Hud.SwitchAutoBattle());
    }

    /// <summary>The battle that runs can still be won.</summary>
    [Fact]
    public void NobodyLosesHisBattleToATryThatAnEndedEventRefuses()
    {
        var launch = Start(strength: 20, 1);
        // Puts the battle into a region of a seasonal event that is over, so that the game has a
        // reason to refuse a new try.
        launch.battle.regionDataId = GameDataManager.Current!.GetRegistryEventData().Records.OfType<SeasonalEventData>().First().Regions.First().internalId;
        // Asks the game's own battle service and hands on its error; only a null would let the new
        // try begin.
        launch.restartBattle = done => BattleNetworkHelper.StartBattle(new(), launch.battle, answer => done(answer!.error));
        Hud.OnPauseButton();
        host.Tap("BATTLE_AGAIN");
        // The first tap only asks whether the player means it, this one confirms.
        host.Tap("BATTLE_AGAIN");
        host.Until(() => host.Shows(TextProvider.GetText("EVENT_BATTLES_OVER")), "the player is told", 60);
        // The refusal must come before the running battle is given up, otherwise there would be
        // nothing to resume below.
        Assert.False(Runner.IsEndRegistered());
        host.RunSeconds(1);
        host.Tap("OK");
        host.Tap("RESUME");
        FightUntil(ScreenType.BATTLE_RESULT);
    }

    /// <summary>Few stand near, in the second try as in the first.</summary>
    [Fact]
    public void ANewTryIsSeenFromAsNear()
    {
        Start(strength: 20, 1);
        var camera = Side.GetPlayerCamera()!.GetCamera();
        host.RunSeconds(1);
        // Taken a second after the choice has opened, when the camera has come to rest, and
        // compared at the same moment of the second try.
        var first = (camera.Height, camera.Transform.WorldPosition);
        Runner.RetryBattle();
        // Some frames pass first, so that IsAsked doesn't mistake the choice of the old try for
        // that of the new one.
        host.Run(60);
        host.Until(IsAsked, "the first choice of the new try", 3000);
        host.RunSeconds(1);
        Assert.Equal(first, (camera.Height, camera.Transform.WorldPosition));
    }

    [Fact]
    public void PausedAndGivenUp()
    {
        Start(strength: 300, 1);
        // The screen is kept awake for as long as the battle runs, and may go dark in a pause.
        Assert.True(host.World.Screen.StaysAwake);
        Hud.OnPauseButton();
        var turn = Runner.GetNumberTurn();
        host.RunSeconds(3);
        // Three seconds have gone by, yet the turn is the same and time stands at 0.
        Assert.Equal((0f, turn, false), (Runner.GetTimeScale(), Runner.GetNumberTurn(), host.World.Screen.StaysAwake));
        host.Tap("RESUME");
        host.Run(3);
        Assert.Equal((1, true), (Runner.GetTimeScale(), host.World.Screen.StaysAwake));
        Hud.OnPauseButton();
        host.Tap("GIVE_UP");
        // GIVE_UP only puts the question; CANCEL must lead back to the pause and leave the battle
        // as it was.
        host.Tap("CANCEL");
        host.Run(3);
        Assert.Equal((ScreenType.BATTLE_PAUSE_POPUP, false), (OpenPopup, Runner.IsEndRegistered()));
        host.Tap("GIVE_UP");
        // The second tap confirms, and only now may the battle end.
        host.Tap("GIVE_UP");
        host.Until(() => OpenPopup == ScreenType.BATTLE_RESULT, "the result", 600);
        host.Tap("BATTLE_LEAVE");
        host.Until(() => Scenes.CurrentSceneType == SceneType.MENU && Scenes.fading.IsInStandBy(), "home", 1200);
    }

    [Fact]
    public void BegunAnewFromThePause()
    {
        Start(strength: 300, 1, 1);
        Strike();
        // Waits for turn 2, so that the fall back to turn 1 can be told from a battle that simply
        // went on.
        host.Until(() => IsAsked() && Runner.GetNumberTurn() > 1, "the second turn", 3000);
        Hud.OnPauseButton();
        host.Tap("BATTLE_AGAIN");
        host.Tap("BATTLE_AGAIN");
        host.Until(() => IsAsked() && Runner.GetNumberTurn() == 1, "the first turn once more", 3000);
        // Full hp on both sides shows that the blows of the old try have left no trace.
        Assert.All(Runner.GetPlayers().SelectMany(side => side.GetUnits()), static unit => Assert.Equal(unit.battleLibUnit.GetTotalStats().hp, unit.battleLibUnit.currentHp));
        Strike();
        host.Until(() => Runner.GetNumberTurn() > 1, "the battle goes on", 3000);
    }

    /// <summary>Pauses count, and say so.</summary>
    [Fact]
    public void TimeRunsOut()
    {
        // The limit of 20 seconds comes with the event.
        Start(strength: 300, new PvpEventData { battleTimeLimit = 20 }, 1);
        Strike();
        host.Until(IsAsked, "the next choice", 3000);
        Hud.OnPauseButton();
        Assert.True(host.Shows(TextProvider.GetText("PAUSE_CLOCK")));
        // Leaves a question open on top of the pause, so the end of the time meets two popups and
        // not one.
        host.Tap("GIVE_UP");
        host.RunSeconds(20);
        // Exactly one popup may be left: the result has to replace the pause and the question, or
        // the player would find them again behind it.
        Assert.Equal(BattleResultScreen.NavigationData.Result.TIMEOUT, Assert.IsType<BattleResultScreen.NavigationData>(Assert.Single(MenuManager.GetInstance()!.CurrentSceneHistory.Popups).Data).result);
        Assert.True(host.Shows(TextProvider.GetText("PVP_TIME_OUT")));
        // The clock has felled nobody.
        Assert.True(MenuManager.GetInstance()!.ActivePopup!.Object.All<Figure>().First().IsIdling);
    }

    /// <summary>As the card of a skill may, when a toy that can't act hands on the last turn.</summary>
    [Fact]
    public void WhatLiesOpenAtTheEndKeepsNobodyInTheBattle()
    {
        Start(strength: 1, 1);
        Strike();
        // Opened right after the last blow, so that it lies in the way when the result is due.
        PopupManager.OpenPopup(new ConfirmPopupData("", "", static () => { }));
        host.Until(static () => OpenPopup == ScreenType.BATTLE_RESULT, "the result", 3000);
        host.RunSeconds(5);
        // Back must act on the result and lead home, not on something left behind it.
        host.Press(Key.Back);
        host.Until(static () => Scenes.CurrentSceneType == SceneType.MENU && Scenes.fading.IsInStandBy(), "home", 1200);
    }

    [Fact]
    public void WhoStrikesTheLastBlowInTimeHasWon()
    {
        Start(strength: 1, new PvpEventData { battleTimeLimit = 20 }, 1);
        // The timer counts whole seconds, so it shows 0 while the last one still runs. Another 0.8
        // seconds bring the blow close to the very end.
        host.Until(static () => Runner.GetCurrentBattleTimer() == 0, "the last second", 3000);
        host.RunSeconds(0.8f);
        Strike();
        host.Until(static () => OpenPopup == ScreenType.BATTLE_RESULT, "the result", 3000);
        // The time runs out while the blow is still being played, but it was struck before that,
        // so the result is a victory and not a timeout.
        Assert.Equal(BattleResultScreen.NavigationData.Result.VICTORY, ((BattleResultScreen.NavigationData)MenuManager.GetInstance()!.ActivePopup!.Data).result);
    }

    /// <summary>Nor does the card that is watched for it.</summary>
    [Fact]
    public void TheOfferToGoOnTakesNoTime()
    {
        Start(strength: 2000, new PvpEventData { battleTimeLimit = 60 }, 1);
        FightUntil(ScreenType.BATTLE_REVIVE_POPUP);
        var left = Runner.GetCurrentBattleTimer();
        // More than the whole limit of 60 seconds, so the clock must have stood still while the
        // question was open.
        host.RunSeconds(100);
        host.Tap("WIND_UP");
        host.Tap("SPONSOR_CLOSE");
        host.Run(2);
        // The two frames after the card may cost a moment, hence a margin of 2 seconds. The upper
        // bound makes sure that the revival gives no time away.
        Assert.InRange(Runner.GetCurrentBattleTimer(), left - 2, left);
    }

    [Fact]
    public void SkillsGoWithTheTurnAlsoOfWhoCouldNotAct()
    {
        Start(strength: 300, 1);
        Strike();
        var hero = Runner.GetPlayers()[0].GetUnits().First().battleLibUnit;
        var stun = new SkillEffectData { type = SkillEffectType.Stun, category = SkillEffectCategory.Debuff, duration = 3 }.GenerateBattleLibSkillEffect();
        // The stun comes after the toy's own blow, so it takes away the second turn, in which the
        // toy never gets to choose.
        hero.AttachSkillEffect(SkillEffectBuilder.Build(stun, hero.unitSlot!, hero.unitSlot!, null)!);
        // Waits for the foes' half of turn 2, which follows the one that the stunned toy had to
        // let pass.
        host.Until(static () => Runner.GetNumberTurn() == 2 && Runner.GetPlayers()[1].isMyTurn, "the second turn of the foes", 3000);
        host.RunSeconds(0.3f);
        // The button must not take taps any more, although no action of the player has closed the
        // turn.
        Assert.False(((HudPlayerActionbutton)Hud.GetActionButton(SkillType.ActionA)!).Get<CanvasGroup>()!.BlocksInput);
    }

    /// <summary>The choice ends with whom it was for, and with auto battle.</summary>
    [Fact]
    public void AutoBattleKeepsToTheUltimateThatThePlayerChooses()
    {
        guests = 2;
        var launch = Start(strength: 300, 2);
        var (first, second) = (Runner.GetPlayers()[0].GetUnits().First(), Runner.GetPlayers()[0].GetUnits().Last());
        host.Tap("AUTO");
        Choose(second);
        // Locked means that auto battle may not use this ultimate. Choosing the second toy's
        // reserves the turn for it by locking the first one's.
        Assert.Equal((true, false), (IsLocked(first), IsLocked(second)));
        // Tapping the same toy again takes the choice back, so that neither is locked.
        Choose(second);
        Assert.Equal((false, false), (IsLocked(first), IsLocked(second)));
        Choose(first);
        Assert.Equal((false, true), (IsLocked(first), IsLocked(second)));
        // With auto battle its choice goes too, otherwise a lock would still be there when it is
        // turned on again.
        host.Tap("AUTO");
        Assert.Equal((false, false), (IsLocked(first), IsLocked(second)));
        host.Tap("AUTO");
        Choose(first);
        host.Until(static () => OpenPopup is ScreenType.BATTLE_RESULT or ScreenType.BATTLE_REVIVE_POPUP, "the end", 60 * 300);
        // The choices were made in the midst of the fight, so the recording has to hold them for
        // the playback to come out the same.
        RecordedBattle.PlayBack(Runner.Recorder!.Record.ToProto(), launch);

        void Choose(Unit unit)
        {
            host.Tap(Side.GetPlayerCamera()!.GetCamera().ToScreen(unit.Transform.WorldPosition - new Vector2(0, 60)));
            host.Run(2);
        }

        // Read from the rules, not from the hud, since it is the rules that auto battle asks.
        static bool IsLocked(Unit unit) => unit.battleLibUnit.IsSkillLokedFromAI(SkillType.Ultimate);
    }

    /// <summary>A script may wind a toy up when the player already chooses for it.</summary>
    [Fact]
    public void AnUltimateCanBeChosenAsSoonAsItIsReady()
    {
        guests = 1;
        Start(strength: 300, 1);
        // The gauge isn't full yet, so the tap must change nothing.
        host.Tap(Hud.ultimateButton);
        Assert.False(Hud.ultimateButton.IsSelected);
        // Fills the gauge while the choice is already open. The button has to notice that now, not
        // only at the next turn.
        Runner.AddCustomSkillEnergy(GameConstants.ultimateSkillGaugeSize, null);
        host.Tap(Hud.ultimateButton);
        Assert.True(Hud.ultimateButton.IsSelected);
    }

    [Fact]
    public void AutoBattleIsKeptFromWhenThePlayerAsksForIt()
    {
        // Begins from a known setting, so that the final check can only be met by the tap in the
        // pause.
        UserHelper.SetAutoModeKeepForBattleSave(false);
        var launch = Start(strength: 300, 1);
        host.Tap("AUTO");
        Hud.OnPauseButton();
        host.Tap("KEEP_AUTO_BATTLE");
        // The setting belongs to a mode of battle, so it is read for the mode of this one.
        Assert.True(UserHelper.GetAutoModeKeepForBattleSave(launch.battle.mode));
    }

    [Fact]
    public void SpeedAndAutoBattleObeyTheirButtons()
    {
        // Loaded before the battle, because Pitch reads its value from this mixer.
        SoundManager.GetInstance()!.LoadStartingAudioMixer();
        Start(strength: 300, 1);
        // There are three speeds and the button goes round: from 0 to 1, 2, back to 0 and on to 1,
        // where the fourth press leaves it.
        Assert.Equal([1, 2, 0, 1], Enumerable.Range(0, 4).Select(_ => { Hud.OnSpeedButton(); return Hud.CurrentSpeed; }));
        // The save keeps the place in the list, while the battle runs at the value found there.
        Assert.Equal((1, Hud.possibleGameSpeed[1]), (UserHelper.GetBattleSpeedSave(), Runner.GetBattleTimeScale()));

        Hud.SetPreventAutoButtonPress(true);
        // The press is refused with a notice, and the button must show that it is disabled as well
        // as off.
        Hud.OnAutoBattleButton();
        host.Run(30);
        Assert.True(host.Shows(TextProvider.GetText("PREVENT_AUTO_MODE_ALERT")));
        Assert.Equal((false, AutoModeButton.AutoState.DISABLE_MANUAL), (Side.IsAutoBattleRunning(), Hud.autoButton.CurrentState));
        Hud.SetPreventAutoButtonPress(false);
        host.Tap("AUTO");
        Assert.Equal((true, AutoModeButton.AutoState.AUTO), (Side.IsAutoBattleRunning(), Hud.autoButton.CurrentState));

        Assert.Equal(Hud.possiblePitchValue[1], Pitch());
        // The mixer outlives the hud, so the pitch has to go back to 1 with it, or later sounds
        // would keep the battle's speed.
        Hud.Object.DestroyNow();
        Assert.Equal(1, Pitch());

        static float Pitch() => World.Current.Sound.Mixer!.GetParameter("BattleSfxPitch");
    }

    /// <summary>Each toy has its own choice, also when auto battle stays on from one battle to the next.</summary>
    [Fact]
    public void AutoBattleAimsOnlyAtWhomThePlayerTapped()
    {
        Start(strength: 300, 2);
        host.Tap("AUTO");
        PlaySecondTurn();
        Runner.RetryBattle();
        // Asks for turn 1 as well, since auto battle was already running in the old try.
        host.Until(static () => Runner.GetNumberTurn() == 1 && Side.IsAutoBattleRunning(), "the next try", 3000);
        PlaySecondTurn();
        var foe = Runner.GetPlayers()[1].GetUnits().First(static unit => !unit.IsDead());
        host.Tap(Side.GetPlayerCamera()!.GetCamera().ToScreen(foe.Transform.WorldPosition - new Vector2(0, 60)));
        Assert.Same(foe, Side.GetAutoTarget()?.unitOnSpot);

        void PlaySecondTurn()
        {
            host.Until(static () => Runner.GetNumberTurn() > 1, "the second turn", 3000);
            // Auto battle has struck by now, but a foe that it picked by itself must not count as
            // one that the player tapped.
            Assert.False(Side.HasAutoTarget());
        }
    }

    [Fact]
    public void WhoeverAimedAtAFallenFoeAimsAtNobodyElse()
    {
        Start(strength: 20, 3);
        host.Tap("AUTO");
        var foes = Runner.GetPlayers()[1].GetUnits().ToArray();
        // Aims at the second foe, not at the first.
        host.Tap(Side.GetPlayerCamera()!.GetCamera().ToScreen(foes[1].Transform.WorldPosition - new Vector2(0, 60)));
        Assert.Same(foes[1], Side.GetAutoTarget()?.unitOnSpot);
        host.Until(() => Side.GetAutoTarget()?.unitOnSpot != foes[1], "his fall", 3000);
        // Somebody is still alive, so the target was dropped because of the fall and not because
        // the fight was over.
        Assert.Contains(foes, static foe => !foe.IsDead());
        Assert.False(Side.HasAutoTarget());
    }

    /// <summary>A dig fights by itself. What the player chose for other battles is his.</summary>
    [Fact]
    public void ADigChangesNobodysSettings()
    {
        // A dig is known by a wave that is followed by a game. It is launched directly, because
        // Start would build a battle of its own.
        var dig = GameDataManager.Current!.GetBattleDataList().Values.First(static battle => battle.waves.Any(static wave => wave.hasPostWaveGame));
        var hero = new PlayableUnitConfig();
        hero.Init(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(), 1, 10, 1, [], 0);
        Scenes.StartBattle(new BattleLaunchConfig(dig, [new PlayableWaveReadOnly([hero])], 7, static () => true, static answer => answer(null)));
        host.Until(static () => BattleRunner.instance?.GetHumanController() is { isMyTurn: true } side && side.IsAutoBattleRunning(), "the dig's first turn", 3000);
        Assert.False(Side.HasAutoTarget());
        Assert.Equal(AutoModeButton.AutoState.AUTO, Hud.autoButton.CurrentState);
        // Auto battle runs although nobody asked for it, so nothing may have been written to the
        // settings.
        Assert.False(UserHelper.GetAutoModeKeepForBattleSave(dig.mode));
    }

    /// <summary>The battle waits until the player has decided, and goes on faster when he has bought.</summary>
    [Fact]
    public void ALockedSpeedIsOfferedInTheBattle()
    {
        var data = GameDataManager.Current!;
        // Looks for something that can be bought at once: open, paid in the game's own money, and
        // giving a single item that the player doesn't have yet. The speed stays locked as long as
        // that item is missing.
        var offer = data.GetShopDataList().Values.First(shop => shop.GetCurrencyMode() == ShopData.CurrencyMode.VIRTUAL && shop.IsOpen() && !shop.IsFree() && shop.IsSimpleLoot()
            && shop.GetVisualLoots() is [{ item: var sold }] && sold.GetQuantity() == 0);
        data.speedUpUnlockItem = offer.GetVisualLoots()[0].item;
        Start(strength: 300, 1);
        // No shop is named for the item at this point, so the player can only be told what is
        // missing.
        Hud.OnSpeedButton();
        host.Run(3);
        Assert.True(host.Shows(TextProvider.GetText("NOT_ENOUGH_ITEM", TextProvider.GetText(data.speedUpUnlockItem.nameLoca))));

        data.speedUpUnlockShopData = offer;
        // A promotion that can't be shown tonight.
        data.speedUpUnlockPromoData = new ShopPromoPopupData { id = "speed", shops = [offer], condition = new PopupCondition.LevelCondition { lvl = 999 } };
        // Fills both purses, because the offer may ask for either currency.
        foreach (var money in new[] { CurrencyEnum.GOLD, CurrencyEnum.HARD })
            UserInfo.Get()!.GetCurrencyManager().SetCurrency(money, 5_000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Hud.OnSpeedButton();
        // Time stands still and the speed is the old one until the purchase is made.
        Assert.Equal((ScreenType.SHOP_CONFIRMATION_POPUP, 0f, 0), (OpenPopup, Runner.GetTimeScale(), Hud.CurrentSpeed));
        host.RunSeconds(1);
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<UIShopCost>().Single());
        // The purchase may be followed by further popups, so up to five are closed, and the loop
        // ends early when none is left.
        for (var popups = 0; popups < 5 && OpenPopup is not null; popups++)
        {
            host.RunSeconds(2);
            host.Press(Key.Back);
        }
        host.Run(5);
        // The purchase also carries out the press that led to it: the speed is now 1 without
        // another touch of the button.
        Assert.Equal((null, 1f, 1), (OpenPopup, Runner.GetTimeScale(), Hud.CurrentSpeed));
    }

    [Fact]
    public void AScriptLetsThePlayerPressOnlyOneButton()
    {
        Start(strength: 300, 1);
        var done = 0;
        // The text is to appear after one second, which is why it is looked for at 0.9 and again
        // at 1.2.
        Hud.ForceAction(new BattleScriptForceActionConfig { displayDelayInSeconds = 1, showTextBox = true, text = "RESUME" }, "Speed", () => done++);
        host.RunSeconds(0.9f);
        Assert.False(host.Shows(TextProvider.GetText("RESUME")));
        host.RunSeconds(0.3f);
        Assert.True(host.Shows(TextProvider.GetText("RESUME")));
        host.Tap(Hud.pauseButton);
        // While the script waits for the speed button, the pause button must do nothing.
        Assert.Null(OpenPopup);
        host.Tap(Hud.speedButton);
        // The one permitted press does two things: it tells the script that it is done, and it
        // still changes the speed.
        Assert.Equal((1, 1), (done, Hud.CurrentSpeed));
        host.Tap(Hud.pauseButton);
        Assert.Equal(ScreenType.BATTLE_PAUSE_POPUP, OpenPopup);
    }

    /// <summary>However fast he taps: for the next toy there may be no such button.</summary>
    [Fact]
    public void AScriptKeepsTheToyThatItIsAbout()
    {
        guests = 3;
        // The script begins when the toy at index 1, the second one, has its turn, and then
        // demands its ultimate.
        scripts = [new() { conditions = [new() { conditionType = BattleScriptConditionType.Unit, flagValue = 1 }], actions = [new() { actionType = BattleScriptActionType.ForceButton, buttonName = "Ultimate" }] }];
        Start(strength: 300, 1);
        host.RunSeconds(1);
        Hud.OnSwapButton(true);
        var second = Side.GetUnits().ElementAt(1);
        // Swaps in each of 30 frames, the very first included, so there is no gap between the
        // toy's turn and the start of the script.
        for (var frame = 0; frame < 30; frame++)
        {
            Hud.OnSwapButton(true);
            host.Run();
            Assert.Same(second, Side.selectedUnit);
        }
        // The demanded button ends the script, and after that the player may swap again.
        host.Tap(Hud.ultimateButton);
        host.Until(static () => !BattleRunner.IsBattleScriptRunning(), "the end of the script", 60);
        Hud.OnSwapButton(true);
        Assert.NotSame(second, Side.selectedUnit);
    }

    /// <summary>Whoever wrote it is told; the player fights on.</summary>
    [Fact]
    public void AScriptThatAsksForAHiddenSkillDoesNotHoldTheBattle()
    {
        Start(strength: 300, 1);
        // Auto battle and the hidden button together make sure that nobody can press what the
        // script asks for.
        Side.SetAutoBattle(true);
        ((HudPlayerActionbutton)Hud.GetActionButton(BattleLib.SkillType.ActionA)!).Hide();
        host.RunSeconds(0.3f);
        var done = 0;
        Hud.ForceAction(new BattleScriptForceActionConfig(), "ActionA", () => done++);
        host.RunSeconds(6);
        // After a while the script gives up and reports itself done, once, so that the battle can
        // go on.
        Assert.Equal(1, done);
        // The message has to name the button, so that whoever wrote the script can find the
        // mistake.
        Assert.Contains("ActionA", Assert.Single(host.World.Log.Errors));
        // This error was expected; without clearing it Dispose would fail the test.
        host.World.Log.Clear();
    }

    /// <summary>While auto battle plays there is no skill to hold.</summary>
    [Fact]
    public void AWordAboutSkillsWaitsForThePlayersOwnHand()
    {
        var battle = GameDataManager.Current!.GetBattleDataList()[2];
        // Kept for this mode, so auto battle already runs when the fight opens.
        UserHelper.SetAutoModeKeepForBattleSave(battle.mode, true);
        var hero = new PlayableUnitConfig();
        hero.Init(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(), 1, 10, 1, [], 0);
        Scenes.StartBattle(new BattleLaunchConfig(battle, [new PlayableWaveReadOnly([hero])], 7, static () => true, static answer => answer(null)));
        var word = TextProvider.GetText("TUTORIAL_HOLD_SKILL");
        // Ends on the word as well, so that one that comes too early fails at the next line and
        // not after a long wait.
        host.Until(() => BattleRunner.instance?.GetHumanController()?.IsAutoBattleRunning() == true && Runner.GetNumberTurn() == 2 || host.Shows(word), "the second turn", 3000);
        Assert.False(host.Shows(word));
        // Turns auto battle off, and with the choice back in the player's hand the word may come.
        host.Tap("AUTO");
        host.Until(() => host.Shows(word), "the word", 900);
        Assert.True(Side.IsWaitingForPlayer);
    }

    [Fact]
    public void AStageFillsWaveByWave()
    {
        var launch = Start(strength: 20, 1, 1, 1);
        // The game after the second wave closes the stage there, so the widget counts two waves,
        // not three.
        launch.battle.waves[1].hasPostWaveGame = true;
        var stage = HUDCurWaveWidget.Make();
        host.World.Scenes.Place(Ui.Screen("AboveDefault", stage.At(Align.Centre)));
        stage.Init(Runner);
        Assert.Equal(("1/2", 0f), (stage.curWaveText.Text, stage.slider.Value));
        Strike();
        // One of the stage's two waves is beaten, which makes 1/2 of the slider. It moves there
        // gradually, hence the wait.
        host.Until(() => stage.slider.Value >= 0.5f, "half of the stage", 900);
        stage.SetupNextWave();
        // The last wave of a stage is announced by name instead of as "2/2".
        Assert.Equal((TextProvider.GetText("STAGE_BOSS"), 1f), (stage.curWaveText.Text, stage.slider.Value));
        stage.OnReset();
        Assert.Equal("1/2", stage.curWaveText.Text);
    }
}
