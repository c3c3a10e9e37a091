namespace TinAndThread;

/// <summary>The board before the night window, where a toy or a thing is looked at closely.</summary>
static class WindowSill
{
    public static SceneObject Make()
    {
        var window = Ui.Picture("world/hero-window", 1920, 1080).Fill((0, 0, 0, 200));
        window.Fit = ImageFit.Cover;
        return Ui.Layers(window, Ui.Picture("world/hero-board", 2560, 300).At(Align.Bottom)).Fill();
    }
}
