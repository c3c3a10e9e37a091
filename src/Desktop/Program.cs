using Engine;
using TinAndThread;
using TinAndThread.Gallery;

// TinAndThread [--gallery [PAGE]] [--frames COUNT] [--picture FILE.png] [--size WIDTHxHEIGHT] [--data FOLDER]
var options = Options.Parse(args);
using var claim = options.ShowsGallery ? null : DataClaim.Take(options.DataFolder);
if (claim is null && !options.ShowsGallery)
{
    Console.Error.WriteLine($"The game already runs with the data in {options.DataFolder}.");
    return 1;
}
// The gallery's pages give themselves money and toys: that must not reach a saved game.
var preferences = new Preferences(options.ShowsGallery ? null : Path.Combine(options.DataFolder, "preferences.json"));
Pictures.CacheFolder = Path.Combine(options.DataFolder, "pictures");
Pictures.RemoveUnused(TimeSpan.FromDays(60));
var world = GameWorld.Create(new Clock(DateTime.UtcNow), preferences);
world.Log.Written += line => Console.WriteLine(line.Level == LogLevel.Information ? line.Text : $"{line.Level}: {line.Text}");

using var window = new WindowHost(world, options.Window);
if (options.ShowsGallery) _ = new GalleryWindow(world, options.GalleryPage);
else GameServices.Start();
window.Run();
return 0;
