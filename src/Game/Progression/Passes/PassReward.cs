namespace TinAndThread;

/// <summary>What one track of a pass gives on a level. The whole card collects it.</summary>
public sealed class PassReward : UIMissionBase
{
    public const float Width = 172, Height = 250;

    public static PassReward Make(IMissionPanel panel, bool isPremium, Action lockedClick)
    {
        var loot = MultiStateReward.Tile(130);
        Image padlock = Ui.Icon("sign-lock", 52).At(Align.TopRight, 4, -10), card = Ui.Piece(Kit.Card).Fill();
        var glow = Ui.Glow(Palette.Gold.WithAlpha(170)).Fill(-36);
        var collect = Ui.Piece(Look.Reward.Normal, Ui.Text("COLLECT", Style.Button.Sized(24)).Aligned(Align.Centre).Shrinks(16).In((10, 0, 10, 8))).Height(60);
        if (isPremium) card.Colour = Palette.Gold;
        var button = Ui.Touchable(static () => { }, glow, card, Ui.Column(12, Ui.Row(0, loot).Aligned(Align.Centre), collect).Aligned(Align.Centre).Pad(12, 14, 12, 20), padlock).Size(Width, Height);
        var reward = button.With(new PassReward { missionPanel = panel, uiLoots = [loot], button = button.With(new MultiStateButton { button = button }) });
        reward.states = [State(), State(reward.Collect, isReady: true), State(lockedClick, isLocked: true), State(lockedClick, isLocked: true), State(), State()];
        return reward;

        MultiStateButton.ButtonState State(Action? clicked = null, bool isReady = false, bool isLocked = false) => new()
        {
            changes = () =>
            {
                (glow.Object.IsActive, collect.Object.IsActive, padlock.Object.IsActive) = (isReady, isReady, isLocked);
                // A finger on the thing itself collects it, too; else it explains the thing.
                loot.reward.Get<Image>()!.TakesFingers = !isReady;
            },
            onClick = clicked,
        };
    }
}
