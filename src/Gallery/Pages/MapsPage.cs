/*
 * Draws the story map of a region with a button on each node and a boss's face on the boss node.
 * Visit clears the scenes and builds one region from the node file, with the states and bosses
 * tables deciding what stands where. Open starts Walk, which changes the region by a timer; Play
 * destroys Walk and visits each region itself to picture it.
 */
using System.Numerics;
using Newtonsoft.Json;
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>The story map of every region with its battles, one after the other.</summary>
public sealed class MapsPage : GalleryPage
{
    const float NodeScale = 1.12f, BossScale = 1.5f, FaceSize = 112;

    /// <summary>
    /// The point of the button picture that has to lie on the node, before scaling.
    /// </summary>
    static readonly Vector2 buttonMiddle = new(80, 110);
    /// <summary>Who waits at the end of each region, in its order; the Moth Queen shows herself twice.</summary>
    static readonly string[] bosses = ["can-king", "baron-bookbite", "plughole-kraken", "toaster-dragon", "grim-jack", "moth-queen"];

    /// <summary>
    /// Goes by the index of the node, so a region may have at most nine nodes; the ninth is the
    /// boss.
    /// </summary>
    static readonly string[] states = ["won3", "won2", "won1", "won3", "open", "locked", "locked", "locked", "boss"];

    /// <summary>
    /// Reads and parses the file on each access, so keep the result where it's needed more than
    /// once.
    /// </summary>
    static Dictionary<string, float[][]> Regions => JsonConvert.DeserializeObject<Dictionary<string, float[][]>>(Content.Current.Text("art/maps/nodes.json"))!;

    public override void Open() => World.Current.Scenes.Place(new SceneObject("Walk", new Walk()));

    public override void Play(GalleryVisit visit)
    {
        // Has to go first, or its timer could change the region in the middle of a picture.
        visit.Host.World.Scenes.Find("Walk")?.DestroyNow();
        foreach (var region in Regions.Keys)
        {
            Visit(region);
            visit.Settle();
            visit.Picture(region);
        }
    }

    static void Visit(string region)
    {
        var scenes = World.Current.Scenes;
        scenes.OpenEmpty();
        scenes.Place(new SceneObject("Camera", new Transform { X = 1200, Y = 540 }, new Camera { LeastWidth = 2400, Height = 1080 }));
        scenes.Place(new SceneObject("Map", new Sprite($"maps/{region}") { SortingLayer = "Background" }));
        var nodes = Regions[region];
        for (var i = 0; i < nodes.Length; i++)
        {
            var middle = new Vector2(nodes[i][0], nodes[i][1]);
            // The position of the region among the keys picks its boss, so the order in the node
            // file and in bosses must agree.
            if (states[i] == "boss") PlaceBoss(middle, bosses[Regions.Keys.ToList().IndexOf(region)]);
            else PlaceButton(middle, states[i], NodeScale);
        }
    }

    /// <summary>
    /// The offset grows with the scale: at 1.12 it is (89.6, 123.2), so a node at (500, 500) puts
    /// the object at (410.4, 376.8).
    /// </summary>
    static void PlaceButton(Vector2 middle, string state, float scale) =>
        World.Current.Scenes.Place(new SceneObject(state, new Transform { Position = middle - buttonMiddle * scale, Scale = new Vector2(scale) }, new Sprite($"maps/node-{state}")));

    /// <summary>The face lies between the button and its ring.</summary>
    static void PlaceBoss(Vector2 middle, string boss)
    {
        PlaceButton(middle, "boss", BossScale);
        var face = new Sprite($"faces/{boss}") { Size = new SKSize(FaceSize, FaceSize) };
        // Half of the face's bounds, scaled, brings its middle onto the node whatever the
        // picture's own origin is.
        var shift = new Vector2(face.Bounds.MidX, face.Bounds.MidY) * BossScale;
        World.Current.Scenes.Place(new SceneObject(boss, new Transform { Position = middle - shift, Scale = new Vector2(BossScale) }, face));
        // Comes last to lie over the face; none of the three sets an order of its own, so the
        // order of these calls counts.
        PlaceButton(middle, "boss-ring", BossScale);
    }

    /// <summary>Goes on to the next region every few seconds.</summary>
    sealed class Walk : Component
    {
        int next;

        /// <summary>
        /// Visit empties the scenes, and the timer must survive that.
        /// </summary>
        protected override void OnCreated() => World.Current.Scenes.Keep(Object);
        protected override void OnStarted()
        {
            string[] regions = [.. Regions.Keys];
            Repeat(0, 3, () => Visit(regions[next++ % regions.Length]));
        }
    }
}
