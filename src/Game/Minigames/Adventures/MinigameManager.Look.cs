namespace TinAndThread;

public sealed partial class MinigameManager
{
    Label title = null!;
    Button back = null!;

    [Template("scenes/minigame")]
    static SceneObject Scene()
    {
        var scene = NavigationScenes.Screens("Minigame");
        var manager = new MinigameManager();
        manager.back = Ui.RoundButton("nav-back", Look.Way, manager.OnReturnButton);
        manager.title = Ui.Text("", Style.Title.Sized(36)).Aligned(Align.Centre).Shrinks(26);
        scene.Add(Ui.Screen("AboveDefault", Ui.Safe(
            manager.back.At(Align.TopLeft, 32, 28),
            Ui.Piece(Kit.Ribbon("orange"), manager.title.In((90, 0, 90, 14))).Size(620, 92).At(Align.Top, 0, 26))).Object);
        scene.Add(new SceneObject("MinigameManager", manager));
        return scene;
    }
}
