namespace TinAndThread;

/// <summary>The board before the night window, where a toy or a thing is looked at closely.</summary>
static class WindowSill
{
    /// <summary>The window stands aside, so that what is looked at has its place before the moon.</summary>
    public static SceneObject Make() => With(Window("world/hero-window").Fill((0, 0, 0, 200)));

    /// <summary>The whole window, for what takes the whole board.</summary>
    public static SceneObject Wide() => With(WideWindow());

    public static Image WideWindow() => Window("world/night-window").Fill();

    static Image Window(string picture) => Covering(Ui.Picture(picture, 1920, 1080));
    static SceneObject With(Image window) => Ui.Layers(window, Covering(Ui.Picture("world/hero-board", 2560, 300)).Along(Align.Bottom)).Fill();

    static Image Covering(Image picture)
    {
        picture.Fit = ImageFit.Cover;
        return picture;
    }
}
