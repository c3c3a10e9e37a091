/*
 * Puts the battle HUD together from two canvases and plays the light of an ultimate. Field makes
 * the sheets for life bars, icons, texts and arrows over the units; Controls makes the banners,
 * corners, skill row and light. The parts are stored in the fields of the Hud while the tree is
 * being built, so those fields can be used only after Make has run. Later, PlayUltimateFeedback
 * tints the light and fades it in, and StopUltimateFeedback fades it out.
 */
using BattleLib;

namespace TinAndThread;

public sealed partial class Hud
{
    const float Margin = 32;

    /// <summary>For whoever plays by hand.</summary>
    public static readonly Template<IBattleHud> Prefab = new("Hud", static () => Make(hasStages: false).Object);

    /// <summary>For battles with minigames between their waves.</summary>
    public static readonly Template<IBattleHud> StagePrefab = new("StageHud", static () => Make(hasStages: true).Object);

    CanvasGroup turnBanners = null!, corner = null!;
    Gradient ultTop = null!, ultBottom = null!;
    FeedbackPlayer startUltFb = null!, stopUltFb = null!;

    public void PlayUltimateFeedback(ClassEnum classEnum)
    {
        // classEnum may hold several classes; the first value of the enum that shares a bit with
        // it gives the colour. Gold stands in when there is no game data.
        var colour = GameDataManager.Current?.GetClassColor(Enum.GetValues<ClassEnum>().FirstOrDefault(unitClass => (classEnum & unitClass) != 0)) ?? Palette.Gold;
        (ultTop.From, ultTop.To) = (colour.WithAlpha(190), colour.WithAlpha(0));
        (ultBottom.From, ultBottom.To) = (colour.WithAlpha(0), colour.WithAlpha(190));
        // The colours are set before the fade starts, so that the light never comes up in those of
        // the last ultimate.
        startUltFb.Play();
    }

    public void StopUltimateFeedback() => stopUltFb.Play();

    /// <summary>
    /// Ui.For hands over the Hud before its tree exists, which lets both methods fill its fields as
    /// they go.
    /// </summary>
    static Hud Make(bool hasStages) => Ui.For<Hud>(hud => new SceneObject("Hud") { hud.Field(), hud.Controls(hasStages) });

    /// <summary>What floats over the units.</summary>
    Canvas Field()
    {
        LayerLayout bars = Sheet(), icons = Sheet(), texts = Sheet(), arrows = Sheet();
        // Each sheet is its own layer, so whoever puts something over a unit chooses by the parent
        // what it is stacked with.
        lifeBarParent = bars.Group();
        (fieldNode, unitTextParent, tutorialArrowsNode) = (icons, texts, arrows);
        var mark = Ui.Icon("aim-auto", 64).Floating();
        autoTarget = mark;
        // The name of an ultimate can be read before the portrait of whoever does it.
        texts.Lift("Foreground", order: 1);
        return Ui.Screen("Default", bars, mark, icons, texts, arrows);

        static LayerLayout Sheet() => Ui.Layers().Fill();
    }

    Canvas Controls(bool hasStages)
    {
        var turns = Ui.Layers(
            playerTurnIndicator = HudPlayerTurnElement.Make("YOUR_TURN", "orange"),
            opponentTurnIndicator = HudPlayerTurnElement.Make("THEIR_TURN", "plum"));
        turnBanners = turns.Group();
        // Made ahead of the safe area because its group is kept in corner as well.
        var topRight = TopRight();
        corner = topRight.Group();
        var safe = Ui.Safe(TopLeft(hasStages), topRight, turns.Fill(),
            (actingUnit = ActingUnitPanel.Make()).At(Align.BottomLeft, Margin, -28),
            // Far from the skills, whose number changes from toy to toy.
            (swapButton = SwapButton.Make(() => OnSwapButton(true))).Named("Swap").At(Align.BottomLeft, Margin + ActingUnitPanel.Width + 28, -44),
            Actions());
        return Ui.Screen("AboveDefault", UltimateLight(),
            Shade("top", 170).Along(Align.Top), Shade("bottom", 230).Along(Align.Bottom), safe);

        static Image Shade(string edge, float height)
        {
            var shade = Ui.Picture($"ui/shade-{edge}", 1920, height);
            shade.Fit = ImageFit.Stretch;
            return shade;
        }
    }

