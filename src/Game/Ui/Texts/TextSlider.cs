using System.Globalization;

namespace TinAndThread;

/// <summary>Picks an amount: with a slider, by typing, or with buttons that go on while they are held.</summary>
public sealed class TextSlider : Component
{
    /// <summary>From the least to the most.</summary>
    public Label[] graduations = [];
    public required Slider slider;
    public required TextField inputQuantity;
    public RepeatButton? minusButton, plusButton;
    bool isTyping;

    public long Value => (long)slider.Value;

    public static TextSlider Make(float width = 760, int marks = 5)
    {
        var fill = Ui.Piece(Kit.Bar("blue")).Fill();
        var knob = Ui.Picture("ui/slider-knob", 68, 68).At(Align.Centre);
        var track = Ui.Piece(Kit.Track, fill, knob).Height(28).Wide();
        var slider = Ui.Make(new Slider { Track = track.Rect, Fill = fill, Knob = knob.Rect, Step = 1 }, [track], new StackLayout(isColumn: false), new TouchArea()).Height(72);
        var scale = Ui.Layers().Height(30);
        var graduations = Enumerable.Range(0, marks).Select(i => Mark(scale, marks > 1 ? i / (marks - 1f) : 0)).ToArray();
        var input = Ui.Field("").Width(150);
        (input.Accepts, input.MostCharacters) = (char.IsAsciiDigit, 9);
        RepeatButton minus = Step("sign-minus"), plus = Step("sign-plus");
        var component = new TextSlider { slider = slider, inputQuantity = input, graduations = graduations, minusButton = minus, plusButton = plus };
        slider.Changed += _ => component.OnSliderChange();
        input.Changed += component.OnTyping;
        input.Left += component.OnInput;
        return Ui.Row(28, minus.ButtonComp!, Ui.Column(0, slider, marks > 0 ? scale : null).Wide(), plus.ButtonComp!, input).Width(width).With(component);
    }

    static Label Mark(SceneObject scale, float place)
    {
        var mark = Ui.Text("", Style.PaperNote.Sized(22)).Aligned(Align.Centre).At(Align.Top);
        mark.Rect.SetAnchors(new(place, 0), new(place, 0));
        scale.Add(mark.Object);
        return mark;
    }

    public void Init(long min, long max, long current)
    {
        (slider.Lowest, slider.Highest) = (min, max);
        slider.Value = current;
        minusButton?.SetOnButtonActionCallback(_ => AddToQuantity(-1));
        plusButton?.SetOnButtonActionCallback(_ => AddToQuantity(1));
        var step = graduations.Length > 1 ? (max - min) / (graduations.Length - 1) : 0;
        for (var i = 0; i < graduations.Length; i++) graduations[i].Text = $"{min + i * step}";
        OnSliderChange();
    }

    public void AddOnValueChangedCallback(Action<float> callback) => slider.Changed += callback;

    public void AddToQuantity(int amount)
    {
        slider.Value += amount;
        OnSliderChange();
    }

    /// <summary>Half a number may still become one, so the field is left alone until the player is done.</summary>
    void OnTyping(string value)
    {
        if (isTyping || !long.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var typed) || typed < slider.Lowest || typed > slider.Highest) return;
        isTyping = true;
        slider.Value = typed;
        isTyping = false;
    }

    /// <summary>What is no number is replaced by the present one.</summary>
    public void OnInput(string value)
    {
        if (long.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var typed)) slider.Value = Math.Clamp(typed, (long)slider.Lowest, (long)slider.Highest);
        OnSliderChange();
    }

    public void OnSliderChange()
    {
        if (!isTyping)
        {
            isTyping = true;
            inputQuantity.Text = $"{Value}";
            isTyping = false;
        }
        minusButton?.SetInteractable(slider.Value > slider.Lowest);
        plusButton?.SetInteractable(slider.Value < slider.Highest);
    }

    static RepeatButton Step(string sign) => RepeatButton.On(Ui.Button(null, Look.Second, icon: sign, height: 64).Width(72));
}
