using System.Numerics;

namespace TinAndThread.Tests;

/// <summary>
/// Does whatever fingers, a mouse and a keyboard can do, falls asleep, closes the game and opens it again. He wins fights and loses them,
/// and wherever he is, he finds the way home.
/// </summary>
sealed partial class RandomPlayer : IDisposable
{
    const int Steps = 120, Curiosity = 4, LongestWayHome = 200, LongestFight = 60_000, ToldSteps = 25;

    readonly int seed;
    readonly Random random;

    /// <summary>Of tonight's foes: they fall at the first blow, put up a fight, or can't be beaten.</summary>
    readonly int strength;
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("evening");
    readonly List<string> way = [];
    readonly Dictionary<string, int> tapped = [];

    /// <summary>Pages on which he has chosen something, such as a tab, or has looked around: they need not open so.</summary>
    readonly HashSet<BaseMenu> arranged = [];
    DateTime now;
    HeadlessHost host = null!;

    public RandomPlayer(int seed)
    {
        (this.seed, random) = (seed, new Random(seed));
        strength = random.Next(4) switch { 0 => 100_000, 1 => 300, _ => 1 };
        now = SavedAccounts.CopyTo(folder.FullName, seed);
    }

    public HashSet<ScreenType> Visited { get; } = [];

    /// <summary>All that there are.</summary>
    public IEnumerable<ScreenType> Pages { get; private set; } = [];

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static BasePopup? Popup => MenuManager.GetInstance()?.ActivePopup;
    static HumanController? Side => BattleRunner.instance.OrNull()?.GetHumanController();
    static string Place => Scenes.GetStringNavigation(removeLastNav: false);

    /// <summary>Nothing moves there any more, and nothing lies above it.</summary>
    static bool IsAtRestOnPage => SceneFieldManager.IsAtRest && Scenes.CurrentSceneType == SceneType.MENU && Scenes.CurrentMenu.OrNull() is { AreActionsLocked: false, IsReadyForDisplay: true } && Popup is null
        && !ScreenInterruptionManager.GetInstance()!.IsBusy && !TutorialStepHelper.GetInstance()!.IsStepRunning && !PopupManager.GetInstance()!.IsDialogRunning();
    static bool IsAtHome => IsAtRestOnPage && Scenes.CurrentMenu is Homepage;

    public void Dispose()
    {
        host.Dispose();
        folder.Delete(recursive: true);
    }

    /// <returns>What went wrong, and how to see it again.</returns>
    public string? Play()
    {
        try
        {
            StartGame();
            GoHome();
            if (random.Next(2) == 0) GrowRich();
            for (var step = 0; step < Steps; step++)
            {
                TakeStep();
                CheckPromises();
            }
            GoHome();
            return null;
        }
        catch (Exception fault)
        {
            return $"EVENINGS={seed}-{seed}: {fault.Message}\n{(fault is Xunit.Sdk.XunitException ? "" : fault.StackTrace)}\non {Place} after\n  {string.Join("\n  ", way.TakeLast(ToldSteps))}";
        }
    }

    void StartGame()
    {
        BattleLib.RandomHelper.SetSeed(seed);
        BattleLib.RandomHelper.SetDetermenisticSeed(seed);
        host = new HeadlessHost(GameWorld.Create(new Clock(now) { Zone = TimeZoneInfo.Utc }, new Preferences(Path.Combine(folder.FullName, "preferences.json"))), 1920, 1080);
        if (seed % 3 == 0) UserHelper.SetLang("fr");
        GameServices.Start();
        ForgetReports();
        TrackingManager.Analytics = this;
        Pages = [.. Enum.GetValues<ScreenType>().Where(ScreenTemplates.IsBuilt)];
        Scenes.ScreenVisited += visit => Visited.Add(visit.Screen);
        host.AwaitScreen();
    }

    /// <summary>As when the power fails.</summary>
    void Restart()
    {
        now = host.World.Clock.UtcNow;
        StartGame();
    }

    void TakeStep()
    {
        StrengthenFoes(strength);
        switch (random.Next(100))
        {
            case < 8: Press(Key.Back); break;
            case < 12: Drag(); break;
            case < 16:
                Sleep();
                Wait(1);
                return;
            case < 18:
                Tell("closes the game and opens it again");
                Restart();
                break;
            case < 20 when FindNews() is { } button: Tap(button, times: 2); break;
            case < 22: TapTwoAtOnce(); break;
            case < 23: TurnWheel(); break;
            case < 25: ResizeWindow(); break;
            case < 29: UseKeys(); break;
            case < 33: Hold(); break;
            case < 40 when IsAtHome: WinUnseen(random.Next(1, 5)); break;
            case < 55 when IsAtHome && FtueManager.GetInstance()!.isComplete: FollowMission(); break;
            case < 65 when host.World.Input.WantsText: Type(); break;
            case < 55 when Side is { isMyTurn: true }: TapToy(); break;
            case < 65 when Side?.IsAutoBattleRunning() == false && host.CanTap("AUTO"): LetFight(); break;
            default:
                if (FindNews() is { } control) Tap(control);
                break;
        }
        Wait(random.Next(4) switch { 0 => 3, 1 => 0, _ => 0.7f });
    }

