namespace TinAndThread;

/// <summary>A part of a back end and where it is reached.</summary>
public sealed class Service
{
    public const string CDN = "cdn", GAME = "game", SCHEDULER = "scheduler", CONSUL = "consul";

    public string? name;
    public string? address;
    public string? certificate;
}
