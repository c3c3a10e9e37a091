using SkiaSharp;
using StageBench;
using TinAndThread;
using TinAndThread.Gallery;

// Shows a battle of the gallery at 1280 x 720 and measures its frames beside a bare loop that draws the same pictures:
// dotnet run -c Release --project bench/StageBench [frames] [page]
// "Fight" is a whole battle by the game's own rules; "cards", "home", "map", "visits" and "evening" measure other things. Without a screen: xvfb-run -s "-screen 0 1280x720x24" dotnet run ...
// "start" measures how long a player waits, with the program compiled before as players get it:
// dotnet publish bench/StageBench -p:PublishReadyToRun=true -o artifacts/bench, then artifacts/bench/StageBench start
if (args is ["start", ..])
{
    if (args is [_, var save]) Waiting.Start(save);
    else Waiting.Measure();
    return;
}
var frames = args.Length > 0 && int.TryParse(args[0], out var wanted) ? wanted : 600;
Pictures.CacheFolder = Path.Combine(Path.GetTempPath(), "tin-and-thread-bench");

var world = GameWorld.Create();
using var target = Target.Open(world);
if (args is [.., "cards"])
{
    CardList.Measure(target, frames);
    return;
}
if (args is [.., "evening"])
{
    Evening.Measure(target, world);
    return;
}
if (args is [.., "visits"])
{
    Evening.MeasureVisits(target, world, visits: 60);
    return;
}
if (args is [.., "map"])
{
    MapWay.Measure(target, world);
    return;
}
if (args is [.., "home"])
{
    HomeArt.Measure(target, world);
    await Pictures.Keeping;
    return;
}
var page = args.LastOrDefault(static arg => !int.TryParse(arg, out _)) ?? "Fight";
GalleryWindow.AllPages.Single(other => other.Name == page).Open();
for (var i = 0; i < 120; i++) Frame(world.Draw);

// Frame by frame in turns, so that whatever else the machine does falls on both.
var (game, bare) = (new Times(frames), new Times(frames));
for (var i = 0; i < frames; i++)
{
    game.Measure(() => world.Step(1 / 60.0), world.Draw, target);
    using var recorder = new SKPictureRecorder();
    world.Draw(recorder.BeginRecording(new SKRect(0, 0, world.Screen.Width, world.Screen.Height)));
    using var recorded = recorder.EndRecording();
    bare.Measure(() => { }, canvas => canvas.DrawPicture(recorded), target);
}

Console.WriteLine($"{page}, {target.Name}, {world.Screen.Width} x {world.Screen.Height}, {frames} frames");
Console.WriteLine("                  median      95 %  processor    own code    allocated");
Console.WriteLine($"the game      {game}");
Console.WriteLine($"the same bare {bare}");
foreach (var error in world.Log.Errors.Distinct()) Console.WriteLine(error);

void Frame(Action<SKCanvas> draw)
{
    world.Step(1 / 60.0);
    draw(target.Begin());
    target.Show();
}
