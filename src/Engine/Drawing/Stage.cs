/*
 * Holds the renderers and cameras of one game and paints them from back to front. The constructor
 * hooks drawing into the world, so the first use of Current starts it. Drawing sorts the entries
 * once, then calls the cameras in their order; the overload that takes a camera relies on that
 * sorting and doesn't repeat it.
 */
using SkiaSharp;

namespace Engine;

/// <summary>All that cameras can show, and the cameras.</summary>
sealed class Stage
{
    static readonly GameLocal<Stage> local = new(() => new Stage());

    readonly List<Entry> entries = [];
    readonly List<Camera> cameras = [];
    long added;

    Stage() => World.Current.Drawing(0, Draw);

    public static Stage Current => local.Value;

    public IReadOnlyList<Camera> Cameras => cameras;

    public void Add(Renderer renderer) => entries.Add(new Entry(renderer, added++));
    public void Remove(Renderer renderer) => entries.RemoveAll(entry => entry.Renderer == renderer);

    public void Add(Camera camera)
    {
        cameras.Add(camera);
        // Sorted only here, so an Order changed later counts from the next camera that is added.
        cameras.Sort(static (one, other) => one.Order.CompareTo(other.Order));
    }

    public void Remove(Camera camera) => cameras.Remove(camera);

    /// <summary>The topmost one that the test accepts.</summary>
    public Renderer? Topmost(Func<Renderer, bool> test)
    {
        // Layers and depths may have changed since the last drawing; once sorted, the last entry
        // is the topmost.
        Sort();
        for (var i = entries.Count - 1; i >= 0; i--)
            if (test(entries[i].Renderer)) return entries[i].Renderer;
        return null;
    }

    /// <summary>The camera that is being drawn.</summary>
    public Camera? Showing { get; private set; }

    public void Draw(SKCanvas canvas, Camera camera)
    {
        Showing = camera;
        for (var i = 0; i < entries.Count; i++)
            if (camera.Shows(entries[i].Renderer.Object)) Draw(canvas, camera, entries[i].Renderer);
    }

    void Draw(SKCanvas canvas)
    {
        if (cameras.Count == 0) return;
        Sort();
        for (var i = 0; i < cameras.Count; i++) cameras[i].Draw(canvas);
    }

    static void Draw(SKCanvas canvas, Camera camera, Renderer renderer)
    {
        // Replaces the whole matrix, so nothing remains of the renderer before. Placement applies
        // first, then the view.
        canvas.SetMatrix((renderer.Placement * camera.View).ToSkia());
        // One that fails is logged, and the rest are still drawn.
        try { renderer.Draw(canvas); }
        catch (Exception fault) { Log.Error(fault, renderer.ToString()); }
    }

    // Little changes from frame to frame, so moving single ones to their place is cheapest.
    void Sort()
    {
        for (var i = 0; i < entries.Count; i++)
        {
            // Entries before this one have been refreshed already, so only current values are
            // compared.
            var entry = entries[i] with { Layer = SortingLayers.OrderOf(entries[i].Renderer.SortingLayer), Depth = entries[i].Renderer.Depth };
            var at = i;
            for (; at > 0 && entry.IsBehind(entries[at - 1]); at--) entries[at] = entries[at - 1];
            entries[at] = entry;
        }
    }

    readonly record struct Entry(Renderer Renderer, long Number, int Layer = 0, float Depth = 0)
    {
        /// <summary>
        /// In one layer and order, depth 5 is behind depth 2. If all are equal, the one added
        /// earlier is behind.
        /// </summary>
        public bool IsBehind(in Entry other)
        {
            if (Layer != other.Layer) return Layer < other.Layer;
            if (Renderer.Order != other.Renderer.Order) return Renderer.Order < other.Renderer.Order;
            if (Depth != other.Depth) return Depth > other.Depth;
            return Number < other.Number;
        }
    }
}
