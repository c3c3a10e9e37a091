/*
 * Builds the cinematic scene and hands the manager its required parts. The video picture starts
 * inactive and shows only while a video action plays.
 */
namespace TinAndThread;

public sealed partial class CinematicManager
{
    public required FilmCaption caption;
    public required FilmLight light;
    public required Button skip;

    [Template("scenes/cinematic")]
    static SceneObject Scene()
    {
        var scene = NavigationScenes.Screens("Cinematic");
        var picture = Ui.Make(new Image(), []).Fill();
        // Declared first because the skip button's handler refers to the manager that is created
        // with that button.
        CinematicManager manager = null!;
        picture.With(new VideoOverlay { screen = picture });
        picture.Object.IsActive = false;
        manager = new CinematicManager { caption = FilmCaption.Make(), light = Ui.Make(new FilmLight(), []).Fill(), video = picture.Get<VideoOverlay>()!, skip = Ui.Button("SKIP", Look.Way, () => manager.Skip(), "sign-fast", 68).Width(170).At(Align.TopRight, -32, 28) };
        // From back to front, so the caption and the skip button stay above a playing video.
        scene.Add(Ui.Screen("AboveDefault", manager.light, picture, manager.caption, Ui.Safe(manager.skip)).Object);
        scene.Add(new SceneObject("Director", manager));
        return scene;
    }
}
