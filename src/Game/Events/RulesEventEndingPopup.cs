namespace TinAndThread;

/// <summary>The battles of an event are over, but its gifts can still be fetched.</summary>
public sealed class RulesEventEndingPopup : BasePopup
{
    Label title = null!, description = null!;

    [Screen(ScreenType.HERO_EVENT_ENDING)]
    static RulesEventEndingPopup Template() => Ui.For<RulesEventEndingPopup>(popup => Ui.Popup("EVENT_HERO_ENDING_POPUP_TITLE", 860, Ui.Column(30,
        popup.title = Ui.Text("", Style.Heading).Aligned(Align.Centre).Shrinks(),
        popup.description = Ui.Paragraph("", Style.Note.Sized(30)).Aligned(Align.Centre),
        Ui.Row(0, Ui.Button("OK", Look.Go, popup.Close)).Aligned(Align.Centre)), close: popup.OnReturnButton));

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var eventData = ((RulesEventEndingLayerData)navigationData).eventData;
        var history = UserInfo.Get()!.GetEventHistoryManager();
        var rank = history.GetLeaderboardRank(history.GetCurrentLeaderboardPersonalKey(eventData.internalId));
        title.Text = TextProvider.GetText("EVENT_HERO_ENDING_TITLE", TextProvider.GetText(eventData.EventName));
        description.Text = TextProvider.GetText("EVENT_HERO_ENDING_DESCRIPTION", rank > 0 ? rank.ToString(TextProvider.NumberFormat) : "-", history.GetRemainingTime(eventData.internalId) ?? "-");
    }
}
