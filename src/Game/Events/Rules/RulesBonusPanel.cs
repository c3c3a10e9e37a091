namespace TinAndThread;

/// <summary>What makes toys stronger as long as the event runs, and which toys gather more there.</summary>
public sealed class RulesBonusPanel : RulesRewardsPanel
{
    const float FaceSize = 96;

    StackLayout cards = null!, faces = null!;
    SceneObject emptyBlessingText = null!, boosted = null!;
    RulesEventData eventData = null!;

    public override string TabKey => "EVENT_BONUS_TAB";

    protected override SceneObject Make() => Ui.Column(20,
        boosted = Ui.Row(18, Ui.Text("HEADER_BOOSTED_UNITS", Style.Label), faces = Ui.Row(10)).Height(FaceSize).Object,
        Ui.Layers(
            Ui.ScrollAcross(cards = Ui.Row(36).Pad(40, 30, 40, 30).Aligned(Align.Centre)).Fill(),
            emptyBlessingText = Ui.Text("EVENT_NO_BONUS", Style.Heading).Aligned(Align.Centre).Object).Tall()).Object;

    public override void Init(RulesEventData eventData) => this.eventData = eventData;

    /// <summary>The schedule may lend others by now.</summary>
    public override void Open(float scrollValue)
    {
        base.Open(scrollValue);
        foreach (var old in cards.Object.Children.Concat(faces.Object.Children).ToArray()) old.DestroyNow();
        foreach (var blessing in eventData.GetStartingBlessings())
        {
            var card = BlessingCard.Make();
            cards.Object.Add(card.Object);
            card.Init(MenuManager.GetInstance()?.RewardDetail, blessing, null, null, canSelect: false, purchaseLevel: -1);
        }
        foreach (var icon in eventData.GetHeaderIconList().Icons.Take(12))
        {
            var face = LoadedImage.Icon(FaceSize, FaceSize);
            faces.Object.Add(face.Object);
            face.LoadIcon(icon);
        }
        boosted.IsActive = faces.Object.Children.Count > 0;
        emptyBlessingText.IsActive = cards.Object.Children.Count == 0 && !boosted.IsActive;
    }
}
