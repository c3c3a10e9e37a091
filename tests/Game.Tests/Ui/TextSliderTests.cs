/*
 * Tests a slider with a number field, set up to run from 5 to 100 and to start at 10.
 */
namespace TinAndThread.Tests;

public sealed class TextSliderTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create());
    readonly TextSlider slider = TextSlider.Make();

    public TextSliderTests()
    {
        host.World.Scenes.Place(Ui.Screen("Default", slider.At(Align.Centre)));
        slider.Init(5, 100, 10);
        host.Run(2);
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Adds one character at a time, so the slider sees each unfinished number.
    /// </summary>
    void Type(string text)
    {
        Focus.Set(slider.inputQuantity);
        slider.inputQuantity.Text = "";
        foreach (var character in text) slider.inputQuantity.Text += character;
    }

    /// <summary>
    /// While typing, only numbers within the range are taken over: "900" passes 9 and 90, then 900
    /// is too large and 90 stays. Losing the focus clamps what was typed, so 900 becomes 100 and 3
    /// becomes 5. An empty field keeps the last value.
    /// </summary>
    [Theory, InlineData("42", 42, 42), InlineData("3", 10, 5), InlineData("900", 90, 100), InlineData("", 10, 10)]
    public void ANumberMayBeTypedDigitByDigit(string typed, int whileTyping, int afterwards)
    {
        Type(typed);
        Assert.Equal(typed, slider.inputQuantity.Text);
        Assert.Equal(whileTyping, slider.Value);
        Focus.Set(null);
        Assert.Equal(afterwards, slider.Value);
        Assert.Equal($"{afterwards}", slider.inputQuantity.Text);
    }

    [Fact]
    public void AtAnEndOnlyTheWayBackIsOpen()
    {
        slider.AddToQuantity(200);
        Assert.Equal(100, slider.Value);
        Assert.False(slider.plusButton!.ButtonComp!.IsInteractable);
        Assert.True(slider.minusButton!.ButtonComp!.IsInteractable);
    }
}
