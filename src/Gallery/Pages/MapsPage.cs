using System.Numerics;
using Newtonsoft.Json;

namespace TinAndThread.Gallery;

/// <summary>The story map of every region with its battles, one after the other.</summary>
public sealed class MapsPage : GalleryPage
{
    const float NodeScale = 1.12f, BossScale = 1.5f;

    static readonly Vector2 buttonMiddle = new(80, 110);
    static readonly string[] states = ["won3", "won2", "won1", "won3", "open", "locked", "locked", "locked", "boss"];

    static Dictionary<string, float[][]> Regions => JsonConvert.DeserializeObject<Dictionary<string, float[][]>>(Content.Current.Text("art/maps/nodes.json"))!;

    public override void Open() => World.Current.Scenes.Place(new SceneObject("Walk", new Walk()));

    public override void Play(GalleryVisit visit)
    {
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
            var scale = states[i] == "boss" ? BossScale : NodeScale;
            scenes.Place(new SceneObject(states[i], new Transform { Position = new Vector2(nodes[i][0], nodes[i][1]) - buttonMiddle * scale, Scale = new Vector2(scale) }, new Sprite($"maps/node-{states[i]}")));
        }
    }

    /// <summary>Goes on to the next region every few seconds.</summary>
    sealed class Walk : Component
    {
        int next;

        protected override void OnCreated() => World.Current.Scenes.Keep(Object);
        protected override void OnStarted()
        {
            string[] regions = [.. Regions.Keys];
            Repeat(0, 3, () => Visit(regions[next++ % regions.Length]));
        }
    }
}