    static void StrengthenFoes(int strength)
    {
        if (GameDataManager.Current is not { } data) return;
        foreach (var foe in data.GetBattleDataList().Values.SelectMany(static battle => battle.waves).SelectMany(static wave => wave.enemies).OfType<BattleData.Enemy>()) (foe.hp, foe.attack) = (strength, strength);
    }

    /// <summary>A while, over midnight, to the moment when something closes, or for more than a week.</summary>
    void Sleep()
    {
        var today = host.World.Clock.UtcNow;
        var ends = ScheduleManager.GetInstance()!.GetRunningEvents().Where(static occurrence => occurrence.endTimeTicks > 0).Select(static occurrence => TimeSpan.FromMilliseconds(occurrence.getMillisecondsBeforeEnd())).ToArray();
        var time = random.Next(5) switch
        {
            0 => today.Date.AddDays(1) - today,
            1 when ends.Length > 0 => ends[random.Next(ends.Length)],
            2 => TimeSpan.FromDays(random.Next(7, 12)),
            _ => TimeSpan.FromMinutes(random.Next(1, 600)),
        };
        Tell($"sleeps {time:d\\.hh\\:mm}");
        var isHidden = random.Next(2) == 0;
        if (isHidden) host.World.Pause(true);
        host.World.Clock.Skip(time + TimeSpan.FromSeconds(random.Next(3)));
        if (!isHidden) return;
        host.World.Idle();
        host.World.Pause(false);
    }

    /// <summary>Then he can buy whatever he finds, and has a guild.</summary>
    void GrowRich()
    {
        Tell("grows rich");
        var player = UserInfo.Get()!;
        foreach (var currency in money) player.GetCurrencyManager().SetCurrency(currency, random.Next(1_000_000), ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        if (!player.GuildManager.HasGuild)
            GuildNetworkHelper.Create("Night Shift", new GuildInfo.Icon(), static answer =>
            {
                if (answer?.GetResponse<GuildCreateResponse>() is { } founded) UserInfo.Get()!.GuildManager.Set(founded.guild, null, GuildInfo.Role.MASTER, founded.joinTime);
            });
        player.ForceReceiveSource(ReceivableSourceEnum.GIFT);
        User.GetInstance()!.SaveLocally();
        ForgetReports();
    }

    /// <summary>To where any mission can be done, by its "Go".</summary>
    void FollowMission()
    {
        MenuLoader.BasicMenuOpen(ScreenType.MISSIONS);
        Wait(1);
        host.AwaitScreen();
        if (Scenes.CurrentMenu is not MenuMissions || !IsAtRestOnPage) return;
        var open = GameDataManager.Current!.GetMissionListDataList().Values.SelectMany(static list => list.GetMissions()).Where(static mission => mission.goType != MissionGoScreenType.WEBSITE && MissionWay.FindObstacle(mission) is null)
            .GroupBy(static mission => mission.goType).Select(static ways => ways.First()).ToArray();
        // Mostly to the same one, so that he gets to know it well.
        var mission = open[(random.Next(3) == 0 ? random.Next(open.Length) : seed) % open.Length];
        Tell($"follows a mission to {mission.goType}");
        MissionWay.Go(mission);
        host.AwaitScreen();
    }

    /// <summary>So that several things have opened at once when he comes home.</summary>
    void WinUnseen(int battles)
    {
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        var next = GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(static region => region.GetBattleDatas()).OfType<BattleData>().Where(battle => !history.IsBattleFinished(battle)).Take(battles).ToArray();
        Tell($"wins {string.Join(", ", next.Select(static battle => battle.AssetName))}");
        foreach (var battle in next) BattleSettlement.Win(new BattleLaunchConfig(battle, [], 1, static () => true, null), 3, [1], [1]);
        UserInfo.Get()!.ForceReceiveSource(ReceivableSourceEnum.BATTLE);
        ForgetReports();
        Scenes.OpenMenuScene();
        host.AwaitScreen();
    }

    /// <summary>He is curious: what he has tapped often bores him.</summary>
    Component? FindNews() => Enumerable.Range(0, Curiosity).Select(_ => host.FindControl(random)).OfType<Component>().MinBy(control => tapped.GetValueOrDefault(Describe(control)));

    static string Describe(Component control) => $"{control.Object.Name} \"{control.Object.GetInChildren<Label>()?.PlainText}\"";

    void Tell(string step) => way.Add($"{step} on {Place}");

    /// <summary>Who has closed the window opens it again.</summary>
    void Wait(float seconds)
    {
        if (host.World.HasQuit) Restart();
        host.RunSeconds(seconds);
    }
}
