/*
 * Puts one figure or picture on a film's stage and carries out its cues. Of turns a description
 * into actors, Do applies a cue to one of them, and Speak makes a figure bob. Movement and speech
 * keep their tweens in fields so that a new one can replace the old. The size field holds the
 * scale at rest, while the transform may be stretched by speech at that moment.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A toy or a thing in a shot: it goes about, changes its face, and bobs while it speaks.</summary>
public sealed class FilmActor
{
    const float HopHeight = 46, LettersPerSecond = 45, Bob = 0.24f;

    readonly Figure? figure;
    readonly Material material;
    Tween? way, speech;
    float size;
    /// <summary>
    /// Index of the rig part that is hidden, or -1 for none.
    /// </summary>
    int missing = -1;

    FilmActor(FilmThing thing)
    {
        (Name, Look) = (thing.Name, thing.look?.id);
        NameKey = Look?.ToUpperInvariant().Replace('-', '_');
        size = thing.size;
        // Each actor has a material of its own, so fading one leaves the others as they are.
        material = new Material { Opacity = thing.opacity };
        if (thing.isShadow) (material.Flash, material.FlashColour) = (1, new SKColor(0xff171038));
        Renderer shown = Look is not null ? figure = new Figure(Look) { FacesLeft = thing.facesLeft } : new Sprite(thing.colour == "" ? Pictures.Get(thing.picture!.id) : EffectArt.Get(Path.GetFileName(thing.picture!.id), thing.colour));
        (shown.Material, shown.Order) = (material, thing.order);
        if (figure is not null) figure.Posing += TakeAway;
        Object = new SceneObject(Name, new Transform { Position = thing.at, Scale = new Vector2(size) }, shown);
    }

    public string Name { get; }

    /// <summary>None for things.</summary>
    public string? Look { get; }

    /// <summary>One of many.</summary>
    public bool IsExtra { get; private init; }
    public SceneObject Object { get; }

    /// <summary>None for things.</summary>
    public string? NameKey { get; }

    /// <summary>Whoever is missing is left out, and the film goes on.</summary>
    public static IEnumerable<FilmActor> Of(FilmThing thing)
    {
        // The crowd is an iterator: its actors are made only while the result is walked, and
        // walking it twice makes them twice.
        if (thing.isEverybody) return Crowd(thing);
        if (Exists(thing)) return [new FilmActor(thing)];
        Log.Error($"A film misses {thing.Name}.");
        return [];
    }

    static bool Exists(FilmThing thing) => thing.look is { } look ? FigureLibrary.Current.Has(look.id) : Content.Current.Has($"art/{thing.picture}.svg");

    /// <summary>
    /// Applies just what the cue sets; the rest stays as it was.
    /// </summary>
    public void Do(FilmCue cue)
    {
        if (cue.facesLeft is { } side && figure is not null) figure.FacesLeft = side;
        if (cue.mood != "" && figure is not null) figure.Mood = cue.mood == "none" ? "" : cue.mood;
        // A part the rig does not know gives -1, which also brings back one hidden earlier.
        if (cue.lacks != "") missing = figure?.Look.Rig.Find(cue.lacks) ?? -1;
        if (cue.play != "" && MotionLibrary.Find(cue.play) is null) Log.Error($"A film misses the motion \"{cue.play}\".");
        else if (cue.play != "") figure?.Play(cue.play);
        if (cue.to is { } place) Go(place, cue.hops, cue.seconds);
        var transform = Object.Transform;
        if (cue.opacity is { } opacity) Change(cue.seconds, material.Opacity, opacity, value => material.Opacity = value);
        if (cue.turn is { } turn) Change(cue.seconds, transform.Rotation, turn, value => transform.Rotation = value);
        // Writes the field along with the transform, so that speech and hops reckon with the size
        // reached so far.
        if (cue.size is { } wanted) Change(cue.seconds, size, wanted, value => transform.Scale = new Vector2(size = value));
    }

    /// <summary>Bobs for as long as the words take to appear.</summary>
    public void Speak(int letters)
    {
        if (figure is null || Ui.ReducesMotion) return;
        speech?.Kill();
        // The stopped bob may have left the figure stretched, so it returns to its resting size
        // first.
        Object.Transform.Scale = new Vector2(size);
        // An even count ends the back and forth at rest, and there are at least two. For 90
        // letters: 2 seconds / 0.24 / 2 is cut to 4, so 8 rounds of 0.24 take 1.92 seconds.
        var rounds = 2 * Math.Max(1, (int)(letters / LettersPerSecond / Bob / 2));
        speech = Tween.Value(1, 1.05f, Bob, stretch => Object.Transform.Scale = new Vector2(size * (2 - stretch), size * stretch)).Loop(rounds, yoyo: true).Of(Object);
    }

    void TakeAway(FigurePose pose)
    {
        if (missing >= 0) pose[missing].Sprite = SlotPose.NoPart;
    }

    void Go(Vector2 place, int hops, float seconds)
    {
        // Starts from wherever an unfinished way has brought the actor, so a new cue causes no
        // jump.
        var from = Object.Transform.Position;
        way?.Kill();
        if (seconds <= 0) Object.Transform.Position = place;
        else way = Tween.Start(seconds, done =>
        {
            // The sine touches zero at both ends and between hops: with two hops the peaks come at
            // 0.25 and 0.75 of the way.
            var rise = hops > 0 ? HopHeight * size * MathF.Abs(MathF.Sin(MathF.PI * hops * done)) : 0;
            // Hops travel evenly and a plain walk is eased here, which is why the tween itself
            // stays linear.
            Object.Transform.Position = Vector2.Lerp(from, place, hops > 0 ? done : Easing.InOut.At(done)) - new Vector2(0, rise);
        }).Ease(Easing.Linear).Of(Object);
    }

    void Change(float seconds, float from, float to, Action<float> set)
    {
        if (seconds <= 0) set(to);
        else Tween.Value(from, to, seconds, set).Ease(Easing.InOut).Of(Object);
    }

    /// <summary>Rows on both sides of the place in the middle, the nearer ones larger.</summary>
    static IEnumerable<FilmActor> Crowd(FilmThing thing)
    {
        const int across = 7;
        // One toy for each different look the player owns; without a player the crowd is empty.
        var toys = UserInfo.Get()?.GetUnitManager().GetUnitList().Select(unit => unit.unitData?.prefabAssetReference?.id.Split('/')[^1]).OfType<string>().Distinct().ToArray() ?? [];
        for (var i = 0; i < toys.Length; i++)
        {
            // Fourteen to a row, left and right in turn. Toy 17 has row 1 and column 3, so it
            // stands right at 150 + 106 + 50 = 306, 26 higher and at 0.93 of the size.
            var (row, column) = (i / (2 * across), i % (2 * across));
            var side = column % 2 == 0 ? -1 : 1;
            var distance = 150 + column / 2 * 106 + row % 2 * 50;
            yield return new FilmActor(new FilmThing
            {
                name = thing.Name, look = new(toys[i]), at = thing.at + new Vector2(side * distance, -26 * row), size = thing.size * (1 - 0.07f * row), facesLeft = side > 0, order = -row,
            }) { IsExtra = true };
        }
    }
}
