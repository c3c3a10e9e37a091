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
        // In a window they follow each other by themselves.
        visit.Settle();
        visit.Picture();
        visit.Host.World.Scenes.Find("Walk")?.DestroyNow();
        var screen = visit.Host.World.Screen;
        var (width, height) = (screen.Width, screen.Height);
        foreach (var (ground, mood) in Places)
        {
            // The other hours show their colours in a small picture too, and sooner.
            var part = mood is null ? 1 : 3;
            screen.Resize(width / part, height / part);
            Visit(ground, mood);
            visit.Settle();
            visit.Picture(mood is null ? ground : $"{ground}-{mood}");
        }
        screen.Resize(width, height);
    }

    static IEnumerable<(string Ground, string? Mood)> Places =>
        from ground in Grounds
        from mood in IsBattleGround(ground) ? GroundMood.Names.Prepend(null) : [null]
        select (ground, mood);

    static bool IsBattleGround(string ground) => Content.Current.Files($"art/grounds/{ground}", "*.svg").Count == 5;

    static void Visit(string ground, string? mood)
    {
        var scenes = World.Current.Scenes;
        scenes.OpenEmpty();
        scenes.Place(new SceneObject("Camera", new Transform { X = 960, Y = 540 }, new Camera { LeastWidth = 1920 }));
        scenes.Place(new SceneObject("Ground", new Transform { X = -240 }, new ParallaxGround(ground, mood) { CentreX = 960 }));
        if (!IsBattleGround(ground)) return;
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
            var places = Places.ToArray();
            Repeat(0, 3, () =>
            {
                var (ground, mood) = places[next++ % places.Length];
                Visit(ground, mood);
            });
        }
    }
}
