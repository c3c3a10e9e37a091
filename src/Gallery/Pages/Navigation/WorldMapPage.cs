namespace TinAndThread.Gallery;

/// <summary>The house of a player who is on his way through the bathtub.</summary>
public sealed class WorldMapPage : GalleryPage
{
    const int Won = 20;

    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var player = UserInfo.Get()!;
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(6)) player.GetUnitManager().CreateUnitConfig(toy);
        player.GetTeamManager().GetOrCreateDefaultTeam();
        for (var battle = 1; battle <= Won; battle++) player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current.GetBattleDataList()[battle], 3, []);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.AwaitScreen();
        MenuLoader.BasicMenuOpen(ScreenType.WORLD_MAP);
        visit.Host.RunSeconds(1);
        visit.Host.AwaitScreen();
        visit.InBothLanguages("house");
        visit.Host.World.Scenes.All<WorldMapRegion>().ElementAt(2).OpenPopup();
        visit.Settle();
        visit.InBothLanguages("postcard");
    }
}
