namespace TinAndThread;

/// <summary>Acts when it is pressed and goes on, faster and faster, while it is held.</summary>
public sealed class RepeatButton : Component, IPressed
{
    public float initialTriggerDelay = 0.3f, finalTriggerDelay = 0.1f;

    /// <summary>Over so many hits the curve leads from the first delay to the last.</summary>
    public int hitsBeforeFinalTriggerDelay = 10;
    public Func<float, float> triggerDelayCurve = static _ => 0;

    Action<bool>? onButtonActionCallback;
    Action? onButtonReleasedCallback;
    Finger? pointerData;
    double lastTrigger;
    float curTriggerDelay;
    int hitCount;

    public Button? ButtonComp => field ??= Object.GetInParents<Button>();

    /// <summary>Lies over a button and shares its presses with it.</summary>
    public static RepeatButton On(Button button)
    {
        var repeat = Ui.Make(new TouchArea(), [], new RepeatButton()).Fill();
        button.Object.Add(repeat.Object);
        button.Clicked += repeat.Get<RepeatButton>()!.OnClicked;
        return repeat.Get<RepeatButton>()!;
    }

    /// <summary>Told false for the first hit of a press and true for those that follow.</summary>
    public void SetOnButtonActionCallback(Action<bool>? callback) => onButtonActionCallback = callback;
    public void SetOnButtonReleasedCallback(Action? callback) => onButtonReleasedCallback = callback;

    public void SetInteractable(bool interactable)
    {
        if (!interactable && pointerData is not null) Interrupt();
        if (ButtonComp is { } button) button.IsInteractable = interactable;
        IsEnabled = interactable;
    }

    public void Interrupt() => OnPointerUp();

    public void OnPointerDown(Finger finger)
    {
        if (!IsRunning || ButtonComp?.IsInteractable == false) return;
        (pointerData, curTriggerDelay) = (finger, initialTriggerDelay);
        Hit(isRepeat: false);
    }

    /// <summary>A finger has done its work before it clicks; a key only clicks.</summary>
    void OnClicked()
    {
        if (!IsRunning || World.Current.Input.Fingers.Count > 0) return;
        onButtonActionCallback?.Invoke(false);
        onButtonReleasedCallback?.Invoke();
    }

    public void OnPointerUp()
    {
        if (pointerData is null) return;
        (pointerData, lastTrigger, hitCount) = (null, 0, 0);
        if (IsRunning) onButtonReleasedCallback?.Invoke();
    }

    void IPressed.OnPressed(Finger finger)
    {
        ButtonComp?.OnPressed(finger);
        OnPointerDown(finger);
    }

    void IPressed.OnReleased(Finger finger)
    {
        ButtonComp?.OnReleased(finger);
        OnPointerUp();
    }

    protected override void OnFrame()
    {
        if (pointerData is null || Clock.RealTime - lastTrigger < curTriggerDelay) return;
        curTriggerDelay = initialTriggerDelay + (finalTriggerDelay - initialTriggerDelay) * triggerDelayCurve((float)hitCount / hitsBeforeFinalTriggerDelay);
        Hit(isRepeat: true);
    }

    protected override void OnDisabled() => OnPointerUp();

    void Hit(bool isRepeat)
    {
        lastTrigger = Clock.RealTime;
        hitCount++;
        onButtonActionCallback?.Invoke(isRepeat);
    }
}
