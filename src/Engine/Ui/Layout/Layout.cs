/*
 * Keeps the list of rectangles whose layout is out of date and works it off once a frame. Mark
 * climbs to the topmost rectangle that the change can affect and queues it; Run takes the queue in
 * rounds and Rebuild does the four passes for each root. Measure goes from the children up, Place
 * from the parents down. The size queries read the results that Measure left in the elements, so
 * they do not calculate anything themselves.
 */
namespace Engine;

/// <summary>
/// Lays out what has changed, once a frame: first all widths, then all heights. Axis 0 = across, 1 = down.
/// </summary>
public sealed class Layout
{
    /// <summary>Layouts that keep changing each other stop here.</summary>
    const int MostRounds = 12;

    static readonly GameLocal<Layout> local = new(() => new Layout(World.Current));

    /// <summary>
    /// Two lists, because a rebuild may mark further rectangles while the current round is being
    /// walked through.
    /// </summary>
    readonly List<RectTransform> marked = [], round = [];
    RectTransform? rebuilding;

    Layout(World world) => world.Every(FramePhase.Layout, Run);

    /// <summary>True while sizes are calculated and set.</summary>
    public static bool IsRebuilding => local.Value.rebuilding is not null;

    /// <summary>Has the layout to which this rectangle belongs made anew before the next picture.</summary>
    public static void Mark(RectTransform rect)
    {
        // A root stands in the queue only once, by its flag. The root being rebuilt is not queued
        // either, or setting sizes within it would ask for another layout each time.
        var layout = local.Value;
        var root = RootOf(rect);
        if (root.IsMarkedForLayout || root == layout.rebuilding) return;
        root.IsMarkedForLayout = true;
        layout.marked.Add(root);
    }

    /// <summary>Lays out this rectangle and everything below it at once.</summary>
    public static void RebuildNow(RectTransform rect)
    {
        // Starts at the given rectangle and not at its root, then also works off everything else
        // that is marked.
        var layout = local.Value;
        layout.Rebuild(rect);
        layout.Run();
    }

    public static float MinSize(RectTransform rect, int axis) => Ask(rect, axis, Wish.Min) ?? 0;
    /// <summary>
    /// The preferred size is never less than the minimum: a minimum of 80 and a wish of 50 give 80.
    /// </summary>
    public static float PreferredSize(RectTransform rect, int axis) => MathF.Max(MinSize(rect, axis), Ask(rect, axis, Wish.Preferred) ?? 0);
    public static float FlexibleSize(RectTransform rect, int axis) => Ask(rect, axis, Wish.Flexible) ?? 0;

    /// <summary>False for a rectangle whose size nobody but itself knows.</summary>
    public static bool HasWish(RectTransform rect, int axis) => (Ask(rect, axis, Wish.Preferred) ?? Ask(rect, axis, Wish.Min)) is not null;

    /// <summary>
    /// An ignorer counts only while its component is enabled.
    /// </summary>
    public static bool IsLeftOut(SceneObject child)
    {
        for (var i = 0; i < child.Components.Count; i++)
            if (child.Components[i] is ILayoutIgnorer { ignoreLayout: true } && child.Components[i].IsEnabled) return true;
        return false;
    }

