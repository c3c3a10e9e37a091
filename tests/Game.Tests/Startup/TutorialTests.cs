using System.Numerics;

namespace TinAndThread.Tests;

/// <summary>After the first battle of the story the player learns what buttons and honey are for.</summary>
public sealed class TutorialTests : IDisposable
{
    const string Lesson = "level-up-lesson";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tutorial");
    HeadlessHost host;

    public TutorialTests() => host = StartGame();

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static TutorialManager Tutorials => TutorialManager.GetInstance()!;
    static PlayableUnitConfig Corky => UserInfo.Get()!.GetUnitManager().GetUnitConfig(1)!;

    public void Dispose()
    {
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
        folder.Delete(recursive: true);
    }

    HeadlessHost StartGame()
    {
        host = new HeadlessHost(GameWorld.Create(preferences: new Preferences(Path.Combine(folder.FullName, "preferences.json"))), 1920, 1080);
        GameServices.StartAtHome();
        host.AwaitScreen();
        FtueManager.GetInstance()!.isComplete = true;
        return host;
    }

    void WinTheFirstBattle()
    {
        var units = UserInfo.Get()!.GetUnitManager();
        if (!units.HasUnit(1)) units.CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList()[1]);
        BattleSettlement.Win(new BattleLaunchConfig(GameDataManager.Current!.GetBattleDataList()[1], [], 1, () => true, null), 3, [1], [1]);
    }

    void PressWhatIsShown(string wanted)
    {
        // A player in a hurry meanwhile taps a filter that hides the toy.
        for (var frames = 0; !host.World.Scenes.All<UIForceAction>().Any(action => action.IsDisplayed); frames++)
        {
            Assert.True(frames < 600, $"{wanted} is not shown");
            var filter = Scenes.GetCurrentMenu<UnitList>()?.Object.All<FilterButton>().ElementAtOrDefault(1);
            var place = filter is null ? default : ScreenReader.Middle(filter);
            host.World.Input.Press(Input.Mouse, place);
            host.Run();
            host.World.Input.Release(Input.Mouse, place);
            host.Run();
        }
        var button = wanted == "the toy" ? Scenes.GetCurrentMenu<UnitList>()!.GetUnitButton(Corky.unitData!)! : host.World.Scenes.Find(wanted)!.GetInChildren<Button>()!;
        host.Tap(button);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void TheLessonLeadsToAStrongerToyAndHoldsNobodyWhoIsPoor(bool canPay, int level)
    {
        var money = UserInfo.Get()!.GetCurrencyManager();
        WinTheFirstBattle();
        if (!canPay) money.SetCurrency(CurrencyEnum.GOLD, 0, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE, false);
        PressWhatIsShown("nav-heroes");
        PressWhatIsShown("the toy");
        PressWhatIsShown("level-up");
        host.Until(() => !Tutorials.IsRunning, "the end of the lesson", 60);
        Assert.Equal((level, true), (Corky.GetLevel(), Tutorials.IsFinished(Lesson)));

        host.World.Quit();
        StartGame();
        host.RunSeconds(3);
        Assert.Equal((true, false), (Tutorials.IsFinished(Lesson), Tutorials.IsRunning));
    }

    [Fact]
    public void WhoKnowsItAlreadyIsNotTaught()
    {
        var units = UserInfo.Get()!.GetUnitManager();
        if (!units.HasUnit(1)) units.CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList()[1]);
        Corky.UpdateStats(1, 5, 0, [], 0);
        WinTheFirstBattle();
        host.Until(() => Tutorials.IsFinished(Lesson), "the end of the lesson", 300);
        Assert.DoesNotContain(host.World.Scenes.All<UIForceAction>(), action => action.IsDisplayed);
    }
}
