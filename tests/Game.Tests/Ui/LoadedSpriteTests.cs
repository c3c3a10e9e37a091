/*
 * Tests an image that loads its picture over several frames while requests overtake each other.
 * Each test makes requests without a frame between them, then runs five frames so that they can
 * arrive. It checks the picture shown, the answers given to callbacks, and LoadedCount, which
 * tells whether pictures no longer needed were given back.
 */
namespace TinAndThread.Tests;

public class LoadedSpriteTests
{
    static readonly PictureReference gold = new("ui/icon-currency-gold"), marble = new("ui/icon-currency-marble");

    readonly HeadlessHost host = new();
    readonly LoadedImage image;

    public LoadedSpriteTests()
    {
        image = LoadedImage.Icon(50, 50);
        host.World.Scenes.Place(image);
    }

    string? Shown => image.Sprite?.Id;

    /// <summary>
    /// Three requests give two answers: null for the overtaken gold, and a single one for the two
    /// equal requests for marble.
    /// </summary>
    [Fact]
    public void OnlyThePictureAskedForLastIsShown()
    {
        var calls = new List<string?>();
        image.LoadIcon(gold, picture => calls.Add(picture?.Id));
        image.LoadIcon(marble, picture => calls.Add(picture?.Id));
        image.LoadIcon(marble, picture => calls.Add(picture?.Id));
        host.Run(5);
        Assert.Equal(marble.id, Shown);
        Assert.Equal([null, marble.id], calls);
        image.LoadIcon(marble, picture => calls.Add(picture?.Id));
        // A picture already shown is answered at once, without a frame in between.
        Assert.Equal(marble.id, calls[^1]);
        Assert.Equal(1, host.World.Assets.LoadedCount);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void WhatIsStillOnItsWayNeverReplacesWhatWasSetSince(bool isForced)
    {
        image.LoadIcon(gold);
        if (isForced) image.ForceSprite(Pictures.Get(marble.id));
        else image.LoadIcon(null);
        host.Run(5);
        Assert.Equal(isForced ? marble.id : null, Shown);
        // The late picture is not merely ignored but given back, so nothing stays loaded.
        Assert.Equal(0, host.World.Assets.LoadedCount);
    }

    /// <summary>
    /// Asking for the shown picture again cancels the marble still on its way. Its callback is not
    /// called at all, unlike with LoadIcon, where the overtaken one hears null.
    /// </summary>
    [Fact]
    public void WhoeverIsAskedForAgainKeepsHisPicture()
    {
        var calls = new List<string?>();
        image.LoadIconWithoutUnloadLast(gold);
        host.Run(5);
        image.LoadIconWithoutUnloadLast(marble, picture => calls.Add(picture?.Id));
        image.LoadIconWithoutUnloadLast(gold, picture => calls.Add(picture?.Id));
        Assert.Equal(gold.id, Shown);
        host.Run(5);
        Assert.Equal((gold.id, 1), (Shown, host.World.Assets.LoadedCount));
        Assert.Equal([gold.id], calls);
    }

    [Fact]
    public void EveryPictureIsGivenBackOnce()
    {
        image.LoadIcon(gold);
        host.Run(5);
        image.LoadIconWithoutUnloadLast(marble);
        // The old picture stays visible until the new one has arrived, and is given back then.
        Assert.Equal(gold.id, Shown);
        host.Run(5);
        Assert.Equal((marble.id, 1), (Shown, host.World.Assets.LoadedCount));
        image.LoadIcon(gold);
        // The image is destroyed while gold is still loading, so both the shown picture and the
        // one on its way have to be given back.
        image.Object.Destroy();
        host.Run(5);
        Assert.Equal(0, host.World.Assets.LoadedCount);
    }
}
