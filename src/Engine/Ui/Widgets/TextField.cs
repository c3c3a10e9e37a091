namespace Engine;

/// <summary>A line that the player types. Characters come from the input method, so every language can be typed.</summary>
public class TextField : Control, IClicked
{
    const float BlinkTime = 0.53f;

    string text = "";
    double lastChange;

    /// <summary>Of the label when the text was last placed in it.</summary>
    float width;

    public required Label Label { get; init; }

    /// <summary>Shown while there is no text.</summary>
    public Label? Hint { get; init; }
    public Image? Caret { get; init; }

    public event Action<string>? Changed;
    public event Action<string>? Submitted;

    /// <summary>The player has gone elsewhere, with or without submitting.</summary>
    public event Action<string>? Left;

    /// <summary>0 = without limit.</summary>
    public int MostCharacters { get; set; }

    /// <summary>Something was typed for which there is no room left.</summary>
    public event Action? Overflowed;

    /// <summary>Which characters may be typed; all without it.</summary>
    public Func<char, bool>? Accepts { get; set; }

    /// <summary>The cursor stands before this character.</summary>
    public int Cursor { get; private set; }

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            Cursor = Math.Min(Cursor, text.Length);
            Show();
            Changed?.Invoke(text);
        }
    }

    public void Submit()
    {
        Focus.Set(null);
        Submitted?.Invoke(text);
    }

    void IClicked.OnClicked(Finger finger)
    {
        if (!IsUsable) return;
        Focus.Set(this);
        Cursor = text.Length == 0 ? 0 : Label.CharacterAt(Label.Rect.ToLocal(finger.Position));
        Show();
    }

    protected internal override void FocusChanged(bool isFocused)
    {
        base.FocusChanged(isFocused);
        World.Current.Input.WantsText = isFocused;
        if (isFocused) Cursor = text.Length;
        Show();
        if (!isFocused) Left?.Invoke(text);
    }

    protected internal override void HandleKeys(Input input)
    {
        if (input.Typed.Length > 0) Type(input.Typed);
        if (input.IsPressed(Key.Backspace) && Cursor > 0) Remove(Cursor - Before(), Cursor);
        if (input.IsPressed(Key.Delete) && Cursor < text.Length) Remove(Cursor, Cursor + After());
        if (input.IsPressed(Key.Left) && Cursor > 0) MoveTo(Cursor - Before());
        if (input.IsPressed(Key.Right) && Cursor < text.Length) MoveTo(Cursor + After());
        if (input.IsPressed(Key.Home)) MoveTo(0);
        if (input.IsPressed(Key.End)) MoveTo(text.Length);
        if (input.IsPressed(Key.Enter)) Submit();
    }

    /// <summary>Characters outside the basic plane are pairs and must not be torn apart.</summary>
    int Before() => Cursor > 1 && char.IsSurrogatePair(text[Cursor - 2], text[Cursor - 1]) ? 2 : 1;
    int After() => Cursor + 1 < text.Length && char.IsSurrogatePair(text[Cursor], text[Cursor + 1]) ? 2 : 1;

    void Type(string typed)
    {
        var accepted = string.Concat(typed.Where(character => !char.IsControl(character) && (Accepts?.Invoke(character) ?? true)));
        if (MostCharacters > 0 && accepted.Length > MostCharacters - text.Length)
        {
            accepted = accepted[..Math.Max(0, MostCharacters - text.Length)];
            Overflowed?.Invoke();
        }
        if (accepted.Length > 0 && char.IsHighSurrogate(accepted[^1])) accepted = accepted[..^1];
        if (accepted.Length == 0) return;
        var changed = text.Insert(Cursor, accepted);
        Cursor += accepted.Length;
        Text = changed;
    }

    void Remove(int from, int to)
    {
        Cursor = from;
        Text = text.Remove(from, to - from);
    }

    void MoveTo(int cursor)
    {
        Cursor = cursor;
        Show();
    }

    protected override void OnStateChanged(ControlState state) => Show();

    protected override void OnLateFrame()
    {
        // A text may be there before the field has its place.
        if (Label.Rect.Width != width) Show();
        if (Caret is not null) Caret.IsEnabled = IsFocused && (Clock.UnscaledTime - lastChange) % (2 * BlinkTime) < BlinkTime;
    }

    void Show()
    {
        Label.ReadsTags = false;
        Label.Text = text;
        if (Hint is not null) Hint.Object.IsActive = text.Length == 0 && !IsFocused;
        if (!IsRunning) return;
        lastChange = Clock.UnscaledTime;
        width = Label.Rect.Width;
        if (Caret is null) return;
        var place = text.Length == 0 ? (X: 0, Top: Label.Rect.Height * 0.1f, Height: Label.Rect.Height * 0.8f) : Label.PlaceOf(Cursor);
        // A text longer than the field moves so that the cursor stays in sight.
        var overhang = MathF.Max(0, place.X - Label.Rect.Width);
        Label.Rect.Shift = new System.Numerics.Vector2(-overhang, 0);
        Caret.Rect.Place(0, place.X, 3);
        Caret.Rect.Place(1, place.Top, place.Height);
    }
}
