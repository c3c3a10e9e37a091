/*
 * Checks how a visit walks a page from picture to picture, with a callback that says at each name
 * whether to stop.
 */
using Engine;

namespace TinAndThread.Gallery.Tests;

public sealed class GalleryVisitTests
{
    [Fact]
    public void GoesWhereAPictureIsTakenAndNowherePastTheLast()
    {
        var world = GameWorld.Create();
        Assert.Equal("question", GalleryVisit.Go(new ShopPage(), world, static name => name == "question"));
        Assert.IsType<PopupShopConfirmation>(MenuManager.GetInstance()!.ActivePopup);
        Assert.False(world.HasQuit);
        // A visit that stops at a picture leaves its world running, so it is ended here before the
        // next is made.
        world.Quit();

        var pictures = new List<string>();
        world = GameWorld.Create();
        Assert.Null(GalleryVisit.Go(new ShopPage(), world, name =>
        {
            pictures.Add(name);
            return false;
        }));
        Assert.Equal(["wide", "question", "chances", "opening", "result", "market", "supplies", "bundle", "sold-out"], pictures);
        Assert.True(world.HasQuit);
    }
}
