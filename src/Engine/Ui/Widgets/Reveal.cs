namespace Engine;

/// <summary>What appears at once.</summary>
public enum RevealStep { Letter, Word, Line }

/// <summary>Lets a text appear step by step, as spoken; pauses a little at the end of sentences.</summary>
public sealed class Reveal : UiBehaviour
{
    /// <summary>Of steps that are due.</summary>
    float due;

    public RevealStep Step { get; set; }
    public float StepsPerSecond { get; set; } = 45;
    public bool IsDone => Label is not { } label || label.VisibleCharacters >= label.PlainText.Length;
    public event Action? Done;

    Label? Label => Get<Label>();

    public void Say(string text)
    {
        if (Label is not { } label) return;
        label.Text = text;
        label.VisibleCharacters = 0;
        due = 0;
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
        var shown = Label.VisibleCharacters;
        var isPause = Step == RevealStep.Letter && shown > 0 && shown < text.Length && text[shown - 1] is '.' or '!' or '?' && text[shown] == ' ';
        due += Clock.UnscaledDelta * StepsPerSecond * (isPause ? 0.12f : 1);
        for (; due >= 1 && shown < text.Length; due--) shown = EndOfStep(text, shown);
        if (shown >= text.Length) Finish();
        else Label.VisibleCharacters = shown;
    }

    int EndOfStep(string text, int from) => Step switch
    {
        RevealStep.Letter => from + 1,
        RevealStep.Line => Label!.NextLineAfter(from) ?? text.Length,
        _ => text.IndexOfAny([' ', '\n'], from) is >= 0 and var end ? end + 1 : text.Length,
    };
}
