namespace TinAndThread;

public sealed class TextButton : Component
{
    public required Button button;
    public required Label text;

    public void Init(string str, Action onClick)
    {
        button.Clicked += onClick;
        text.Text = str;
    }
}

/// <summary>A text that is there or not.</summary>
public sealed class TextObject : Component
{
    public required Label text;

    public void Set(string str)
    {
        Object.IsActive = true;
        text.Text = str;
    }

    public void Hide() => Object.IsActive = false;

    /// <summary>"Left", "Center" or "Right".</summary>
    public void SetHorizontalAlignment(string alignment) => Place(across: Part(alignment, "Left", "Center", "Right"), down: null);

    /// <summary>"Top", "Middle" or "Bottom".</summary>
    public void SetVerticalAlignment(string alignment) => Place(across: null, down: Part(alignment, "Top", "Middle", "Bottom"));

    void Place(int? across, int? down)
    {
        var now = text.Align.Fraction();
        var place = new System.Numerics.Vector2((across ?? now.X * 2) / 2, (down ?? now.Y * 2) / 2);
        text.Align = Enum.GetValues<Align>().First(align => align.Fraction() == place);
    }

    static int Part(string name, params string[] names) => Array.IndexOf(names, name) is >= 0 and var part
        ? part
        : throw new FormatException($"\"{name}\" is none of {string.Join(", ", names)}.");
}
