/*
 * Sends simulated taps, drags, fingers and keys to a headless host and checks which control
 * answers. Buttons made here write their names into one shared list when clicked, so a test reads
 * from it who was clicked, in which order and how often. A test places its screens in the current
 * world, lets frames pass, sends input and then compares the list, or reads position, state or
 * text from the control itself. Host and list are made anew with each test, as xunit builds the
 * class once per test.
 */
using System.Numerics;

namespace Engine.Tests;

public class PointerTests
{
    readonly HeadlessHost host = new();
    readonly List<string> clicks = [];

    /// <summary>
    /// A click adds the name to the shared list, so repeated clicks show up as repeated names.
    /// </summary>
    Button Button(string name) => Ui.Button(name, Look.Go, () => clicks.Add(name)).Size(200, 84);

    void Show(params ReadOnlySpan<SceneObject?> children)
    {
        World.Current.Scenes.Place(Ui.Screen("Default", children));
        // Two frames pass before anything is asked of the screen, so callers can look up positions
        // straight away.
        host.Run(2);
    }

    [Fact]
    public void OnlyTheUppermostIsClickedAndDisabledOnesRefuse()
    {
        Button below = Button("below"), free = Button("free"), disabled = Button("disabled");
        disabled.Refused += () => clicks.Add("refused");
        disabled.IsInteractable = false;
        // The panel comes last and covers 300 by 300 at the centre, so the button of 200 by 84
        // beneath it is hidden wholly. It has no click of its own, yet the tap must stop there:
        // "below" is missing from the list.
        Show(below.At(Align.Centre), free.At(Align.Top), disabled.At(Align.Bottom), Ui.Panel().Size(300, 300).At(Align.Centre));
        host.Tap(below);
        host.Tap(free);
        host.Tap(disabled);
        Assert.Equal(["free", "refused"], clicks);
    }

    /// <summary>Fast hands are gone before the next frame is drawn.</summary>
    [Fact]
    public void WhoeverHurriesOnAfterAClickHasClicked()
    {
        var button = Button("quick");
        Show(button.At(Align.Centre));
        var at = ScreenReader.Middle(button);
        var input = World.Current.Input;
        // No frame runs between press, release and the move to the corner, so the click has to be
        // judged by where the finger was let go and not by where it is when the next frame comes.
        input.Press(Input.Mouse, at);
        input.Release(Input.Mouse, at);
        input.Move(Input.Mouse, default);
        host.Run(3);
        Assert.Equal(["quick"], clicks);
    }

    [Fact]
    public void ALiftedControlWorksAboveABlockedScreenUntilItIsLowered()
    {
        Button one = Button("one"), two = Button("two");
        Show(Ui.Row(20, one, two).At(Align.Centre));
        World.Current.Scenes.Place(Ui.Screen("Popup", Ui.Veil()));
        // The veil covers both buttons. Lifting one of them to a layer above the popup frees only
        // that one, so the tap on the other adds nothing.
        one.Lift("AbovePopup");
        host.Run(2);
        host.Tap(one);
        host.Tap(two);
        Assert.Equal(["one"], clicks);
        one.Lower();
        // The lowered button gets time to go back under the veil. The list then stays at a single
        // "one", which shows that the last tap was stopped.
        host.RunSeconds(0.3f);
        host.Tap(one);
        Assert.Equal(["one"], clicks);
    }

    [Fact]
    public void ScreensLieOverEachOtherAsTheyStandInTheScene()
    {
        var first = Ui.Screen("Default", Button("first"));
        World.Current.Scenes.Place(first);
        World.Current.Scenes.Place(Ui.Screen("Default", Button("second")));
        // The tap goes to the spot where both buttons lie, so it is the later screen that answers
        // here, though the first one is named.
        host.Tap(first);
        // Switching a screen off and on must not bring it to the front: the second still answers.
        first.Object.IsActive = false;
        first.Object.IsActive = true;
        host.Tap(first);
        // Only a later index among its siblings puts the first screen on top.
        first.Object.Index = 1;
        host.Tap(first);
        Assert.Equal(["second", "second", "first"], clicks);
    }

    [Fact]
    public void DraggingAListIsNoClickOnItsButtons()
    {
        var button = Button("row");
        var view = Ui.Scroll(Ui.Column(10, button, Ui.Space(3000))).Size(400, 400).At(Align.Centre);
        Show(view);
        var from = ScreenReader.Middle(button);
        host.Drag(from, from - new Vector2(0, 80));
        Assert.Empty(clicks);
        // The finger went 80, but the list must have moved at least 100, so it has to run on after
        // it is let go.
        Assert.InRange(view.Position.Y, 100, 400);
    }

    [Fact]
    public void AListThatRestsUnderTheFingerStays()
    {
        var view = Ui.Scroll(Ui.Column(10, Ui.Space(3000))).Size(400, 400).At(Align.Centre);
        Show(view);
        var (at, input) = (ScreenReader.Middle(view), World.Current.Input);
        input.Press(Input.Mouse, at);
        // The finger climbs by 15 a frame up to 150 and then rests for half a second, so no speed
        // may be left over when it lifts.
        for (var pulled = 0; pulled <= 150; pulled += 15)
        {
            input.Move(Input.Mouse, at - new Vector2(0, pulled));
            host.Run();
        }
        host.RunSeconds(0.5f);
        var place = view.Position;
        input.Release(Input.Mouse, at - new Vector2(0, 150));
        host.RunSeconds(1);
        Assert.InRange(Vector2.Distance(place, view.Position), 0, 1);
    }

