using System.Text.RegularExpressions;

namespace TinAndThread;

/// <summary>Judges a name or text while it is typed. There is no list of words to refuse: what has the right form is accepted after a moment.</summary>
public sealed partial class ProfanityCheck : Component
{
    const float FilterTime = 0.5f;

    public bool allowTag, sanitize = true;

    /// <summary>The least number of characters.</summary>
    public int min = 3;
    public SceneObject? loading, ok, error;
    public required TextField textField;

    /// <summary>Counts as unchanged.</summary>
    string? last;
    string? current, err;
    Action<bool>? onCheck;
    Routine? filtering;

    public string Text { get => textField.Text; set => textField.Text = value; }

    /// <summary>A field with its mark behind it, and a cross that empties it.</summary>
    public static ProfanityCheck Field(string hint, int mostCharacters = 0)
    {
        var field = Ui.Field(hint, mostCharacters: mostCharacters);
        field.Get<LayerLayout>()!.Padding = (28, 12, 130, 12);
        SceneObject ok = Ui.Icon("mark-check", 44).At(Align.Right, -76), error = Ui.Text("!", Style.Label.Sized(46) with { Colour = Palette.Gold }).At(Align.Right, -90), loading = Ui.Icon("mark-clock", 40).At(Align.Right, -78);
        SceneObject erase = Ui.RoundButton("nav-close", Look.Danger, () =>
        {
            field.Text = "";
            Focus.Set(field);
        }, 52).At(Align.Right, -14);
        foreach (var mark in new[] { ok, error, loading, erase })
        {
            mark.IsActive = false;
            field.Object.Add(mark);
        }
        var check = field.With(new ProfanityCheck { textField = field, ok = ok, error = error, loading = loading });
        field.Changed += check.OnValueChanged;
        field.Overflowed += () => PopupManager.NotifyUserLoca("ERR_TEXT_TOO_LONG", $"{mostCharacters}");
        field.Changed += text => erase.IsActive = text != "";
        field.Left += _ => check.OnEndEdit();
        return check;
    }

    public void Init(string? last, Action<bool>? onCheck) => (this.last, this.onCheck) = (last, onCheck);

    /// <summary>For a popup in which there is nothing else to do. Enter leads on to its button, and once more presses it.</summary>
    public void TakeKeyboard(CostButton? confirm = null)
    {
        Focus.Set(textField);
        if (confirm is not null) textField.Submitted += _ => Focus.Set(confirm.Object.Get<Control>());
    }

    /// <summary>Sets the text as one that was judged already.</summary>
    public void SetTextWithoutNotify(string text)
    {
        current = sanitize ? Sanitize(text) : text;
        textField.Text = text;
        Show();
    }

    public void OnValueChanged(string str)
    {
        if (sanitize) str = Sanitize(str);
        if (str == current) return;
        (err, current) = (null, str);
        filtering?.Stop();
        onCheck?.Invoke(false);
        if (str.Length < min || str == last) Show(isError: true);
        else if (str == "") Accept();
        else if (!allowTag && Tags().IsMatch(str))
        {
            err = "ERR_NAME_HAS_TAG";
            Show(isError: true);
        }
        else
        {
            Show(isLoading: true);
            filtering = After(FilterTime, CheckFilter);
        }
    }

    public void OnEndEdit()
    {
        if (sanitize && Sanitize(Text) is var clean && clean != Text) Text = clean;
    }

    public void CheckFilter() => Accept();

    /// <summary>Says what is wrong. While the clock runs nobody knows yet.</summary>
    public void Notify()
    {
        if (loading is { IsActive: true }) return;
        if (min >= 1 && (current?.Length ?? 0) < min) PopupManager.NotifyUserLoca("ERR_NAME_TOO_SHORT", $"{min}");
        else PopupManager.NotifyUserLoca(current == last ? "ERR_NAME_SAME" : err ?? "ERR_NAME_IS_BAD");
    }

    public static string Sanitize(string text) => text.Replace("\n", "").Replace("\r", "").Trim();

    void Accept()
    {
        Show(isOk: true);
        onCheck?.Invoke(true);
    }

    void Show(bool isError = false, bool isLoading = false, bool isOk = false)
    {
        NullCheck.SetActive(error, isError);
        NullCheck.SetActive(loading, isLoading);
        NullCheck.SetActive(ok, isOk);
    }

    [GeneratedRegex("<.*>")]
    private static partial Regex Tags();
}
