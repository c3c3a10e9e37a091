using System.Runtime.InteropServices;
using Engine;
using TinAndThread;
using TinAndThread.Gallery;

// On Windows a program without a console of its own speaks in that of whoever started it, if there is one.
if (OperatingSystem.IsWindows()) AttachConsole(-1);
if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}
Options options;
try { options = Options.Parse(args); }
catch (WrongWordsException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 2;
}
var isRunning = false;
try
{
    using var claim = options.ShowsGallery ? null : DataClaim.Take(options.DataFolder);
    if (claim is null && !options.ShowsGallery) throw new IOException(StartTexts.Get("START_ALREADY_RUNS", options.DataFolder));
    Pictures.CacheFolder = Path.Combine(options.DataFolder, "pictures");
    Pictures.RemoveUnused(TimeSpan.FromDays(60));
    using var window = new WindowHost(options.ShowsGallery ? Listen(new World()) : Begin(), options.Window);
    if (options.ShowsGallery) _ = new GalleryWindow(window, Begin, options.GalleryPlace);
    else GameServices.Start();
    isRunning = true;
    window.Run();
    return 0;
}
// What goes wrong later is a fault of the game, and its crash report tells where.
catch (Exception fault) when (!isRunning && fault is (IOException or UnauthorizedAccessException or InvalidDataException or PlatformNotSupportedException))
{
    Console.Error.WriteLine(fault.Message.ReplaceLineEndings(" "));
    // Whoever starts the game with a double-click sees no console. A start that ends by itself has nobody to close the box.
    if (Console.IsErrorRedirected && options.Window.LastFrame is null) MessageBox.Show(options.Window.Title, fault.Message);
    return 1;
}

// The gallery's pages give themselves money and toys: that must not reach a saved game. They are what the tests see, at the same hour.
World Begin() => Listen(options.ShowsGallery ? GameWorld.Create() : GameWorld.Create(new Clock(DateTime.UtcNow), new Preferences(Path.Combine(options.DataFolder, "preferences.json"))));

World Listen(World world)
{
    foreach (var line in world.Log.Lines) Print(line);
    world.Log.Written += Print;
    if (options.IsForDeveloper) DeveloperViews.Place();
    return world;

    static void Print(LogLine line) => Console.WriteLine(line.Level == LogLevel.Information ? line.Text : $"{line.Level}: {line.Text}");
}

[DllImport("kernel32")]
static extern bool AttachConsole(int process);
