namespace TinAndThread;

/// <summary>Arrows at the ends of a scroll view behind which there is more; held, they scroll.</summary>
public sealed class ScrollIndicator : ScrollBar
{
    public required SceneObject min, max;

    /// <summary>So near to an end its arrow goes.</summary>
    public float margin = 0.01f;

    /// <summary>The longer it is, the slower an arrow scrolls.</summary>
    public required RectTransform itemContainer;
    public float buttonScrollSpeed = 1;
    bool minPressed, maxPressed;

    bool IsPastMin => Value > margin;
    bool IsBeforeMax => Value < 1 - margin && View.Farthest[IsAcross ? 0 : 1] > 0;

    public void OnMinPressed() => minPressed = true;
    public void OnMinReleased() => minPressed = false;
    public void OnMaxPressed() => maxPressed = true;
    public void OnMaxReleased() => maxPressed = false;

    public void CheckIndicator()
    {
        (min.IsActive, max.IsActive) = (IsPastMin, IsBeforeMax);
        (minPressed, maxPressed) = (minPressed && IsPastMin, maxPressed && IsBeforeMax);
    }

    protected override void OnStarted()
    {
        View.Scrolled += () => { if (IsRunning) CheckIndicator(); };
        CheckIndicator();
    }

    protected override void OnNeedChanged(bool isNeeded) => CheckIndicator();

    protected override void OnFrame()
    {
        var step = buttonScrollSpeed * Clock.Delta / MathF.Max(1, itemContainer.Size[IsAcross ? 0 : 1]);
        if (minPressed && IsPastMin) Value -= step;
        else if (maxPressed && IsBeforeMax) Value += step;
    }
}
