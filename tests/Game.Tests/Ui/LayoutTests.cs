/*
 * Tests where the layouts put their children, and how a scroll arrow and a carousel react to input
 * and time. The layout tests build a small tree with Place, which sizes it and rebuilds it at
 * once, and compare the rounded rectangles from Places with numbers worked out by hand. The last
 * two tests run the same world in a headless host, because they need frames, keys and pointer
 * events. Positions count from the upper left corner of the layout, with y growing downwards.
 */
using System.Numerics;

namespace TinAndThread.Tests;

public class LayoutTests
{
    readonly World world = new();

    /// <summary>
    /// Puts one child of each given size under the layout. The size of the parent is set after it
    /// has been placed in the world, and the rebuild comes last so that it works with that size.
    /// </summary>
    RectTransform Place(Component layout, Vector2 size, params Vector2[] children)
    {
        var thing = new SceneObject("layout", new RectTransform(), layout);
        foreach (var child in children) thing.Add(Ui.Make(new LayoutElement(), []).Size(child.X, child.Y).Object);
        world.Scenes.Place(thing);
        var rect = (RectTransform)thing.Transform;
        rect.Size = size;
        Layout.RebuildNow(rect);
        return rect;
    }

    /// <summary>
    /// Subtracts the world origin of the parent, so the result does not depend on where the layout
    /// stands. Rounding hides small float errors.
    /// </summary>
    static IEnumerable<(float X, float Y, float Width, float Height)> Places(RectTransform rect) => rect.Object.Children.Select(child => (RectTransform)child.Transform)
        .Select(child => (child.ToWorld(default) - rect.ToWorld(default), child.Size)).Select(place => (MathF.Round(place.Item1.X), MathF.Round(place.Item1.Y), MathF.Round(place.Size.X), MathF.Round(place.Size.Y)));

    /// <summary>
    /// The spacing is a share of the width: 0.05 * 400 = 20. Three children and two gaps need 30 +
    /// 50 + 20 + 40 = 140, and half of the remaining 60 puts the first child at 30.
    /// </summary>
    [Fact]
    public void AStackKeepsItsProportions()
    {
        var stack = new UIAxisLayout { spacing = 0.05f, alignment = UIAxisLayout.Alignment.MIDDLE };
        var rect = Place(stack, new(400, 200), new(10, 30), new(10, 50), new(10, 20));
        Assert.Equal([(0, 30, 400, 30), (0, 80, 400, 50), (0, 150, 400, 20)], Places(rect));
        Assert.Equal(140, stack.GetTotalMinSize(1));
    }

    /// <summary>
    /// Each child would get 150 of the 300. The first must be square and is 100 wide, so it takes
    /// 100 and leaves its other 50 to the second, which ends at 200.
    /// </summary>
    [Fact]
    public void ChildrenShareTheRoomAndPassOnWhatTheyCannotTake()
    {
        var stack = new UIAxisLayout { expandOpposite = true };
        var rect = Place(stack, new(100, 300), new(10, 0), new(10, 0));
        rect.Object.Children[0].Add(new UIFitInElement { ratio = 1 });
        // The ratio was added after Place had rebuilt the layout, so it needs another rebuild to
        // count.
        Layout.RebuildNow(rect);
        Assert.Equal([(0, 0, 100, 100), (0, 100, 100, 200)], Places(rect));
    }

    /// <summary>
    /// Gaps are 0.05 * 600 = 30, so a cell is (600 - 60) / 3 = 180 wide. The fourth child begins
    /// the second line, 180 + 30 = 210 from the first, or above it when the grid begins below.
    /// </summary>
    [Theory, InlineData(UIGrid.Corner.UpperLeft, 0, 210), InlineData(UIGrid.Corner.UpperRight, 420, 210), InlineData(UIGrid.Corner.LowerLeft, 0, 0)]
    public void AGridFillsItsWidthAndBeginsInItsCorner(UIGrid.Corner corner, float lastX, float lastY)
    {
        var grid = new UIGrid { Count = 3, spacing = 0.05f, StartCorner = corner };
        var rect = Place(grid, new(600, 500), new(1, 1), new(1, 1), new(1, 1), new(1, 1));
        Assert.Equal((lastX, lastY, 180, 180), Places(rect).Last());
        Assert.Equal(390, grid.GetTotalMinSize(1), 0.01f);
        // Ten cells in three columns make four lines and three gaps. A cell is 180 / 600 = 0.3 of
        // the width, which gives 1.35 * 600 = 810, although there are still just four children.
        grid.PresetSize(10);
        Layout.RebuildNow(rect);
        Assert.Equal((4 * 0.3f + 3 * 0.05f) * 600, grid.GetTotalMinSize(1), 0.01f);
    }

