/*
 * Plays whole levels in a hosted game through its mouse, keys and fingers, and checks what the
 * player gets to see, keep and lose by it. Launch builds a squad and waits until the level has
 * left its Start state; Start goes on from there, plays up to the first wave and taps away what
 * the toys say. Play does one moment's work of a simple player and is handed to host.Until as its
 * condition, so that waiting and playing are the same loop. The tests share the host and the
 * static managers, hence amounts are compared with what was held before. Runner, Play and the
 * waits expect a level that has been launched.
 */
using System.Numerics;
using Engine;

namespace TinAndThread.Tests;

/// <summary>Levels of each kind, from their launch to their pay, played with nothing but mouse and keys.</summary>
public sealed class ShooterByHandTests : AtHome
{
    /// <summary>
    /// Looked up anew at each use, so after a retry it gives whatever runner the scenes hold then.
    /// First throws when there is none, hence nothing may ask for it before a launch.
    /// </summary>
    static ShooterBattleRunner Runner => World.Current.Scenes.All<ShooterBattleRunner>().First();
    /// <summary>
    /// An unknown name throws here, at the lookup, and not somewhere later in a level that never
    /// starts.
    /// </summary>
    static BattleData Level(string name) => GameDataManager.Current!.GetBattleDataList().Values.First(battle => battle.AssetName == name);

    [Theory]
    [InlineData("shooter-1")]
    [InlineData("shooter-2")]
    [InlineData("shooter-5")]
    public void ALevelIsWonPaidAndRemembered(string name)
    {
        // The gems are counted before the level, because the pay is checked as a difference of 10
        // and not as a total.
        var (battle, gems) = (Level(name), Held(CurrencyEnum.HARD));
        Start(battle);
        // Play acts and answers in one: a call makes the input for the moment, and it returns true
        // only once the level's state is End.
        host.Until(Play, "the end of the level", 60 * 400);
        // The end of the level and its result are two moments, so the popup gets a wait of its own
        // before the history is read.
        host.Until(static () => MenuManager.GetInstance()?.ActivePopup is BattleResultScreen, "the result", 600);
        Assert.True(Runner.levelManager!.IsWon);
        Assert.Equal(gems + 10, Held(CurrencyEnum.HARD));
        // Were nothing remembered, the summary would give null, which isn't 1 either; a level
        // counted twice fails just as well.
        Assert.Equal(1, Player.GetBattleHistoryManager().GetBattleHistorySummary(battle)?.count);
    }

    /// <summary>Their fall costs him no star.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void ToysThatALevelBringsAreNotThePlayers(bool ignoresTeam)
    {
        var (battle, helper) = (Level("shooter-1"), Toy("rag-witch")!);
        // The level's record is changed before the launch that builds a level from it. Its steps
        // shrink to a single one of holding out for a time of 1, so that it ends by itself and
        // nobody has to play.
        var level = battle.levelStructure!;
        (level.ignorePlayerTeam, level.gameSteps) = (ignoresTeam, [new() { type = ShooterLevelStructure.GameStep.GameStepType.HoldPosition, time = 1 }]);
        // Two helpers come along but only the first one is killed below, so the other is left even
        // when the player's own team is ignored.
        level.SceneCharacters.AddRange([helper, Toy("bear-medic")!]);
        Launch(battle);
        // The helper is found by the very config that was put into the level, and he falls right
        // after the launch, while the short step still has to run out.
        Runner.levelManager!.Players.First(toy => toy.Stats.UnitConfig == helper).Health.Kill();
        host.Until(static () => MenuManager.GetInstance()?.ActivePopup is BattleResultScreen, "the result", 600);
        Assert.Equal(3, Player.GetBattleHistoryManager().GetBattleHistorySummary(battle)!.star);
    }

