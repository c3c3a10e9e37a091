/*
 * Lays out the VIP popup and draws its changing parts. Template fills the fields once; Refresh, in
 * the other half of the class, then calls ShowProgress with a level and a state at the start and
 * after each VIP notification. ShowProgress updates the bar, note, button and gifts, and ends with
 * ShowSeat, which rebuilds the stage. Both clear what they drew before, so they can run again and
 * again.
 */
namespace TinAndThread;

public sealed partial class VipPopup
{
    const float StageWidth = 660, StageHeight = 452, ListWidth = 830, CollectWidth = 320, BesideCollect = 20, RewardWidth = 110, RewardGap = 12;

    SceneObject stage = null!, rewardContainer = null!, boostList = null!;
    ScrollView scroll = null!;
    ItemIcon scoreIcon = null!;
    LoadedImage progressIcon = null!;
    ProgressBar progress = null!;
    Label note = null!;
    Button collect = null!;
    FigureView? toy;

    [Screen(ScreenType.VIP_POPUP)]
    static SceneObject Template() => Ui.For<VipPopup>(popup =>
    {
        popup.stage = Ui.Layers().Size(StageWidth, StageHeight).Clipped(20).Object;
        popup.progress = Ui.Bar("orange", 0, "");
        var way = Ui.Row(16, popup.scoreIcon = ItemIcon.Make(72), popup.progress.Height(46).Wide(), popup.progressIcon = LoadedImage.Icon(84, 100)).Height(92);
        var gift = Ui.Row(BesideCollect, popup.rewardContainer = Ui.Row(RewardGap).Object, Ui.Space().Wide(), Ui.Column(10,
            popup.note = Ui.Text("", Style.Note.Sized(27)).Aligned(Align.Centre).Shrinks(),
            popup.collect = Ui.Button("COLLECT", Look.Reward, popup.Collect, height: 80)).Width(CollectWidth)).Height(136);
        popup.scroll = Ui.Scroll(popup.boostList = Ui.Column(20).Object);
        // The added 264 makes room for what stands below the stage: the way of 92, the gift row of
        // 136 and two gaps of 18. Change one of them and this sum must follow.
        var frame = Ui.Popup("VIP_TITLE", 1640, Ui.Row(44, Ui.Column(18, popup.stage, way, gift).Width(StageWidth), Ui.Layers(popup.scroll.Fill()).Width(ListWidth)).Stretched().Height(StageHeight + 264), close: popup.OnReturnButton);
        frame.Object.Add(Ui.RoundButton("mark-paper", Look.Second, Info, 76).At(Align.TopRight, -72, -26).Object);
        return frame;
    });

    /// <param name="index">The level that is next, or whose gift waits.</param>
    void ShowProgress(int index, State state)
    {
        // The index must lie within Levels; Refresh caps it at the last one, as all levels may
        // have been collected.
        var (level, points) = (Levels[index], UserInfo.Get()!.VipPoints);
        scoreIcon.Init(GameDataManager.Current!.vipData.item);
        progressIcon.LoadIcon(level.icon);
        // Only a level still to be reached shows a part: 120 points of 300 fill 0.4 and leave 180
        // to go. Otherwise the bar is full and the goal stands in for the points.
        progress.Value = state == State.LACK ? (float)points / level.goal : 1;
        progress.Label!.Text = $"{(state == State.LACK ? points : level.goal)} / {level.goal}";
        if (state == State.LACK) note.Says("VIP_TO_GO", $"{level.goal - points}");
        else note.Says(state == State.COLLECT ? "VIP_WAITS" : "VIP_ALL_DONE");
        collect.Object.IsActive = state != State.MAX;
        collect.IsInteractable = state == State.COLLECT;
        // Works on a copy, since destroying a child changes the list being walked.
        foreach (var old in rewardContainer.Children.ToArray()) old.DestroyNow();
        // The gifts share 300 units, what the button and its gaps leave of the stage. Two could
        // take 144 each and are capped at 110; three get 312 / 3 - 12 = 92 and become tiles. The
        // floor of 1 avoids a division by zero when a level has no rewards.
        var width = MathF.Min(RewardWidth, (StageWidth - CollectWidth - 2 * BesideCollect + RewardGap) / Math.Max(1, level.rewards.Length) - RewardGap);
        if (state != State.MAX)
            foreach (var reward in level.rewards) RewardUtils.Create(false, reward.item, reward.quantity, rewardContainer, () => width < RewardWidth ? UIReward.Tile(width) : UIReward.Card(width, 132), preview: true, popupAnim: false);
        ShowSeat();
    }

    /// <summary>The best of the player's toys has taken the player's seat.</summary>
    void ShowSeat()
    {
        foreach (var old in stage.Children.ToArray()) old.DestroyNow();
        var seat = VipButton.IconOf(Manager.lvl)?.id ?? "";
        // Kept in the field because the repeated cheer in Init looks it up anew each time, and so
        // reaches the latest figure.
        toy = Ui.Figure(LeadingToy.Look, 270, 222);
        // Listed from back to front: the toy comes between the seat and its front part, and the
        // number lies over all.
        foreach (var part in new[]
        {
            Ui.Picture("world/vip-stage", StageWidth, 480).At(Align.Bottom).Object, Seat(seat).Object,
            toy.At(Align.Bottom, 0, -132).Object, Seat(seat + "-front").Object,
            VipButton.Number(Manager.lvl, 88).At(Align.TopLeft, 22, 22).Object,
        }) stage.Add(part);
    }

    /// <summary>Not every picture of a level has a front for the toy to sit behind.</summary>
    static Image Seat(string picture)
    {
        var part = Ui.Make(new Image { Picture = Pictures.Find(picture) }, []).Size(315, 405).At(Align.Bottom, 0, -32);
        part.Object.IsActive = part.Picture is not null;
        return part;
    }
}
