/*
 * Carries a name and parameters, to which the game's code is added at creation if there is one.
 */
namespace TinAndThread;

/// <summary>Something that happened, with its details.</summary>
public sealed class GameEvent
{
    public readonly TrackingParams parameters = new();

    public GameEvent(string name)
    {
        Name = name;
        if (StaticGameConfigData.GameCode is { Length: > 0 } code) AddParam("gameID", code);
    }

    public string Name { get; }

    public void AddParam(string key, object? value) => parameters.AddParam(key, value);

    /// <summary>
    /// The parameters are copied, so a later AddParam doesn't change a dictionary already handed
    /// out.
    /// </summary>
    public Dictionary<string, object?> AsDictionary() =>
        new() { ["eventName"] = Name, ["eventParams"] = new Dictionary<string, object?>(parameters.AsDictionary()) };
}