    /// <summary>Somebody who can't sit still presses whatever there is, pauses, and begins anew.</summary>
    [Theory]
    [InlineData("shooter-1", 1)]
    [InlineData("shooter-2", 2)]
    [InlineData("shooter-5", 3)]
    public void FidgetingConfusesNoLevel(string name, int seed)
    {
        Start(Level(name));
        // A fixed seed for each level makes the same presses come again, so a failure can be
        // repeated.
        var random = new Random(seed);
        // At most 150 fidgets, fewer if they have already brought the level to its result.
        for (var i = 0; i < 150 && !HasResult(); i++) Fidget(random);
        // Whatever state the fidgeting has left must still lead to a result. Won or lost doesn't
        // matter here, so neither pay nor history is looked at. Back is pressed only when no
        // dialog runs, and asking for that already taps the dialog on.
        host.Until(() =>
        {
            // He may have paused, or been asked something, at last.
            if ((host.World.Clock.Scale == 0 || MenuManager.GetInstance()?.ActivePopup is ConfirmPopup) && !IsTalking()) host.Press(Key.Back);
            // What Play returns is passed over: the end of the level isn't enough, the popup has
            // to be there.
            Play();
            return HasResult();
        }, "the result", 60 * 400);

        static bool HasResult() => MenuManager.GetInstance()?.ActivePopup is BattleResultScreen;
    }

    [Fact]
    public void PaintIsOfferedOnlyWhileItHelpsSomebody()
    {
        Start(Level("shooter-1"));
        var level = Runner.levelManager!;
        var (rule, paint) = (new ShooterBlessingWeightModifierRule(level), GameContent.ReadRecords(host.World.Content).All<BlessingData>().First(static blessing => blessing.AssetName == "fresh-paint"));
        // With full health for all of them, the damage dealt below is the only reason left to
        // offer paint.
        foreach (var toy in level.Players) toy.Health.ReceiveHealth(toy.Health.MaximumHealth, null);
        // A fallen toy has lost all its health and yet must not raise the weight, because paint
        // wouldn't help him.
        level.Players[0].Health.Kill();
        Assert.Equal(0, Offered());
        // Half of its health gone, but alive: now there is somebody to help, and the weight must
        // rise above 0.
        level.Players[1].Health.Damage(level.Players[1].Health.MaximumHealth / 2, null);
        Assert.True(Offered() > 0);

        float Offered()
        {
            // The rule is set up again before each question, so the second answer takes in the
            // damage dealt since the first. The weight that goes in is 1, thus 0 comes from the
            // rule alone.
            rule.SetupRulesForNextDraw();
            return rule.ModifyWeight(paint, 1);
        }
    }

    [Fact]
    public void PauseRetryAndGivingUpWorkInTheMiddle()
    {
        Start(Level("shooter-1"));
        host.RunSeconds(4);
        // Kept to compare with later: a retry puts another manager in its place, and that is how
        // the new run is told from the old one.
        var first = Runner.levelManager!;
        Runner.OpenPauseMenu();
        Settle();
        // Read only after the menu has settled. From here on the level's time must not move at
        // all, hence the exact comparison a second later.
        var time = first.Time;
        host.RunSeconds(1);
        Assert.Equal(time, first.Time);
        host.Press(Key.Back);
        Settle();
        host.RunSeconds(1);
        Assert.True(first.Time > time);

        // Set on the run that is about to be thrown away, to see that the choice is carried over
        // into the next.
        first.Control.IsAuto = true;
        Runner.RetryBattle();
        // A new manager alone isn't enough; its time must be running, or the menu would be opened
        // over a level that hasn't begun.
        host.Until(() => Runner.levelManager != first && Runner.levelManager!.Time > 0, "the same level from its beginning", 900);
        Assert.True(Runner.levelManager!.Control.IsAuto);
        Runner.OpenPauseMenu();
        // Giving up takes two taps on the same words before the result comes.
        host.Tap("GIVE_UP");
        host.Tap("GIVE_UP");
        host.Until(static () => MenuManager.GetInstance()?.ActivePopup is BattleResultScreen, "the result", 600);
        // A level given up leaves no summary at all, not one with a count of 0.
        Assert.Null(Player.GetBattleHistoryManager().GetBattleHistorySummary(Level("shooter-1")));
        // Behind it nobody fights on.
        time = Runner.levelManager!.Time;
        host.RunSeconds(1);
        Assert.Equal(time, Runner.levelManager.Time);
    }

