/*
 * Checks what a player owns: items whose gains wait to be shown, units in linked slots, and the
 * status of missions. The tests work on the managers of one PlayedGame and share no state with
 * each other. Where a save matters, a second game is begun from the same preferences and asked for
 * the same unit.
 */
using Newtonsoft.Json;

namespace TinAndThread.Tests;

public class BelongingsTests
{
    readonly PlayedGame game = PlayedGame.Begin();

    [Theory]
    [InlineData(4, 6)]
    [InlineData(10, 20)]
    [InlineData(25, 5)]
    [InlineData(35, 5)]
    public void SpendingAllThatIsShownShowsWhatStillWaits(int spent, int shown)
    {
        var items = game.Player.GetInventoryManager();
        var shard = GameDataManager.Current!.GetRegistryItemData().Records.First(item => item.itemType == ItemType.SHARD);
        void Set(long value, ReceivableSourceEnum source) => items.UpdateItem(ItemType.SHARD, shard.internalId, value, false, ReceivableSourceEnum.BATTLE, source);
        Set(10, ReceivableSourceEnum.BATTLE);
        // The two mission gains, 10 and then 20, wait unseen, so 10 of the 40 held are shown.
        Set(20, ReceivableSourceEnum.MISSION);
        Set(40, ReceivableSourceEnum.MISSION);
        Assert.Equal(10, items.GetVisualQuantity(shard));
        // Spending takes from the shown 10 first. Once that is used up, the later gain of 20 comes
        // into view before the earlier 10: after 25 spent, 15 are held, 5 of them shown and 10
        // still waiting. The total stays 40, as spending does not lower it.
        Set(40 - spent, ReceivableSourceEnum.BATTLE);
        Assert.Equal((40 - spent, shown, 40), (items.GetQuantityOfItem(shard), items.GetVisualQuantity(shard), items.GetTotalOfItem(ItemType.SHARD, shard.internalId)));
    }

    [Fact]
    public void AUnitInALinkedSlotKeepsItsOwnLevelThroughASave()
    {
        var units = game.Player.GetUnitManager();
        // Units from the start would have levels of their own and blur the linked level expected
        // below.
        foreach (var owned in units.GetUnitListCopy()) units.RemoveUnitConfig(owned);
        var data = GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(2).ToList();
        var weakest = units.CreateUnitConfig(data[0]);
        weakest.SetLevel(10);
        game.Player.LinkedLvlManager.Update(JsonConvert.DeserializeObject<LinkedLvlManager>($$"""{ "slots": { "0": { "unitId": {{data[0].internalId}} } } }""")!);
        Assert.Equal((true, 10), (weakest.IsLinkedLvl, weakest.GetLevel()));

        foreach (var level in new[] { 30, 50, 20, 40 }) units.CreateUnitConfig(data[1]).SetLevel(level);
        game.User.SaveLocally();
        var again = PlayedGame.Begin(game.Preferences).Player.GetUnitManager().GetUnitConfig(data[0])!;
        // The slot lends the unit 20, the lowest level among the four others, while its own 10 is
        // what the save keeps.
        Assert.Equal((10, 20), (again.RealLevel, again.GetLevel()));
    }

    [Fact]
    public void MissionsTakenAgainHearOfTheScheduleOnce()
    {
        var missions = game.Player.GetMissionsStatusManager();
        missions.SetMissionsStatus(null);
        // If each call left a listener behind, the one notification below would raise told to 2.
        missions.SetMissionsStatus(null);
        var told = 0;
        NotificationManager.GetInstance()!.AddListener(Notification.Type.MISSION_LIST_UPDATE, _ => told++, ignorePreviousNotifications: true);
        var open = new ScheduleEvent { id = 70, kind = ScheduleManager.Kind.Mission, data = new MissionScheduleEventData { missionListId = 1 }, startTimeTicks = 0, endTimeTicks = 0 };
        NotificationManager.GetInstance()!.Notify(new SchedulerNotification([open]));
        Assert.Equal((1, 70), (told, missions.GetMissionListStatus(1)!.eventId));
        missions.Reset();
        NotificationManager.GetInstance()!.Notify(new SchedulerNotification([open]), forced: true);
        Assert.Equal(1, told);
    }
}
