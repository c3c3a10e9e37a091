/*
 * Times three pages of hero cards, with 300, 21 and 0 cards, each in a world of its own. Measure
 * opens them, lets them run 120 frames for warmth and then takes one frame of each in turn, so
 * that a disturbance of the machine falls on them all. Each run gathers its figures in its own
 * Times until the table is printed.
 */
using System.Numerics;
using TinAndThread;
using TinAndThread.Gallery;

namespace StageBench;

/// <summary>Lists of hero cards that scroll all the time, beside the same place without cards. A long list should cost no more than a short one.</summary>
static class CardList
{
    const float Speed = 30;

    sealed record Run(string Name, World World, HeroCardsPage Page, Times Times)
    {
        public void Step(Target target, Times times)
        {
            // The worlds take turns, so the run's own is entered before its list is moved and
            // drawn.
            World.Enter();
            times.Measure(Scroll, World.Draw, target);
        }

        void Scroll()
        {
            var position = Page.List.Position.Y + Speed;
            // Beyond the farthest point the list jumps back to the top: with the farthest at 100,
            // 90 is followed by 0, as 120 would be too far.
            Page.List.Position = new Vector2(0, position > Page.List.Farthest.Y ? 0 : position);
            World.Step(1 / 60.0);
        }
    }

    public static void Measure(Target target, int frames)
    {
        Run[] runs = [.. new[] { 300, 21, 0 }.Select(count => Open(count, frames))];
        // A Times has room only for the frames it was made for, so each warm-up frame gets one to
        // throw away.
        for (var i = 0; i < 120; i++)
            foreach (var run in runs) run.Step(target, new Times(1));
        for (var i = 0; i < frames; i++)
            foreach (var run in runs) run.Step(target, run.Times);
        Console.WriteLine($"{target.Name}, {frames} frames");
        Console.WriteLine("                  median      95 %    own code    allocated");
        foreach (var run in runs) Console.WriteLine($"{run.Name,-14}{run.Times}");
        foreach (var error in runs.SelectMany(run => run.World.Log.Errors).Distinct()) Console.WriteLine(error);
    }

    static Run Open(int count, int frames)
    {
        var (world, page) = (GameWorld.Create(), new HeroCardsPage());
        page.Open();
        page.Fill(count);
        return new Run($"{count} cards", world, page, new Times(frames));
    }
}
