using Engine;

namespace TinAndThread;

/// <summary>What the command line asks for.</summary>
sealed record Options(WindowSettings Window, string DataFolder, bool ShowsGallery, string? GalleryPage)
{
    public static Options Parse(string[] words)
    {
        var options = new Options(new WindowSettings("Tin & Thread"), DefaultDataFolder, false, null);
        for (var i = 0; i < words.Length; i++)
        {
            string? Value() => i + 1 < words.Length && !words[i + 1].StartsWith("--") ? words[++i] : null;
            options = words[i] switch
            {
                "--gallery" => options with { ShowsGallery = true, GalleryPage = Value() },
                "--frames" => options with { Window = options.Window with { LastFrame = int.Parse(Value() ?? "1") } },
                "--picture" => options with { Window = options.Window with { Picture = Value() } },
                "--data" => options with { DataFolder = Value() ?? DefaultDataFolder },
                "--size" when Value()?.Split('x') is [var width, var height] =>
                    options with { Window = options.Window with { Width = int.Parse(width), Height = int.Parse(height) } },
                var other => throw new ArgumentException($"Unknown option {other}."),
            };
        }
        return options;
    }

    static string DefaultDataFolder =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "TinAndThread");
}
