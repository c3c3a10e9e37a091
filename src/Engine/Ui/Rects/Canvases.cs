/*
 * Keeps the enabled canvases in one list from back to front and walks the objects under them in
 * three ways: Draw paints them, At looks for the graphic that takes a finger, Uppermost gathers
 * what is shown. Changes only clear isSorted; each of the three calls SortNow before it reads the
 * list. A running canvas inside another has its own entry, so the walks stop at it and reach it
 * from the list instead. Draw and At therefore look up the groups above such a canvas separately.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws all canvases of one game and finds what lies under a finger.</summary>
sealed class Canvases
{
    /// <summary>Room for shadows and ribbons that stand out of their rectangles.</summary>
    const float Overhang = 80;
    const int FramesToSettle = 15;

    static readonly GameLocal<Canvases> local = new(() => new Canvases(World.Current));

    readonly List<Canvas> canvases = [];
    readonly SKPaint fade = new();
    /// <summary>
    /// Far enough back that a game without any resizing counts as settled from frame 1 on: 1 + 15
    /// &gt; 15.
    /// </summary>
    long resizedAt = -FramesToSettle;
    bool isSorted = true;
    /// <summary>
    /// The matrix the drawing surface came with, taken anew in each Draw; Enter and Fade build on
    /// it.
    /// </summary>
    SKMatrix window;

    Canvases(World world)
    {
        world.Drawing(100, Draw);
        world.Screen.Resized += () =>
        {
            resizedAt = world.Clock.Frame;
            // Goes through a copy, because a list that changes during foreach throws.
            foreach (var canvas in canvases.ToArray()) canvas.Cover();
        };
        // The constructor of Pointers registers its input step, so fingers are followed even if
        // nobody listens to clicks.
        Pointers.Begin();
    }

    public static Canvases Current => local.Value;

    /// <summary>False while the window is being resized: pictures in the exact size are not worth making then.</summary>
    public bool IsSettled => World.Current.Clock.Frame - resizedAt > FramesToSettle;

    public void Add(Canvas canvas)
    {
        canvases.Add(canvas);
        canvas.Cover();
        Sort();
    }

    /// <summary>
    /// Taking one out leaves the others in order, so no new sorting is needed.
    /// </summary>
    public void Remove(Canvas canvas) => canvases.Remove(canvas);
    public void Sort() => isSorted = false;

    /// <summary>The uppermost graphic that takes a finger at this place of the window.</summary>
    public Graphic? At(Vector2 point)
    {
        SortNow();
        // Backwards, as the last canvas is drawn on top.
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            var canvas = canvases[i];
            if (!canvas.IgnoresGroups && IsLetThrough(canvas.Object.Parent)) continue;
            if (At(canvas.Object, point, isRoot: true) is { } found) return found;
        }
        return null;
    }

    static bool IsLetThrough(SceneObject? from)
    {
        for (var above = from; above is not null; above = above.Parent)
            if (above.Transform is RectTransform { Group: { IsRunning: true, BlocksInput: false } }) return true;
        return false;
    }

    static Graphic? At(SceneObject node, Vector2 point, bool isRoot)
    {
        if (!node.IsActive || node.Transform is not RectTransform rect) return null;
        // Has its own turn in the list; searching it here too would find it at the depth of the
        // outer canvas.
        if (!isRoot && rect.Canvas is { IsRunning: true }) return null;
        if (rect.Group is { IsRunning: true, BlocksInput: false }) return null;
        // A point outside the mask rules out the whole branch, children included, even where they
        // reach beyond it.
        if (rect.Mask is { IsRunning: true } mask && rect.ToLocal(point) is var inside && !mask.Area.Contains(inside.X, inside.Y)) return null;
        // The reverse of the drawing order: the last child lies on top, and the node itself lies
        // below all its children.
        for (var i = node.Children.Count - 1; i >= 0; i--)
            if (At(node.Children[i], point, isRoot: false) is { } found) return found;
        return rect.Graphic is { IsRunning: true, TakesFingers: true } graphic && graphic.Contains(rect.ToLocal(point)) ? graphic : null;
    }

    /// <summary>All that is shown, from back to front, above the last veil or page that takes every finger.</summary>
    public IReadOnlyList<Graphic> Uppermost()
    {
        SortNow();
        var found = new List<Graphic>();
        foreach (var canvas in canvases) Gather(found, canvas.Object, isRoot: true);
        return found;
    }

    static void Gather(List<Graphic> found, SceneObject node, bool isRoot)
    {
        if (!node.IsActive) return;
        if (node.Transform is RectTransform rect)
        {
            if (rect.IsOutOfView || !isRoot && rect.Canvas is { IsRunning: true }) return;
            if (rect.Graphic is { IsRunning: true } graphic)
            {
                // Cleared before the graphic is added, so the covering one stays as the first of
                // the list: after A, B and a veil V, then C, the result is V, C.
                if (graphic.TakesFingers && CoversWindow(rect)) found.Clear();
                found.Add(graphic);
            }
        }
        foreach (var child in node.Children) Gather(found, child, isRoot: false);
    }

    static bool CoversWindow(RectTransform rect)
    {
        var screen = World.Current.Screen;
        // Two opposite corners, each one pixel inside: 1,1 and 1919,1079 in a window of 1920 x
        // 1080.
        return rect.Contains(rect.ToLocal(Vector2.One)) && rect.Contains(rect.ToLocal(new Vector2(screen.Width - 1, screen.Height - 1)));
    }

    void SortNow()
    {
        if (isSorted) return;
        isSorted = true;
        // The query runs only when it is read, so ToArray has to finish it before the list is
        // cleared. The path decides between canvases of equal layer and order.
        var sorted = canvases.OrderBy(canvas => SortingLayers.OrderOf(canvas.SortingLayer)).ThenBy(canvas => canvas.Order)
            .ThenBy(canvas => PathTo(canvas.Object), Comparer<int[]>.Create(Compare)).ToArray();
        canvases.Clear();
        canvases.AddRange(sorted);
    }

    /// <summary>Its place in the scene: the scene's number, then that of each object among its siblings.</summary>
    static int[] PathTo(SceneObject thing)
    {
        // Gathered from the object upwards and then reversed: the second child of the first root
        // in scene 0 gives 0, 0, 1.
        var path = new List<int>();
        for (var at = thing; at is not null; at = at.Parent) path.Add(at.Index);
        path.Add(SceneNumber(thing.Scene));
        path.Reverse();
        return [.. path];
    }

    /// <summary>What outlives all scenes lies over them.</summary>
    static int SceneNumber(Scene? scene)
    {
        var open = World.Current.Scenes.Open;
        for (var i = 0; i < open.Count; i++)
            if (open[i] == scene) return i;
        return open.Count;
    }

    /// <summary>
    /// Compares number by number, and a path that is the beginning of another comes first. So 0, 2
    /// sorts before 0, 2, 1, and a nested canvas lies over the one around it.
    /// </summary>
    static int Compare(int[] one, int[] other) => one.AsSpan().SequenceCompareTo(other);

    void Draw(SKCanvas canvas)
    {
        SortNow();
        window = canvas.TotalMatrix;
        var saved = canvas.Save();
        for (var i = 0; i < canvases.Count; i++)
        {
            // The walk begins at the canvas itself, so a nested one would miss the fading of the
            // groups above it.
            var opacity = canvases[i].IgnoresGroups ? 1 : OpacityAbove(canvases[i].Object.Parent);
            if (opacity <= 0) continue;
            if (opacity < 1) Fade(canvas, canvases[i].Object, opacity);
            Draw(canvas, canvases[i].Object, isRoot: true);
            // Drops the fading layer and whatever else this canvas left behind, then saves again
            // for the next one.
            canvas.RestoreToCount(saved);
            canvas.Save();
        }
        canvas.RestoreToCount(saved);
    }

    static float OpacityAbove(SceneObject? from)
    {
        var opacity = 1f;
        for (var above = from; above is not null; above = above.Parent)
            if (above.Transform is RectTransform { Group: { IsRunning: true } group }) opacity *= group.Opacity;
        return opacity;
    }

    void Draw(SKCanvas canvas, SceneObject node, bool isRoot)
    {
        if (!node.IsActive) return;
        if (node.Transform is not RectTransform rect)
        {
            DrawRenderers(canvas, node);
            DrawChildren(canvas, node);
            return;
        }
        if (rect.IsOutOfView || !isRoot && rect.Canvas is { IsRunning: true }) return;
        var opacity = rect.Group is { IsRunning: true } group ? group.Opacity : 1;
        if (opacity <= 0) return;
        var mask = rect.Mask is { IsRunning: true } found ? found : null;
        // Save returns at least 1, so 0 can stand for nothing saved.
        var saved = opacity < 1 || mask is not null ? canvas.Save() : 0;
        if (opacity < 1) Fade(canvas, node, opacity);
        if (rect.Graphic is { IsRunning: true } graphic)
        {
            Enter(canvas, rect.World);
            Draw(canvas, graphic);
        }
        else DrawRenderers(canvas, node);
        // Applied after the node's own graphic, so it affects only the children; the restore at
        // the end lifts it again. The matrix is set anew, since drawing may have changed it.
        if (mask is not null)
        {
            Enter(canvas, rect.World);
            mask.Apply(canvas);
            node.Get<ScrollView>()?.Cull();
        }
        DrawChildren(canvas, node);
        if (saved > 0) canvas.RestoreToCount(saved);
    }

    void DrawChildren(SKCanvas canvas, SceneObject node)
    {
        for (var i = 0; i < node.Children.Count; i++) Draw(canvas, node.Children[i], isRoot: false);
    }

    /// <summary>Figures and effects that stand in an interface are drawn with it, and by no camera.</summary>
    void DrawRenderers(SKCanvas canvas, SceneObject node)
    {
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is not Renderer { IsRunning: true } renderer) continue;
            Enter(canvas, renderer.Placement);
            try { renderer.Draw(canvas); }
            catch (Exception fault)
            {
                // A renderer that throws is logged and switched off, so the rest of the interface
                // is still drawn and the fault doesn't return with each frame.
                Log.Error(fault, renderer.ToString());
                renderer.IsEnabled = false;
            }
        }
    }

    static void Draw(SKCanvas canvas, Graphic graphic)
    {
        try { graphic.Draw(canvas); }
        catch (Exception fault)
        {
            Log.Error(fault, graphic.ToString());
            graphic.IsEnabled = false;
        }
    }

    /// <summary>
    /// Replaces the matrix instead of adding to it, so a child's place must already include those
    /// of its parents.
    /// </summary>
    void Enter(SKCanvas canvas, in Matrix3x2 place) =>
        canvas.SetMatrix(window.IsIdentity ? place.ToSkia() : SKMatrix.Concat(window, place.ToSkia()));

    /// <summary>Draws the whole group first and then fades it, so that nothing shines through its own parts.</summary>
    void Fade(SKCanvas canvas, SceneObject node, float opacity)
    {
        // Include measures in window coordinates, so the layer's area has to be read with the
        // window's matrix, not with that of the last thing drawn.
        canvas.SetMatrix(window);
        var area = SKRect.Empty;
        Include(ref area, node);
        // An opacity of 0.5 gives 127.5, rounded to 128. Clamping comes first, as a value outside
        // 0 to 1 would not fit the byte.
        fade.Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * Math.Clamp(opacity, 0, 1)));
        canvas.SaveLayer(area, fade);
    }

    static void Include(ref SKRect area, SceneObject node)
    {
        if (!node.IsActive) return;
        var rect = node.Transform as RectTransform;
        if (rect is { Graphic: not null } or { Mask: not null })
        {
            Include(ref area, rect.World, SKRect.Create(rect.Width, rect.Height));
            if (rect.Mask is not null) return;
        }
        else
            for (var i = 0; i < node.Components.Count; i++)
                if (node.Components[i] is Renderer { IsRunning: true } renderer) Include(ref area, renderer.Placement, renderer.Bounds);
        for (var i = 0; i < node.Children.Count; i++) Include(ref area, node.Children[i]);
    }

    static void Include(ref SKRect area, in Matrix3x2 place, SKRect covered)
    {
        var own = place.ToSkia().MapRect(covered);
        // The overhang is in reference units: at half a pixel for each unit, 80 become 40 pixels
        // on every side.
        own.Inflate(Overhang * Canvas.PixelsPerUnit, Overhang * Canvas.PixelsPerUnit);
        // An empty area means nothing has been included yet; a union with it could pull in the
        // window's corner at 0,0.
        area = area.IsEmpty ? own : SKRect.Union(area, own);
    }
}
