namespace TinAndThread;

/// <summary>What makes toys stronger as long as the event runs, and which toys gather more there. From here the player finds each of them.</summary>
/// <param name="onGoButton">Before the way to a toy is taken.</param>
public sealed class RulesBonusPanel(Action? onGoButton = null) : RulesRewardsPanel
{
    /// <summary>There is room for the clock of what is only lent.</summary>
    const float CardScale = 0.88f;
    const float FaceSize = 150;
    const int MostFaces = 4;

    StackLayout boosts = null!, cards = null!;
    SceneObject emptyBlessingText = null!, blessings = null!;
    RulesEventData eventData = null!;

    public override string TabKey => "EVENT_BONUS_TAB";

    protected override SceneObject Make()
    {
        var view = Ui.ScrollAcross(cards = Ui.Row(36).Pad(40, 30, 40, 30).Aligned(Align.Centre)).Fill();
        return Ui.Column(20,
            boosts = Ui.Column(16).Stretched(),
            Ui.Layers(
                blessings = Ui.Layers(view, CenteredScrollView.Across(view).Along(Align.Bottom)).Fill().Object,
                emptyBlessingText = Ui.Text("EVENT_NO_BONUS", Style.Heading).Aligned(Align.Centre).Object).Tall()).Object;
    }

    public override void Init(RulesEventData eventData) => this.eventData = eventData;

    /// <summary>The schedule may lend others by now.</summary>
    public override void Open(float scrollValue)
    {
        base.Open(scrollValue);
        foreach (var old in cards.Object.Children.Concat(boosts.Object.Children).ToArray()) old.DestroyNow();
        foreach (var boost in eventData.eventSharedData.eventScore.eventBoost) boosts.Object.Add(Boost(boost));
        foreach (var blessing in eventData.GetStartingBlessings()) AddCard(blessing);
        blessings.IsActive = cards.Object.Children.Count > 0;
        emptyBlessingText.IsActive = !blessings.IsActive && boosts.Object.Children.Count == 0;
    }

    /// <summary>So much more of an item, for whom, and who of the toys that is.</summary>
    SceneObject Boost(EventBoostScore boost)
    {
        var (icon, gain, faces, kinds) = (LoadedImage.Icon(180, 180), Ui.Text("", Style.Paper.Sized(64)), Ui.Row(16), ClassTraitList.Named(46, isOnPaper: true));
        kinds.Set(KindsOf(boost));
        icon.LoadIcon(boost.itemData.iconRef);
        gain.Say(() => TextProvider.GetText("EVENT_BONUS_GAIN", $"{boost.multiplier * 100:0}", TextProvider.GetText("EFFECT_BONUS_" + boost.itemData.nameLoca)));
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(toy => !toy.hideInUnitList && BoostData.UnitValidate(boost, toy)).Take(MostFaces))
        {
            var face = UnitMiniItem.Tile(FaceSize);
            faces.Object.Add(face.Object);
            face.Init(toy, () => OnGoButton(toy));
        }
        return Ui.Piece(Kit.Card, Ui.Row(30, icon, Ui.Column(10, gain, Ui.Row(12, Ui.Text("HEADER_BOOSTED_UNITS", Style.PaperNote), kinds)).Wide(), faces).Pad(36, 24, 36, 34)).Object;
    }

    static List<FilterData> KindsOf(EventBoostScore boost)
    {
        var (kinds, data) = (new List<FilterData>(), GameDataManager.Current!);
        if (boost.modificatorType == UnitSelecterEnum.CLASS) ClassTraitList.AddTraitClass(boost.classType, data.GetClassDatas(), kinds, -1);
        if (boost.modificatorType == UnitSelecterEnum.TRAIT) ClassTraitList.AddTraitClass(boost.traitType, data.GetTraitDatas(), kinds, -1);
        if (boost.modificatorType == UnitSelecterEnum.RARITY) kinds.Add(data.GetRarity(boost.rarityType));
        return kinds;
    }

    /// <summary>One that is for a single toy shows the way to it, if it may come here at all.</summary>
    void AddCard(BlessingData blessing)
    {
        var isForOne = blessing.GetTargetType() == BlessingData.TargetType.SpecificUnit;
        var toy = isForOne ? GameDataManager.Current!.GetPlayableUnitDataList().Values.FirstOrDefault(toy => toy.unitNameReference == blessing.targetUnit && eventData.IsUnitAllowed(toy)) : null;
        if (isForOne && toy is null) return;
        var card = BlessingCard.Make();
        cards.Object.Add(card.Object);
        ((RectTransform)card.Transform).Scale = new(CardScale);
        card.Init(MenuManager.GetInstance()?.RewardDetail, blessing, null, null, canSelect: false, purchaseLevel: -1, isLent: true);
        if (toy is not null) card.EnableGoButton(Owned(toy) is null ? "GO_BUTTON_GET_UNIT" : "GO_BUTTON_IMPROVE_UNIT", () => OnGoButton(toy));
    }

    static PlayableUnitConfig? Owned(PlayableUnitData toy) => UserInfo.Get()!.GetUnitManager().GetUnitConfig(toy);

    void OnGoButton(PlayableUnitData toy)
    {
        onGoButton?.Invoke();
        MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(Owned(toy), toy));
    }
}
