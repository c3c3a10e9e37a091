/*
 * Bounds the memory that the current thread allocates for each frame while a filled screen is
 * stepped and drawn without input.
 */
using SkiaSharp;

namespace Engine.Tests;

public class StillScreenTests
{
    [Fact]
    public void AStillScreenMakesNoGarbage()
    {
        using var host = new HeadlessHost();
        var list = Ui.Column(8);
        for (var i = 0; i < 12; i++) list.Object.Add(Ui.Card(Ui.Switch($"Row {i}"), Ui.Text("<b>rich</b> text <sprite name=currency-gold>", Style.Paper)).Object);
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Popup("Title", 900, Ui.Column(20, Ui.Scroll(list).Height(500), Ui.Button("Go", Look.Go)))));
        host.RunSeconds(1);
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
        // These frames aren't measured, so what is made only once doesn't count.
        Frames(60);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        // Whole-number division: up to 20,099 bytes over the hundred frames still pass as 200.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 100, 0, 200);

        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                host.Run();
                host.World.Draw(surface.Canvas);
            }
        }
    }
}
