/*
 * Checks when the badge for the last entry of the ordered adventure list falls silent. The
 * constructor sets that entry to NEW before a test runs; the tests then play it, open the list or
 * mark it as seen, and expect the badge to compute 0. The tests about a new start save first and
 * go through StartAgain, which clears the local data and checks the account again.
 */
namespace TinAndThread.Tests;

/// <summary>A new small adventure calls until the player has looked at it.</summary>
public sealed class AdventureNewsTests : AtHome
{
    static MinigameStatusManager History => UserInfo.Get()!.GetMinigameStatusManager();
    static MinigameData Newest => GameDataManager.Current!.MinigameOrder.minigameOrderedList[^1];

    public AdventureNewsTests() => History.SetStatus(Newest.internalId, MinigameStatuses.NEW);

    [Fact]
    public void WhoPlaysItAtOnceIsNotCalledAgain()
    {
        PopupManager.OpenPopup(new MinigamePopup.NavigationData(Newest));
        host.RunSeconds(1);
        host.Tap("ADVENTURE_PLAY");
        host.RunSeconds(1);
        Assert.Equal(0, new MinigameBadgeUpdater().ComputeValue());
    }

    [Fact]
    public void TheListLeadsToIt()
    {
        MenuLoader.BasicMenuOpen(ScreenType.MINIGAME_LIST);
        host.Run(30);
        Settle();
        host.RunSeconds(2);
        var list = host.World.Scenes.All<ScrollView>().Single();
        Assert.Equal(list.Farthest, list.Position);
        Assert.Equal(0, new MinigameBadgeUpdater().ComputeValue());
    }

    [Fact]
    public void WhoHasLookedIsNotCalledAgainAtTheNextStart()
    {
        // The save is written before See, so the zero at the end needs See itself to make its
        // change outlast StartAgain.
        User.GetInstance()!.SaveLocally();
        History.See(Newest.internalId);
        StartAgain();
        Assert.Equal(0, new MinigameBadgeUpdater().ComputeValue());
    }

    [Fact]
    public void OneThatAToyOpensIsNoNewsAtEveryStart()
    {
        var toy = GameDataManager.Current!.GetPlayableUnitDataList().Values.First();
        Player.GetUnitManager().CreateUnitConfig(toy);
        // The toy is owned before the condition names it, so the condition is already met when the
        // account is checked again.
        Newest.minigameUnlockCondition = new() { unlockType = GlobalUnlockType.UnitUnlock, unitUnlock = toy };
        History.Complete(Newest.internalId);
        User.GetInstance()!.SaveLocally();
        StartAgain();
        Assert.False(MinigamePopupManager.GetInstance()!.IsWaiting);
    }

    static void StartAgain()
    {
        User.GetInstance()!.ClearLocalData();
        User.GetInstance()!.CheckAccount();
    }
}
