namespace Engine;

/// <summary>Lets a text appear letter by letter, as spoken; pauses a little at the end of sentences.</summary>
public sealed class Reveal : UiBehaviour
{
    float shown;

    public float LettersPerSecond { get; set; } = 45;
    public bool IsDone => Label is not { } label || label.VisibleCharacters >= label.PlainText.Length;
    public event Action? Done;

    Label? Label => Get<Label>();

    public void Say(string text)
    {
        if (Label is not { } label) return;
        label.Text = text;
        label.VisibleCharacters = 0;
        shown = 0;
    }

    /// <summary>Shows all that is left at once.</summary>
    public void Finish()
    {
        if (IsDone) return;
        Label!.VisibleCharacters = int.MaxValue;
        Done?.Invoke();
    }

    protected override void OnFrame()
    {
        if (IsDone) return;
        var text = Label!.PlainText;
        var last = (int)shown;
        var isPause = last > 0 && last < text.Length && text[last - 1] is '.' or '!' or '?' && text[last] == ' ';
        shown += Clock.UnscaledDelta * LettersPerSecond * (isPause ? 0.12f : 1);
        if (shown >= text.Length) Finish();
        else Label.VisibleCharacters = (int)shown;
    }
}