    /// <summary>
    /// Two cells of 100 are left for the last line of 300, so the free 100 is split and they begin
    /// at 50 and 150.
    /// </summary>
    [Fact]
    public void TheLastLineOfACentredGridStandsInTheMiddle()
    {
        var rect = Place(new CenteredGridLayout { CellSize = new(100), Constraint = GridConstraint.FixedColumnCount, ConstraintCount = 3, Align = Align.Top }, new(300, 300),
            new(1, 1), new(1, 1), new(1, 1), new(1, 1), new(1, 1));
        Assert.Equal([0, 100, 200, 50, 150], Places(rect).Select(place => place.X));
    }

    [Fact]
    public void AnArrowScrollsAndGoesAtTheEnd()
    {
        using var host = new HeadlessHost(world);
        // Twenty items of 100 in a view of 600 leave plenty to scroll, so one step of the arrow
        // cannot reach the end.
        var list = Ui.ScrollAcross(Ui.Row(0, [.. Enumerable.Range(0, 20).Select(static _ => Ui.Space(100).Object)])).Size(600, 100);
        world.Scenes.Place(Ui.Screen("Default", Ui.Column(0, list, ScrollIndicator.Across(list)).At(Align.Centre)));
        host.Run(3);
        var bar = world.Scenes.All<ScrollIndicator>().Single();
        Assert.Equal((false, true), (bar.min.IsActive, bar.max.IsActive));
        Focus.Set(bar.max.Get<Button>());
        host.Press(Key.Enter);
        host.RunSeconds(0.7f);
        Assert.InRange(bar.Value, 0.05f, 0.6f);
        bar.Value = 0;
        var arrow = bar.max.Transform.ToWorld(new Vector2(20, 20));
        world.Input.Press(Input.Mouse, arrow);
        host.RunSeconds(0.3f);
        Assert.InRange(bar.Value, 0.05f, 0.6f);
        // Holding the arrow goes on scrolling to the end, where the arrow disappears under the
        // pressed finger. The release comes after that.
        host.RunSeconds(3);
        world.Input.Release(Input.Mouse, arrow);
        host.Run(3);
        Assert.Equal((true, false), (bar.min.IsActive, bar.max.IsActive));
        Assert.Equal(1, bar.Value, 0.02f);
    }

    [Fact]
    public void ACarouselTurnsItsPagesByItselfAndBySwipes()
    {
        using var host = new HeadlessHost(world);
        var view = Carousel.Make(400, 200, Ui.Colour(Palette.Blue), Ui.Colour(Palette.Red), Ui.Colour(Palette.Green));
        world.Scenes.Place(Ui.Screen("Default", view.At(Align.Centre)));
        host.Run(3);
        view.Reset();
        Assert.Equal(0, view.CurrentId);
        host.RunSeconds(view.autoSwap + 0.2f);
        Assert.Equal(1, view.CurrentId);
        // Lets the slide to the second page finish before the finger takes hold of it.
        host.RunSeconds(1 / view.speed + 0.2f);
        var middle = view.container.Object.Transform.ToWorld(new Vector2(200, 100));
        host.Drag(middle, middle + new Vector2(120, 0));
        Assert.Equal(0, view.CurrentId);
        host.RunSeconds(1);
        // A swipe to the right goes one page back. On the first page it changes nothing and does
        // not wrap round to the last.
        host.Drag(middle, middle + new Vector2(120, 0));
        Assert.Equal(0, view.CurrentId);
    }
}
