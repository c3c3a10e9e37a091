/*
 * Builds the popup that reveals received rewards; its two screens differ only in their title. Make
 * assembles the page, and on the way Rewards stores the scroll view and the animation controller
 * that Init and Close rely on. Init then fits the grid to the rewards, hands their cards to the
 * controller and starts the reveal.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>Reveals what the player received, reward by reward.</summary>
public class PopupResultRewards : BasePopup
{
    const int Across = 5, RowsInSight = 2;

    static readonly Vector2 card = new(150, 184);

    public MenuSound rewardSound = new() { clip = new("interface/reveal") };
    protected ScrollView scroll = null!;
    UIRewardAnimationController anim = null!;

    [Screen(ScreenType.SHOP_RESULT_POPUP)]
    static PopupResultRewards ShopResult() => Make("YOU_RECEIVED");

    [Screen(ScreenType.INSTANT_FIGHT_RESULT_POPUP)]
    static PopupResultRewards InstantFightResult() => Make("VICTORY");

    static PopupResultRewards Make(string title) => Ui.For<PopupResultRewards>(popup =>
        Ui.Popup(title, 1040, Ui.Column(34, Ui.Layers(LightRays.Inside((-22, -70, -22, -152)), popup.Rewards()), Ui.Button("GREAT", Look.Go, popup.Close, height: 96))));

    protected ScrollView Rewards()
    {
        var grid = Ui.Grid(Across, card, 24).Aligned(Align.Centre);
        anim = grid.With(new UIRewardAnimationController { maxDelayBetweenAppears = 0.3f, appearSpeedCurve = static t => 1 - t });
        return scroll = Ui.Scroll(grid);
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var rewards = ((ResultRewardsData)navigationData).shownLoots;
        // Rounds the rows up and shows one or two, the rest by scrolling: 7 rewards give (7 + 4) /
        // 5 = 2 rows, so 2 * 208 = 416.
        scroll.Height((card.Y + 24) * Math.Clamp((rewards.Count + Across - 1) / Across, 1, RowsInSight));
        // Fewer than five rewards get only as many columns, so that a short row stays centred.
        anim.Get<GridLayout>()!.ConstraintCount = Math.Clamp(rewards.Count, 1, Across);
        foreach (var reward in rewards)
            if (RewardUtils.Create(true, reward.item, reward.quantity, anim.Object, () => UIReward.Card(card.X, card.Y), preview: false, popupAnim: true) is { } shown)
                anim.AddReward(shown);
        anim.SetOnAnimationRewardAppearCallback(() => scroll.Position = scroll.Farthest);
        anim.StartAnim(new RewardNotes(rewardSound).Play);
    }

    /// <summary>What has a counter on the page below flies there.</summary>
    public override void Close()
    {
        // Sent before the base closes the popup, while the cards still exist as starting points.
        foreach (var reward in anim.Object.Children.Select(child => child.Get<UIReward>()).OfType<UIReward>())
            if (reward.GetItemData() is { } item) ParticleToHeader.Send(item, reward);
        base.Close();
    }
}
