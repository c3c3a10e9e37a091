namespace TinAndThread.Gallery;

/// <summary>What greets a player on his third evening, and the calendars of other kinds.</summary>
public sealed class DailyLoginPage : GalleryPage
{
    const int Collected = 2;

    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        var calendar = GameDataManager.Current!.GetDailyLoginList()[1];
        UserInfo.Get()!.GetDailyLoginManager().GetDailyLoginStatus(1)!.totalCollected = Collected;
        foreach (var kind in new[] { "popups/daily-login", "popups/daily-login-toy", null })
        {
            calendar.popupPrefabAsset = kind is null ? null : new(kind);
            visit.InBothLanguages(kind?[7..] ?? "plain", () =>
            {
                MenuManager.GetInstance()!.ActivePopup?.ForceClose();
                visit.Host.Run(3);
                PopupManager.OpenDailyLoginPopup(calendar, canCollect: true);
                visit.Host.RunSeconds(2);
            });
        }
    }
}
