/*
 * Plays adventures with simulated fingers on a simulated clock, then checks the stage, the manager
 * and the player's status. Begin starts a minigame and returns when the curtain is open and the
 * opening dialog is tapped away; after that, things on the stage are found by name and touched. Do
 * carries out one action and waits for its answer to end, so calls can follow one another.
 * TurnKnobBeside builds a tiny adventure around a single tap to test chosen results, while games
 * with a score are watched through their own components.
 */
using System.Numerics;

namespace TinAndThread.Tests;

public class AdventureTests : AtHome
{
    static MinigameManager Manager => MinigameManager.GetInstance()!;
    /// <summary>
    /// Minigames without sub-structures are left out, so tests that need one of those search the
    /// full list by asset name. The query runs anew at each use.
    /// </summary>
    static IEnumerable<MinigameData> Scenes_ => GameDataManager.Current!.GetMinigameDataList().Values.Where(static minigame => minigame.structure.subStructure.Count > 0);

    void Begin(MinigameData minigame)
    {
        Scenes.StartMinigame(minigame, true);
        // Waits for the manager as well as the end of the fade, because callers read Manager and
        // touch the stage as soon as Begin returns.
        host.Until(static () => MinigameManager.GetInstance() is not null && !SceneFieldManager.GetInstance()!.IsFadingInOrActive, "the curtain opens", 900);
        host.RunSeconds(0.3f);
        // A toy explains what is new.
        while (PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.CurrentLine is { } line)
        {
            // A tap on the words themselves moves the dialog on, and the pause gives the next line
            // time to become the current one. The loop ends when there is no current line, which
            // is also so when no dialog was opened at all.
            host.Tap(line.GetLocaWords());
            host.RunSeconds(0.5f);
        }
    }

    /// <summary>
    /// Turns the middle of the thing's own rectangle into a place in the world: for a knob of 200
    /// by 200 that is its local point (100, 100). The place holds for this moment only, so ask
    /// again after the thing has moved. A missing name throws with that name in the message.
    /// </summary>
    static Vector2 PlaceOf(string name)
    {
        var rect = (RectTransform)(World.Current.Scenes.Find(name) ?? throw new InvalidOperationException($"nothing on the stage is called \"{name}\"")).Transform;
        return rect.ToWorld(rect.Size / 2);
    }

    /// <summary>Where a finger only just touches it, on the side of that place.</summary>
    static Vector2 EdgeOf(string name, Vector2 place)
    {
        // The reach is half the size plus 20 on either side. A thing 100 wide with its middle at x
        // 500 reaches from 430 to 570, so a target at x 900 gives 570, which is 20 beyond its rim.
        // A target within the reach is returned unchanged.
        var (middle, reach) = (PlaceOf(name), ((RectTransform)World.Current.Scenes.Find(name)!.Transform).Size / 2 + new Vector2(20));
        return Vector2.Clamp(place, middle - reach, middle + reach);
    }

