/*
 * Plays each lesson named in game.json against a simulated host, cutting the game off at each step
 * to show that an unfinished lesson is offered again and a finished one is not. Prepare builds a
 * save in which all but the lesson under test is done, StartGame boots a host from that save,
 * Begin goes where the lesson starts, and AwaitStep and Follow take turns until it is over. The
 * helpers reach the game through static accessors, so they only work after StartGame, and whatever
 * they fetched must be looked up again after a restart. What passes from one host to the next is
 * the preferences file in the temporary folder.
 */
using System.Numerics;
using Newtonsoft.Json.Linq;

namespace TinAndThread.Tests;

/// <summary>Every lesson at its moment, for a player whose power fails at each of its steps.</summary>
public sealed class LessonTests : IDisposable
{
    /// <summary>
    /// Both are battle ids, not counts: Prepare wins 1 to 54 in turn and then 3100 by itself, as it
    /// lies outside that run.
    /// </summary>
    const int LastBattle = 54, TopOfTheBean = 3100;

    /// <summary>No button lies there.</summary>
    static readonly Vector2 anywhere = new(500, 110), foe = new(370, 267);

    /// <summary>To the lessons whose screens need to know more than their name.</summary>
    static readonly Dictionary<string, Action> ways = new()
    {
        ["first-visit-mine"] = static () => Enter<MiningEventData>(),
        ["first-visit-moths-ball"] = static () => Enter<HeroEventData>(),
        ["moths-ball-again"] = static () => Enter<HeroEventData>(),
        ["first-visit-winter-fair"] = static () => Enter<SeasonalEventData>(),
        ["first-visit-arena"] = static () => Enter<PvpEventData>(),
        ["first-visit-cellar"] = static () => Climb(floor: 0, column: 1),
        ["first-visit-great-hall"] = static () => Climb(floor: 1, column: 0),
        ["first-visit-under-the-stars"] = static () => Climb(floor: 2, column: 0),
        ["first-visit-camp-fire"] = static () => Look(CastleCellType.CAMP_FIRE),
        ["first-visit-alchemic-circle"] = static () => Look(CastleCellType.ALCHEMIC_CIRCLE),
        ["first-visit-matchboxes"] = static () => Open(new HangarMenuNavigationData(Battle("shooter-1"), null)),
        ["first-visit-star-dust-dig"] = static () => Fight("rug-dig"),
        ["first-visit-fire-training"] = static () => Play("fire-training"),
        ["first-visit-brick-pulling"] = static () => Play("brick-pulling"),
        ["first-visit-fruit-jar"] = static () => Play("fruit-jar"),
        ["team-lesson"] = static () => Open(new EditTeamMenuData(Battle("rug-3"), null)),
        ["star-lesson"] = static () => Open(new UnitDetailMenuData(Toy("bear-medic"))),
        ["gear-lesson"] = static () => Open(new MenuGearOverview.NavigationData(Toy("tin-soldier"), Toy("tin-soldier").GearTier!.slots.Values.First())),
    };

    /// <summary>
    /// xUnit makes a new instance for each case, so no case sees another's save, while the restarts
    /// within one case share it.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("lesson");
    HeadlessHost host = null!;

    /// <summary>
    /// The runner asks for the cases before any game has started, so the names come from the raw
    /// JSON and not from GameDataManager. A sequence added there becomes a case by itself.
    /// </summary>
    public static TheoryData<string> Lessons => [.. JObject.Parse(Content.Current.Text("data/game/game.json")).SelectTokens("game.tutorialSequenceListData.sequences[*]").Select(static name => (string)name!)];

    static GameDataManager Data => GameDataManager.Current!;
    static UserInfo Player => UserInfo.Get()!;
    static TutorialManager Tutorials => TutorialManager.GetInstance()!;
    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static DialogRunner? Talk => PopupManager.GetInstance()?.CurrentDialogRunner.OrNull();
    static BasePopup? Popup => MenuManager.GetInstance()?.ActivePopup;

    public void Dispose()
    {
        host.Dispose();
        folder.Delete(recursive: true);
    }