    [Fact]
    public void WhoGetsKeysInTheHangarCanStartAtOnce()
    {
        // The keys are taken away before the menu opens, so that the button begins in the state in
        // which it can't be paid.
        HaveKeys(0);
        MenuLoader.GetInstance()!.OpenMenu(new HangarMenuNavigationData(Level("shooter-1"), null));
        Settle();
        var start = Scenes.GetCurrentMenu<HangarMenu>()!.Object.All<CostButton>().Single();
        Assert.Equal(CostButton.State.CAN_NOT_BUY, start.CurrentState);
        HaveKeys(6);
        // The menu stays open and nobody tells it of the new keys. The button has a little more
        // than a second to notice them by itself.
        host.RunSeconds(1.1f);
        Assert.Equal(CostButton.State.CAN_BUY, start.CurrentState);

        // Sets the amount instead of adding to it, so what the player held before plays no part.
        static void HaveKeys(long count) => Player.GetCurrencyManager().SetCurrency(CurrencyEnum.ENERGY, count, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
    }

    /// <summary>Before the first block, and with a hook in one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoGivesUpBetweenTheStepsPullsNoBlocks(bool hasBegun)
    {
        // Only launched, not started: Start would let Play pull the blocks, and the moment before
        // them would be gone.
        Launch(Level("shooter-2"));
        var blocks = World.Current.Scenes.All<BrickGameManager>().First();
        // IsTalking stands first because asking it also taps the words on; without that the blocks
        // might never come to wait for a hook.
        if (hasBegun) host.Until(() => !IsTalking() && blocks.IsWaiting, "the first hook", 600);
        Runner.ForfeitBattle();
        // Time enough for blocks or words that were already on their way to show up after all.
        host.RunSeconds(4);
        Assert.False(blocks.IsOn);
        Assert.False(IsTalking());
        Assert.IsType<BattleResultScreen>(MenuManager.GetInstance()!.ActivePopup);
    }

    /// <summary>Also when nobody is left but a guest.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhoHasFallenPullsNoBlocks(bool isGuestAlone)
    {
        Start(Level("shooter-2"));
        var (level, blocks) = (Runner.levelManager!, World.Current.Scenes.All<BrickGameManager>().First());
        // Copied before the guest is called, so he is not among those who are killed below.
        var squad = level.Players.ToArray();
        Assert.Equal(squad[0].Look, blocks.Toy);
        level.SpawnAlly("tin-guard");
        // Either the whole squad falls and only the guest is left, or just the first toy does and
        // the next one must step in.
        foreach (var toy in squad.Take(isGuestAlone ? squad.Length : 1)) toy.Health.Kill();
        // The step is ended by hand, without a fight, to get to the blocks between the steps.
        level.OnStepFinished();
        host.Until(() => blocks.IsWaiting, "the next blocks", 600);
        // The toy at the blocks must be the first one in the row who still stands, guest or not.
        Assert.Equal(level.Players.First(static toy => !toy.IsDead).Look, blocks.Toy);
    }

    [Fact]
    public void TabAndSpaceBelongToTheToysNotToTheButtonsAroundThem()
    {
        Start(Level("shooter-1"));
        var level = Runner.levelManager!;
        // Several rounds in a row, because a button that took the focus at one Tab would only give
        // itself away at a later Space.
        for (var i = 0; i < 7; i++)
        {
            var led = level.Leader;
            host.Press(Key.Tab);
            Assert.NotEqual(led, level.Leader);
            host.Press(Key.Space);
            // These are the traces of a key that went astray: auto play switched on, or a popup
            // opened.
            Assert.False(level.Control.IsAuto || MenuManager.GetInstance()!.IsPopupActive);
        }
    }

    [Fact]
    public void NobodyIsSentOutOfTheFort()
    {
        Start(Level("shooter-2"));
        // A spot on the ground before the fort is turned into a place on the screen, so that the
        // click really points at somewhere to go.
        var (toy, input, ahead) = (Runner.levelManager!.Leader!, host.World.Input, World.Current.Scenes.All<ShooterTheatre>().First().Eye.Project(new Vector3(1.3f, 0, 3)));
        var place = toy.At;
        input.Move(Input.Mouse, new(ahead.X, ahead.Y));
        // Both ways of sending somebody off are tried, a click with the second button and then W
        // held for a second. Neither may move him by a hair.
        host.Press(Key.SecondButton);
        input.Press(Key.W);
        host.RunSeconds(1);
        input.Release(Key.W);
        Assert.Equal(place, toy.At);
    }

    /// <summary>Who steps back while the squad sets out is still seen, and follows when nobody leads him any more.</summary>
    [Fact]
    public void NobodyIsLeftBehind()
    {
        Start(Level("shooter-1"));
        var (level, theatre) = (Runner.levelManager!, World.Current.Scenes.All<ShooterTheatre>().First());
        var (led, friend) = (level.Leader!, level.Players[1]);
        // S stays down for six seconds, so the led toy goes back while the others set out, until
        // more than 8 lie between them.
        host.World.Input.Press(Key.S);
        host.RunSeconds(6);
        Assert.True(led.DistanceTo(friend) > 8);
        var feet = theatre.Eye.Project(theatre.Puppets[led].At);
        // The feet are projected through the current view and must lie within the 1920 by 1080
        // screen; the place is put into the message for when they don't.
        Assert.True(new SkiaSharp.SKRect(0, 0, 1920, 1080).Contains(feet), $"{feet}");
        host.World.Input.Release(Key.S);
        // With S released nobody leads him, and he has to close the gap from more than 8 to less
        // than 3 by himself.
        host.Until(() => led.DistanceTo(friend) < 3, "the led toy beside the others", 60 * 15);
    }

    [Fact]
    public void WhoeverComesWhenTheRowOfFacesIsFullGetsTheNextFreePlace()
    {
        Start(Level("shooter-2"));
        // The row is made and placed by the test itself, so its faces are the ones added here.
        var (level, row) = (Runner.levelManager!, ShelterEnemyListUI.Make());
        var list = row.Object.Get<ShelterEnemyListUI>()!;
        host.World.Scenes.Place(Ui.Screen("Default", row).Object);
        // ToList makes the ten foes once. A lazy query would make others at each use, and no
        // comparison would hold.
        var foes = Enumerable.Range(0, 10).Select(_ => new ShooterCharacter(level, level.Structure.enemyConfigs[0].enemyPrefabReference!, GroundLayers.Enemy, default)).ToList();
        foes.ForEach(list.AddEnnemyUI);
        host.Run(2);
        // The ninth foe finds the row full: it holds eight faces, and he has to wait.
        Assert.DoesNotContain(foes[8], Shown());
        // One of those who wait falls before anybody has seen him.
        foreach (var fallen in new[] { foes[8], foes[0] })
        {
            // First one who waits falls, then one who is shown. Only the second fall frees a
            // place, and it must not go to the one who is already dead.
            fallen.Health.Kill();
            list.OnEnemyKilled(fallen);
        }
        host.RunSeconds(1);
        // Faces 1 to 7 stay, since the range leaves out its end, and foe 9 takes the place of foe
        // 0: eight again.
        Assert.Equal([.. foes[1..8], foes[9]], Shown());

        IEnumerable<ShooterCharacter> Shown() => row.Object.All<ShelterEnemyUI>().Select(static one => one.Enemy);
    }

    [Fact]
    public void BehindAnEdgeAShortTapShootsNothingAndTheAimDrawsTheViewAlong()
    {
        Start(Level("shooter-2"));
        var (level, input, theatre) = (Runner.levelManager!, host.World.Input, World.Current.Scenes.All<ShooterTheatre>().First());
        Assert.True(World.Current.Scenes.All<ShooterHint>().Any(), "The first fort says what the hand does.");
        // What the gun holds and where the eye stands are noted first; all that follows is
        // measured against these two.
        var (ammo, start) = (level.Leader!.CurrentWeapon!.Ammo, theatre.Eye.At.X);
        input.Press(Input.Mouse, new(960, 420));
        // A tenth of a second is too short to rise from cover, so the toy must still be ducking
        // when the button is let go.
        host.RunSeconds(0.1f);
        Assert.True(level.Leader.IsDucking);
        input.Release(Input.Mouse, new(960, 420));
        // The wait after the release would bring a late shot to light.
        host.RunSeconds(0.4f);
        Assert.Equal(ammo, level.Leader!.CurrentWeapon!.Ammo);
        Assert.Empty(World.Current.Scenes.All<ShooterHint>());

        var gun = level.Leader!.CurrentWeapon!;
        // The gun must be ready before the button goes down again, or a reload would use up the
        // time given for the first shot.
        host.Until(() => gun.IsReady, "a full magazine", 200);
        ammo = gun.Ammo;
        input.Press(Input.Mouse, new(960, 420));
        host.Until(() => gun.Ammo < ammo, "the first shot", 40);
        // The pointer is at 960, the middle of the 1920 wide screen, so aiming there leaves the
        // view where it was. At 1900 it has to move by more than 2.
        Assert.Equal(start, theatre.Eye.At.X, 0.1f);
        input.Move(Input.Mouse, new(1900, 420));
        host.RunSeconds(0.6f);
        Assert.True(theatre.Eye.At.X > start + 2);
        input.Release(Input.Mouse, new(1900, 420));
        // Once the button is up the view returns; it gets more time and a wider margin than
        // before.
        host.RunSeconds(1.5f);
        Assert.Equal(start, theatre.Eye.At.X, 0.2f);
    }

    [Fact]
    public void WhoeverTakesOverBehindAnEdgeKeepsLowUntilTheButtonGoesDownAnew()
    {
        Start(Level("shooter-2"));
        var (level, input) = (Runner.levelManager!, host.World.Input);
        input.Press(Input.Mouse, new(960, 420));
        host.Until(() => level.Control.StandsUp, "the aim", 60);
        var fallen = level.Leader!;
        // The leader falls while the button is still down, so the next one takes over with a press
        // that was never meant for him.
        fallen.Health.Kill();
        host.Until(() => level.Leader != fallen, "another toy", 300);
        host.RunSeconds(0.5f);
        Assert.False(level.Control.StandsUp);
        // Only a release and a new press count as an order for the new leader.
        input.Release(Input.Mouse, new(960, 420));
        input.Press(Input.Mouse, new(960, 420));
        host.Until(() => level.Control.StandsUp, "the next aim", 60);
        input.Release(Input.Mouse, new(960, 420));

        // The same when a special gun is empty.
        var next = level.Players.First(static toy => toy is { IsDead: false, SecondaryWeapon: not null });
        level.SetControlledCharacter(next);
        // Using the skill puts the special gun into his hands. It is held down until it is spent
        // and the usual gun comes back, and the old press must not carry over to that one.
        level.Control.UseSkill(next);
        Assert.Equal(next.SecondaryWeapon, next.CurrentWeapon);
        input.Press(Input.Mouse, new(960, 420));
        host.Until(() => next.CurrentWeapon == next.Weapon, "the last of its shots", 60 * 8);
        host.RunSeconds(0.5f);
        Assert.False(level.Control.StandsUp);
    }

    [Fact]
    public void FromTheAirshipAHeldPointerLeadsOnBeyondTheEdge()
    {
        Start(Level("shooter-5"));
        var (ship, input) = (Runner.levelManager!.Gunship!, host.World.Input);
        var start = ship.Target;
        input.Press(Input.Mouse, new(960, 500));
        // A press that stays in one place near the middle doesn't steer, however long it is held.
        host.RunSeconds(0.7f);
        Assert.Equal(start, ship.Target);
        input.Release(Input.Mouse, new(960, 500));
        // Here the pointer isn't moved after the press either; that it lies close to the edge is
        // what leads the target on.
        input.Press(Input.Mouse, new(1900, 500));
        host.RunSeconds(0.5f);
        Assert.True(Vector2.Distance(start, ship.Target) > 1);
    }

    /// <summary>On a touchscreen no mouse tells where somebody points.</summary>
    [Theory, InlineData("shooter-1"), InlineData("shooter-2")]
    public void TheAimGoesAlongWithAFinger(string name)
    {
        Start(Level(name));
        var (hand, input) = (Runner.levelManager!.Control, host.World.Input);
        // Finger 1 is used instead of the mouse, and is given half a second to take aim before the
        // first look at where the hand points.
        input.Press(1, new(700, 420));
        host.RunSeconds(0.5f);
        var before = hand.AimAt;
        input.Move(1, new(1300, 420));
        host.Run(2);
        Assert.True(Vector3.Distance(before, hand.AimAt) > 1);
    }

    [Fact]
    public void FromTheAirshipEachFingerDoesItsPart()
    {
        Start(Level("shooter-5"));
        var (ship, input, camera) = (Runner.levelManager!.Gunship!, host.World.Input, World.Current.Scenes.All<ShooterTheatre>().First().Camera);
        // The zoom must have come to rest at its smallest angle, because the expected angle below
        // is worked out from it.
        host.Until(() => camera.Zoom == GunshipHands.FovMin, "the first look", 120);
        Assert.True(HasDrawn(1, new(800, 500), new(900, 500)));

        // Two of them change the view and leave it where it is.
        Assert.False(HasDrawn(2, new(1300, 500), new(1220, 500)));
        // The fingers were 400 apart, at 900 and 1300, and are now 320 apart, at 900 and 1220. The
        // tangent of half the angle grows by 400 / 320 = 1.25. Dividing by 360 gives that half
        // angle in radians, and the rest turns it back into whole degrees.
        Assert.Equal(2 * MathF.Atan(MathF.Tan(GunshipHands.FovMin * MathF.PI / 360) * 400 / 320) * 180 / MathF.PI, camera.Zoom, 0.01f);

        // The other one shoots on alone, and a third one sets the lamp off.
        input.Release(1, new(900, 500));
        host.Run(2);
        Assert.True(ship.Fires);
        // No starting place is given, because this finger is still down from before. It goes on
        // from 1220 to 1120 and now draws the view by itself.
        Assert.True(HasDrawn(2, null, new(1120, 500)));
        var stars = ship.WeaponB!.Ammo;
        var lamp = ScreenReader.Middle(World.Current.Scenes.All<ShooterSkillButton>().First());
        input.Press(3, lamp);
        input.Release(3, lamp);
        host.Run(3);
        // One short tap of the third finger costs one shot and no more, and the finger that shoots
        // isn't disturbed by it.
        Assert.Equal(stars - 1, ship.WeaponB.Ammo);
        Assert.True(ship.Fires);

        bool HasDrawn(int finger, Vector2? from, Vector2 to)
        {
            var before = ship.Target;
            if (from is { } start) input.Press(finger, start);
            host.Run(2);
            // Putting a finger down must not move the target; only the move that follows may count
            // as drawing.
            Assert.Equal(before, ship.Target);
            input.Move(finger, to);
            host.Run(2);
            return ship.Target != before;
        }
    }

    [Fact]
    public void NobodyExplainsAGameWhileItIsPaused()
    {
        var (lessons, clock) = (TutorialManager.GetInstance()!, host.World.Clock);
        clock.Scale = 0;
        // The lesson is asked for while the clock stands still. It isn't lost by that: it must
        // begin by itself once the clock runs.
        lessons.StartRoutine(lessons.Tell("first-visit-brick-pulling"));
        host.RunSeconds(0.5f);
        Assert.False(lessons.IsRunning);
        clock.Scale = 1;
        host.Until(() => lessons.IsRunning, "the first words", 60);
    }

    [Fact]
    public void ByItselfTheFortIsSeenOverOneShoulderAfterTheOther()
    {
        Start(Level("shooter-2"));
        var (level, seen) = (Runner.levelManager!, new HashSet<ShooterCharacter>());
        level.Control.IsAuto = true;
        // The set counts a leader once however long he stays, so three entries mean three
        // different toys.
        host.Until(() =>
        {
            seen.Add(level.Leader!);
            return seen.Count >= 3;
        }, "three shoulders", 60 * 25);

        // Whoever is chosen is looked at for as long as the others.
        var wanted = level.Players.FindIndex(toy => toy is { IsDead: false, IsGuest: false } && toy != level.Leader);
        // Most of a turn may be used up before the key is pressed. Were the old turn to run on, it
        // would end during the second wait and somebody else would lead.
        host.RunSeconds(2.8f);
        // D1 stands for index 0, so index 2 becomes D3.
        host.Press(Key.D1 + wanted);
        host.RunSeconds(2.8f);
        Assert.Equal(wanted, level.Players.IndexOf(level.Leader!));
    }

    void Launch(BattleData battle)
    {
        var toys = PlayedLevel.Squad.Select(Toy).ToList();
        Scenes.StartBattle(new BattleLaunchConfig(battle, [new([Toy("cork-cannon"), Toy("star-lamp")]), new(toys)], 5, static () => true, static answer => answer(null)), needOneOnHistory: true);
        // As long as the runner or its level is missing, the comparison with null is false and the
        // wait goes on. It relies on the later states coming after Start in the enum.
        host.Until(static () => World.Current.Scenes.All<ShooterBattleRunner>().FirstOrDefault()?.levelManager?.CurrentState > ShooterLevelManager.GameState.Start, "the level", 900);
    }

    void Start(BattleData battle)
    {
        Launch(battle);
        Settle();
        // Before the first step of a fort blocks are pulled down for its first card.
        host.Until(() => Runner.levelManager!.CurrentState == ShooterLevelManager.GameState.Wave || Play(), "the first step", 60 * 120);
        // The toys explain what is new; nothing moves meanwhile.
        var time = Runner.levelManager!.Time;
        // A tap on the words that are shown brings the next line half a second later. The loop
        // ends when no line is left, and the level's time must be the same at each of them.
        while (PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.CurrentLine is { } line)
        {
            Assert.Equal(time, Runner.levelManager!.Time);
            host.Tap(line.GetLocaWords());
            host.RunSeconds(0.5f);
        }
    }

    void Fidget(Random random)
    {
        var input = host.World.Input;
        // One time in four a control that can be found is hit in its middle; otherwise, or if none
        // is found, any point of the screen will do.
        var place = random.Next(4) == 0 && host.FindControl(random) is { } control ? ScreenReader.Middle(control) : new Vector2(random.Next(1920), random.Next(1080));
        var key = random.GetItems(Enum.GetValues<Key>(), 1)[0];
        input.Press(Input.Mouse, place);
        input.Press(key);
        // The upper bound is left out, so the wheel turns by -1, 0 or 1.
        input.Turn(new(0, random.Next(-1, 2)));
        host.RunSeconds(random.NextSingle() * 0.6f);
        // Key and button are let go before it returns, so Play doesn't begin with something still
        // held down.
        input.Release(key);
        input.Release(Input.Mouse, place);
        host.Run(2);
    }

    /// <summary>Whoever comes for the first time hears some words. A tap leads on.</summary>
    static bool IsTalking()
    {
        // More than a question: when words are running it also taps them on. Whoever puts it into
        // a condition plays the dialog by asking.
        if (PopupManager.GetInstance()?.CurrentDialogRunner.OrNull() is not { } words || !words.IsDialogRunning()) return false;
        words.OnPointerClick();
        return true;
    }

    /// <summary>Well beyond what the level is made for: here it's the hands that are tested.</summary>
    static PlayableUnitConfig? Toy(string name)
    {
        var unit = GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == name);
        // A config of its own for each call, so a test can find its toy again by the object it has
        // handed in.
        var toy = new PlayableUnitConfig();
        toy.Init(unit, 4, 48, 0, [], 0);
        return toy;
    }

