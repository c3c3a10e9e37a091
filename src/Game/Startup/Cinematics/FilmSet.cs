using System.Numerics;

namespace TinAndThread;

/// <summary>The place of one shot, with all that stands on it.</summary>
public sealed class FilmSet
{
    const string House = "house";

    /// <summary>Grounds are drawn a little larger than what stands on them.</summary>
    const float Reserve = 1.05f;

    /// <summary>The windows of the house, in the order in which its lords share their lamps.</summary>
    static readonly Vector2[] windows = [new(988, 726), new(1128, 556), new(1312, 556), new(1452, 726), new(988, 556), new(1452, 556), new(805, 615), new(1638, 666), new(1782, 666)];

    readonly List<FilmActor> actors = [];
    readonly IReadOnlyList<Picture> scenery = [];

    public FilmSet(FilmShot shot)
    {
        if (shot.ground == House) scenery = Build(shot.lamps);
        else if (shot.ground != "")
        {
            var place = shot.ground.Split('/');
            var ground = new ParallaxGround(place[0], place.ElementAtOrDefault(1)) { CentreX = 960 };
            scenery = ground.Layers;
            Object.Add(new SceneObject("Ground", new Transform { X = -240 }, ground));
        }
        foreach (var thing in shot.things)
            foreach (var actor in FilmActor.Of(thing).Where(actor => !actor.IsExtra || !shot.things.Exists(other => other.look?.id == actor.Look)))
            {
                actors.Add(actor);
                Object.Add(actor.Object);
            }
    }

    public SceneObject Object { get; } = new("Set");

    /// <summary>By names parted by spaces.</summary>
    public IReadOnlyList<FilmActor> Find(string names) => names == "" ? [] : [.. names.Split(' ').SelectMany(name => actors.Where(actor => actor.Name == name || actor.Look == name))];

    public void Hide(Predicate<string> isAway)
    {
        foreach (var actor in actors) actor.Object.IsActive = actor.Look is not { } look || !isAway(look);
    }

    /// <param name="scale">Pixels for one unit of the scene, when the shot begins.</param>
    public void PaintAhead(float scale, Action painted) => World.Current.Assets.DoBeside(() =>
    {
        foreach (var layer in scenery) layer.Raster((int)(layer.Size.Width * scale * Reserve), (int)(layer.Size.Height * scale * Reserve));
    }, painted);

    Picture[] Build(int lamps)
    {
        Picture[] layers = [.. new[] { "grounds/house/1-sky", "films/house", "grounds/house/3-garden" }.Select(Pictures.Get)];
        foreach (var (i, layer) in layers.Index()) Object.Add(new SceneObject(layer.Id, new Transform { X = -240 }, new Sprite(layer) { Order = 10 * i - 30 }));
        for (var i = 0; i < Math.Min(lamps, windows.Length); i++) actors.Add(Lamp(i, opacity: 1));
        for (var i = lamps; i < windows.Length; i++) actors.Add(Lamp(i, opacity: 0));
        foreach (var lamp in actors) Object.Add(lamp.Object);
        return layers;
    }

    static FilmActor Lamp(int number, float opacity) => FilmActor.Of(new FilmThing
    {
        name = $"lamp{number + 1}", picture = new("films/lamp"), at = windows[number] - new Vector2(240, 0), size = 1, opacity = opacity, order = -15,
    }).Single();
}
