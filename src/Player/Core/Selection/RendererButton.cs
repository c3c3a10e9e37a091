namespace TinAndThread;

/// <summary>A thing in the scene that can be tapped like a button.</summary>
public sealed class RendererButton : Component
{
    /// <summary>Others decide what a tap is and call <see cref="Click"/>.</summary>
    public bool customTrigger;

    public event Action? OnClick;
    bool isPressed;

    public void Click() => OnClick?.Invoke();

    protected override void OnFrame()
    {
        if (customTrigger || World.Current.Input.Fingers is not [var finger, ..]) return;
        if (finger.Phase == FingerPhase.Began) isPressed = finger.Owner is null && IsUnder(finger);
        if (!finger.HasEnded || !isPressed) return;
        isPressed = false;
        if (finger.Phase == FingerPhase.Ended && IsUnder(finger)) Click();
    }

    /// <summary>What lies in front of it takes the tap.</summary>
    bool IsUnder(Finger finger) => Camera.Main?.Pick(finger.Position)?.Object.GetInParents<RendererButton>() == this;
}
