namespace TinAndThread.Tests;

public sealed class HomepageTests : AtHome
{
    static Homepage Home => SceneFieldManager.GetInstance()!.GetCurrentMenu<Homepage>()!;

    [Fact]
    public void AWayShowsWhichBattleOpensItAndOpensWithIt()
    {
        var battle = GameDataManager.Current!.GetBattleDataList()[1];
        var way = Home.modes.First(mode => mode.battleID >= 0);
        (Home.modeLockedId, way.battleID) = (-1, battle.internalId);
        Reopen();
        host.Tap(way.modeButton.condition!);
        Assert.True(host.Shows(TextProvider.GetText("LOCKED_MODE_BUTTON", battle.GetNameLoca())));

        Player.GetBattleHistoryManager().FinishBattle(battle, 3, []);
        Reopen();
        host.RunSeconds(3);
        Assert.Contains(way.modeButton.Object.All<Label>(), label => label is { Key: "MISSIONS", Object.IsActive: true });
        Assert.Contains(battle.internalId, UserHelper.GetBattleIDAnim());
    }

    void Reopen()
    {
        Home.Object.IsActive = false;
        Home.Object.IsActive = true;
        host.Run(3);
    }
}
