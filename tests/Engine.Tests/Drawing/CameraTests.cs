/*
 * Checks how a Camera maps scene points to the screen and which Renderer it draws or picks first.
 * The constructor places the camera at (960, 540) in a headless host of 1280 by 720. Place adds
 * Box renderers that note their names when drawn, so the drawing order can be read as a list.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class CameraTests
{
    readonly HeadlessHost host = new(width: 1280, height: 720);
    readonly Camera camera = new();

    public CameraTests() => host.World.Scenes.Place(new SceneObject("Camera", new Transform { X = 960, Y = 540 }, camera));

    Box Place(string name, float x, float z = 0, int order = 0, string sorting = "Default", string layer = "")
    {
        var box = new Box { Order = order, SortingLayer = sorting };
        host.World.Scenes.Place(new SceneObject(name, new Transform { X = x, Y = 540, Z = z }, box) { Layer = layer });
        return box;
    }

    [Fact]
    public void FindsTheWayFromTheSceneToTheScreenAndBack()
    {
        // The camera's own position lands in the middle of the screen. Scene units shrink to two
        // thirds: the origin lies 960 to the left, which makes 640 pixels and so the screen's
        // edge.
        Assert.Equal(new Vector2(640, 360), camera.ToScreen(new Vector2(960, 540)));
        Assert.Equal(new Vector2(0, 0), camera.ToScreen(new Vector2(0, 0)));
        (camera.Zoom, camera.Shake, camera.Transform.Rotation) = (1.3f, new Vector2(5, 7), 20);
        var there = camera.ToScene(new Vector2(100, 200));
        // The way back must undo zoom, shake and rotation together; the tolerance allows for float
        // rounding.
        Assert.True(Vector2.Distance(new Vector2(100, 200), camera.ToScreen(there)) < 0.01f);
    }

    [Fact]
    public void DrawsAndPicksBySortingLayerThenOrderThenDepth()
    {
        Place("front", 960, z: -5);
        Place("far", 960, z: 5);
        Place("high order", 960, z: 9, order: 1);
        Place("popup", 960, z: 99, sorting: "Popup");
        Place("hidden", 960, z: -99, sorting: "Popup", layer: "Secret");
        // Admits objects without a layer name and so keeps out "hidden", which would otherwise lie
        // in front by its depth.
        camera.Layers = [""];
        host.Run();
        using var picture = host.Picture();
        // A larger Z is farther away and drawn earlier; Order outweighs Z, and the sorting layer
        // outweighs both.
        Assert.Equal(["far", "front", "high order", "popup"], Box.Drawn);
        Assert.Equal("popup", camera.Pick(new Vector2(640, 360))?.Object.Name);
        Assert.Equal("high order", camera.Pick(new Vector2(640, 360), thing => thing.SortingLayer == "Default")?.Object.Name);
        // 360 pixels right of the middle are 540 scene units, far outside a box that reaches 50.
        Assert.Null(camera.Pick(new Vector2(1000, 360)));
    }

    sealed class Box : Renderer
    {
        /// <summary>
        /// Per thread, so boxes drawn on other threads do not mix in. An initialiser would run for
        /// one thread alone, hence the creation on first use.
        /// </summary>
        [ThreadStatic] static List<string>? drawn;
        public static List<string> Drawn => drawn ??= [];
        public override SKRect Bounds => new(-50, -50, 50, 50);
        public override void Draw(SKCanvas canvas) => Drawn.Add(Object.Name);
    }
}
