using Engine;
using TinAndThread.Gallery;

namespace TinAndThread;

/// <summary>Words on the command line that the program doesn't understand.</summary>
sealed class WrongWordsException(string message) : Exception(message);

/// <summary>What the command line asks for.</summary>
sealed record Options(WindowSettings Window, string? ChosenFolder = null, bool ShowsGallery = false, string? GalleryPlace = null, bool IsForDeveloper = false)
{
    public const string Help = """
        TinAndThread [OPTION]...

          --data FOLDER          keeps the saved game in this folder
          --size WIDTHxHEIGHT    size of the window
          --gallery [PAGE[-PICTURE]]
                                 shows the pages for developers, beginning with this one
          --developer            F1 shows all objects, F2 the frames, F3 the log
          --frames COUNT         ends by itself after so many frames
          --picture FILE.png     saves the last of these frames
          --help                 prints this
        """;

    const int LargestSide = 16384;

    public string DataFolder => ChosenFolder ?? Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "TinAndThread");

    public static Options Parse(string[] words)
    {
        var options = new Options(new WindowSettings("Tin & Thread") { Icon = "ui/window-icon" });
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            var value = i + 1 < words.Length && !words[i + 1].StartsWith("--") ? words[++i] : null;
            options = (word, value) switch
            {
                ("--gallery", _) => options with { ShowsGallery = true, GalleryPlace = value is null ? null : InGallery(value) },
                ("--developer", null) => options with { IsForDeveloper = true },
                ("--frames", _) when Number(value ?? "1", int.MaxValue) is { } count => options with { Window = options.Window with { LastFrame = count } },
                ("--picture", not null) => options with { Window = options.Window with { Picture = value } },
                ("--data", not null) => options with { ChosenFolder = value },
                ("--size", not null) when value.Split('x') is [var across, var down] && Number(across, LargestSide) is { } width && Number(down, LargestSide) is { } height =>
                    options with { Window = options.Window with { Width = width, Height = height } },
                _ => throw new WrongWordsException($"\"{word}{(value is null ? "" : " " + value)}\" is no option; --help lists them."),
            };
        }
        return options;
    }

    static int? Number(string text, int largest) => int.TryParse(text, out var number) && number > 0 && number <= largest ? number : null;

    /// <summary>Which pictures a page has shows only when it plays.</summary>
    static string InGallery(string place) => GalleryWindow.PageOf(place) is not null ? place
        : throw new WrongWordsException($"The gallery has no page \"{place}\". There are: {string.Join(", ", GalleryWindow.AllPages.Select(page => page.Name))}.");
}
