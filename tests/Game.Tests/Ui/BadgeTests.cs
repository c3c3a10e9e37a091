/*
 * Checks the number badges on buttons: when one shows, what it reads and which notifications
 * change it. xUnit builds a new instance for each case, so every case begins its own PlayedGame
 * and places what it tests in that world's scene first.
 */
namespace TinAndThread.Tests;

public class BadgeTests
{
    readonly PlayedGame game = PlayedGame.Begin();

    [Theory, InlineData(0, null), InlineData(-2, null), InlineData(9, "9"), InlineData(10, "9+")]
    public void ABadgeIsThereOnlyWhenSomethingWaits(int value, string? text)
    {
        var badge = Badge.Count(new Badge());
        game.World.Scenes.Place(badge);
        badge.UpdateText(value);
        Assert.Equal(text is not null, badge.image!.IsEnabled);
        Assert.Equal(text is not null, badge.notificationText!.Object.IsActive);
        if (text is not null) Assert.Equal(text, badge.notificationText.Text);
    }

    [Fact]
    public void TheHeroesBadgeFollowsShardsAndTellsOtherNoticesApart()
    {
        var unit = game.Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.ShardItem is not null));
        // The limit decides the last two assertions: battle 6 lies above 5 and yields 0, while
        // battle 5 still yields the full count.
        var updater = new HeroesBadgeUpdater { maxBattleID = 5 };
        var badge = Badge.Count(new ButtonBadge { notifs = [Notification.Type.ITEM_UPDATE, Notification.Type.BATTLE_COMPLETED], badge = new() { updater = updater } });
        game.World.Scenes.Place(badge);
        var before = updater.ComputeValue();
        // Exactly the price of one star level is given, so one more hero counts. The result is
        // compared with the earlier value, not with a fixed number.
        game.Player.GetInventoryManager().SetShardQuantityForUnit(unit.unitData!.internalId, unit.GetStarLevelingCost(), ReceivableSourceEnum.GIFT);
        Assert.Equal(before + 1, updater.ComputeValue());
        Assert.Equal($"{before + 1}", badge.notificationText!.Text);
        Assert.Equal(0, updater.UpdateValue(new BattleCompletedNotification(6, 1)));
        Assert.Equal(before + 1, updater.UpdateValue(new BattleCompletedNotification(5, 1)));
    }

    [Fact]
    public void ATextWhoseIconsCannotBeLoadedIsStillRead()
    {
        var text = Ui.Text("");
        var icons = text.With(new AssetText { text = text, asset = new("ui/no-such-sheet") });
        game.World.Scenes.Place(text);
        // Counts the callbacks, because a load that fails must still report back, and only once.
        var calls = 0;
        icons.SetText("Hello");
        icons.Load(() => calls++);
        new HeadlessHost(game.World).Run(5);
        Assert.Equal((1, true, "Hello"), (calls, text.IsEnabled, text.Text));
    }
}
