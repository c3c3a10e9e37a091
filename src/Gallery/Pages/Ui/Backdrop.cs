/*
 * Places a camera and the meadow ground, both centred on x = 1200, and lays a veil over them only
 * when the darkness is above zero.
 */
namespace TinAndThread.Gallery;

/// <summary>The meadows behind a screen.</summary>
static class Backdrop
{
    public static void Place(float darkness = 0)
    {
        World.Current.Scenes.Place(new SceneObject("Camera", new Camera()) { Transform = { X = 1200, Y = 540 } });
        World.Current.Scenes.Place(new SceneObject("Ground", new ParallaxGround("meadows") { CentreX = 1200 }));
        if (darkness > 0) World.Current.Scenes.Place(Ui.Screen("Background", Ui.Veil(darkness)));
    }
}
