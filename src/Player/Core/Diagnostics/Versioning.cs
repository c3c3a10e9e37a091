using System.Reflection;

namespace TinAndThread;

/// <summary>Which build this is.</summary>
public static class Versioning
{
    static readonly Assembly game = typeof(Versioning).Assembly;
    static readonly string[] informational = (game.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "0.0.0").Split('+');
    static readonly string withoutPatch = informational[0][..informational[0].LastIndexOf('.')];

    public static string GetGameVersion() => informational[0];
    public static string GetGameVersionWithoutPatch() => withoutPatch;
    public static string GetPlatform() => OperatingSystem.IsIOS() ? "ios" : "android";
    public static string GetLangKey() => "en";

    public static string GetBuildBranch() => Metadata("Branch");
    public static string GetBuildCommitHash() => informational.Length > 1 ? informational[1] : "unknown";
    public static string GetGameBuildBranch() => "unknown";
    public static string GetGameBuildCommitHash() => "unknown";
    public static string GetBuildDate() => File.GetLastWriteTimeUtc(game.Location is { Length: > 0 } file ? file : Environment.ProcessPath!).ToString("yyyy-MM-dd HH:mm");

    static string Metadata(string key) =>
        game.GetCustomAttributes<AssemblyMetadataAttribute>().FirstOrDefault(entry => entry.Key == key)?.Value is { Length: > 0 } value ? value : "unknown";
}
