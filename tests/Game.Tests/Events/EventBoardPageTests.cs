/*
 * Drives the ranking page of an event in a headless game and checks what its rows, figures and
 * scroll position show. Open is the common path: it opens the menu on its ranking tab, waits until
 * the scenes rest, and returns the text of the rows. The tests change the shared HeroEventData
 * record before they call Open, because the page is built from it. The guild test skips Open and
 * tries a single row by itself.
 */
namespace TinAndThread.Tests;

public sealed class EventBoardPageTests : AtHome
{
    static HeroEventData Ball => GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First();

    static List<string> Open(RulesEventData told, HeadlessHost host)
    {
        MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.RULES_REWARDS_MENU, told, RulesRewardsMenu.Ranking));
        host.Until(() => MenuManager.GetInstance()!.CurrentMenu is RulesRewardsMenu && SceneFieldManager.IsAtRest, "the board");
        // Empty labels are dropped and the rest joined with spaces in tree order, so a row reads
        // as place, name and score, such as "1 Ada 5".
        return [.. MenuManager.GetInstance()!.CurrentMenu!.Object.All<LeaderboardItem>().Select(row => string.Join(' ', row.Object.All<Label>().Select(label => label.Text).Where(text => text != "")))];
    }

    [Fact]
    public void ATutorialHasItsOwnPlayersAndTheNewcomerStandsAmongThem()
    {
        (Ball.eventSharedData.isTutorial, Ball.fakeLeaderboard) = (true, new() { players = [new() { friendlyName = "Ada", score = 5 }, new() { friendlyName = "Bo", score = 0 }] });
        // The player and Bo both have 0, and the player is expected above him, so a tie goes to
        // the player.
        Assert.Equal(["1 Ada 5", $"2 {Player.GetName()} 0", "3 Bo 0"], Open(Ball, host));
    }

    /// <summary>Some are painted in a mood.</summary>
    [Fact]
    public void EverybodySendsTheToyOfHisPictureToTheStairs()
    {
        (Ball.eventSharedData.isTutorial, Ball.fakeLeaderboard) = (true, new() { players = [new() { friendlyName = "Ada", pictureId = 6, score = 5 }, new() { friendlyName = "Bo", pictureId = 2, score = 3 }] });
        Open(Ball, host);
        // Two players are listed but three toys are expected, since the player stands on the board
        // too.
        Assert.Equal(["tin-soldier", "bear-medic", "nut-knight"], MenuManager.GetInstance()!.CurrentMenu!.Object.All<FigureView>().Select(static toy => toy.Look));
    }

    [Fact]
    public void WhoRenamesHimselfThereFindsHisNewNameInHisRow()
    {
        (Ball.eventSharedData.isTutorial, Ball.fakeLeaderboard) = (true, new());
        Open(Ball, host);
        // No players are listed, so the player's own row is the only one and Single can find it.
        var row = host.World.Scenes.All<LeaderboardItem>().Single();
        row.Get<Button>()!.Click();
        host.RunSeconds(1);
        host.Tap("RENAME");
        host.RunSeconds(1);
        host.World.Input.Type("Moth");
        host.RunSeconds(1);
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<CostButton>().Single());
        host.RunSeconds(1);
        host.Tap("OK");
        host.RunSeconds(1);
        // The row was taken before the renaming, so it has to change its own label without the
        // page being opened again.
        Assert.Contains("Moth", row.Object.All<Label>().Select(static label => label.Text));
    }

    [Fact]
    public void TheBoardStandsWhereItWasLeftForALookAtThePrizes()
    {
        Ball.eventSharedData.isTutorial = true;
        // The scores run from 99 down to 60, and forty rows make the list long enough to hold a
        // scroll of 700.
        Ball.fakeLeaderboard = new() { players = [.. Enumerable.Range(1, 40).Select(static place => new FakeLeaderboardData.PlayerData { friendlyName = $"{place}", score = 100 - place })] };
        Open(Ball, host);
        var list = host.World.Scenes.All<LeaderboardItem>().First().Object.GetInParents<ScrollView>()!;
        list.Position = new(0, 700);
        host.Tap(TextProvider.GetText("EVENT_RANKING_REWARD_TAB"));
        host.RunSeconds(1);
        Assert.False(list.Object.IsActiveInTree);
        host.Tap(TextProvider.GetText("LEADERBOARD"));
        host.RunSeconds(1);
        Assert.Equal((true, 700), (list.Object.IsActiveInTree, list.Position.Y));
        host.Tap(TextProvider.GetText("BOARD_CLOSE"));
        host.RunSeconds(1);
        // A change of tab keeps the position, but closing the board has to let go of it.
        Assert.NotEqual(700, list.Position.Y);
    }

    [Fact]
    public void AnEventWithoutARankingOpensOnWhatItHas()
    {
        Ball.eventSharedData.leaderBoardData = null;
        Assert.Empty(Open(Ball, host));
    }

    [Fact]
    public void TheRowOfTheOwnGuildLeadsToIt()
    {
        // The guild must be set before the row is initialised, or there would be no own guild for
        // the row to lead to.
        Player.GuildManager.Set(new GuildInfo { id = 7, name = "The Night Owls" }, null, GuildInfo.Role.MASTER);
        var row = LeaderboardItem.Make();
        MenuManager.GetInstance()!.CurrentMenu!.Object.Add(row.Object);
        row.Init(new(1, null, null, 10), null, ofGuilds: true);
        row.Get<Button>()!.Click();
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is GuildProfilePopup, "the guild");
    }
}
