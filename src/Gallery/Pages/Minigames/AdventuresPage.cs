/*
 * Prepares a user with three adventures in different states, then pictures the list, the popup of
 * the first adventure and each adventure's stage. Open sets up the user and the statuses, which
 * have to be there before Play opens the list. Between the steps Play lets the host run, so that
 * screens and popups can come and go.
 */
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
        visit.InBothLanguages("list");
        var adventures = GameDataManager.Current!.GetMinigameDataList().Values;
        PopupManager.OpenPopup<MinigamePopup>(new MinigamePopup.NavigationData(adventures.First()));
        visit.Host.RunSeconds(1);
        visit.Picture("opens");
        // The popup is closed and given half a second before the stages start.
        MenuManager.GetInstance()!.ActivePopup!.Close();
        visit.Host.RunSeconds(0.5f);
        foreach (var minigame in adventures)
        {
            SceneFieldManager.GetInstance()!.StartMinigame(minigame, true);
            visit.Host.RunSeconds(3);
            visit.Picture(minigame.AssetName);
        }
    }
}
