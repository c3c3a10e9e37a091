/*
 * Sets the last day of a calendar apart, beside its toy, and counts down to the toy's release. The
 * base popup does the loading and collecting; this one adds a note on the days left and refreshes
 * the timer every second. WidgetOf hands the base the awaited card for the last day, so the grid
 * holds one day fewer.
 */
namespace TinAndThread;

/// <summary>A calendar at whose end a toy waits: the toy itself, and how long until it comes.</summary>
public sealed class DailyLoginUnitPopup : DailyLoginPopup
{
    DailyLoginReward awaited = null!;
    FeaturedToy toy = null!;
    Label timer = null!;
    SceneObject release = null!;

    [Template("popups/daily-login-toy")]
    static DailyLoginUnitPopup Template() => Ui.For<DailyLoginUnitPopup>(popup =>
    {
        // Made before the frame, since the row inside it takes the label as a child.
        popup.timer = Ui.Text("", Style.Label.Sized(28));
        return popup.Frame(1420, Ui.Row(36,
            Ui.Column(20, popup.Days(3), popup.note.Width(704)),
            Ui.Column(20,
                popup.toy = FeaturedToy.Make(popup.awaited = DailyLoginReward.Make(new(180, 240))),
                popup.release = Ui.Row(0, Ui.Piece(Kit.Chip, Ui.Row(10, Ui.Icon("mark-clock", 40), popup.timer).Pad(14, 0, 24, 0)).Height(52)).Aligned(Align.Centre).Object)).Aligned(Align.Top));
    });

    public override void Init(NavigationLayerData navigationData)
    {
        // Must run first: it sets dailyLoginData, collected and EndsEarly, which the lines below
        // read.
        base.Init(navigationData);
        toy.Show(dailyLoginData);
        var isOwned = dailyLoginData.unit is { } unit && UserInfo.Get()!.GetUnitManager().HasUnit(unit.internalId);
        release.IsActive = !isOwned;
        var left = dailyLoginData.days.Count - collected;
        // With 7 days and 6 collected, 1 is left, and an owned toy gives
        // DAILY_LOGIN_TOY_OWNED_LAST. With none left it is over, owned or not.
        var key = left <= 0 ? "DAILY_LOGIN_TOY_OVER" : (isOwned ? "DAILY_LOGIN_TOY_OWNED" : "DAILY_LOGIN_TOY_TEXT") + (left == 1 ? "_LAST" : "");
        if (!EndsEarly) note.Says(key, TextProvider.GetText(dailyLoginData.unit?.firstNameLoca ?? ""), $"{left}");
        // The base shows the note only when the calendar ends early, and Warn writes it then. Here
        // it is shown either way.
        note.Object.IsActive = true;
        Repeat(0, 1, RefreshTimers);
    }

    protected override DailyLoginReward WidgetOf(int index, int count) => index == count - 1 ? awaited : base.WidgetOf(index, count);

    void RefreshTimers()
    {
        // Ticks become milliseconds. Without a status the end counts as 0, so the difference is
        // negative and the released text appears.
        var left = ((UserInfo.Get()!.GetDailyLoginManager().GetDailyLoginStatus(dailyLoginData.internalId)?.additionalTimer ?? 0) - TickSpan.Now) / TimeSpan.TicksPerMillisecond;
        timer.Text = left > 0 ? TimeSyncManager.GetTimeString(left, upRounded: true)! : TextProvider.GetText("DAILY_LOGIN_POPUP_RELEASED_TEXT");
    }
}
