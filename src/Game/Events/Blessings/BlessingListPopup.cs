namespace TinAndThread;

/// <summary>All blessings of the run, the best first, and those that the days lend.</summary>
public sealed class BlessingListPopup : BasePopup
{
    SceneObject scrollList = null!, emptyBlessingText = null!;

    /// <param name="eventData">The event of the castle; none for the permanent one.</param>
    public sealed class NavigationData(List<int> blessings, EventData? eventData) : NavigationLayerData(SceneType.MENU, ScreenType.CASTLE_BLESSING_LIST_POPUP)
    {
        public List<int> blessings = blessings;
        public EventData? eventData = eventData;
    }

    [Screen(ScreenType.CASTLE_BLESSING_LIST_POPUP)]
    static SceneObject Template() => Ui.For<BlessingListPopup>(popup =>
    {
        var row = Ui.Row(36).Pad(70, 40, 70, 40).Aligned(Align.Centre);
        popup.scrollList = row.Object;
        var view = Ui.ScrollAcross(row).Fill((0, 150, 0, 60));
        return Ui.Layers(
            view, CenteredScrollView.Across(view).Along(Align.Bottom, (70, 0, 70, 60)),
            Ui.Safe(
                Ui.Layers(Ui.Ribbon("BLESSINGS", size: 46).At(Align.Top)).Height(110).Along(Align.Top, (0, 32)),
                popup.emptyBlessingText = Ui.Text("BLESSINGS_NONE", Style.Title).Aligned(Align.Centre).At(Align.Centre).Object,
                Ui.RoundButton("nav-close", Look.Danger, popup.Close).At(Align.TopRight, -32, 24))).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var wishes = (NavigationData)navigationData;
        var lent = ScheduledBlessingsManager.GetActiveScheduledBlessings(BattleModeEnum.CASTLE, wishes.eventData?.internalId ?? -1);
        var known = GameDataManager.Current!.GetRegistryBlessingData();
        var blessings = wishes.blessings.Select(id => (Id: id, IsLent: false)).Concat(lent.Select(id => (Id: id, IsLent: true)))
            .Select(entry => (Blessing: known.Get(entry.Id), entry.IsLent)).Where(entry => entry.Blessing is not null).Select(entry => (Blessing: entry.Blessing!, entry.IsLent))
            .OrderByDescending(entry => entry.IsLent).ThenByDescending(entry => entry.Blessing.rarity).ThenByDescending(entry => entry.Blessing.GetTargetType())
            .ThenBy(entry => TextProvider.GetText(entry.Blessing.GetNameLoca()));
        foreach (var (blessing, isLent) in blessings)
        {
            var card = BlessingCard.Make();
            scrollList.Add(card.Object);
            card.Init(MenuManager.GetInstance()?.RewardDetail, blessing, null, null, canSelect: false, purchaseLevel: -1, isLent);
        }
        emptyBlessingText.IsActive = scrollList.Children.Count == 0;
    }
}