    /// <summary>
    /// Needs an action that the stage accepts now and no answer still running, since it reads
    /// ResultIsLaunch to tell whether its own touch did something.
    /// </summary>
    void Do(MinigameAction action)
    {
        if (action.actionType == MinigameInteractionType.Tap) host.Tap(PlaceOf(action.tapObject));
        else
        {
            // Whoever only touches it, or shoves it a little, means nothing by it.
            var edge = EdgeOf(action.dragObject, PlaceOf(action.targetObject));
            host.Tap(edge);
            host.Drag(edge, edge + new Vector2(20, 0), 2);
            // Had the tap or the shove of 20 already launched a result, the real drag below would
            // prove nothing.
            Assert.False(Manager.ResultIsLaunch, $"{action.dragObject} is dropped where it lies");
            // A DragDrop ends on the middle of its target. The other kind of drag goes to x 40 at
            // the target's height, so only the target's Y matters there.
            host.Drag(PlaceOf(action.dragObject), action.actionType == MinigameInteractionType.DragDrop ? PlaceOf(action.targetObject) : new(40, PlaceOf(action.targetObject).Y), 12);
        }
        // A tap uses tapObject and a drag uses dragObject, so the message joins both names instead
        // of choosing one.
        Assert.True(Manager.ResultIsLaunch, $"{action.tapObject}{action.dragObject} does nothing");
        // Waiting here is what lets the next Do begin with ResultIsLaunch false.
        host.Until(static () => !Manager.ResultIsLaunch, "the answer is over", 900);
        host.RunSeconds(0.4f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryAdventureCanBePlayedToItsEndWithAndWithoutItsJokes(bool withJokes)
    {
        var reports = new MoneyReports();
        foreach (var minigame in Scenes_.ToList())
        {
            Begin(minigame);
            // The next required action is asked for again after each round, and null means that
            // nothing required is left.
            while (minigame.structure.NextRequired() is { } required)
            {
                // Whatever is on offer besides the required action is taken for a joke. ToList
                // fixes the choice before the first joke is played, because Do changes the state
                // that the query reads. The jokes come first, since the required action may take
                // them off the stage.
                if (withJokes)
                    foreach (var joke in Manager.GetMinigameActionSequences().Select(static leaf => leaf.minigameAction).Where(action => action != required).ToList()) Do(joke);
                Do(required);
            }
            host.Until(static () => MenuManager.GetInstance()?.ActivePopup is MinigameVictory, "the victory", 600);
            Assert.Equal(MinigameStatuses.COMPLETED, Player.GetMinigameStatusManager().GetMinigameStatuses(minigame.internalId));
            // Who has missed jokes hears of them, and may look for them at once.
            var jokes = minigame.structure.Extras.Count();
            // With three extras and none of them found, the text is filled with "0" and "3"; with
            // all of them found, another text stands there.
            Assert.True(host.Shows(withJokes ? "ADVENTURE_EVERY_JOKE" : TextProvider.GetText("ADVENTURE_JOKES", "0", $"{jokes}")), minigame.AssetName);
            Assert.Equal(!withJokes, host.Shows("ADVENTURE_AGAIN"));
            MenuManager.GetInstance()!.ActivePopup!.Close();
            Settle();
        }
        Assert.Equal(Scenes_.Count(), MissionData.GetSaveDependentCurrentValue(MissionObjectiveType.COMPLETE_MINIGAMES, []));
        // The reports must match line by line, so an adventure that paid twice, or not at all,
        // would show: three adventures give exactly three lines of +20.
        Assert.Equal(Scenes_.Select(static _ => "Minigame_Transaction: +20 HARD"), reports.Lines);
    }

    /// <summary>A door that is turned three times in one breath stands open, and its knob can be used again where the answer says so.</summary>
    [Fact]
    public void EachTriggerCounts()
    {
        List<string> seen = [];
        // Both states leave by the same trigger, so each turn flips the door and a swallowed one
        // changes the list of states.
        var door = new Animator(new AnimatorState("closed") { Transitions = [new("open", "turn")] }, new AnimatorState("open") { Transitions = [new("closed", "turn")] });
        door.Entered += state => seen.Add(state.Name);
        MinigameActionResult turn = new() { actionType = MinigameActionResultType.ANIMATOR, animatorGameObject = "door", triggerName = "turn" };
        MinigameActionResult free = new() { actionType = MinigameActionResultType.COLLIDER, colliderGameObject = "knob", enableCollider = true };
        TurnKnobBeside(() => new SceneObject("door", new RectTransform(), door), free, turn, turn, turn);
        // The state it starts in is reported too, so three turns give four names. If triggers set
        // in the same moment were merged into one, the list would be shorter.
        Assert.Equal(["closed", "open", "closed", "open"], seen);
        // The knob is built with hitboxDisapearOnValidation, so it can be touched after its tap
        // only because the COLLIDER result gave that back.
        Assert.True(host.World.Scenes.All<MinigameTapTarget>().Single().CanBeTouched);
    }

    /// <summary>A second motion follows the first: once, or for as long as the toy stands there.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void AToyDoesOneThingAfterTheOther(bool goesOn)
    {
        TurnKnobBeside(static () => Ui.Figure("tin-soldier", 400, 400).Named("captain"), new MinigameActionResult
        {
            animationNodeName = "captain", animationWaitEnd = true, startAnimation = new() { animationName = "cheer" }, endAnimation = new() { animationName = "hurt-small", animationLoop = goesOn },
        });
        var figure = World.Current.Scenes.Find("captain")!.GetInChildren<Figure>()!;
        // Looked at shortly after the answer is over. A second motion that runs once is then the
        // one playing, with nothing waiting: (true, ""). A looping one is kept in Waiting instead,
        // and no single motion plays: (false, "hurt-small").
        Assert.Equal((!goesOn, goesOn ? "hurt-small" : ""), (figure.Motion.IsPlaying, figure.Waiting));
    }

    [Fact]
    public void SmokeRisesWhereSomebodyWas()
    {
        // The key is the one that prefabRef names below, and it must be known before the knob is
        // turned.
        host.World.Assets.Add(new Template("fx/smoke", static () => new SceneObject("smoke", new RectTransform())));
        TurnKnobBeside(static () => Ui.Layers(Ui.Layers().Named("place").Object, Ui.Layers().Named("ghost").Object),
            new() { actionType = MinigameActionResultType.PLAY_FX, effect = new() { prefabRef = new("fx/smoke") }, fxObjectPlacementName = "place" },
            new() { actionType = MinigameActionResultType.DISAPPEAR, disappearObjectName = "ghost" },
            new() { actionType = MinigameActionResultType.DELAY, delayResult = 0.5f });
        Assert.NotNull(World.Current.Scenes.Find("smoke"));
        // The pattern accepts a ghost that is gone from the stage as well as one that is merely
        // inactive.
        Assert.False(World.Current.Scenes.Find("ghost") is { IsActive: true });
    }

    /// <summary>The whole adventure: one tap, and what comes of it.</summary>
    void TurnKnobBeside(Func<SceneObject> thing, params List<MinigameActionResult> answers)
    {
        // The stage is registered with "scenes/" in front, while sceneBackground below names it
        // without. The thing comes from a function, so it is made when the stage is built.
        host.World.Assets.Add(new Template("scenes/minigames/knob", () =>
        {
            var knob = Ui.Icon("mark-check", 200).At(Align.Centre).Named("knob");
            knob.TakesFingers = true;
            knob.Object.Add(new MinigameTapTarget { hitboxDisapearOnValidation = true });
            return Ui.Screen("Default", knob, thing()).Object;
        }));
        MinigameStructure tap = new() { minigameAction = new() { actionType = MinigameInteractionType.Tap, tapObject = "knob" }, minigameActionResults = answers };
        // The empty second sub-structure keeps the tap from being the last step of the sequence,
        // as callers still look at the stage afterwards.
        Begin(new MinigameData
        {
            sceneBackground = new("minigames/knob"),
            structure = new() { structureDataType = MinigameStructure.StructureDataType.Structure, minigameType = MinigameStructure.MinigameSequenceType.Sequence, subStructure = [tap, new()] },
        });
        Do(tap.minigameAction);
    }

    [Fact]
    public void ItPaysMarblesOnceAndSomethingOnceADay()
    {
        var (minigame, marbles) = (Scenes_.First(), Held(CurrencyEnum.HARD));
        Complete();
        Assert.Equal(marbles + 20, Held(CurrencyEnum.HARD));
        Assert.False(Player.GetMinigameStatusManager().MayReward(minigame.internalId));
        // Midnight comes while the player looks at the list.
        MenuLoader.BasicMenuOpen(ScreenType.MINIGAME_LIST);
        Settle();
        Assert.False(host.Shows("ADVENTURE_TONIGHT"));
        // The list stays open while the day passes, so the note has to appear without anybody
        // opening the list again.
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        host.Run(2);
        Assert.True(host.Shows("ADVENTURE_TONIGHT"));
        Assert.True(Player.GetMinigameStatusManager().MayReward(minigame.internalId));
        // This second completion is allowed a reward, but not in marbles: who began with 100 has
        // 120 after the first and still 120 now.
        Complete();
        Assert.Equal(marbles + 20, Held(CurrencyEnum.HARD));

        // Completes by request, without a stage, since only the reward matters here.
        void Complete() => MinigameNetworkHelper.Complete(new MinigameEndRequest { minigameId = minigame.internalId }, null);
    }

    /// <summary>What comes back lies again behind what lay before it.</summary>
    [Fact]
    public void WhatNobodyWantsGoesBackToItsPlace()
    {
        Begin(Scenes_.First(static minigame => minigame.AssetName == "moths-at-the-night-light"));
        var thing = World.Current.Scenes.Find("jar")!.Get<MinigameDragDropUI>()!;
        // Order among its siblings and position are kept together, because a thing could return to
        // the right spot and still lie in front of its neighbours.
        var before = (thing.Object.Index, thing.Rect.Position);
        host.Drag(PlaceOf("jar"), new(30, 1050), 12);
        // Whoever catches it on its way holds it like any other thing: before all others.
        host.World.Input.Press(Input.Mouse, PlaceOf("jar"));
        host.RunSeconds(0.5f);
        // The last child lies before the others: among five siblings, the held one must have index
        // 4.
        Assert.Equal(thing.Object.Parent!.Children.Count - 1, thing.Object.Index);
        host.World.Input.Release(Input.Mouse, new(30, 600));
        host.RunSeconds(1);
        Assert.Equal(before, (thing.Object.Index, thing.Rect.Position));
    }

    /// <summary>Children tap on everything, again and again.</summary>
    [Fact]
    public void NobodyKneadsACoat()
    {
        Begin(Scenes_.First(static minigame => minigame.AssetName == "button-hunt"));
        for (var i = 0; i < 12; i++)
        {
            host.Tap(PlaceOf("coat-body"));
            host.RunSeconds(0.08f);
        }
        host.RunSeconds(1);
        // The scale must be exactly one again. If a tap took the half-squeezed size left by the
        // tap before as its starting point, the error would add up over twelve taps and stay after
        // the pause.
        Assert.Equal(Vector2.One, World.Current.Scenes.Find("coat-body")!.Get<Image>()!.Rect.Scale);
    }

    [Fact]
    public void WhoTriesInVainIsShownTheRightThing()
    {
        Begin(Scenes_.First(static minigame => minigame.AssetName == "one-sock-too-many"));
        var twin = World.Current.Scenes.Find("twin")!.Get<Image>()!;
        var still = twin.Rect.Rotation;
        // The glove is dropped in a corner where it does nothing, six times over. The hint shows
        // as a turn of the twin, which nobody has touched.
        for (var tries = 0; tries < 6; tries++)
        {
            host.Drag(PlaceOf("glove"), new(30, 1050), 12);
            host.RunSeconds(0.4f);
        }
        Assert.NotEqual(still, twin.Rect.Rotation);
    }

    /// <summary>The jar was good for a joke until the torch shone.</summary>
    [Fact]
    public void OnlyWhatDoesSomethingAsksToBeMoved()
    {
        Begin(Scenes_.First(static minigame => minigame.AssetName == "moths-at-the-night-light"));
        Assert.Equal(["candle", "jar", "torch"], WhatSways());
        // The first required step changes what is of use, so the same question gets another answer
        // afterwards.
        Do(Manager.GetMinigameActionSequences().First(static leaf => leaf.requiredForStructureTypeSome).minigameAction);
        Assert.Equal(["curtain"], WhatSways());

        SortedSet<string> WhatSways()
        {
            // The angles are noted once at the start, and whatever differs from them at any of the
            // 50 looks counts as swaying. The looks span 15 seconds, because a thing may be at
            // rest or just passing its first angle at a single look. The sorted set puts the names
            // in alphabetical order, as the expected lists have them.
            var things = host.World.Scenes.All<MinigameDragDropUI>().ToDictionary(static thing => thing, static thing => thing.Rect.Rotation);
            SortedSet<string> swaying = [];
            for (var i = 0; i < 50; i++)
            {
                host.RunSeconds(0.3f);
                swaying.UnionWith(things.Where(static thing => thing.Key.Rect.Rotation != thing.Value).Select(static thing => thing.Key.Object.Name));
            }
            return swaying;
        }
    }

    /// <summary>By its middle straight down, though it only slides sideways, or by either edge across the window; but not by a mere shove.</summary>
    [Theory, InlineData(0, 0, 200, true), InlineData(270, -300, 0, true), InlineData(-260, 300, 0, true), InlineData(270, 40, 0, false)]
    public void HoweverTheCurtainIsPulledItOpens(float grip, float right, float down, bool opens)
    {
        Begin(Scenes_.First(static minigame => minigame.AssetName == "moths-at-the-night-light"));
        // The curtain does something only after this step, so without it no pull could open it.
        Do(Manager.GetMinigameActionSequences().First(static leaf => leaf.requiredForStructureTypeSome).minigameAction);
        // The grip is measured sideways from the middle, and the pull starts there: 270 with -300
        // takes hold near the right edge and ends 30 left of the middle. The case of 270 with 40
        // is the shove that must not count.
        var hand = PlaceOf("curtain") + new Vector2(grip, 0);
        host.Drag(hand, hand + new Vector2(right, down), 12);
        Assert.Equal(opens, Manager.ResultIsLaunch);
    }

    /// <summary>
    /// Not only in the ring: on the sock itself, in a captain's thoughts, on the curtain, over the moths, on a cat's back, in the hands of who wishes
    /// for it. But not in the hands of somebody else, nor far from all, nor where it is only put aside.
    /// </summary>
    [Theory]
    [InlineData("one-sock-too-many", "twin", 745, 480, true)]
    [InlineData("one-sock-too-many", "twin", 200, 200, false)]
    [InlineData("one-sock-too-many", "glove", 1130, 790, false)]
    [InlineData("moths-at-the-night-light", "torch", 960, 200, true)]
    [InlineData("moths-at-the-night-light", "torch", 1334, 500, false)]
    [InlineData("moths-at-the-night-light", "jar", 1334, 430, true)]
    [InlineData("key-under-the-paw", "feather", 1880, 750, true)]
    [InlineData("key-under-the-paw", "feather", 286, 780, false)]
    [InlineData("key-under-the-paw", "key", 440, 540, true)]
    [InlineData("button-hunt", "button", 900, 860, true)]
    public void WhatIsMeantCounts(string adventure, string thing, float x, float y, bool isMeant)
    {
        Begin(Scenes_.First(minigame => minigame.AssetName == adventure));
        // What can't be touched yet is freed by playing the first action on offer; otherwise the
        // drag would fail for a reason that has nothing to do with the place.
        if (!World.Current.Scenes.Find(thing)!.Get<MinigameDragDropUI>()!.CanBeTouched) Do(Manager.GetMinigameActionSequences()[0].minigameAction);
        host.Drag(PlaceOf(thing), new(x, y), 12);
        // Read directly after the drop, while an answer that was launched is still running.
        Assert.Equal(isMeant, Manager.ResultIsLaunch);
    }

    /// <summary>The moths dream of the moon, so some pull at the curtain first.</summary>
    [Fact]
    public void WhatIsHeldGivesWayALittleAndFallsBack()
    {
        Begin(Scenes_.First(static minigame => minigame.AssetName == "moths-at-the-night-light"));
        var still = PlaceOf("curtain");
        host.World.Input.Press(Input.Mouse, still);
        host.Run();
        host.World.Input.Move(Input.Mouse, still + new Vector2(400, 0));
        host.RunSeconds(0.5f);
        // The finger has gone 400 to the right, but the curtain may follow by only 20 to 80:
        // enough to be seen, too little to look loose.
        Assert.InRange(PlaceOf("curtain").X - still.X, 20, 80);
        host.World.Input.Release(Input.Mouse, still + new Vector2(400, 0));
        host.RunSeconds(1);
        Assert.False(Manager.ResultIsLaunch);
        // It must come back to the very same place, so that repeated pulls can't shift it.
        Assert.Equal(still, PlaceOf("curtain"));
    }

    /// <summary>It rattles until somebody opens it, and then a pull is as good as a tap.</summary>
    [Fact]
    public void ADrawerAsksToBePulled()
    {
        Begin(Scenes_.First(static minigame => minigame.AssetName == "button-hunt"));
        // A turned drawer is the sign of the rattling, so the drag begins while it is tilted.
        host.Until(static () => World.Current.Scenes.Find("drawer")!.Get<Image>()!.Rect.Rotation != 0, "the drawer rattles", 360);
        host.Drag(PlaceOf("drawer"), PlaceOf("stuck-drawer"), 12);
        Assert.True(Manager.ResultIsLaunch);
        host.Until(static () => !Manager.ResultIsLaunch, "it is open", 300);
        // The rattling must end upright, not at whatever angle the pull interrupted.
        Assert.Equal(0, World.Current.Scenes.Find("drawer")!.Get<Image>()!.Rect.Rotation);
    }

    /// <summary>Somebody reaches for the key while the cat still rolls off it.</summary>
    [Fact]
    public void EagerFingersDisturbNoScene()
    {
        Begin(Scenes_.First(static minigame => minigame.AssetName == "key-under-the-paw"));
        host.Drag(PlaceOf("wool"), PlaceOf("cat"), 12);
        host.RunSeconds(0.8f);
        // The answer to the wool is still running at this point, so the tap must not set the key
        // wobbling in the middle of the scene.
        host.Tap(PlaceOf("key"));
        host.Until(static () => !Manager.ResultIsLaunch, "the cat sleeps on", 300);
        Assert.Equal(0, World.Current.Scenes.Find("key")!.Get<Image>()!.Rect.Rotation);
    }

    [Fact]
    public void WhoLeavesEarlyHasSolvedNothing()
    {
        var minigame = Scenes_.First();
        Begin(minigame);
        Manager.OnReturnButton();
        Settle();
        // Only COMPLETED is ruled out, so any other status will do after leaving.
        Assert.NotEqual(MinigameStatuses.COMPLETED, Player.GetMinigameStatusManager().GetMinigameStatuses(minigame.internalId));
    }

    [Fact]
    public void WhatCountsCanBePlayedAgainAtOnceAndKeepsItsBest()
    {
        var minigame = GameDataManager.Current!.GetMinigameDataList().Values.First(static minigame => minigame.AssetName == "fire-training");
        Begin(minigame);
        var first = Game;
        Finish(40);
        host.Tap("ADVENTURE_AGAIN");
        // The first round's manager is remembered because merely finding one would not show that a
        // new round has begun; it has to be another one, and already playing.
        host.Until(() => Game is { IsPlaying: true } again && again != first, "another round", 600);
        // The lower score comes second, so a best that was simply overwritten would be 30 instead
        // of 40.
        Finish(30);
        Assert.True(host.Shows(TextProvider.GetText("ADVENTURE_BEST", "40")));
        host.Tap("GREAT");
        Settle();
        Assert.Null(MinigameManager.GetInstance());
        Assert.Equal(40, Player.GetMinigameStatusManager().GetBestScore(minigame.internalId));

        void Finish(int score)
        {
            // The score is handed straight to the manager, so the result doesn't depend on how
            // well the test plays.
            Manager.Complete(score);
            host.Until(static () => MenuManager.GetInstance()?.ActivePopup is MinigameVictory, "the victory", 600);
            host.RunSeconds(1);
        }
    }

    [Fact]
    public void WhoHitsNothingHasFinishedNothingAndMayTryAgainOrGo()
    {
        var minigame = GameDataManager.Current!.GetMinigameDataList().Values.First(static minigame => minigame.AssetName == "fire-training");
        var marbles = Held(CurrencyEnum.HARD);
        Begin(minigame);
        var first = Game;
        MissEverything();
        host.Tap("ADVENTURE_AGAIN");
        host.Until(() => Game is { IsPlaying: true } again && again != first, "another round", 600);
        MissEverything();
        host.Press(Key.Back);
        Settle();
        Assert.Null(MinigameManager.GetInstance());
        // Neither marbles nor a completed status may come from two rounds without a hit.
        Assert.Equal((marbles, true), (Held(CurrencyEnum.HARD), Player.GetMinigameStatusManager().GetMinigameStatuses(minigame.internalId) != MinigameStatuses.COMPLETED));

        // Still tapping when the time is over, which must not answer the question.
        void MissEverything()
        {
            // Ninety taps with a quarter of a second after each make at least 22.5 seconds, at a
            // spot where nothing is hit.
            for (var taps = 0; taps < 90; taps++)
            {
                host.Tap(new Vector2(60, 1000));
                host.RunSeconds(0.25f);
            }
            host.Until(() => host.Shows(TextProvider.GetText("ADVENTURE_NOTHING")), "the question", 300);
            host.RunSeconds(2);
            // The same spot is tapped once more after the question has stood for two seconds, and
            // the question must still be there.
            host.Tap(new Vector2(60, 1000));
            host.RunSeconds(1);
            Assert.True(host.Shows(TextProvider.GetText("ADVENTURE_NOTHING")));
        }
    }

    /// <summary>One slip of a finger doesn't end a round of minutes, and whoever means it keeps what he has.</summary>
    [Theory, InlineData("fruit-jar"), InlineData("fire-training"), InlineData("brick-pulling")]
    public void WhoStopsInTheMiddleKeepsWhatWasCounted(string name)
    {
        var minigame = GameDataManager.Current!.GetMinigameDataList().Values.First(minigame => minigame.AssetName == name);
        Begin(minigame);
        // The name decides which game is on the stage, and the others stay null. The chains of ??
        // below rely on that to pick the right one.
        var (jar, fire, blocks) = (World.Current.Scenes.All<FruitMerger>().FirstOrDefault(), Game, World.Current.Scenes.All<BrickGameManager>().FirstOrDefault());
        for (var taps = 0; Score() == 0; taps++)
        {
            Assert.True(taps < 60);
            // The jar takes a fixed place, the fire its present target, and the bricks the first
            // one that can be hooked. Without a target the tap goes to (0, 0) and the loop tries
            // again, up to 60 times.
            host.Tap(jar?.ToWindow(new(0, 3)) ?? fire?.Target ?? blocks?.PlaceOf(blocks.Bricks.First(static brick => brick.CanBeHooked())) ?? default);
            host.RunSeconds(0.7f);
        }
        host.Press(Key.Back);
        var score = Score();
        host.RunSeconds(5);
        // The score may not change in the five seconds during which the question is open.
        Assert.Equal(score, Score());
        host.Tap("CANCEL");
        host.RunSeconds(0.5f);
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
        host.Press(Key.Back);
        host.Tap("ADVENTURE_STOP_YES");
        host.Until(static () => MenuManager.GetInstance()?.ActivePopup is MinigameVictory, "the victory", 900);
        // Only a lower bound is asked for, since the round goes on after CANCEL and may still
        // count something before it is stopped.
        Assert.InRange(Player.GetMinigameStatusManager().GetBestScore(minigame.internalId), score, int.MaxValue);

        int Score() => jar?.Score ?? fire?.Score ?? blocks!.TotalScore;
    }

    /// <summary>
    /// Searched anew at each call, so it gives the manager of the present round, or null where
    /// there is none.
    /// </summary>
    static FireMinigameManager? Game => World.Current.Scenes.All<FireMinigameManager>().FirstOrDefault();
}
