/*
 * Covers the less usual ways through the missions page: buying access to a locked list, a claim
 * that breaks off, scroll positions kept for each list, and missions that lead to the story map or
 * to a website. Tests open the page at a chosen list and act through its rows and tabs. Two of
 * them bend shared things to their purpose, the loot of a mission and the opener of links, so
 * their steps depend on order.
 */
namespace TinAndThread.Tests;

/// <summary>Lists that are locked, missions outside of the game, and a collection that fails.</summary>
public sealed class MissionWaysTests : AtHome
{
    const int Tonight = 1, FirstSteps = 4, Errands = 24;

    public MissionWaysTests() => ScheduleManager.GetInstance()!.StartUpdateSchedule();

    static MissionListData List(int id) => GameDataManager.Current!.GetMissionListDataList()[id];
    UIMission[] Rows => [.. host.World.Scenes.All<UIMission>()];
    MissionTab Tab(int list) => host.World.Scenes.All<MissionTab>().First(tab => tab.MissionList.internalId == list);

    void Open(int list = Tonight)
    {
        MenuLoader.GetInstance()!.OpenMenu(new MenuMissions.NavigationData(new(-1, list)));
        host.Until(() => Scenes.GetCurrentMenu<MenuMissions>() is not null, "missions", 300);
        Settle();
        host.RunSeconds(1);
    }

    [Fact]
    public void ALockedListLeadsToItsOfferAndOpensWithIt()
    {
        // Exactly the price on the offer's button, so one purchase is possible.
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 300, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Open(Errands);
        // Inactive rows are left out, as they show no mission of this list.
        Assert.All(Rows.Where(row => row.ObjectActive), row => Assert.Equal(UIMissionBase.State.GOLOCKED, row.MissionState));
        host.Tap(Rows[0].button);
        host.RunSeconds(1);
        host.Tap("300");
        host.RunSeconds(2);
        // Closing one popup may bring up the next, so this goes on until none is active, with a
        // second each time for another to appear.
        while (MenuManager.GetInstance()!.ActivePopup is { } popup)
        {
            popup.ForceClose();
            host.RunSeconds(1);
        }
        Assert.True(List(Errands).IsUnlocked());
        Assert.Equal(UIMissionBase.State.GO, Rows[0].MissionState);
        Assert.False(host.Shows("300"));
    }

    [Fact]
    public void AFailedCollectionTakesNothingAndCanBeTriedAgain()
    {
        var list = List(Tonight);
        var mission = list.missions.Find(mission => mission.stepType == MissionObjectiveType.CLEAR_BATTLE_IN_MODE)!;
        for (var i = 0; i < 3; i++) BattleSettlement.Win(new BattleLaunchConfig(GameDataManager.Current!.GetBattleDataList()[1], [], 1, () => true, null), 3, [1], [1]);
        Open();
        var loot = mission.steps[0].loots[^1];
        var given = loot.lootData;
        // Loot without an item makes the claim fail. This is the game's own data and not a copy,
        // so the real loot is kept aside and put back before the second try.
        loot.lootData = new SimpleLootData();
        host.Tap("COLLECT");
        host.RunSeconds(1);
        Assert.False(Player.GetMissionsStatusManager().IsMissionClaimed(Tonight, mission.steps[0].id));
        // The failure must be logged once and leave the mission unclaimed. The expected error is
        // then cleared from the log.
        Assert.Single(host.World.Log.Errors);
        host.World.Log.Clear();

        loot.lootData = given;
        host.Tap("COLLECT");
        host.RunSeconds(2);
        Assert.True(Player.GetMissionsStatusManager().IsMissionClaimed(Tonight, mission.steps[0].id));
    }

    [Fact]
    public void EachListStaysWhereItWasLeft()
    {
        Open(FirstSteps);
        var scroll = Rows[0].Object.GetInParents<ScrollView>()!;
        scroll.Position = scroll.Farthest / 2;
        var place = scroll.Position.Y;
        // Guards the test itself: if the list were too short to scroll, the place would be near 0
        // and the last comparison would prove nothing.
        Assert.True(place > 50, $"{place}");
        host.Tap(Tab(Tonight));
        host.RunSeconds(1);
        // Both lists share one scroll view, so a list opened for the first time has to be put back
        // to the top.
        Assert.Equal(0, scroll.Position.Y);
        host.Tap(Tab(FirstSteps));
        host.RunSeconds(1);
        Assert.Equal(place, scroll.Position.Y, 1f);
    }

    [Theory]
    [InlineData(FirstSteps, MissionObjectiveType.COMPLETE_BATTLE_WITH_ID)]
    [InlineData(Tonight, MissionObjectiveType.CLEAR_BATTLE_IN_MODE)]
    public void BattlesOfTheStoryAreFoundOnItsMap(int list, MissionObjectiveType objective)
    {
        Open(list);
        host.Tap(Rows.First(row => row.Mission!.stepType == objective).button);
        host.Until(static () => Scenes.GetCurrentMenu<MenuStory>() is { IsReadyForDisplay: true }, "map", 300);
    }

    [Fact]
    public void AVisitCountsAndTellsThePageOnlyWhatItAsksFor()
    {
        var opened = new List<string>();
        // Takes the place of the real opener and notes each address instead of starting a browser.
        // Returning true reports the page as opened.
        Links.Opener = page =>
        {
            opened.Add(page.AbsoluteUri);
            return true;
        };
        var survey = new MissionData { stepType = MissionObjectiveType.WEBSITE, stepParams = [7], stepStrParams = ["https://example.org/f?entry.1002=userid&entry.1008=unit4+id+lvl"] };
        MissionWebsite.Visit(survey, () => { });
        host.RunSeconds(1);
        Assert.Empty(opened);
        host.Tap("CONFIRM");
        // The word userid has been replaced by the account's id, and the unit expression by None.
        // Nothing is opened before the player confirms.
        Assert.Equal([$"https://example.org/f?entry.1002={UserHelper.GetAccountUid()}&entry.1008=None"], opened);
        Assert.Equal(1, survey.CurrentValue(Player.GetMissionsStatusManager(), Tonight));

        // Confirmed like the first, but an address with the file scheme never reaches the opener,
        // so the count stays at one.
        survey.stepStrParams = ["file:///etc/passwd"];
        MissionWebsite.Visit(survey, () => { });
        host.RunSeconds(1);
        host.Tap("CONFIRM");
        Assert.Single(opened);
    }
}
