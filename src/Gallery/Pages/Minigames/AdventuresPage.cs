namespace TinAndThread.Gallery;

/// <summary>The list of small adventures, and each of their stages.</summary>
public sealed class AdventuresPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        var history = UserInfo.Get()!.GetMinigameStatusManager();
        history.SetStatus(1, MinigameStatuses.COMPLETED);
        history.SetStatus(2, MinigameStatuses.NEW);
        history.SetStatus(3, MinigameStatuses.UNLOCKED);
        UserHelper.SetMinigameSeen(3, true);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.AwaitScreen();
        MenuLoader.BasicMenuOpen(ScreenType.MINIGAME_LIST);
        visit.Host.AwaitScreen();
        visit.Picture("list");
        foreach (var minigame in GameDataManager.Current!.GetMinigameDataList().Values)
        {
            SceneFieldManager.GetInstance()!.StartMinigame(minigame, true);
            visit.Host.RunSeconds(3);
            visit.Picture(minigame.AssetName);
        }
    }
}
