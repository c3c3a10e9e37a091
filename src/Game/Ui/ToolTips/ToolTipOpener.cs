using System.Numerics;

namespace TinAndThread;

/// <summary>Opens the tooltip of what its handler shows.</summary>
public class ToolTipOpener : Component
{
    /// <summary>When none is set, the handler on the same object.</summary>
    public Component? handlerObj;

    protected IToolTipHandler? Handler => handlerObj as IToolTipHandler ?? Get<IToolTipHandler>();

    public void Open(Vector2 pressPosition)
    {
        if (Handler is not { } handler) return;
        if (handler.Icon is not { } icon) Open(pressPosition, handler.IconSprite);
        else if (handler.ToolTipCondition)
            handler.ToolTip?.Open(pressPosition, Target(handler, pressPosition), handler.NameKey, handler.DescKey, icon, handler.HasOutline, handler.Rarity);
    }

    public void Open(Vector2 pressPosition, Picture? sprite)
    {
        if (Handler is { ToolTipCondition: true } handler)
            handler.ToolTip?.Open(pressPosition, Target(handler, pressPosition), handler.NameKey, handler.DescKey, sprite, handler.HasOutline, handler.Rarity);
    }

    /// <summary>Tooltips lie on the window, so a place in the scene is one there too.</summary>
    static Vector2 Target(IToolTipHandler handler, Vector2 pressPosition) =>
        handler is { RefCamera: { } camera, IconTransform: { } place } and not UiBehaviour ? camera.ToScreen(place.WorldPosition) : pressPosition;
}

public class ClickToolTipOpener : ToolTipOpener, IClicked
{
    void IClicked.OnClicked(Finger finger) => OnPointerClick(finger.Position);

    public virtual void OnPointerClick(Vector2 pressPosition) => Open(pressPosition);
}

/// <summary>Also does what its button does.</summary>
public sealed class ButtonToolTipOpener : ClickToolTipOpener
{
    public required Button button;

    public override void OnPointerClick(Vector2 pressPosition)
    {
        button.Click();
        base.OnPointerClick(pressPosition);
    }
}

/// <summary>Opens after a while under the finger, which then clicks nothing any more.</summary>
public sealed class HoldToolTipOpener : ToolTipOpener, IPressed
{
    public float holdTime = 1.5f;
    Finger? finger;
    Vector2 holdPos;
    float holdTimer;

    /// <summary>Lies over a button whose taps do something else.</summary>
    public static void Cover(Button button, Component handler) =>
        button.Object.Add(Ui.Make(new TouchArea(), [], new HoldToolTipOpener { handlerObj = handler, holdTime = 0.5f }).Fill().Object);

    public void OnPressed(Finger finger)
    {
        (this.finger, holdTimer, holdPos) = (finger, 0, finger.Position);
        Object.GetInParents<Button>()?.OnPressed(finger);
    }

    public void OnReleased(Finger finger)
    {
        this.finger = null;
        Object.GetInParents<Button>()?.OnReleased(finger);
    }

    public void OnSlid(Finger finger, bool isOver)
    {
        if (!isOver) this.finger = null;
        Object.GetInParents<Button>()?.OnSlid(finger, isOver);
    }

    protected override void OnFrame()
    {
        if (finger is null) return;
        holdTimer += Clock.UnscaledDelta;
        if (holdTimer <= holdTime) return;
        if (Handler is { ToolTipCondition: true }) finger.Owner = this;
        Open(holdPos);
        finger = null;
    }
}

/// <summary>For a thing in the scene that can be tapped.</summary>
public sealed class RendererClickToolTipOpener : ToolTipOpener
{
    protected override void OnStarted()
    {
        if (Get<RendererButton>() is { } button) button.OnClick += () => Open(World.Current.Input.Pointer);
    }
}
