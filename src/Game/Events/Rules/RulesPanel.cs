namespace TinAndThread;

/// <summary>How the event goes, rule by rule.</summary>
public sealed class RulesPanel : RulesRewardsPanel
{
    const string Separator = "<br>";

    Label title = null!, subTitle = null!;
    StackLayout rules = null!;
    EventPoster poster = null!;

    public override string TabKey => "EVENT_SUMMARY_TAB";

    protected override SceneObject Make()
    {
        var scroll = Ui.Scroll(rules = Ui.Column(0).Stretched());
        return Ui.Row(28,
            Ui.Column(16,
                (title = Ui.Text("", Style.Title)).Shrinks(),
                (subTitle = Ui.Text("", Style.Note)).Shrinks(),
                Ui.Piece(Kit.Card, Ui.Row(20, scroll.Wide(), Ui.ScrollBar(scroll)).Stretched().Pad(28, 14, 20, 22)).Tall()).Wide(),
            Ui.Piece(Kit.Card, (poster = EventPoster.Make(360)).Fill((18, 18, 18, 26))).Width(440)).Stretched().Object;
    }

    public override void Init(RulesEventData eventData)
    {
        title.Says(eventData.RulesTitleKey);
        subTitle.Says(eventData.RulesSubtitleKey);
        poster.Show(eventData);
        var number = 0;
        foreach (var rule in TextProvider.GetText(eventData.RulesKey).Split(Separator, StringSplitOptions.RemoveEmptyEntries))
        {
            if (number > 0) rules.Object.Add(Ui.DottedLine().Object);
            var row = new Template<ListElement>(ListElement.Row).Place(rules.Object);
            (row.number.Text, row.text.Text) = ($"{++number}", rule);
        }
    }
}
