/*
 * Init writes the total and adds one ScoreItem row for each detail, in the order given. The total
 * comes ready-made with the data and isn't summed up from the rows.
 */
using System.Globalization;

namespace TinAndThread;

/// <summary>Lists what made up an event score.</summary>
public sealed class ScoreDetail : BasePopup
{
    Label score = null!;
    SceneObject container = null!;

    [Screen(ScreenType.SCORE_DETAIL)]
    static Appear Template() => Ui.For<ScoreDetail>(popup => Ui.Popup("SCORE_DETAIL_TITLE", width: 720, ribbon: "blue", close: popup.OnReturnButton, content: Ui.Column(20,
        Ui.Piece(Kit.Card, popup.container = Ui.Column(0).Pad(32, 14, 32, 20)),
        Ui.Row(0, Ui.Text("SCORE_DETAIL_TOTAL", Style.Heading).Wide(), popup.score = Ui.Text("", Style.Title.Sized(48) with { Colour = Palette.Gold })).Pad(32, 0, 32, 0)))).Get<Appear>()!;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var data = (ScoreDetailData)navigationData;
        // The invariant culture keeps the digits and the minus sign the same whatever language the
        // device uses.
        score.Text = data.totalScore.ToString(CultureInfo.InvariantCulture);
        foreach (var (value, label) in data.details) container.Add(ScoreItem.Make()).Init(value, label);
    }
}

/// <summary>One part of a score.</summary>
public sealed class ScoreItem : Component
{
    Label title = null!, score = null!;

    /// <summary>
    /// The title takes the width that the score leaves and shrinks when it is long, so the number
    /// keeps its place at the right.
    /// </summary>
    public static ScoreItem Make() => Ui.For<ScoreItem>(item => Ui.Row(20,
        item.title = Ui.Text("", Style.Paper).Shrinks().Wide(),
        item.score = Ui.Text("", Style.Paper.Sized(34)).Aligned(Align.Right)).Height(66));

    /// <summary>
    /// The label is set as Text, not as a Key, so it must be translated already, as the lines from
    /// ScoreLines.Of are.
    /// </summary>
    public void Init(long value, string label) => (title.Text, score.Text) = (label, ((int)value).ToString(CultureInfo.InvariantCulture));
}
