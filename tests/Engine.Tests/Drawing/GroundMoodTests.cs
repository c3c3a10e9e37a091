/*
 * Compares how strongly the midnight mood shifts a wall and a lamp colour, and checks that Paint
 * also recolours a colour inside drawing text while leaving "none" and the path alone.
 */
using SkiaSharp;

namespace Engine.Tests;

public class GroundMoodTests
{
    [Fact]
    public void TheNightChangesWallsMoreThanLampsAndFarThingsMoreThanNearOnes()
    {
        var midnight = GroundMood.Get("midnight");
        const string wall = "#8E7A96", lamp = "#FFC45A";
        Assert.True(Change(wall, 0) > Change(wall, 1));
        Assert.True(Change(wall, 0) > Change(lamp, 0));
        Assert.Equal($"<path fill=\"none\" d=\"M1 2\" stroke=\"{midnight.Paint(wall, 0)}\"/>", midnight.Paint($"<path fill=\"none\" d=\"M1 2\" stroke=\"{wall}\"/>", 0));

        // Sums the differences of the three channels; a nearness of 0 is far away and 1 is near.
        int Change(string colour, float nearness)
        {
            SKColor before = SKColor.Parse(colour), after = SKColor.Parse(midnight.Paint(colour, nearness));
            return Math.Abs(before.Red - after.Red) + Math.Abs(before.Green - after.Green) + Math.Abs(before.Blue - after.Blue);
        }
    }
}
