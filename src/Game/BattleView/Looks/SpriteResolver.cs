namespace TinAndThread;

/// <summary>A part of a look that can be exchanged: it shows the picture of one of its labels.</summary>
public sealed class SpriteResolver(string category, IReadOnlyDictionary<string, Picture> pictures) : Component
{
    string label = "";

    public string Category => category;

    public string Label
    {
        get => label;
        set
        {
            label = value;
            if (Get<Sprite>() is { } sprite && pictures.TryGetValue(value, out var picture)) sprite.Picture = picture;
        }
    }
}
