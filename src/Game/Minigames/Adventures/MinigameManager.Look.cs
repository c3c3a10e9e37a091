namespace TinAndThread;

public sealed partial class MinigameManager
{
    const float TitleTime = 2;

    Label title = null!;
    Image ribbon = null!;
    Button back = null!;

    /// <summary>Games that need the whole window are only introduced, below what they show at its upper edge.</summary>
    void TakeTitleAway()
    {
        ribbon.Rect.Shift = new(0, 118);
        Tween.Start(0.4f, t => ribbon.Group().Opacity = 1 - t).Delay(TitleTime).Of(ribbon.Object);
    }

    [Template("scenes/minigame")]
    static SceneObject Scene()
    {
        var scene = NavigationScenes.Screens("Minigame");
        var manager = new MinigameManager();
        manager.back = Ui.RoundButton("nav-back", Look.Way, manager.OnReturnButton);
        manager.title = Ui.Text("", Style.Title.Sized(36)).Aligned(Align.Centre).Shrinks(26);
        var frame = Ui.Screen("AboveDefault", Ui.Safe(
            manager.back.At(Align.TopLeft, 32, 28),
            (manager.ribbon = Ui.Piece(Kit.Ribbon("orange"), manager.title.In((90, 0, 90, 14))).Size(620, 92)).At(Align.Top, 0, 26)));
        // Games on stages bring screens of their own.
        frame.Order = 20;
        scene.Add(frame.Object);
        scene.Add(new SceneObject("MinigameManager", manager));
        return scene;
    }
}
