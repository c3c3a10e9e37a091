using System.Numerics;
using SkiaSharp;

namespace TinAndThread.Tests;

public class DisplayTests
{
    readonly World world = new();

    [Fact]
    public void TheMeterClosesAWindowASecondAndIgnoresStalls()
    {
        var speeds = new List<float>();
        Framerate.OnFPSUpdate += () => speeds.Add(Framerate.FPS);
        world.Scenes.Place(new SceneObject("meter", new Framerate()));
        for (var i = 0; i < 130; i++) world.Step(i == 30 ? 0.6 : 1 / 60.0);
        Assert.Equal(2, speeds.Count);
        Assert.All(speeds, speed => Assert.Equal(60, speed, 1.5f));
        Assert.Equal(60, Framerate.AverageFPS, 1.5f);
    }

    [Fact]
    public void TheSafeAreaIsToldAtTheStartAndWhenItChanges()
    {
        var bus = new NotificationManager();
        world.Screen.Resize(1000, 500, new SKRect(100, 0, 1000, 450));
        world.Scenes.Place(new SceneObject("safe", bus, new SafeAreaUpdater()));
        var told = 0;
        bus.AddListener(Notification.Type.SAFE_AREA_CHANGED, _ => told++);
        world.Step(0.02);
        world.Step(0.02);
        Assert.Equal((1, new Vector2(0.1f, 0), new Vector2(1, 0.9f)), (told, SafeAreaUpdater.AnchorMin, SafeAreaUpdater.AnchorMax));
        world.Screen.Resize(1000, 500);
        world.Step(0.02);
        Assert.Equal((2, Vector2.Zero, Vector2.One), (told, SafeAreaUpdater.AnchorMin, SafeAreaUpdater.AnchorMax));
    }

    [Theory]
    [InlineData(2400, 1080, 720, 1600, 720)]
    [InlineData(1080, 2400, 1280, 576, 1280)]
    [InlineData(640, 360, 720, 640, 360)]
    public void FewerLinesKeepTheProportions(int width, int height, int limit, int drawnWidth, int drawnHeight)
    {
        world.Screen.Resize(width, height);
        world.Screen.HeightLimit = limit;
        Assert.Equal((drawnWidth, drawnHeight), (world.Screen.Width, world.Screen.Height));
        world.Screen.HeightLimit = null;
        Assert.Equal((width, height), (world.Screen.Width, world.Screen.Height));
    }
}
