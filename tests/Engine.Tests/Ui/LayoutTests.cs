/*
 * Checks where rows, columns, grids and layouts written by a game put their children. The tests
 * build a small tree with Ui, place it on a screen of the current world and let one frame run, in
 * which the layout is done. Place then reads position and size in world units from the top left
 * corner. Sizes are chosen so that the expected numbers can be added up by hand.
 */
using System.Numerics;

namespace Engine.Tests;

public class LayoutTests
{
    readonly HeadlessHost host = new(width: 1920, height: 1080);

    /// <summary>
    /// A box of fixed size without content, so that only the layout decides where it goes.
    /// </summary>
    static LayoutElement Box(float width, float height) => Ui.Make(new LayoutElement(), []).Size(width, height);

    /// <summary>
    /// Rounded to two places so that whole tuples can be compared exactly.
    /// </summary>
    static (float X, float Y, float Width, float Height) Place(Component part)
    {
        var rect = (RectTransform)part.Transform;
        var corner = rect.ToWorld(default);
        return (MathF.Round(corner.X, 2), MathF.Round(corner.Y, 2), MathF.Round(rect.Width, 2), MathF.Round(rect.Height, 2));
    }

    [Fact]
    public void ARowSharesFreeSpaceAndKeepsFixedSizes()
    {
        LayoutElement left = Box(100, 50), right = Box(200, 80);
        var wide = Ui.Make(new LayoutElement(), []).Height(40).Wide();
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Row(10, left, wide, right).Pad(20).Size(1000, 200).At(Align.TopLeft)));
        host.Run(1);
        Assert.Equal((20, 75, 100, 50), Place(left));
        // Width: 1000 less 40 of padding, 20 of gaps and the fixed 100 and 200 leaves 640. Height:
        // each child is centred, here at (200 - 40) / 2 = 80.
        Assert.Equal((130, 80, 640, 40), Place(wide));
        Assert.Equal((780, 60, 200, 80), Place(right));
    }

    [Fact]
    public void ABoxGrowsAndShrinksWithTheTextInIt()
    {
        var text = Ui.Paragraph("Short", Style.Label);
        var box = Ui.Column(0, text).Pad(10).Width(300).At(Align.TopLeft);
        World.Current.Scenes.Place(Ui.Screen("Default", box));
        host.Run(1);
        var oneLine = box.Rect.Height;
        text.Text = "Long enough to need some more lines than the one it had before";
        host.Run(1);
        Assert.True(box.Rect.Height > 2 * oneLine);
        text.Text = "Short";
        host.Run(1);
        // Exactly as before: nothing of the taller size may be left over.
        Assert.Equal(oneLine, box.Rect.Height);
    }

    [Fact]
    public void WhatWasStretchedFollowsANarrowerWindow()
    {
        var line = Ui.DottedLine();
        var card = Ui.Card(Ui.Text("One"), line).Wide();
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Column(0, Ui.Row(0, card, Box(300, 10))).Fill()));
        // Wide first, then narrow: the line stretched to the wider card must not hold it open
        // afterwards. The card gets what the box of 300 leaves, 2220 and then 1620.
        host.World.Screen.Resize(2520, 1080);
        host.Run(1);
        Assert.Equal(2220, card.Rect.Width);
        host.World.Screen.Resize(1920, 1080);
        host.Run(1);
        Assert.Equal(1620, card.Rect.Width);
    }

    [Fact]
    public void HiddenAndIgnoredChildrenTakeNoRoom()
    {
        LayoutElement first = Box(10, 10), hidden = Box(10, 10), last = Box(10, 10);
        // The big box has a place of its own through At and so is not in the column. The last one
        // stands at 10 + 5 + 10 + 5 = 30, and at 15 once the hidden one is off.
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Column(5, first, hidden, Box(500, 500).At(Align.Centre), last).At(Align.TopLeft)));
        host.Run(1);
        Assert.Equal(30, Place(last).Y);
        hidden.Object.IsActive = false;
        host.Run(1);
        Assert.Equal(15, Place(last).Y);
    }

    /// <summary>
    /// Four cells in three columns make two rows, so the grid measures 3 * 100 + 2 * 10 = 320 by
    /// 210. The last column begins at 220 and the second row at 110.
    /// </summary>
    [Theory]
    [InlineData(GridCorner.UpperLeft, 0, 0)]
    [InlineData(GridCorner.UpperRight, 220, 0)]
    [InlineData(GridCorner.LowerLeft, 0, 110)]
    [InlineData(GridCorner.LowerRight, 220, 110)]
    public void AGridBeginsInItsCorner(GridCorner corner, float x, float y)
    {
        var first = Box(1, 1);
        var grid = Ui.Grid(3, new Vector2(100), 10, first, Box(1, 1), Box(1, 1), Box(1, 1)).At(Align.TopLeft);
        grid.StartCorner = corner;
        World.Current.Scenes.Place(Ui.Screen("Default", grid));
        host.Run(1);
        // The cell size wins over the box's own 1 by 1.
        Assert.Equal((x, y, 100, 100), Place(first));
        Assert.Equal(new Vector2(320, 210), grid.Rect.Size);
    }

    /// <summary>A layout as games write their own, on nothing but the open interfaces.</summary>
    sealed class Diagonal : UiBehaviour, ILayoutGroup
    {
        public void SetLayoutHorizontal() => Place(0);
        public void SetLayoutVertical() => Place(1);

        void Place(int axis)
        {
            // Child i starts 30 * i along the axis, 0 across and 1 down, at its preferred size, so
            // each pass sets one half of the rectangle.
            for (var i = 0; i < Object.Children.Count; i++)
                ((RectTransform)Object.Children[i].Transform).Place(axis, i * 30, Layout.PreferredSize((RectTransform)Object.Children[i].Transform, axis));
        }
    }

    [Fact]
    public void LayoutsOfTheGameTakePartAndCanBeRebuiltAtOnce()
    {
        var text = Ui.Text("x");
        var diagonal = Ui.Make(new Diagonal(), [Box(10, 10), Ui.Row(0, text, Box(20, 20))]).Size(300, 300).At(Align.TopLeft);
        World.Current.Scenes.Place(Ui.Screen("Default", diagonal));
        // No frame has run yet, so the sizes read below come from this call alone, which must also
        // reach the row inside the diagonal.
        Layout.RebuildNow(diagonal.Rect);
        var before = text.Rect.Width;
        // The row is the second child and stands at 30, with the text at its start.
        Assert.Equal(30, Place(text).X);
        text.Text = "wider";
        Layout.RebuildNow(diagonal.Rect);
        Assert.True(text.Rect.Width > before);
    }

    /// <summary>
    /// The smaller of the two ratios to 1920 by 1080 sets the scale, and the other side gets more
    /// room. For 1024 by 768 it is 1024 / 1920 = 0.533, and 768 / 0.533 = 1440.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1920, 1080)]
    [InlineData(2400, 1080, 2400, 1080)]
    [InlineData(1024, 768, 1920, 1440)]
    public void ACanvasShowsAtLeastTheReferenceSizeInAnyWindow(int width, int height, float across, float down)
    {
        var screen = Ui.Screen("Default");
        World.Current.Scenes.Place(screen);
        World.Current.Screen.Resize(width, height);
        Assert.Equal(across, screen.Rect.Width, 0.1f);
        Assert.Equal(down, screen.Rect.Height, 0.1f);
    }
}
