/*
 * Moves the camera of the story map from end to end four times and prints the frame times of each
 * way and the working set after it. First it records the battles of the regions as finished, adds
 * towers and units, and opens the map, from whose menu the camera is then taken. Frame steps,
 * paints and shows once; Show repeats that with a wait for files and lets the game settle between
 * the stages.
 */
using System.Diagnostics;
using TinAndThread;

namespace StageBench;

/// <summary>Frames and memory while somebody throws the story map from its first region to the last and back, with all of them open.</summary>
static class MapWay
{
    /// <summary>
    /// Together they make 50 units a frame, however long the frame really takes.
    /// </summary>
    const float UnitsPerSecond = 3000, FrameTime = 1 / 60f;

    /// <summary>Longer than regions stay that nobody looks at.</summary>
    const int Rest = 60 * 14;

    public static void Measure(Target target, World world)
    {
        GameServices.StartAtHome();
        Show(120);
        var (history, regions) = (UserInfo.Get()!.GetBattleHistoryManager(), GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList);
        foreach (var region in regions)
        {
            region.SaveIntroCinematic();
            foreach (var battle in region.GetBattleDatas().OfType<BattleData>())
            {
                history.FinishBattle(battle, 3, []);
                UserInfo.Get()!.GetIdleManager().AddTower(battle.internalId);
            }
        }
        history.lastBeatenBattle = null;
        // Some of them fight beside the way.
        var player = UserInfo.Get()!;
        foreach (var toy in GameDataManager.Current.GetPlayableUnitDataList().Values.Take(4)) player.GetUnitManager().CreateUnitConfig(toy);
        player.GetTeamManager().GetOrCreateDefaultTeam(0, TeamType.DEFAULT, GameConstants.maxUnitsPerTeam, ~GameConstants.GUNSHIP_WEAPONS_TRAITS);
        MenuLoader.GetInstance()!.OpenMenu(new MenuMapLayerData(regions[0].internalId, ScreenType.STORY_MAP));
        Show(240);
        if (MenuManager.GetInstance()!.IsPopupActive) PopupManager.GoBack();
        Show(60);
        var camera = SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuStory>()!.MapUI.mapCamera;
        camera.SnapTo(default);
        Show(Rest);
        Report("at the first region");
        foreach (var way in new[] { "there", "back", "there again", "back again" })
        {
            var times = new List<double>();
            for (var at = 0f; at < camera.Reach.X; at += UnitsPerSecond * FrameTime)
            {
                // Each way counts up from 0, and the way back is mirrored: with a reach of 7500,
                // the second frame stands at 50 going there and at 7450 going back.
                var place = way.StartsWith("there", StringComparison.Ordinal) ? at : camera.Reach.X - at;
                var start = Stopwatch.GetTimestamp();
                camera.SnapTo(new(place, 0));
                // Not Show, whose wait for files would be counted into the frame.
                Frame();
                // Taken before the sleep, which would otherwise stretch each quick frame to nearly
                // 17 ms.
                var took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                times.Add(took);
                // As on a screen, so that what is painted beside the game has its time.
                if (took < 1000 * FrameTime) Thread.Sleep((int)(1000 * FrameTime - took));
            }
            times.Sort();
            // The sorted list is read by position, with fractions cut off: of 150 frames these are
            // entries 75, 142, 148 and the last. It needs at least one frame, so a reach above 0.
            Console.WriteLine($"{way,-24}median {times[times.Count / 2]:N1} ms, 95 % {times[(int)(times.Count * 0.95)]:N1} ms, 99 % {times[(int)(times.Count * 0.99)]:N1} ms, worst {times[^1]:N1} ms");
            Report("");
        }
        Show(Rest);
        Report("after a while");
        foreach (var error in world.Log.Errors.Distinct()) Console.WriteLine(error);

        void Frame()
        {
            // The step is fixed, so a slow frame does not make the next one cover more of the
            // game's time.
            world.Step(FrameTime);
            world.Draw(target.Begin());
            target.Show();
        }

        void Show(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                world.Assets.AwaitFiles();
                Frame();
            }
        }
    }

    static void Report(string when) => Console.WriteLine($"{when,-24}{Environment.WorkingSet / 1e6:0} MB");
}
