namespace TinAndThread.Gallery;

/// <summary>What greets a player on his third evening, and the calendars of other kinds.</summary>
public sealed class DailyLoginPage : GalleryPage
{
    const int Collected = 2, CollectedOfMonth = 17;

    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        var calendar = GameDataManager.Current!.GetDailyLoginList()[1];
        var status = UserInfo.Get()!.GetDailyLoginManager().GetDailyLoginStatus(1)!;
        (status.totalCollected, calendar.days[^1].loots[0].featured) = (Collected, true);
        foreach (var kind in new[] { "popups/daily-login", "popups/daily-login-toy", null })
        {
            calendar.popupPrefabAsset = kind is null ? null : new(kind);
            Show(kind?[7..] ?? "plain");
        }
        var week = calendar.days;
        (calendar.days, status.totalCollected) = ([.. Enumerable.Range(0, 28).Select(day => new DailyLoginDayData { id = day + 1, loots = week[day % week.Count].loots })], CollectedOfMonth);
        Show("month");
        (calendar.unit, calendar.unitSprite, calendar.popupPrefabAsset) = (new PlayableUnitData { nameLoca = "TIN_SOLDIER" }, new("figures/tin-soldier"), new("popups/daily-login"));
        Show("drawing");

        void Show(string name) => visit.InBothLanguages(name, () =>
        {
            MenuManager.GetInstance()!.ActivePopup?.ForceClose();
            visit.Host.Run(3);
            PopupManager.OpenDailyLoginPopup(calendar, canCollect: true);
            visit.Host.RunSeconds(4);
        });
    }
}
