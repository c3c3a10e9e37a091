using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>Every place where battles are fought, with somebody in it to judge size and contrast by.</summary>
public sealed class PlacesPage : GalleryPage
{
    static readonly (string Look, float X, float Y, float Scale)[] visitors =
    [
        ("bear-medic", 452, 652, 0.66f), ("crane-archer", 250, 760, 0.72f), ("tin-soldier", 820, 858, 0.82f),
        ("moth", 1620, 640, 0.8f), ("dust-bunny", 1180, 868, 0.98f), ("lost-sock", 1560, 850, 0.9f),
    ];

    static IEnumerable<string> Grounds => Content.Current.Files("art/grounds", "1-*.svg").Select(path => path.Split('/')[2]);

    public override void Open() => World.Current.Scenes.Place(new SceneObject("Walk", new Walk()));

    public override void Play(GalleryVisit visit)
    {
        visit.Host.World.Scenes.Find("Walk")?.DestroyNow();
        foreach (var ground in Grounds)
        {
            Visit(ground);
            visit.Settle();
            visit.Picture(ground);
        }
    }

    static void Visit(string ground)
    {
        var scenes = World.Current.Scenes;
        scenes.OpenEmpty();
        scenes.Place(new SceneObject("Camera", new Transform { X = 960, Y = 540 }, new Camera { LeastWidth = 1920 }));
        scenes.Place(new SceneObject("Ground", new Transform { X = -240 }, new ParallaxGround(ground) { CentreX = 960 }));
        var isBattleGround = Content.Current.Files($"art/grounds/{ground}", "*.svg").Count == 5;
        if (!isBattleGround) return;
        foreach (var (look, x, y, scale) in visitors)
            scenes.Place(new SceneObject(look, new Transform { Position = new Vector2(x, y), Scale = new Vector2(scale) }, new Figure(look) { FacesLeft = x > 960 }));
    }

    /// <summary>Goes on to the next place every few seconds.</summary>
    sealed class Walk : Component
    {
        int next;

        protected override void OnCreated() => World.Current.Scenes.Keep(Object);
        protected override void OnStarted()
        {
            string[] grounds = [.. Grounds];
            Repeat(0, 3, () => Visit(grounds[next++ % grounds.Length]));
        }
    }
}