    /// <summary>
    /// Only one kind of HUD fills each of two fields here: waveCount is set without stages, dust
    /// with them. Code that uses either has to know which kind it deals with.
    /// </summary>
    StackLayout TopLeft(bool hasStages) => Ui.Column(10,
        Ui.Row(12, hasStages ? HUDCurWaveWidget.Make() : waveCount = HudWaveCount.Make(), hasStages ? dust = HudDustCount.Make() : null, HudBattleTimer.Make()),
        Ui.Row(14, nameBattleText = Ui.Text("", Style.Picture.Sized(22)), roundNumberText = Ui.Text("", Style.Picture.Sized(22))).Pad(14, 0, 0, 0),
        Ui.Row(0, allyAuraWidget = HudAuraWidget.Make()),
        blessingList = HUDBlessingList.Make()).Stretched(false).Aligned(Align.TopLeft).At(Align.TopLeft, Margin, Margin);

    /// <summary>
    /// The speed button gets the same array that ApplySpeed reads, so its states have the same
    /// indices. An array put in place later would not reach the button.
    /// </summary>
    StackLayout TopRight() => Ui.Column(14,
        Ui.Row(20,
            (speedButton = SpeedButton.Make(possibleGameSpeed, OnSpeedButton)).Named("Speed"),
            (autoButton = AutoModeButton.Make(OnAutoBattleButton)).Named("Auto"),
            (pauseButton = Ui.RoundButton("sign-pause", Look.Way, OnPauseButton)).Named("Pause")),
        opponentAuraWidget = HudAuraWidget.Make()).Stretched(false).Aligned(Align.TopRight).At(Align.TopRight, -Margin, 30);

    StackLayout Actions()
    {
        // The order here is also the order in the row, after the passive and before the ultimate,
        // which ends up at the right edge.
        actionButton =
        [
            Action(SkillType.ActionA, Look.Danger), Action(SkillType.ActionB, Look.Reward), Action(SkillType.ActionC, Look.Second),
            Action(SkillType.ActionD, Look.Go), Action(SkillType.ActionE, Look.Way),
        ];
        passiveButton = HudPlayerActionbutton.MakePassive().Named("Passive");
        ultimateButton = HudPlayerActionbutton.MakeUltimate().Named("Ultimate");
        var row = Ui.Row(24, passiveButton).Aligned(Align.Bottom);
        foreach (var button in actionButton) row.Object.Add(button);
        row.Object.Add(ultimateButton);
        return row.At(Align.BottomRight, -Margin, -28);

        // Named after its type, so that a search by name finds, for example, ActionA.
        static HudPlayerActionbutton Action(SkillType type, ButtonLook look) => HudPlayerActionbutton.MakeAction(type, look).Named(type.ToString());
    }

    /// <summary>The light of an ultimate, from above and below, so that it covers nobody.</summary>
    LayerLayout UltimateLight()
    {
        ultTop = Ui.Fade(Palette.Gold, Palette.Gold).Height(300).Along(Align.Top);
        ultBottom = Ui.Fade(Palette.Gold, Palette.Gold).Height(300).Along(Align.Bottom);
        var light = Ui.Layers(ultTop, ultBottom).Fill();
        var group = light.Group();
        (group.Opacity, group.BlocksInput) = (0, false);
        // Both fades are unscaled, so the light takes equally long at every battle speed.
        startUltFb = new FeedbackPlayer(new Timeline { { 0, 0.2f, t => group.Opacity = t } }) { IsUnscaled = true };
        // The smaller value keeps the light from flaring up when it is stopped early: at 0.4 it
        // stays there until 1 - t falls below 0.4, and a light that never came on stays dark.
        stopUltFb = new FeedbackPlayer(new Timeline { { 0, 0.3f, t => group.Opacity = Math.Min(group.Opacity, 1 - t) } }) { IsUnscaled = true };
        light.Object.Add(startUltFb);
        light.Object.Add(stopUltFb);
        return light;
    }
}
