/*
 * Takes what the game gives away and spends what it can buy. Collect empties the nightly gifts,
 * missions, letters and small adventures; Spend goes on to cards, chests, growth and idle boosts.
 * Nearly all steps have a flow of their own, so the diary can tell which brought what. Loops end
 * when the game refuses a request, so they depend on its state changing with each success.
 */
namespace TinAndThread.Tests;

sealed partial class PlayedMonth
{
    /// <summary>
    /// Throws when no offer has that name, so a renamed offer shows at once.
    /// </summary>
    static ShopData Offer(string name) => Data.GetShopDataList().Values.First(shop => shop.AssetName == name);
    /// <summary>
    /// Only the first cost is looked at.
    /// </summary>
    static long PriceOf(string offer) => Offer(offer).GetConfig<VirtualCurrencyConfig>()!.costs[0].quantity;
    /// <summary>
    /// False when the shop refuses, which is what ends the chest loop in Spend.
    /// </summary>
    static bool Buy(string offer) => PlayedGame.Succeeds(done => ShopNetworkHelper.DoShopGacha(new() { shopId = Offer(offer).internalId, scope = (int)Offer(offer).scope }, done));

    /// <summary>All that waits to be taken.</summary>
    void Collect()
    {
        Breathe();
        Diary.Flow("seven nights", static () =>
        {
            // The keys are copied first, so collecting can't disturb the list being walked.
            foreach (var id in Data.GetDailyLoginList().Keys.ToList()) PlayedGame.Succeeds(done => DailyLoginNetworkHelper.Collect(id, done));
        });
        Diary.Flow("missions", () =>
        {
            // What one list pays may fill the next.
            for (var round = 0; round < 6; round++)
                foreach (var list in Data.GetMissionListDataList().Values) CollectMissions(list);
        });
        Diary.Flow("letters", static () =>
        {
            // Filled by the answer below, which has to arrive before the loop starts. Without a
            // service or an answer the list stays empty and nothing is taken.
            List<long> ids = [];
            InboxNetworkHelper.Service?.ListNotificationIds(new(), answer => ids = answer?.GetResponse<NotificationsListResponse>()?.notifications ?? []);
            // One request a letter, so a refused one doesn't hold up the rest.
            foreach (var id in ids) PlayedGame.Succeeds(done => InboxNetworkHelper.Service!.CollectNotificationMessagesItems(new([id]), done));
        });
        Diary.Flow("small adventures", static () =>
        {
            // The filter is checked as the loop goes, so an adventure unlocked by an earlier one
            // can still be taken in the same pass.
            var seen = UserInfo.Get()!.GetMinigameStatusManager();
            foreach (var small in Data.GetMinigameDataList().Values.Where(small => !small.minigameUnlockCondition.ConditionIsLocked() && seen.GetMinigameStatuses(small.internalId) != MinigameStatuses.COMPLETED))
                MinigameNetworkHelper.Complete(new() { minigameId = small.internalId }, null);
        });
    }

    void CollectMissions(MissionListData list)
    {
        var missions = Player.GetMissionsStatusManager();
        // A list without a status gives null, which isn't true either, and is left alone.
        if (missions.GetMissionListStatus(list.internalId)?.IsActiveAndRunning() != true || !list.IsUnlocked()) return;
        foreach (var mission in list.missions)
            foreach (var step in mission.steps)
                if (!missions.IsMissionClaimed(list.internalId, step.id) && missions.IsAvailable(list.internalId, step) && mission.IsCompleted(missions, list.internalId, step.goal))
                    MissionNetworkHelper.CollectMission(list, new Row(step.id), [new Row(step.id)], static (_, _) => { }, static () => { });
        // Chests come after the missions, whose points may just have filled them. Points are
        // compared with each threshold: 60 points at steps of 20, 50 and 100 open the first two. A
        // chest is known by its index.
        for (var i = 0; i < list.chestData.chestSteps.Count; i++)
            if (!missions.IsChestClaimed(list.internalId, i) && list.chestData.chestItem is { } points && points.GetQuantity() >= list.chestData.chestSteps[i].currencyValueNeeded)
                MissionNetworkHelper.CollectChest(list, new Row(i), [new Row(i)], static (_, _) => { }, static () => { });
    }

    /// <summary>What the shop gives, and what sponsors pay.</summary>
    void Spend()
    {
        if (watchesCards)
            Diary.Flow("cards in the shop", static () =>
            {
                // Goes on until the offer is no longer available, so EveningCard.Count has to use
                // it up.
                foreach (var offer in Data.GetShopDataList().Values.Where(static offer => !offer.IsHidden && offer.GetConfig<ShopAdsConfig>() is not null))
                    while (ShopManager.GetInstance()!.CanDoShop(offer).IsAvailable()) EveningCard.Count(offer);
            });
        Diary.Flow("chests", () =>
        {
            while (Buy("tin-chest")) Diary.Chests++;
            // Tried once an evening and not counted among the chests, so it doesn't show in the
            // diary's wishes.
            Buy("little-chest");
        });
        // After the chests, so that toys and gear out of them can be used tonight.
        Grow();
        // The loop below has no body: its condition activates the boost, until a timer is running
        // or the game refuses.
        if (watchesCards || Player.VipManager.IsBypassed(VipLevel.AdsBypass.IDLE))
            while (Player.GetIdleManager().GetTimers().Item2 <= 0 && PlayedGame.Succeeds(IdleModeNetworkHelper.ActivateBoost)) { }
    }

    /// <summary>
    /// The collecting calls want a row of a list on the screen. This one carries just the id of the
    /// step or chest and says yes to being collected.
    /// </summary>
    sealed class Row(int id) : IAutoCollectable
    {
        public bool CanCollect => true;
        public int Id => id;
        public bool ShowResultScreen => false;
        public bool ObjectActive => true;
    }
}
