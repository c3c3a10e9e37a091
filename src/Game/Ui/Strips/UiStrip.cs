using System.Globalization;

namespace TinAndThread;

/// <summary>A line that is there only when it has something to say.</summary>
public sealed class UiStrip : Component
{
    public string key = "";
    public required Label text;
    string? str, langKey;

    public string Key => key;
    public Label Text => text;

    /// <summary>A quiet line for errors and notes under a button.</summary>
    public static UiStrip Line(TextStyle? style = null)
    {
        var text = Ui.Text("", style ?? Style.Note).Aligned(Align.Centre);
        text.Object.IsActive = false;
        return text.With(new UiStrip { text = text });
    }

    public void Init(params string[] inputs)
    {
        text.Says(key, inputs);
        Object.IsActive = key != "" && text.Text != "";
    }

    public void Reset(string key, params string[] inputs)
    {
        this.key = key;
        Init(inputs);
    }

    public void Reset(TextProvider.LocaInfo loca) => Reset(loca.key, [.. loca.inputs]);

    /// <summary>For lines that change many times a second: the key is looked up once a language.</summary>
    public void InitWithoutActive(params string[] inputs)
    {
        var language = TextProvider.GetInstance()?.CurrentKey;
        if (str is null || langKey != language) (str, langKey) = (TextProvider.GetText(key), language);
        text.Text = string.Format(CultureInfo.InvariantCulture, str, inputs);
    }
}
