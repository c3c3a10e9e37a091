using System.Numerics;

namespace TinAndThread;

public sealed partial class UnitLevelUp
{
    const float GlowTime = 0.5f;

    public Template<UnitLevelupFx> levelUpFxFront = new(UnitLevelupFx.Make);
    UnitLevelupFx? levelUpFrontFX;
    SceneObject? levelupBackFx;

    public static UnitLevelUp Make()
    {
        Label level = Ui.Text("", Style.Heading.Sized(34)), most = Ui.Text("", Style.Note), stars = Ui.Text("", Style.Button.Sized(28)).Shrinks();
        var bar = Ui.Bar("blue", 0).Wide();
        var button = Ui.Button("UNIT_LEVEL_UP", Look.Go, height: 96);
        var prices = UICostList.Row(2, Style.Button.Sized(34));
        var badge = Badge.Mark(isUpgrade: true).At(Align.TopRight, 8, -10);
        foreach (Component part in new Component[] { prices, stars }) button.Content!.Object.Add(part.Object);
        button.Content!.Object.Get<StackLayout>()!.Spacing = 26;
        button.Object.Add(badge.Object);
        button.Named("level-up");
        var repeat = RepeatButton.On(button);
        (repeat.initialTriggerDelay, repeat.triggerDelayCurve) = (0.5f, static progress => Math.Min(1, progress));
        var dance = MusicBoxInvitation.Make(60).Width(270);
        var block = new UnitLevelUp
        {
            unitLevelText = level.With(ModifiedStat.Of(level, Palette.Cream)), unitNextLevelText = most, starsRequiredText = stars, levelBar = bar, dance = dance, levelUpButton = repeat,
            levelUpButtonBadge = badge.Object, materials = prices.Object, costs = prices, multiState = button.With(new MultiStateButton { button = button }),
        };
        block.states =
        [
            new() { changes = () => button.Look = Look.Go, onClick = () => block.preventNextErrorNotification = false },
            new() { changes = () => button.Look = Look.Resting, onClick = block.NotifyLevelError },
            new() { changes = () => button.Look = Look.Resting, onClick = block.NotifyLevelError },
        ];
        return Ui.Column(18, Ui.Row(12, level, most, Ui.Space(16), bar, dance).Height(48), button).With(block);
    }

    /// <summary>The toy shines and says what it gained.</summary>
    void LevelUpFx(int health, int attack)
    {
        if (!levelUpFrontFX.Exists())
        {
            levelUpFrontFX = levelUpFxFront.Place(unitDetail.FrontViewer);
            unitDetail.unitViewer.TriggerAnimator("Boost");
        }
        levelUpFrontFX!.UpdateStats(health, attack);
        levelupBackFx?.Destroy();
        var glow = Ui.Glow(Palette.Gold.WithAlpha(210)).Size(900, 900).At(Align.Centre);
        unitDetail.BackgroundViewer.Add(levelupBackFx = glow.Object);
        Tween.Start(GlowTime, t =>
        {
            glow.Group().Opacity = 1 - t;
            glow.Rect.Scale = new Vector2(0.6f + 0.5f * t);
        }).Of(glow.Object).Then(glow.Object.Destroy);
    }

    public void DestroyFx()
    {
        if (levelUpFrontFX.Exists()) levelUpFrontFX.Object.Destroy();
        if (levelupBackFx.Exists()) levelupBackFx.Destroy();
    }
}
