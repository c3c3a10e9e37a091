namespace TinAndThread.Gallery;

/// <summary>The missions of a player who has done some of them.</summary>
public sealed class MissionsPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(6)) UserInfo.Get()!.GetUnitManager().CreateUnitConfig(toy);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        visit.Host.Run(5);
        Do(MissionObjectiveType.CLEAR_BATTLE_IN_MODE, 6, (int)BattleModeEnum.NORMAL);
        Do(MissionObjectiveType.LEVEL_UP_UNIT, 12);
        MenuLoader.BasicMenuOpen(ScreenType.MISSIONS);
        visit.Host.Run(30);
        visit.Settle();
        visit.Host.RunSeconds(1);
        visit.Host.Tap("COLLECT");
        visit.Strip("collect", seconds: 1.6f, frames: 8);
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("tonight");
        foreach (var tab in SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuMissions>()!.Object.All<MissionTab>().Skip(1).ToArray())
        {
            tab.button.Click();
            visit.Host.RunSeconds(1);
            visit.InBothLanguages(tab.MissionList.AssetName);
        }
        ShowSeason(visit);
    }

    static void ShowSeason(GalleryVisit visit)
    {
        Do(MissionObjectiveType.TOTAL_ITEM, 330, 36);
        visit.Host.Tap("MOTH_SEASON");
        visit.Host.Run(30);
        visit.Settle();
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("season");
        visit.Host.Tap("PASS_UNLOCK");
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("season-album");
        UserInfo.Get()!.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 300, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        visit.Host.Tap("300");
        visit.Host.RunSeconds(1);
        visit.Host.Tap("GREAT");
        visit.Strip("season-unlocked", seconds: 1.4f, frames: 6);
        visit.Host.Tap("COLLECT");
        visit.Strip("season-collect", seconds: 1.6f, frames: 6);
    }

    static void Do(MissionObjectiveType objective, long times, params int[] criteria)
    {
        var response = new BaseLootResponse();
        OfflineHelper.CreateMissionChangetracers(response.changes, times, ReceivableSourceEnum.BATTLE, objective, criteria);
        UserInfo.Get()!.TakeLoots(response, null, false);
    }
}
