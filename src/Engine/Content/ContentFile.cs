namespace Engine;

/// <summary>What a file from a content server may be called: its name decides where it lies and who reads it.</summary>
static class ContentFile
{
    static readonly HashSet<string> dataExtensions = [".json", ".txt", ".md", ".xml", ".csv", ".svg", ".png", ".jpg", ".webp", ".ogg", ".wav", ".ttf", ".otf", ".bytes"];

    /// <summary>No folders, no hidden or device names, nothing that any file system reads in a way of its own.</summary>
    public static bool IsPlainName(string name) =>
        name is { Length: > 0 and < 128 } && char.IsAsciiLetterOrDigit(name[0]) && name[^1] != '.'
        && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '-' or '_' or ' ');

    public static bool IsData(string path) =>
        path.Split('/').All(IsPlainName) && dataExtensions.Contains(Path.GetExtension(path).ToLowerInvariant());
}