    [Fact]
    public void PastItsEndAListIsEverHarderToPullButFollowsBack()
    {
        var view = Ui.Scroll(Ui.Column(10, Ui.Space(3000))).Size(400, 400).At(Align.Centre);
        Show(view);
        var (at, input) = (ScreenReader.Middle(view), World.Current.Input);
        input.Press(Input.Mouse, at);
        // ToArray runs the moves one after another, a frame each. Pulled by 60 the list gives more
        // than 50, by 600 between 120 and 160, by 3000 no more than 160. Going back by a mere 30
        // must then bring it below 130, so the way back doesn't follow the flat end of the curve.
        // The sign is turned because the position is negative past the start.
        var places = new[] { 60, 600, 3000, 2970 }.Select(pulled =>
        {
            input.Move(Input.Mouse, at + new Vector2(0, pulled));
            host.Run();
            return -view.Position.Y;
        }).ToArray();
        Assert.True(places is [> 50, > 120 and < 160, > 155 and <= 160, < 130], string.Join(' ', places));
        input.Release(Input.Mouse, at + new Vector2(0, 2970));
        host.RunSeconds(1);
        Assert.Equal(default, view.Position);
    }

    [Fact]
    public void TwoFingersPressTwoButtonsAndBelongToThem()
    {
        Button left = Button("left"), right = Button("right");
        Show(left.At(Align.Left), right.At(Align.Right));
        host.World.Input.Press(1, ScreenReader.Middle(left));
        host.World.Input.Press(2, ScreenReader.Middle(right));
        // The third finger comes down where no button is, so it must stay without an owner.
        host.World.Input.Press(3, new Vector2(640, 20));
        host.Run(1);
        Assert.Equal((ControlState.Pressed, ControlState.Pressed), (left.State, right.State));
        Assert.Equal([true, true, false], host.World.Input.Fingers.Select(finger => finger.Owner is not null));
        host.World.Input.Release(2, ScreenReader.Middle(right));
        // The first finger lifts far from the button it pressed, so "left" isn't clicked, while
        // the second lifts on its own button and clicks it.
        host.World.Input.Release(1, new Vector2(640, 600));
        host.Run(2);
        Assert.Equal(["right"], clicks);
    }

    [Fact]
    public void ATextFieldTakesWhatIsTypedAtItsCursor()
    {
        var field = Ui.Field("Name", mostCharacters: 8);
        var sent = "";
        field.Submitted += text => sent = text;
        Show(field.Size(500, 76).At(Align.Centre));
        // Nothing has the focus yet, so this text must go nowhere and not turn up in the field
        // later.
        host.World.Input.Type("lost");
        host.Run(1);
        host.Tap(field);
        Assert.True(host.World.Input.WantsText);
        // The emoji takes two chars in a string, but one Backspace must remove it whole and leave
        // "Corky". After Home, only three of the next characters fit in front of those five, as
        // eight is the limit: "Mr." and "Corky".
        Type("Corky😀");
        host.Press(Key.Backspace);
        host.Press(Key.Home);
        Type("Mr. Much");
        host.Press(Key.Enter);
        Assert.Equal(("Mr.Corky", "Mr.Corky"), (field.Text, sent));
        Assert.False(host.World.Input.WantsText);

        void Type(string typed)
        {
            host.World.Input.Type(typed);
            host.Run(1);
        }
    }

    /// <summary>Else he would add to it unseen.</summary>
    [Fact]
    public void WhoFindsATextInHisFieldSeesItAndGoesOnBehindIt()
    {
        var field = Ui.Field("Name");
        field.Text = "Corky";
        World.Current.Scenes.Place(Ui.Screen("Screen", field.Size(500, 76).At(Align.Centre)));
        Focus.Set(field);
        host.Run(3);
        // A shift of zero means the text isn't pushed out of sight, and the caret must stand some
        // way in, behind the word.
        Assert.Equal(0, field.Label.Rect.Shift.X);
        Assert.InRange(field.Caret!.Rect.Position.X, 40, 200);
    }

    [Fact]
    public void KeysReachOnlyWhatAFingerCouldTouch()
    {
        Show(Button("below").At(Align.Left));
        host.Press(Key.Tab);
        host.Press(Key.Enter);
        World.Current.Scenes.Place(Ui.Screen("Popup", Ui.Veil(), Button("popup").At(Align.Centre)));
        // An empty screen above the popup must not keep the keys from it.
        World.Current.Scenes.Place(Ui.Screen("AbovePopup"));
        host.Run(2);
        // The focus was on "below", which now lies under the veil, so this Enter must click
        // nothing. Tab then has to find the popup's button.
        host.Press(Key.Enter);
        host.Press(Key.Tab);
        host.Press(Key.Enter);
        Assert.Equal(["below", "popup"], clicks);
    }
}
