namespace Engine;

/// <summary>Opens pages of the web in the player's browser.</summary>
public static class Links
{
    static readonly GameLocal<Func<Uri, bool>?> opener = new(() => null);

    /// <summary>How this host does it, and whether it could; without one nothing opens.</summary>
    public static Func<Uri, bool>? Opener { get => opener.Value; set => opener.Value = value; }

    /// <summary>Only web pages and letters: a link never starts a program or shows a file.</summary>
    public static bool Open(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https" or "mailto")) Log.Warning($"No page to open: {url}");
        else if (Opener is null) Log.Info($"Would open {page}");
        else if (Opener(page)) return true;
        else Log.Warning($"Nothing here opens {page}");
        return false;
    }
}
