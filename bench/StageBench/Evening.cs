/*
 * Prints the memory of the process at set moments while the game is driven without a player.
 * Measure fights the story's battles region by region; MeasureVisits records them as finished
 * instead and then opens menus and goes home again in turn. Both begin with
 * GameServices.StartAtHome and let the game's time pass through Show, which steps the world at a
 * fixed rate and paints only some of the steps. Fight hands the battle to the game's own auto
 * battle and waits for its end.
 */
using TinAndThread;

namespace StageBench;

/// <summary>What the game holds in memory while somebody fights every battle of the story in one evening, and at home again.</summary>
static class Evening
{
    /// <summary>Long enough to see every wave come.</summary>
    const int LongestFight = 60 * 60;

    /// <summary>Not every frame has to be painted to see every picture.</summary>
    const int FramesPerPicture = 20;

    static readonly ScreenType[] pages =
        [ScreenType.STORY_MAP, ScreenType.SHOP, ScreenType.UNIT_LIST, ScreenType.MIRROR, ScreenType.INBOX, ScreenType.MISSIONS, ScreenType.SETTINGS, ScreenType.GUILD_HALL, ScreenType.EVENTS, ScreenType.CONCIERGE, ScreenType.MINIGAME_LIST];

    public static void Measure(Target target, World world)
    {
        GameServices.StartAtHome();
        Show(target, world, 120);
        Report("at home");
        foreach (var region in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList)
        {
            foreach (var battle in region.GetBattleDatas().OfType<BattleData>()) Fight(target, world, battle);
            Report($"after {region.AssetName}");
        }
        SceneFieldManager.GetInstance()!.OpenMenuScene();
        Show(target, world, 300);
        Report("at home again");
        foreach (var error in world.Log.Errors.Distinct()) Console.WriteLine(error);
    }

    /// <summary>The same while he walks through the menus: so many times away from home and back.</summary>
    public static void MeasureVisits(Target target, World world, int visits)
    {
        GameServices.StartAtHome();
        var (player, data) = (UserInfo.Get()!, GameDataManager.Current!);
        foreach (var region in data.GetRegionList(BattleModeEnum.NORMAL)!.regionList)
        {
            region.SaveIntroCinematic();
            foreach (var battle in region.GetBattleDatas().OfType<BattleData>()) player.GetBattleHistoryManager().FinishBattle(battle, 3, []);
        }
        foreach (var toy in data.GetPlayableUnitDataList().Values.Where(toy => !toy.hideInUnitList && !player.GetUnitManager().HasUnit(toy.internalId))) player.GetUnitManager().CreateUnitConfig(toy);
        Show(target, world, 300);
        Report("at home");
        // Copied only after the missing units were added, so that the visits reach those too.
        var (scenes, toys) = (SceneFieldManager.GetInstance()!, player.GetUnitManager().GetUnitListCopy());
        for (var visit = 0; visit < visits; visit++)
        {
            // Even visits open a unit, odd ones a page. Halving the number moves each list on by
            // one per pair: visits 0 and 1 take entry 0, visits 2 and 3 entry 1, and the remainder
            // starts over at the end of a list.
            if (visit % 2 == 0) MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(toys[visit / 2 % toys.Count]));
            else MenuLoader.BasicMenuOpen(pages[visit / 2 % pages.Length]);
            Show(target, world, 150);
            scenes.ForceBackMenu(ScreenType.HOME, needTransition: true);
            Show(target, world, 90);
            // Visits count from 0, so 9, 19 and 29 are the tenth, twentieth and thirtieth.
            if (visit % 10 == 9) Report($"after {visit + 1} visits");
        }
        // 900 steps are fifteen seconds of the game's time, of which 45 are painted.
        Show(target, world, 60 * 15);
        Report("a while later");
        foreach (var error in world.Log.Errors.Distinct()) Console.WriteLine(error);
    }

    static void Fight(Target target, World world, BattleData battle)
    {
        var isOver = false;
        var launch = Launch(battle);
        // Winning and losing set the same flag, as only the end of the fight matters here.
        launch.AddOnWinCallback(() => isOver = true);
        launch.AddOnLooseCallback(() => isOver = true);
        SceneFieldManager.GetInstance()!.StartBattle(launch);
        // Counts steps of the game, 20 a round, so the end is noticed up to 19 steps late. The
        // limit of 3600 steps is one minute of the game's time.
        for (var frame = 0; frame < LongestFight && !isOver; frame += FramesPerPicture)
        {
            Show(target, world, FramesPerPicture);
            // This is a toggle, so it may be used only while auto battle is off; a second call
            // would switch it off again. Before there is a runner, or while it is not the human's
            // turn, the pattern does not match and the loop just goes on.
            if (BattleRunner.instance?.GetHumanController() is { isMyTurn: true } side && !side.IsAutoBattleRunning()) side.ToggleAutoBattle();
        }
        if (!isOver) Console.WriteLine($"{battle} has no end");
    }

    /// <summary>
    /// Waiting starts its battle with this too, so a change here also moves the times measured
    /// there.
    /// </summary>
    public static BattleLaunchConfig Launch(BattleData battle) =>
        new(battle, [new(Champions())], 7, () => false, null) { offlineMode = true, isTutorialStep = true };

    /// <summary>The first toys of the game, far too strong for anybody.</summary>
    static PlayableUnitConfig[] Champions() => [.. GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(GameConstants.maxUnitsPerTeam).Select(toy =>
    {
        var champion = new PlayableUnitConfig();
        champion.Init(toy, 5, 60, 1, [], 0);
        return champion;
    })];

    static void Show(Target target, World world, int frames)
    {
        // Counts from 1, so that a call with 20 steps paints once, after the last of them. Fewer
        // than 20 would paint nothing.
        for (var frame = 1; frame <= frames; frame++)
        {
            // Steps follow each other without regard to real time, so files are awaited here
            // instead of arriving many steps late.
            world.Assets.AwaitFiles();
            world.Step(1 / 60.0);
            if (frame % FramesPerPicture != 0) continue;
            world.Draw(target.Begin());
            target.Show();
        }
    }

    /// <summary>
    /// The working set is read now, but the second figure dates from the last garbage collection,
    /// so it can lag behind.
    /// </summary>
    static void Report(string when) =>
        Console.WriteLine($"{when,-24}{Environment.WorkingSet / 1e6,6:0} MB, of these {GC.GetGCMemoryInfo().TotalCommittedBytes / 1e6:0} MB for the game's own objects");
}
