using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// The pictures of content/art, shared by all games of the program.
/// </summary>
public static class Pictures
{
    /// <summary>What was drawn less than so many milliseconds ago is taken to be on the screen.</summary>
    const long OnScreen = 1000;

    static readonly ConcurrentDictionary<string, Lazy<Picture>> known = new();

    /// <summary>Every picture that somebody still holds, also those that aren't files.</summary>
    static readonly ConditionalWeakTable<Picture, object?> living = [];

    static bool isCollecting;

    /// <summary>
    /// So long after a place was left its memory is given back. A search for garbage holds up all games of the program: who runs many at once lets them share one.
    /// </summary>
    public static TimeSpan AfterLeaving { get; set; } = TimeSpan.FromSeconds(0.5);

    /// <summary>Where rasterised pictures outlive the program; set by the host before the first picture is drawn.</summary>
    public static string? CacheFolder { get => RasterCache.Folder; set => RasterCache.Folder = value; }

    /// <summary>Removes from there what no game has drawn for so long.</summary>
    public static void RemoveUnused(TimeSpan age) => RasterCache.RemoveUnused(age);

    /// <summary>Done when all pictures made so far are kept there.</summary>
    public static Task Keeping => RasterCache.Writing;

    /// <summary>How long the game has waited so far until pictures were read from there or painted.</summary>
    public static TimeSpan Waited => RasterCache.Waited;

    public static bool Exists(string id) => Find(id) is not null;

    /// <summary>The picture with that path below content/art, without extension.</summary>
    public static Picture Get(string id) => Find(id) ?? throw new FileNotFoundException($"There is no picture \"{id}\" in content/art.");

    /// <summary>A moment for <see cref="ForgetSince"/>, in milliseconds.</summary>
    public static long Now => Time.GetTimestamp() * 1000 / Time.TimestampFrequency;

    /// <summary>Not that of a game, as all of them share the pictures.</summary>
    public static TimeProvider Time { get; set; } = TimeProvider.System;

    /// <summary>Gives the pixels of a picture and of those in the folder of that name back; they are made again when the pictures are next drawn.</summary>
    public static void Forget(string name)
    {
        foreach (var (picture, _) in living)
            if (picture.Id == name || picture.Id.StartsWith(name + '/', StringComparison.Ordinal)) picture.Forget(static _ => true);
        Collect();
    }

    /// <summary>Gives back the pixels of pictures and figures that were made after that moment, for a place that has been left.</summary>
    public static void ForgetSince(long moment) => Forget(pixels => pixels.MadeAt >= moment);

    /// <summary>Gives back the pixels of all pictures and figures that aren't on the screen.</summary>
    public static void ForgetUnseen()
    {
        var oldest = Now - OnScreen;
        Forget(pixels => pixels.UsedAt < oldest);
    }

    /// <summary>How often something was given back: then the graphics card may let go of it too.</summary>
    internal static int Forgotten { get; private set; }

    static void Forget(Predicate<SharedPixels> isOver)
    {
        foreach (var (picture, _) in living) picture.Forget(isOver);
        FigureLibrary.Current.Forget(isOver);
        Collect();
    }

    static void Collect()
    {
        Forgotten++;
        if (Interlocked.Exchange(ref isCollecting, true)) return;
        // The collector doesn't see how much memory hangs on these few small objects. In this frame whoever leaves still holds them.
        Task.Delay(AfterLeaving).ContinueWith(static _ =>
        {
            Volatile.Write(ref isCollecting, false);
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        }, TaskScheduler.Default);
    }

    /// <summary>Pictures whose files have changed are the new drawings, also for whoever holds them. Those that are put together from others are made anew.</summary>
    internal static void ReadAnew()
    {
        foreach (var (place, picture) in known)
            if (picture.IsValueCreated && File.Exists(place)) picture.Value.Change(File.ReadAllText(place));
            else known.TryRemove(place, out _);
    }

    internal static void Note(Picture picture) => living.Add(picture, null);

    /// <summary>Also finds toys that stand still, as "figures/LOOK" and "faces/LOOK".</summary>
    public static Picture? Find(string id) => Find(id, Content.Current);

    internal static Picture? Find(string id, Content content) => content.Find($"art/{id}.svg") is { } path
        ? known.GetOrAdd(path, path => new(() => new Picture(id, File.ReadAllText(path)))).Value
        : known.TryGetValue(id, out var still) ? still.Value : FindStill(id);

    static Picture? FindStill(string id) =>
        FigureStill.Find(id) is { } still ? known.GetOrAdd(id, new Lazy<Picture>(still)).Value : null;
}
