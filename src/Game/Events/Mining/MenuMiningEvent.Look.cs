/*
 * Lays out the mine's screen and scales its tunnels as they move. Template puts a carousel over an
 * empty strip, which InitBattleEntries fills later, and sets the two buttons beneath it. On each
 * frame OnFrame measures how far every tunnel is from the middle and sets its size from that,
 * whether a finger or the code moves the strip.
 */
using System.Numerics;

namespace TinAndThread;

public sealed partial class MenuMiningEvent
{
    /// <summary>From one tunnel to the next.</summary>
    const float Step = 586;
    /// <summary>
    /// Scale of the tunnel in the middle, and of those a whole step or more away.
    /// </summary>
    const float Chosen = 1.22f, Aside = 0.84f;

    CarouselView carouselView = null!;
    SceneObject strip = null!;
    CostButton cost = null!, instantFight = null!;

    [Screen(ScreenType.MINING)]
    static SceneObject Template() => Ui.For<MenuMiningEvent>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GAMEPLAY_EVENT_TIMER, HeaderSide.LEFT), new(HeaderEnum.INFOS_BUTTON, HeaderSide.LEFT),
            new(HeaderEnum.MINING_TRY, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.NECTAR, HeaderSide.RIGHT),
        ];
        menu.musicConfig = MusicEnum.MAIN_MENU;
        // No layout: the carousel places the tunnels.
        var strip = Ui.Make(new LayoutElement { IsIgnored = true }, []).Fill();
        menu.strip = strip.Object;
        // One step wide, and high enough for a tunnel at its largest scale.
        var window = Ui.Layers(strip).Size(Step, MiningEventBattleEntry.Height * Chosen).At(Align.Centre, 0, -64);
        var tunnels = Ui.Make(new TouchArea(), [window]).Fill();
        menu.carouselView = tunnels.With(new CarouselView { container = window.With(new CarouselContainer { container = (RectTransform)strip.Transform, expandOpposite = true, space = 0 }), autoSwap = 0, speed = 2.4f });
        var (dig, quick) = (CostButton.Make("MINE_DIG", Look.Go, menu.OnBattleButton, height: 116), CostButton.Make("MINE_QUICK", Look.Second, menu.OnInstantFightButton, height: 116));
        (menu.cost, menu.instantFight) = (dig, quick);
        return Ui.Layers(
            Room.Of("world/sugar-mine"),
            tunnels,
            Ui.Safe(
                Ui.Figure("nut-knight", 220, 250).At(Align.BottomLeft, 140, -112),
                Ui.Picture("world/mine-cart", 280, 216).At(Align.BottomLeft, 110, -40),
                Ui.Row(28, quick.Width(380), dig.Width(380)).At(Align.Bottom, 0, -46))).Fill();
    }).Object;

    /// <summary>The tunnel in the middle comes nearer.</summary>
    protected override void OnFrame()
    {
        if (Transform is not RectTransform window) return;
        var middle = window.ToWorld(window.Size / 2).X;
        // The step is measured between two points turned into world units, because the tunnels'
        // middles are compared in those units too. The plain 586 would be wrong as soon as the
        // screen is scaled.
        var step = window.ToWorld(new Vector2(Step, 0)).X - window.ToWorld(default).X;
        // In the middle this gives 1.22, half a step away 0.84 + 0.38 × 0.5 = 1.03, and from a
        // full step on 0.84. Without the Min, tunnels further off would go on shrinking.
        foreach (var entry in entries) entry.ComeNear(Aside + (Chosen - Aside) * (1 - MathF.Min(1, MathF.Abs(entry.Middle - middle) / step)));
    }
}
