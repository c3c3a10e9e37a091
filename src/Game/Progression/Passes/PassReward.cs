namespace TinAndThread;

/// <summary>What one track of a pass gives on a level. The whole card collects it.</summary>
public sealed class PassReward : UIMissionBase
{
    public static readonly float Width = UIReward.StampSize.X, Height = UIReward.StampSize.Y + Overhang;

    /// <summary>The stamp makes room for the button below it.</summary>
    const float Overhang = 46;

    /// <summary>Of what a level gives beside the thing on its stamp.</summary>
    const float Small = 72;

    public override void Init(UIMissionInfo info)
    {
        base.Init(info);
        uiLoots[0].reward.MakeRoomBeside(!uiLoots[1].IsHidden);
    }

    public static PassReward Make(IMissionPanel panel, bool isPremium, Action lockedClick)
    {
        var loot = MultiStateReward.Stamp(isPremium ? "purple" : "blue");
        MultiStateReward second = MultiStateReward.Tile(Small), third = MultiStateReward.Tile(Small);
        loot.Object.Add(second.At(Align.TopLeft, -16, 10).Object);
        loot.Object.Add(third.At(Align.TopLeft, -16, 14 + Small).Object);
        var padlock = Ui.Icon("sign-lock", 56).At(Align.TopRight, 8, -12);
        var glow = Ui.Glow(Palette.Gold.WithAlpha(230)).Fill(-40);
        var collect = Ui.Piece(Look.Reward.Normal, Ui.Text("COLLECT", Style.Button.Sized(25)).Aligned(Align.Centre).Shrinks(16).In((12, 0, 12, 8))).Size(Width - 4, 62).At(Align.Bottom);
        var button = Ui.Touchable(static () => { }, glow, loot.At(Align.Centre), collect, padlock).Size(Width, Height);
        var reward = button.With(new PassReward { missionPanel = panel, uiLoots = [loot, second, third], button = button.With(new MultiStateButton { button = button }) });
        reward.states = [State(), State(reward.Collect, isReady: true), State(lockedClick, isLocked: true), State(lockedClick, isLocked: true), State(), State()];
        return reward;

        MultiStateButton.ButtonState State(Action? clicked = null, bool isReady = false, bool isLocked = false) => new()
        {
            changes = () =>
            {
                loot.Get<LayerLayout>()!.Rect.Shift = new(0, isReady ? -Overhang / 2 : 0);
                (glow.Object.IsActive, collect.Object.IsActive, padlock.Object.IsActive) = (isReady, isReady, isLocked);
                // A finger on the thing itself collects it, too; else it explains the thing.
                foreach (var thing in reward.uiLoots) thing.reward.Get<Image>()!.TakesFingers = !isReady;
            },
            onClick = clicked,
        };
    }
}
