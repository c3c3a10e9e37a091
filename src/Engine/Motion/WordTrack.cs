namespace Engine;

public readonly record struct WordKey(float Time, string Word, Easing Easing = Easing.Linear);

/// <summary>Names over time, such as poses and faces. What lies between two names is up to the target.</summary>
public sealed class WordTrack(string channel, params WordKey[] keys)
{
    public string Channel => channel;
    public IReadOnlyList<WordKey> Keys => keys;

    /// <summary>The name before, the name that is coming and how far it has come. No name before = what was there at the start.</summary>
    public (string? From, string? To, float Progress) At(float time)
    {
        var (word, since) = ((string?)null, 0f);
        foreach (var key in keys)
        {
            if (time < key.Time) return (word, key.Word, key.Easing.At((time - since) / (key.Time - since)));
            (word, since) = (key.Word, key.Time);
        }
        return (word, word, 1);
    }
}