    static BattleData Battle(string name) => Data.GetBattleDataList().Values.First(battle => battle.AssetName == name);
    /// <summary>
    /// Searches only what the player owns, so it works after Prepare has handed out the toys; First
    /// throws on a name that is not among them.
    /// </summary>
    static PlayableUnitConfig Toy(string name) => Player.GetUnitManager().GetUnitList().First(toy => toy.unitData!.AssetName == name);
    static void Open(NavigationLayerData screen) => MenuLoader.GetInstance()!.OpenMenu(screen);
    static void Play(string minigame) => Scenes.StartMinigame(Data.GetMinigameDataList().Values.First(game => game.AssetName == minigame), true);
    static void Look(CastleCellType room) => PopupManager.OpenPopup(new CastleCellDetailPopup.NavigationData(room, null));

    /// <summary>
    /// Makes the first event of the wanted type run now by putting a hand-made schedule in place of
    /// the current one, and then goes to it.
    /// </summary>
    static void Enter<T>() where T : EventData
    {
        var wanted = Data.GetRegistryEventData().Records.OfType<T>().First();
        var schedule = ScheduleManager.GetInstance()!;
        schedule.EndUpdateSchedule();
        // The window reaches from an hour ago to a day ahead, so the event stays open however long
        // the lesson takes to play.
        var (start, end) = (TickSpan.Now - TimeSpan.TicksPerHour, TickSpan.Now + TimeSpan.TicksPerDay);
        // The two entries name the same event by different ids, schedulerId for the player event
        // and internalId for its gameplay; swapped, they would point at something else.
        List<ScheduleEvent> running =
        [
            new() { id = 1, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = wanted.schedulerId }, startTimeTicks = start, endTimeTicks = end },
            new() { id = 2, kind = ScheduleManager.Kind.EventGameplay, data = new EventGameplayScheduleEventData { eventId = wanted.internalId }, startTimeTicks = start, endTimeTicks = end },
        ];
        if (wanted is HeroEventData ball)
            running.Add(new() { id = 3, kind = ScheduleManager.Kind.Castle, data = new CastleScheduleEventData { castleId = ball.castleData.internalId }, startTimeTicks = start, endTimeTicks = end });
        schedule.UpdateScheduledEventList(running);
        EventManager.GetInstance()!.Go(wanted);
    }

    /// <summary>
    /// Both numbers count moves from the start of a run: floor 2 and column 0 finish two floors and
    /// take no step on the next one.
    /// </summary>
    static void Climb(int floor, int column)
    {
        ScheduleManager.GetInstance()!.UpdateSchedule();
        var castles = Player.GetCastleHistoryManager();
        castles.StartCastle(Data.GetCastleId(), static () => { });
        var run = castles.GetAccountCastle(Data.GetCastleId())!;
        MenuLoader.BasicMenuOpen(ScreenType.CASTLE);
        // Begin comes here after each restart. A run that has already left its first floor or line
        // stays where it is, or each restart would carry the player past the place of the lesson.
        if (run.currentPosition.floor > 1 || run.currentPosition.line > 1) return;
        for (var passed = 0; passed < floor; passed++)
        {
            while (!run.IsFloorDone) Step();
            run.MoveUpAFloor();
        }
        for (var passed = 0; passed < column; passed++) Step();

        void Step() => run.MoveToOtherCell(run.Rooms.DoorsOf(run.currentPosition.GetLine(), run.currentPosition.cell).First());
    }

    /// <summary>
    /// Cuts each enemy down to 1 hp and 1 attack, so that the fight is soon won. The battle's own
    /// record is changed, which therefore has to happen before the launch.
    /// </summary>
    static void Fight(string name)
    {
        var battle = Battle(name);
        foreach (var foe in battle.waves.SelectMany(static wave => wave.enemies))
            if (foe is not null) (foe.hp, foe.attack) = (1, 1);
        EditTeam.LaunchBattle(new EditTeamMenuData(battle, null), [[.. Player.GetUnitManager().GetUnitList().Take(6)]], isEventBattle: false, navigationPopBack: false);
    }

    /// <summary>One that still ran is gone without a farewell, as when the power fails.</summary>
    void StartGame()
    {
        // The path is the same each time, so the new game finds just what the previous one had
        // already written.
        host = new HeadlessHost(GameWorld.Create(preferences: new Preferences(Path.Combine(folder.FullName, "preferences.json"))), 640, 360);
        GameServices.StartAtHome();
        // The rating lesson asks only where there is a place to rate the game. This is set on the
        // loaded data and not in the save, hence again at each start.
        Data.storeUrl = "https://example.org/tin-and-thread";
        FtueManager.GetInstance()!.isComplete = true;
        host.AwaitScreen();
        // Nobody goes anywhere before he has heard the news.
        for (var quiet = 0; quiet < 60 && !Tutorials.IsRunning; quiet = ScreenInterruptionManager.GetInstance()!.IsBusy ? 0 : quiet + 1)
        {
            // Sixty quiet turns in a row end the wait, and a busy interruption manager sets the
            // count back to 0. A lesson that starts ends it at once.
            PassBy();
            host.Run();
        }
    }

    /// <summary>A player who has seen the whole story two evenings ago, and knows every lesson but this one.</summary>
    void Prepare(string lesson)
    {
        StartGame();
        foreach (var toy in Data.GetPlayableUnitDataList().Values.Where(static toy => !toy.hideInUnitList))
            if (!Player.GetUnitManager().HasUnit(toy.internalId)) Player.GetUnitManager().CreateUnitConfig(toy);
        var history = Player.GetBattleHistoryManager();
        for (var id = 1; id <= LastBattle; id++) history.FinishBattle(Data.GetBattleDataList()[id], 3, []);
        history.FinishBattle(Data.GetBattleDataList()[TopOfTheBean], 3, []);
        // The next-evening lesson is not due on the day of the win, so the last victory is moved
        // back by two days.
        history.GetBattleHistorySummary(LastBattle)!.wonAt -= 2 * TimeSpan.TicksPerDay;
        // The star lesson opens the page of bear-medic, so it is this toy that gets the shards.
        Player.GetInventoryManager().UpdateItem(ItemType.SHARD, Toy("bear-medic").unitData!.ShardItem!.internalId, 500, false, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);
        // Any other lesson still open could cut in on the way, so all but the tested one are
        // marked as heard.
        foreach (var other in Data.TutorialSequenceListData.GetSequences().Where(other => other.sequenceName != lesson)) Tutorials.SaveState(other.sequenceName);
        foreach (var region in Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList) region.SaveIntroCinematic();
        // The next StartGame drops this host without a farewell, so the progress has to be written
        // now.
        User.GetInstance()!.SaveLocally();
    }

    /// <summary>
    /// Round number last follows the steps before that index and then lets the power fail. With
    /// three steps the game is cut off at steps 0, 1 and 2, then the lesson is played to its end,
    /// and a final start shows that it stays away.
    /// </summary>
    [Theory, MemberData(nameof(Lessons))]
    public void ALessonComesAgainUntilItWasHeardAndThenNoMore(string name)
    {
        Prepare(name);
        var steps = Data.TutorialSequenceListData.GetSequences().First(lesson => lesson.sequenceName == name).stepListData.steps;
        for (var last = 0; last < steps.Count; last++)
        {
            StartGame();
            Begin(name);
            while (AwaitStep() is var step && step < last) Follow(step);
        }
        StartGame();
        Begin(name);
        while (!Tutorials.IsFinished(name)) Follow(AwaitStep());
        // Checked before the next StartGame, which brings a world with a log of its own.
        Assert.Empty(host.World.Log.Errors);

        StartGame();
        Begin(name);
        // There is no event to wait for when nothing should happen, so the lesson simply gets four
        // seconds in which it could begin.
        host.RunSeconds(4);
        Assert.False(Tutorials.IsRunning);

        // Gives the index of the first step that is on the screen, or -1 when the lesson finished
        // without showing another. Other requests are cleared away only while no step is shown.
        int AwaitStep()
        {
            var shown = -1;
            host.Until(() =>
            {
                shown = Data.TutorialSequenceListData.GetSequences().First(lesson => lesson.sequenceName == name).stepListData.steps.FindIndex(IsShown);
                if (shown < 0) PassBy();
                return shown >= 0 || Tutorials.IsFinished(name);
            }, $"a step of {name}", 60 * 60);
            return shown;
        }

        void Follow(int step)
        {
            if (step >= 0) Do(Data.TutorialSequenceListData.GetSequences().First(lesson => lesson.sequenceName == name).stepListData.steps[step]);
        }
    }

    /// <summary>
    /// The page opens on mitten, for which no lesson is due, and the arrow moves on to bear-medic,
    /// which has the shards. The lesson must notice the change although no new screen is opened.
    /// </summary>
    [Fact]
    public void TheArrowLeadsToALessonAsTheListDoes()
    {
        Prepare("star-lesson");
        StartGame();
        Open(new UnitDetailMenuData(Toy("mitten"), customUnitList: [Toy("mitten").unitData!, Toy("bear-medic").unitData!]));
        host.RunSeconds(4);
        Assert.False(Tutorials.IsRunning);
        Scenes.GetCurrentMenu<UnitDetail>()!.OnNextUnitButtonClick();
        host.Until(() => host.Shows(TextProvider.GetText("LESSON_STAR_LESSON_1")), "the lesson", 300);
    }

    /// <summary>
    /// An entry in ways goes before the sequence's own screen. For HOME there is nothing to do,
    /// since StartGame ends there.
    /// </summary>
    void Begin(string name)
    {
        var screen = Data.TutorialSequenceListData.GetSequences().First(lesson => lesson.sequenceName == name).startTutorialScreen;
        if (ways.TryGetValue(name, out var go)) go();
        else if (screen != ScreenType.HOME) MenuLoader.BasicMenuOpen(screen);
    }

    /// <summary>What else asks for the player on his way.</summary>
    void PassBy()
    {
        // One tap for each call: it may change the screen, so the caller looks again before the
        // next.
        foreach (var way in new[] { "GREAT", "EVENT_DIFFICULTY_GO", "PROMO_LATER" })
            if (host.CanTap(way)) { host.Tap(way); return; }
        // The rating popup is a step itself and the castle cell popup is opened by Look, so both
        // stay. While a lesson runs, a popup may belong to it and is left alone.
        if (Popup is not (null or RatingPopup or CastleCellDetailPopup) && !Tutorials.IsRunning) host.Press(Key.Back);
    }

    /// <summary>
    /// Goes by what the player could see. A dialog step counts when the line now spoken is one of
    /// its own, a forced action only when both its marker and its text are displayed; other kinds
    /// of step are not recognised.
    /// </summary>
    bool IsShown(TutorialStepData step) => step switch
    {
        TutorialDialogStepData { dialogSequence: var talk } => Talk?.CurrentLine is { } line && talk.dialogElements.Exists(said => said.locaWords == line.locaWords),
        TutorialForceActionStepData { text: var text } => host.World.Scenes.All<UIForceAction>().Any(static action => action.IsDisplayed) && host.Shows(TextProvider.GetText(text)),
        TutorialBattleStepData => BattleRunner.instance is { } fight && fight.GetHumanController()?.isMyTurn == true,
        TutorialPopupStepData => Popup is RatingPopup,
        _ => false,
    };

    void Do(TutorialStepData step)
    {
        switch (step)
        {
            case TutorialDialogStepData:
                while (Talk?.IsDialogRunning() == true)
                {
                    host.Tap(anywhere);
                    host.RunSeconds(0.3f);
                }
                break;
            case TutorialForceActionStepData { clickAnywhere: true }: host.Tap(anywhere); break;
            case TutorialForceLevelUpStepData { buttonName: "", unitData: var toy }: host.Tap(((IUnitList)Scenes.CurrentMenu!).GetUnitButton(toy)!); break;
            case TutorialForceUnitItemStepData { unitData: { } toy }: host.Tap(((IUnitList)Scenes.CurrentMenu!).GetUnitButton(toy)!); break;
            case TutorialForceButtonStepData { buttonName: var button }: host.Tap(host.World.Scenes.Find(button)!.GetInChildren<Button>()!); break;
            case TutorialPopupStepData: host.Tap("RATING_LATER"); break;
            case TutorialBattleStepData:
                // Each turn answers the call for the big one if it is shown, by button and then
                // target. Otherwise it switches AUTO on, but only while it is off, as a second tap
                // would switch it off again.
                host.Until(() =>
                {
                    if (host.Shows(TextProvider.GetText("BIG_ONE_PRESS")))
                    {
                        host.Tap(host.World.Scenes.Find("Ultimate")!.GetInChildren<Button>()!);
                        host.RunSeconds(0.5f);
                        host.Tap(foe);
                    }
                    else if (BattleRunner.instance!.GetHumanController()?.IsAutoBattleRunning() == false && host.CanTap("AUTO")) host.Tap("AUTO");
                    return host.CanTap("CONTINUE");
                }, "the victory", 60 * 180);
                // The power fails while he counts his loot.
                StartGame();
                // Nobody calls Begin after this restart, so whatever follows the battle has to
                // come up from home by itself.
                break;
        }
        // Lets the tap take effect, or the caller might find the same step still on the screen and
        // do it twice.
        host.Run(2);
    }
}
