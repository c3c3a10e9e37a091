using System.Numerics;

namespace TinAndThread.Tests;

public class InputManagerTests
{
    readonly World world = new();

    void Place(bool manyFingers) => world.Scenes.Place(new SceneObject("input", new InputManager { enableMultiTouch = manyFingers }));

    InputType Step()
    {
        world.Step(0.02);
        return InputManager.GetInputEvent().inputType;
    }

    [Fact]
    public void OneFingerIsFollowedFromPressToRelease()
    {
        Place(manyFingers: false);
        world.Input.Press(3, new Vector2(10, 20));
        Assert.Equal(InputType.Press, Step());
        Assert.Equal(new Vector3(10, 20, 0), InputManager.GetInputEvent().position);
        Assert.Empty(InputManager.GetInputEvents());
        world.Input.Fingers[0].Owner = "a button that it slides on to";
        Assert.Equal(InputType.Move, Step());
        Assert.False(InputManager.IsPointerOverUIElement());
        world.Input.Release(3, new Vector2(11, 20));
        Assert.Equal(InputType.Release, Step());
        Assert.Equal(InputType.None, Step());
        Assert.Equal(default, InputManager.GetInputEvent().position);
    }

    [Fact]
    public void WhenTheFirstFingerLeavesTheOtherTakesItsPlace()
    {
        Place(manyFingers: true);
        world.Input.Press(1, new Vector2(1, 1));
        world.Input.Press(2, new Vector2(2, 2));
        Step();
        Assert.Equal([1, 2], InputManager.GetInputEvents().Select(finger => finger.inputId));
        world.Input.Release(1, new Vector2(1, 1));
        Assert.Equal(InputType.Release, Step());
        Assert.Equal(InputType.Move, Step());
        Assert.Equal(2, InputManager.GetInputEvent().position.X);
    }

    [Fact]
    public void TheBackKeyActsOnceAPress()
    {
        Place(manyFingers: false);
        var times = 0;
        InputManager.ReturnPressed += () => times++;
        world.Input.Press(Key.Back);
        Step();
        Step();
        Assert.Equal(1, times);
    }
}
