using System.Numerics;

namespace TinAndThread;

/// <summary>What a pass brings at once and what later, and its price.</summary>
public sealed class PassPurchasePopup : BasePopup
{
    public sealed class NavigationData(PassMissionPanel panel, ShopData shopData, List<LongReward> immediate, List<LongReward> incoming, string locaInput)
        : NavigationLayerData(SceneType.MENU, ScreenType.SEASON_PASS_PURCHASE)
    {
        public PassMissionPanel panel = panel;
        public ShopData shopData = shopData;
        public List<LongReward> immediate = immediate, incoming = incoming;

        /// <summary>What fills the album.</summary>
        public string locaInput = locaInput;
    }

    const int Across = 8;

    static readonly Vector2 card = new(122, 152);

    SceneObject immediatePart = null!, incomingPart = null!;
    GridLayout immediateContainer = null!, incomingContainer = null!;
    UIShopCost cost = null!;
    Label name = null!, filledWith = null!;
    MissionListTimer timer = null!;
    NavigationData asked = null!;

    [Screen(ScreenType.SEASON_PASS_PURCHASE)]
    static PassPurchasePopup Template() => Ui.For<PassPurchasePopup>(popup =>
    {
        popup.timer = MissionListTimer.Chip();
        var frame = Ui.Popup("SEASON_ALBUM", 1260, Ui.Column(26,
            Ui.Row(24, (popup.filledWith = Ui.Text("", Style.Note.Sized(28))).Wide(), popup.timer.Container),
            popup.immediatePart = Part("PASS_AT_ONCE", popup.immediateContainer = Ui.Grid(Across, card, 16).Aligned(Align.Centre)),
            popup.incomingPart = Part("PASS_LATER", popup.incomingContainer = Ui.Grid(Across, card, 16).Aligned(Align.Centre)),
            popup.cost = UIShopCost.Make(Look.Go, popup.OnClick, 104)), close: popup.OnReturnButton);
        popup.name = frame.Object.Children[1].All<Label>().First();
        return frame;
    });

    static SceneObject Part(string title, GridLayout rewards) => Ui.Column(12, Ui.Text(title, Style.Heading.Sized(32)).Aligned(Align.Centre), rewards).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        asked = (NavigationData)navigationData;
        name.Says(asked.shopData.nameLoca);
        filledWith.Says("PASS_FILLED_WITH", asked.locaInput);
        asked.panel.Bind(timer);
        CreateRewards(asked.immediate, immediateContainer, immediatePart);
        CreateRewards(asked.incoming, incomingContainer, incomingPart);
        cost.Init(asked.shopData);
    }

    void OnClick()
    {
        if (!IsSettled) return;
        Track(TrackingManager.UiActionType.OK);
        if (!asked.panel.IsActive) PopupManager.NotifyUserLoca("SEASON_PASS_ENDED");
        else if (asked.panel.IsTooLateToBuy()) PopupManager.NotifyUserLoca("NOT_AVAILABLE");
        else new ShopPurchase(asked.shopData, asked.shopData.FindSection(), "MISSION").OnPurchaseConfirmed();
    }

    public override void Close()
    {
        Track(TrackingManager.UiActionType.CLOSE);
        base.Close();
    }

    static void CreateRewards(List<LongReward> rewards, GridLayout container, SceneObject part)
    {
        part.IsActive = rewards.Count > 0;
        container.ConstraintCount = Math.Clamp(rewards.Count, 1, Across);
        foreach (var reward in rewards) RewardUtils.Create(false, reward.item, reward.quantity, container, () => UIReward.Card(card.X, card.Y), preview: true, popupAnim: true);
    }
}
