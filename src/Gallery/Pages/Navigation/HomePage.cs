namespace TinAndThread.Gallery;

/// <summary>The home page of a player who comes back to six toys.</summary>
public sealed class HomePage : GalleryPage
{
    const int TeamSize = 6;

    public override void Open()
    {
        GameServices.Place();
        GameDataManager.Current = GameContent.Load(World.Current.Content);
        User.GetInstance()!.CheckAccount();
        foreach (var toy in GameDataManager.Current.GetPlayableUnitDataList().Values.Take(TeamSize)) UserInfo.Get()!.GetUnitManager().CreateUnitConfig(toy);
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        foreach (var battle in GameDataManager.Current.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas().OfType<BattleData>())
        {
            history.FinishBattle(battle, 3, []);
            UserInfo.Get()!.GetIdleManager().AddTower(battle.internalId);
        }
        SceneFieldManager.GetInstance()!.OpenMenuScene();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("shelf");
        PopupManager.OpenPopup(new PopupLevelUp.NavigationData(24, 25));
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("level-up");
    }
}
