/*
 * Plays staged battles frame by frame, with a mini-game between the waves, and checks that they
 * end, pay out and tidy up. The constructor furnishes the world with managers and screens; then a
 * test sets staged, through Begin or by itself, and steps it until staged.IsWon has a value or a
 * frame limit is reached. Side, Game and the step methods read staged, so they fail before it is
 * set. Step moves the battle on by one frame, and StepAndPlay adds a simple player who digs, skips
 * the rest and buys blessings, counting in digs and bought.
 */
using System.Numerics;
using static TinAndThread.CastleBlessingChoosePopup;

namespace TinAndThread.Tests;

/// <summary>Battles in which the player digs for star dust between the waves and buys blessings with it.</summary>
public class BattlesWithDigsTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for every test case, so the world, the staged battle
    /// and both counters start afresh each time.
    /// </summary>
    readonly World world = StagedBattle.NewWorld();
    StagedBattle staged = null!;
    /// <summary>
    /// Raised in StepAndPlay alone; a test that drives the battle with Step leaves both at zero.
    /// </summary>
    int digs, bought;

    public BattlesWithDigsTests()
    {
        world.Assets.AddTemplates(typeof(GameWorld).Assembly);
        // The account check at the end of the constructor asks for the User instance, so the one
        // made here has to be kept first.
        world.Scenes.Keep(new SceneObject("Services", new NotificationManager(), new TimeSyncManager(), new ScheduleManager(), new TutorialManager(), new TutorialStepHelper(), new ShopManager(), new EventManager(), new User()));
        NavigationScenes.PlaceNavigation();
        world.Scenes.Place(NavigationScenes.Screens("Battle"));
        User.GetInstance()!.CheckAccount();
    }

    /// <summary>A frame of the battle. Toys who explain a game are listened to.</summary>
    void Step()
    {
        staged.Step();
        // Without a popup manager or a running dialog there is nobody to listen to, and the frame
        // is left as it is.
        if (PopupManager.GetInstance()?.CurrentDialogRunner.OrNull() is { } toys && toys.IsDialogRunning()) toys.OnPointerClick();
    }

    /// <summary>
    /// The cast throws while another kind of controller has the human side, so loops that start
    /// with the battle test the controller's type before they touch Side or Game.
    /// </summary>
    HumanWithMiniGameController Side => (HumanWithMiniGameController)staged.Runner.GetHumanController()!;
    /// <summary>
    /// Holds for the digging table alone; the test with fire training reads the controller's Game
    /// itself, because this cast would throw there.
    /// </summary>
    SandGameManager Game => (SandGameManager)Side.Game!;
    static long Dust => UserInfo.Get()!.GetCurrencyManager().GetCurrency(CurrencyEnum.MAGIC_DUST);
    /// <summary>
    /// Null while no popup or a different one is active, which is what the waiting loops look for.
    /// </summary>
    static CastleBlessingChoosePopup? Offer => MenuManager.GetInstance()?.ActivePopup as CastleBlessingChoosePopup;

    void Begin(int token, Action<BattleData>? change = null, params int[] wavesWithInterstitial) => Begin(token, change, null, wavesWithInterstitial);

    void Begin(int token, Action<BattleData>? change, BlessingData? blessing, params int[] wavesWithInterstitial)
    {
        // The game's own generator and the local one both start from the token, so a token that
        // fails can be played again.
        BattleLib.RandomHelper.SetSeed(token);
        var random = new Random(token);
        var battle = StagedBattle.AnyBattle(random);
        // The spread copies references: the longer list holds the same wave objects three times
        // over, and a change to one wave shows at each of its places.
        battle.waves = [.. battle.waves, .. battle.waves, .. battle.waves];
        foreach (var wave in battle.waves)
        {
            wave.hasPostWaveGame = true;
            // Places in a wave may be empty, hence the test for null.
            foreach (var foe in wave.enemies)
                if (foe is not null) (foe.hp, foe.attack) = (foe.hp / 4, foe.attack / 8);
        }
        // Runs after the waves are prepared and before the battle is staged, so a test has the
        // last word on the data.
        change?.Invoke(battle);
        // The template is a function, so each call gives a new controller. A blessing goes into
        // the first of the two lists and the second stays empty; without one, null is handed on.
        staged = new(world, battle, StagedBattle.AnyTeams(random), token, runner => runner.minigameControllerTemplate = () => new HumanWithMiniGameController
        {
            miniGamePrefab = BattleMinigames.Sand, timeBeforeAutoPlay = 0, playerCameraPrefab = null, wavesWithInterstitial = [.. wavesWithInterstitial],
        }, launch => launch.blessingToAdds = blessing is null ? null : [[blessing], []]);
    }

    /// <summary>Digs straight down, and takes what he can pay.</summary>
    void StepAndPlay(Random random)
    {
        // Has to be read before Step, or the first frame of a dig could not be told from the later
        // ones. The controller's type is tested first because Game casts.
        var wasPlaying = staged.Runner.GetHumanController() is HumanWithMiniGameController && Game.IsPlaying;
        Step();
        // The step may have changed the controller, so its type is tested again before Game is
        // used.
        if (staged.Runner.GetHumanController() is not HumanWithMiniGameController) return;
        // Checked in the frame in which a dig starts: the second player may have no living unit
        // left by then.
        if (Game.IsPlaying && !wasPlaying) Assert.DoesNotContain(staged.Runner.GetPlayers()[1].GetUnits(), static foe => !foe.IsDead());
        // Next(-1, 2) gives -1, 0 or 1, so the cut ends at x = -0.4, 0 or 0.4. It is repeated
        // every frame from 2.5 on the table's clock until the dig is skipped after 5.
        if (Game.IsPlaying && Game.Table.Time > 2.5f) Game.Table.Cut(new(0, 0), new(random.Next(-1, 2) * 0.4f, -5.3f), 0.5f);
        if (Game.IsPlaying && Game.Table.Time > 5)
        {
            // Counted before Skip, so that whatever Skip sets off already finds this dig in the
            // number; the sponsor's list depends on it.
            digs++;
            Game.Skip();
        }
        if (Offer is not { } offer) return;
        var choice = (NavigationData)offer.Data;
        // Find gives 0 when no card can be paid for, so the test for more than 0 separates a real
        // id from none. A blessing missing from blessingLevels counts as level 0.
        if (choice.blessingsId.Find(id => GameDataManager.Current!.GetRegistryBlessingData().Get(id)!.CanPurchase(choice.blessingLevels!.GetValueOrDefault(id), true)) is > 0 and var wanted)
        {
            bought++;
            offer.OnSelectedCard(wanted, false);
        }
        else offer.Close();
    }

    /// <summary>
    /// The same run with more battles; the trait lets a test run filter it out.
    /// </summary>
    [Fact, Trait("Category", "Slow")]
    public void TwoHundredEndWithoutHelp() => TheyEndWithoutHelp(200);

    [Theory, InlineData(25)]
    public void TheyEndWithoutHelp(int battles)
    {
        // Each token is a battle of its own with up to 20,000 frames. A battle without a result by
        // then fails below.
        for (var token = 1; token <= battles; token++)
        {
            Begin(token);
            var random = new Random(token);
            for (var frame = 0; frame < 20_000 && staged.IsWon is null; frame++) StepAndPlay(random);
            // Asked before the result, so that a battle which stopped because of an exception
            // fails with the logged message and not merely with a missing result.
            Assert.DoesNotContain(world.Log.Errors, static error => error.Contains("stood still") || error.Contains("Exception"));
            Assert.NotNull(staged.IsWon);
            // The finished battle is recorded from its runner and played back from the same launch
            // data, which has to happen before End.
            RecordedBattle.PlayBack(RecordedBattle.Of(staged.Runner), staged.Launch);
            staged.End();
        }
        // Guards against battles that end without the games between the waves: 25 battles need
        // more than 75 digs and more than 25 blessings.
        Assert.True(digs > battles * 3 && bought > battles, $"{digs} digs, {bought} blessings");
    }

    /// <summary>Between the waves as well as in the middle of a turn, for one side or the other.</summary>
    [Theory, InlineData(30)]
    public void HelpersAndSkillsOfScriptsHoldNobodyUp(int battles)
    {
        // Skills without effects are left out, since launching one would test nothing.
        var skills = GameContent.ReadRecords(world.Content).All<SkillData>().Where(static skill => skill.skillEffectDatas.Count > 0).ToArray();
        for (var token = 1; token <= battles; token++)
        {
            // Made before Begin because AnyScripts draws from it while Begin runs its change. The
            // same generator then goes on to guide the digging.
            var random = new Random(token);
            // Two separate draws, one list for the battle itself and one for the time around the
            // mini-game.
            Begin(token, battle => (battle.battleScripts, battle.MinigameBattleScripts) = (AnyScripts(), AnyScripts()));
            for (var frame = 0; frame < 20_000 && staged.IsWon is null; frame++) StepAndPlay(random);
            Assert.DoesNotContain(world.Log.Errors, static error => error.Contains("stood still") || error.Contains("Exception"));
            Assert.True(staged.IsWon is not null, $"Battle {token} goes on for ever.");
            staged.End();

            // One to four scripts, each with a single condition of one of four kinds and one to
            // three actions; the upper bound of Next is exclusive.
            List<BattleScriptData> AnyScripts() => [.. Enumerable.Range(0, random.Next(1, 5)).Select(_ => new BattleScriptData
            {
                conditions =
                [
                    random.Next(4) switch
                    {
                        0 => new() { conditionType = BattleScriptConditionType.Unit, flagValue = random.Next(6) },
                        1 => new() { conditionType = BattleScriptConditionType.Turn, turn = random.Next(1, 5), player = random.Next(2) },
                        2 => new() { conditionType = BattleScriptConditionType.Wave, flagValue = random.Next(3), player = 1 },
                        _ => new() { conditionType = BattleScriptConditionType.FlagValue, flagName = "StartBattle", flagValue = random.Next(2) },
                    },
                ],
                actions = [.. Enumerable.Range(0, random.Next(1, 4)).Select(_ => AnyAction())],
            })];

            // The helper is drawn before the choice between the two actions, even when a skill
            // follows. Moving it into the first branch would shift the later draws and give each
            // token other scripts.
            BattleScriptActionData AnyAction()
            {
                var helper = new PlayableUnitConfig();
                helper.Init(random.GetItems(GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(6).ToArray(), 1)[0], 1, 5, 0, [], 0);
                // Sides and unit places from 0 to 5 are drawn without asking who stands there, so
                // a script may name a place that is empty or whose unit has fallen.
                return random.Next(2) == 0
                    ? new() { actionType = BattleScriptActionType.AddUnit, unitConfig = helper, player = random.Next(2) }
                    : new() { actionType = BattleScriptActionType.LaunchSkill, skill = random.GetItems(skills, 1)[0], skillType = BattleLib.SkillType.ActionA, sourcePlayer = random.Next(2), sourceUnit = random.Next(6), targetPlayer = random.Next(2), targetUnit = random.Next(6), canBeLaunchByEverybody = true };
            }
        }
    }

    /// <summary>
    /// An advertising back end that is ready at once and completes an interstitial within the call
    /// that shows it. It takes a function, not a number, because digs goes on growing after the
    /// sponsor is made.
    /// </summary>
    sealed class CountingSponsor(Func<int> digs) : AdsManagerInternal
    {
        /// <summary>
        /// One entry for each interstitial, holding the number of digs at that moment.
        /// </summary>
        public readonly List<int> ShownAfter = [];

        public override void OpenDebugIfExists() { }
        protected override void Initialize_Internal() => IsInit = true;
        /// <summary>
        /// Answering yes at once is what lets the loading methods below stay empty.
        /// </summary>
        public override bool IsAdsReady(string placementId) => true;
        protected override void LoadRewarded_Internal(string placementId) { }
        protected override void LoadInterstitial_Internal(string placementId) { }
        protected override void PlayRewardedAd_Internal(string placementId) { }

        protected override void PlayInterstitialAd_Internal(string placementId)
        {
            // Noted before Finish, which hands control back to the battle.
            ShownAfter.Add(digs());
            Finish(AdsShowCompletionState.COMPLETED);
        }
    }

    /// <summary>The counter of the waves promises one.</summary>
    [Fact]
    public void EveryDigEndsWithABoss() => Assert.All(GameDataManager.Current!.GetBattleDataList().Values.Where(static battle => battle.waves.Any(static wave => wave.hasPostWaveGame)),
        static dig => Assert.Single(dig.waves[^1].enemies, static enemy => enemy is { ennemyType: EnemyTypeEnum.BOSS }));

    /// <summary>What a battle tells between its waves holds the next foes back, and a sponsor comes once for each of his waves.</summary>
    [Fact]
    public void ScriptsAndSponsorsHaveTheirPlaceBetweenTheWaves()
    {
        var sponsor = new CountingSponsor(() => digs);
        // The manager has to be in the world with its back end before it is initialised, and both
        // come before the battle that asks for interstitials.
        world.Scenes.Keep(new SceneObject("Ads", new AdsManager { BackEnd = sponsor }));
        AdsManager.GetInstance()!.InitAdsManager();
        // The script delays the time around the mini-game, and the trailing 2 and 3 are the waves
        // with an interstitial.
        Begin(3, static battle => battle.MinigameBattleScripts =
        [
            new() { conditions = [new() { conditionType = BattleScriptConditionType.FlagValue, flagName = "StartBattle", flagValue = 0 }], actions = [new() { actionType = BattleScriptActionType.Delay, delayTime = 400 }] },
        ], 2, 3);
        var random = new Random(3);
        // Lengths of the waits in frames, the last entry being the one still counted. Ten busy
        // frames make [10], the next free frame makes [10, 0], and further free frames add nothing
        // because the last entry is 0.
        List<int> waits = [0];
        for (var frame = 0; frame < 20_000 && staged.IsWon is null; frame++)
        {
            StepAndPlay(random);
            // Counts frames after the first dig in which the controller is busy though neither a
            // dig nor an offer explains it; what is left is the script's delay.
            if (digs > 0 && staged.Runner.GetHumanController() is HumanWithMiniGameController { IsBusyElsewhere: true } && !Game.IsPlaying && Offer is null) waits[^1]++;
            else if (waits[^1] > 0) waits.Add(0);
        }
        Assert.NotNull(staged.IsWon);
        // Equality catches a sponsor who is missing, comes twice or comes after the wrong dig.
        Assert.Equal([2, 3], sponsor.ShownAfter);
        Assert.Empty(world.Log.Errors);
        // One long wait is enough, since shorter ones also occur without the script.
        Assert.True(digs > 2 && waits.Max() >= 35, $"{digs} digs, waits of {string.Join(", ", waits)} frames");
    }

    /// <summary>
    /// Leads battle 3 to its first dig and 40 frames into it. It uses Step, not StepAndPlay, so
    /// nothing is cut, skipped or bought on the way.
    /// </summary>
    void UntilDigging()
    {
        Begin(3);
        var random = new Random(3);
        for (var frame = 0; frame < 5000 && (staged.Runner.GetHumanController() is not HumanWithMiniGameController || !Game.IsPlaying); frame++) Step();
        // Tells a dig that was reached from a loop that ran out of frames.
        Assert.True(Game.IsPlaying);
        for (var i = 0; i < 40; i++) Step();
    }

    /// <summary>
    /// Closes the offer with the callback for buying everything, and expects a level for exactly
    /// the offered blessings and an empty purse.
    /// </summary>
    [Fact]
    public void WhoTakesAllCardsGivesTheDustHeHas()
    {
        UntilDigging();
        Game.Skip();
        for (var i = 0; i < 500 && Offer is null; i++) Step();
        // Taken before the popup is closed, because Offer is null afterwards and the dust is gone.
        var (choice, before, levels) = ((NavigationData)Offer!.Data, Dust, ((NavigationData)Offer.Data).blessingLevels!);
        choice.OnClose!(-1, ChooseBlessingCallbackInfo.ALL_PURCHASE);
        Offer.Close();
        for (var i = 0; i < 20; i++) Step();
        Assert.Equal(choice.blessingsId.Order(), levels.Keys.Order());
        // Without dust to begin with, the zero below would prove nothing.
        Assert.True(before > 0);
        Assert.Equal(0, Dust);
    }

    /// <summary>Just then a sponsor's card helps; and who has paid for other cards sees them, whatever is left.</summary>
    [Theory, InlineData(0), InlineData(29), InlineData(39)]
    public void WhoHasLittleDustSeesCardsToo(int dust)
    {
        // With a refresh at 10, a purse of 39 falls to 29 and one of 29 to 19, while 0 stays 0 and
        // still brings three new cards.
        UntilDigging();
        Side.initialRefreshCost = 10;
        // Set before Skip, so that the offer is made up with this purse.
        UserInfo.Get()!.GetCurrencyManager().SetCurrency(CurrencyEnum.MAGIC_DUST, dust, ReceivableSourceEnum.MINIGAME, ReceivableSourceEnum.MINIGAME, false);
        Game.Skip();
        Assert.Equal(3, Cards());
        Offer!.OnRefreshBlessings();
        // The tuple is evaluated from left to right: Cards waits for the new offer first, and the
        // dust is read after that.
        Assert.Equal((3, dust < 10 ? dust : dust - 10), (Cards(), Dust));
        Offer!.Close();
        // Closing the offer must set the controller free again, or the next wave would never come.
        for (var i = 0; i < 500 && Side.IsBusyElsewhere; i++) Step();
        Assert.False(Side.IsBusyElsewhere);

        // Gives the offer up to 500 frames to appear; if it doesn't, reading its data throws and
        // the test fails here.
        int Cards()
        {
            for (var i = 0; i < 500 && Offer is null; i++) Step();
            return ((NavigationData)Offer!.Data).blessingsId.Count;
        }
    }

    /// <summary>Marbles from the first try on, and a fifth more for each of them. A foe who got his look anew in the middle of the wave still drops only one.</summary>
    [Fact]
    public void BlessingsBringMarblesAndDust()
    {
        var dust = GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.MAGIC_DUST)!;
        Begin(3, null, new BlessingData { lootBoosts = [new() { itemData = dust, multiplier = 0.2f, addChance = 100, addOnStart = 10 }] });
        staged.Until(() => staged.Runner.GetPlayers() is [{ isMyTurn: true }, _]);
        var foes = staged.Runner.GetPlayers()[1].GetUnits().ToList();
        // Registers the foes a second time in the middle of the wave; a drop for each registration
        // would spoil the count below.
        foes.ForEach(staged.Runner.RegisterUnit);
        for (var frame = 0; frame < 5000 && !Game.IsPlaying; frame++) Step();
        var before = Game.Table.Balls.Count;
        for (var i = 0; i < 70; i++) Step();
        // Of the sum, 10 is the blessing's addOnStart and foes.Count is one marble for each foe.
        // With three foes the table must gain 17.
        Assert.Equal(4 + 10 + foes.Count, Game.Table.Balls.Count - before);
        var (purse, held) = (new MinigameScore(), Dust);
        // Ten single payments with a fifth more make 10 × 1.2 = 12. Rounding each payment by
        // itself would give 10 or 20, so the fractions have to be carried along.
        for (var marble = 0; marble < 10; marble++) purse.Pay(dust, 1);
        Assert.Equal(held + 12, Dust);
    }

    /// <summary>Nothing lies about while the foes have their turn.</summary>
    [Fact]
    public void MarblesAreGatheredAfterEachTurn()
    {
        Begin(4);
        var (gathered, wasTheirs) = (0, false);
        for (var frame = 0; frame < 5000 && (staged.Runner.GetHumanController() is not HumanWithMiniGameController || !Game.IsPlaying); frame++)
        {
            Step();
            var drops = world.Scenes.All<BattleFruitDrop>().Count();
            var isTheirs = staged.Runner.GetPlayers() is [_, { isMyTurn: true }];
            // Looks at the first frame of the foes' turn, when the player's marbles must be gone
            // already.
            if (isTheirs && !wasTheirs) Assert.Equal(0, drops);
            (gathered, wasTheirs) = (Math.Max(gathered, drops), isTheirs);
        }
        // Some marbles must have been seen at some time, or a battle that drops none would pass as
        // well.
        Assert.True(Game.IsPlaying && gathered > 0);
    }

    /// <summary>
    /// Retry must stop the dig, set the dust back to 30 and return to the first team of foes; then
    /// the battle has to be playable to its end.
    /// </summary>
    [Fact]
    public void AnotherTryInTheMiddleOfADigBeginsWithTheFirstDust()
    {
        UntilDigging();
        Game.Table.Cut(new(0, 0), new(0, -5.3f), 0.5f);
        for (var i = 0; i < 20; i++) Step();
        staged.Retry();
        for (var i = 0; i < 20; i++) Step();
        Assert.Equal((false, 30, 0), (Game.IsPlaying, Dust, staged.Runner.GetPlayers()[1].battleLibPlayer.currentTeam));
        var random = new Random(3);
        for (var frame = 0; frame < 20_000 && staged.IsWon is null; frame++) StepAndPlay(random);
        Assert.NotNull(staged.IsWon);
        Assert.Empty(world.Log.Errors);
    }

    /// <summary>The table would go on below the result, and then offer blessings for nothing.</summary>
    [Fact]
    public void WhoGivesUpInTheMiddleOfADigIsAskedNothingMore()
    {
        UntilDigging();
        Game.Table.Cut(new(0, 0), new(0, -5.3f), 0.5f);
        for (var i = 0; i < 20; i++) Step();
        staged.Runner.ForfeitBattle();
        // Asked without a step in between: giving up has to stop the table within the same call.
        Assert.False(Game.IsPlaying);
        // Leaves time for a late offer, which would take the place of the result screen as the
        // active popup.
        for (var i = 0; i < 300; i++) Step();
        Assert.IsType<BattleResultScreen>(MenuManager.GetInstance()!.ActivePopup);
        Assert.Empty(world.Log.Errors);
    }

    [Fact]
    public void TheTableRestsInAPause()
    {
        UntilDigging();
        var time = Game.Table.Time;
        staged.Runner.SetTimeScale(0);
        // Thirty units of world time pass while the battle's time scale is 0, and the table's
        // clock must not move at all. The dig also has to be still open, not ended by the pause.
        for (var i = 0; i < 300; i++) world.Step(0.1);
        Assert.Equal((time, true), (Game.Table.Time, Game.IsPlaying));
        staged.Runner.SetTimeScale(1);
        for (var i = 0; i < 3; i++) world.Step(0.1);
        Assert.True(Game.Table.Time > time);
    }

    /// <summary>The battle's settings say which game it is.</summary>
    [Fact]
    public void FireTrainingCanTakeThePlaceOfTheTable()
    {
        var battle = GameDataManager.Current!.GetBattleDataList().Values.First(static battle => battle.AssetName == "attic-dig");
        foreach (var foe in battle.waves.SelectMany(static wave => wave.enemies))
            if (foe is not null) (foe.hp, foe.attack) = (1, 1);
        // Staged without Begin, which would put the digging table in as miniGamePrefab; here the
        // prefab stays unset, so the battle's own settings decide.
        staged = new(world, battle, StagedBattle.AnyTeams(new Random(1)), 1, runner => runner.minigameControllerTemplate = () => new HumanWithMiniGameController { timeBeforeAutoPlay = 0, playerCameraPrefab = null });
        var trained = 0;
        for (var frame = 0; frame < 20_000 && staged.IsWon is null; frame++)
        {
            Step();
            if ((staged.Runner.GetHumanController() as HumanWithMiniGameController)?.Game is FireMinigameManager { IsPlaying: true, Target: { } target })
            {
                world.Input.Press(Input.Mouse, target);
                world.Input.Release(Input.Mouse, target);
                trained++;
            }
            // Offers are closed unpaid, so the dust counted at the end has not been lessened by
            // purchases.
            Offer?.Close();
        }
        // The errors are joined into the comparison so that a failure prints them.
        Assert.Equal((true, ""), (staged.IsWon, string.Join("\n", world.Log.Errors)));
        Assert.True(trained > 0 && Dust > 30, $"{trained}, {Dust}");
    }

    [Fact]
    public void WhoHasFallenTrainsNoMore()
    {
        Begin(3);
        staged.Until(() => staged.Runner.GetPlayers() is [{ isMyTurn: true }, _]);
        var team = staged.Runner.GetPlayers()[0].GetUnits().ToList();
        // With the first toy at no health, the training must show the look of the second.
        team[0].battleLibUnit.currentHp = 0;
        var training = BattleMinigames.Fire.Place().Get<FireMinigameManager>()!;
        training.StartRound();
        Assert.Equal(team[1].GetUnitConfig()!.GetUnitData()!.AssetName, training.Object.GetInChildren<FigureView>()!.Look);
    }

    /// <summary>What he has become has no breath.</summary>
    [Fact]
    public void WhoIsUnderASpellTrainsAsHimself()
    {
        Begin(3);
        staged.Until(() => staged.Runner.GetPlayers() is [{ isMyTurn: true }, _]);
        var toy = staged.Runner.GetPlayers()[0].GetUnits().First().battleLibUnit;
        // Read before the change, because afterwards the toy's stats come from the empty config.
        var breath = toy.GetTotalStats().stamina;
        toy.ChangeUnitConfig(new BattleLib.UnitConfig());
        var training = BattleMinigames.Fire.Place().Get<FireMinigameManager>()!;
        training.StartRound();
        // The label must show full breath of the toy's own: a stamina of 120 reads 120/120.
        Assert.Contains($"{breath:n0}/{breath:n0}", training.Object.All<Label>().Select(static label => label.Text));
    }
}
