namespace TinAndThread.Gallery;

/// <summary>The winter fair: how dark it shall be, its map, its board and prizes, and more tickets.</summary>
public sealed class FairPage : GalleryPage
{
    static SeasonalEventData Fair => GameDataManager.Current!.GetRegistryEventData().Records.OfType<SeasonalEventData>().First();

    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        foreach (var battle in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.Take(4).SelectMany(region => region.GetBattleDatas())) history.FinishBattle(battle!, 3, []);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        var schedule = ScheduleManager.GetInstance()!;
        schedule.EndUpdateSchedule();
        var (start, end) = (TickSpan.Now - 40 * TimeSpan.TicksPerHour, TickSpan.Now + 29 * TimeSpan.TicksPerHour);
        schedule.UpdateScheduledEventList(
        [
            new() { id = 1, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = Fair.schedulerId }, startTimeTicks = start, endTimeTicks = end },
            new() { id = 2, kind = ScheduleManager.Kind.EventGameplay, data = new EventGameplayScheduleEventData { eventId = Fair.internalId }, startTimeTicks = start, endTimeTicks = end },
            new() { id = 4, kind = ScheduleManager.Kind.Leaderboard, data = new LeaderboardScheduleEventData { eventId = Fair.internalId, id = Fair.eventSharedData.guildLeaderBoardData!.internalId }, startTimeTicks = start, endTimeTicks = end },
            new() { id = 3, kind = ScheduleManager.Kind.Mission, data = new MissionScheduleEventData { missionListId = Fair.MissionList!.internalId }, startTimeTicks = start, endTimeTicks = end },
            new() { id = 5, kind = ScheduleManager.Kind.ShopRefresh, data = new SectionSecheduleEventData { listId = GameDataManager.Current!.GetRegistryShopSectionData().Records.First(static section => section.AssetName == "fair-stall").internalId }, startTimeTicks = start, endTimeTicks = end },
        ]);
        UserInfo.Get()!.GuildManager.Set(new GuildInfo { id = 1, name = "The Night Owls", icon = new() { bg = 1, front = 2, color = new(0.2f, 0.6f, 0.8f) } }, null, GuildInfo.Role.MASTER);
        EventManager.GetInstance()!.Go(Fair);
        visit.SettleScreen();
        visit.InBothLanguages("difficulty");
        visit.Host.Tap("EVENT_DIFFICULTY_GO");
        visit.SettleScreen();
        var player = UserInfo.Get()!;
        foreach (var battle in Fair.difficulties[0].region.GetBattleDatas().Take(3)) player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        player.GetInventoryManager().UpdateItem(Fair.scoreItem!.itemType, Fair.scoreItem.internalId, 1240, false, 0, 0);
        player.GetEventHistoryManager().RefreshEventCurrentRanks(Fair);
        visit.InBothLanguages("map");
        OfflineHelper.TakeCosts([new Cost(Fair.energyConfig.Item, 4)], 0, 0);
        player.GetInventoryManager().UpdateItem(ItemType.EVENT, Fair.energyConfig.potion!.internalId, 3, false, 0, 0);
        PopupManager.OpenPopup(new EnergyEventLayerData(Fair));
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("tickets");
        MenuManager.GetInstance()!.ActivePopup!.Close();
        PopupManager.OpenPopup(new UnlockPopupNavigationData(("EVENT_DIFFICULTY_POPUP", TextProvider.GetText("FAIR_MOON")), new("event/moon-3")));
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("moon");
        MenuManager.GetInstance()!.ActivePopup!.Close();
        visit.SettleScreen();
        MenuManager.GetInstance()!.CurrentMenu!.Object.All<EventPassWidget>().First().OnClick();
        visit.SettleScreen();
        visit.InBothLanguages("album");
        visit.Host.Press(Key.Back);
        visit.SettleScreen();
        visit.Host.Tap("EVENT_STALL");
        visit.SettleScreen();
        visit.InBothLanguages("stall");
        visit.Host.Press(Key.Back);
        visit.SettleScreen();
        foreach (var (tab, name) in new[] { (RulesRewardsMenu.Ranking, "ranking"), (RulesRewardsMenu.Prizes, "prizes"), (RulesRewardsMenu.Rules, "rules") })
        {
            MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.RULES_REWARDS_MENU, Fair, tab));
            visit.SettleScreen();
            visit.InBothLanguages(name);
            if (tab != RulesRewardsMenu.Rules)
            {
                visit.Host.Tap("BOARD_GUILDS");
                visit.Host.RunSeconds(0.5f);
                visit.InBothLanguages(name + "-guilds");
            }
            visit.Host.Press(Key.Back);
            visit.SettleScreen();
        }
    }
}
