namespace Engine;

/// <summary>The pictures that texts name: &lt;sprite name=currency-gold&gt; is the icon of that name.</summary>
public static class TextSprites
{
    static readonly GameLocal<Func<string, string>> path = new(() => static name => "ui/icon-" + name);

    /// <summary>Turns a name in a text into the id of a picture.</summary>
    public static Func<string, string> Path { get => path.Value; set => path.Value = value; }

    internal static Picture? Find(string name) => Pictures.Find(Path(name)) ?? Pictures.Find(name);
}