    /// <summary>Takes the first card between the steps; points at the nearest foe and holds the button while he can be seen.</summary>
    bool Play()
    {
        var level = Runner.levelManager!;
        // The only way to true. The other ways out mean that there is more to play.
        if (level.CurrentState == ShooterLevelManager.GameState.End) return true;
        if (IsTalking()) return false;
        if (MenuManager.GetInstance()?.ActivePopup is CastleBlessingChoosePopup choice) choice.OnSelectedCard(-1, withCost: false);
        if (World.Current.Scenes.All<BrickGameManager>().FirstOrDefault() is { IsWaiting: true } fort && fort.Bricks.FirstOrDefault(static brick => brick.CanBeHooked()) is { } block) host.Tap(fort.PlaceOf(block));
        if (level.CurrentState != ShooterLevelManager.GameState.Wave) return false;
        var (theatre, input) = (World.Current.Scenes.All<ShooterTheatre>().First(), host.World.Input);
        // The nearest foe is measured from the airship's target if there is one, else from the
        // leader, else from the origin.
        var from = level.Gunship?.Target ?? level.Leader?.At ?? default;
        var foe = theatre.Puppets.Values.Where(static puppet => puppet.Character is { Side: GroundLayers.Enemy, IsDead: false }).MinBy(puppet => Vector2.Distance(puppet.Character.At, from));
        var frame = host.World.Clock.Frame;
        // Of every 150 frames the button may be held for the first 100 and is up for the other 50:
        // frame 310 gives 10 and holds, frame 260 gives 110 and releases. A toy who has just taken
        // over thus gets the new press he needs.
        if (foe is null || frame % 150 >= 100)
        {
            input.Release(Input.Mouse, input.Pointer);
            return false;
        }
        if (level.Gunship is null)
        {
            // Measured first, because the bounds read next depend on where the eye is now.
            foe.Measure(theatre.Eye);
            // A little below the top of the foe: with a top of 200 and a height of 100 the pointer
            // goes to 230.
            var at = new Vector2(foe.Bounds.MidX, foe.Bounds.Top + foe.Bounds.Height * 0.3f);
            if (input.Fingers.Count == 0) input.Press(Input.Mouse, at);
            else input.Move(Input.Mouse, at);
            return false;
        }
        // The view follows the pointer: so much as the foe is away from its middle.
        var place = theatre.Eye.Project(new Vector3(foe.Character.At.X, 0, foe.Character.At.Y));
        // At most 14 in either direction per call: a foe 300 to the right of the middle and 5
        // above it gives a step of 14 and -5.
        var way = Vector2.Clamp(new Vector2(place.X - theatre.Eye.Screen.Width / 2, place.Y - theatre.Eye.Screen.Height / 2), new(-14), new(14));
        if (input.Fingers.Count == 0) input.Press(Input.Mouse, new(900, 500));
        else input.Move(Input.Mouse, input.Pointer + way);
        if (frame % 150 == 60) input.Press(Key.Space);
        return false;
    }
}