    public static bool HasGroup(SceneObject thing)
    {
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is ILayoutGroup && thing.Components[i].IsEnabled) return true;
        return false;
    }

    /// <summary>
    /// Climbs as long as the parent has an enabled group, since such a parent's size and places may
    /// depend on this child. The first parent without one ends the search.
    /// </summary>
    static RectTransform RootOf(RectTransform rect)
    {
        while (rect.Object?.Parent is { } parent && parent.Transform is RectTransform above && HasGroup(parent)) rect = above;
        return rect;
    }

    void Run()
    {
        // What is marked during a round is done in the next one, still in this frame. After the
        // last round the rest stays in the list for the next frame.
        for (var rounds = 0; marked.Count > 0 && rounds < MostRounds; rounds++)
        {
            round.AddRange(marked);
            marked.Clear();
            // All flags are cleared before the first rebuild, so that a rebuild can mark a
            // rectangle again, even one of this round.
            foreach (var rect in round) rect.IsMarkedForLayout = false;
            // Things may have been removed, hidden or moved under another group since they were
            // marked; such rectangles are skipped.
            foreach (var rect in round)
                if (rect.Object is { IsLive: true, IsActiveInTree: true } && RootOf(rect) == rect) Rebuild(rect);
            round.Clear();
        }
    }

    void Rebuild(RectTransform root)
    {
        // A rebuild can start within another through RebuildNow, so the outer root is remembered
        // and put back even after a fault.
        var outer = rebuilding;
        rebuilding = root;
        try
        {
            // The order matters: heights are measured only when widths are final, as the height of
            // a wrapped text or a flexible grid depends on its width.
            Measure(root.Object, 0);
            Place(root.Object, 0);
            Measure(root.Object, 1);
            Place(root.Object, 1);
        }
        catch (Exception fault) { Log.Error(fault, $"layout of {root.Object}"); }
        finally { rebuilding = outer; }
    }

    /// <summary>
    /// Children come first, because a group sums up their wishes. Below a thing without a group
    /// nothing is measured, as nobody there would ask.
    /// </summary>
    static void Measure(SceneObject thing, int axis)
    {
        if (!thing.IsActive) return;
        if (HasGroup(thing))
            for (var i = 0; i < thing.Children.Count; i++) Measure(thing.Children[i], axis);
        for (var i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is not ILayoutElement element || !thing.Components[i].IsEnabled) continue;
            if (axis == 0) element.CalculateLayoutInputHorizontal();
            else element.CalculateLayoutInputVertical();
        }
    }

    /// <summary>
    /// The thing sets its own size first, so that its group divides the final one. Without a group
    /// the descent ends; what lies deeper has a layout root of its own.
    /// </summary>
    static void Place(SceneObject thing, int axis)
    {
        if (!thing.IsActive) return;
        Place(thing, axis, self: true);
        if (!Place(thing, axis, self: false)) return;
        for (var i = 0; i < thing.Children.Count; i++) Place(thing.Children[i], axis);
    }

    /// <summary>
    /// Runs either the controllers that set their own rectangle or those that set the children's,
    /// and tells whether there was one.
    /// </summary>
    static bool Place(SceneObject thing, int axis, bool self)
    {
        var found = false;
        for (var i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is not ILayoutController controller || !thing.Components[i].IsEnabled) continue;
            if (controller is ILayoutSelfController != self) continue;
            found = true;
            if (axis == 0) controller.SetLayoutHorizontal();
            else controller.SetLayoutVertical();
        }
        return found;
    }

    enum Wish { Min, Preferred, Flexible }

    /// <summary>
    /// The highest priority wins, and among equals the larger value: 40 and 50 give 50. A negative
    /// value is passed over before its priority counts, so -1 at priority 1 leaves 40 at priority 0
    /// standing. Null means that no element had an opinion.
    /// </summary>
    static float? Ask(RectTransform rect, int axis, Wish wish)
    {
        float? best = null;
        var priority = int.MinValue;
        for (var i = 0; i < rect.Object.Components.Count; i++)
        {
            if (rect.Object.Components[i] is not ILayoutElement element || !rect.Object.Components[i].IsEnabled) continue;
            if (element.layoutPriority < priority) continue;
            var value = Value(element, axis, wish);
            if (value < 0) continue;
            best = element.layoutPriority == priority && best > value ? best : value;
            priority = element.layoutPriority;
        }
        return best;
    }

    static float Value(ILayoutElement element, int axis, Wish wish) => (axis, wish) switch
    {
        (0, Wish.Min) => element.minWidth,
        (0, Wish.Preferred) => element.preferredWidth,
        (0, _) => element.flexibleWidth,
        (_, Wish.Min) => element.minHeight,
        (_, Wish.Preferred) => element.preferredHeight,
        _ => element.flexibleHeight,
    };
}
