namespace Engine;

/// <summary>Fades or blocks everything below it as one.</summary>
public sealed class CanvasGroup : UiBehaviour, IChannelOwner
{
    const float FadeTime = 0.17f;

    bool isInteractable = true;

    public float Opacity { get; set; } = 1;

    /// <summary>False lets fingers through to what lies behind.</summary>
    public bool BlocksInput { get; set; } = true;

    /// <summary>False shows all controls below as disabled.</summary>
    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            if (isInteractable == value) return;
            isInteractable = value;
            if (Object is null) return;
            foreach (var control in Object.All<Control>()) control.Refresh();
        }
    }

    /// <summary>For each frame: a step towards being seen, or not.</summary>
    public void Fade(bool isSeen)
    {
        var (wanted, step) = (isSeen ? 1 : 0, Clock.UnscaledDelta / FadeTime);
        if (Opacity != wanted) Opacity += Math.Clamp(wanted - Opacity, -step, step);
    }

    protected override void OnAttached() => Rect.Group = this;

    (Func<float> Get, Action<float> Set)? IChannelOwner.FindChannel(string name) =>
        name == "a" ? (() => Opacity, value => Opacity = value) : null;
}
