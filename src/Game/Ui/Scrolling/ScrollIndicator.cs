using System.Numerics;

namespace TinAndThread;

/// <summary>Arrows at the ends of a scroll view behind which there is more; held, they scroll.</summary>
public sealed class ScrollIndicator : ScrollBar
{
    const float ArrowSize = 54, Speed = 1400;

    public required SceneObject min, max;

    /// <summary>So near to an end its arrow goes.</summary>
    public float margin = 0.01f;

    /// <summary>The longer it is, the slower an arrow scrolls.</summary>
    public required RectTransform itemContainer;
    public float buttonScrollSpeed = 1;
    bool minPressed, maxPressed;

    /// <summary>A bar between two arrows, to stand under a list that is read across.</summary>
    public static StackLayout Across(ScrollView view)
    {
        var (min, max, handle) = (Arrow(), Arrow(), Ui.Piece(Kit.ScrollHandle).Fill(2));
        max.Icon!.IsMirrored = true;
        var bar = Ui.Make(new ScrollIndicator { View = view, Handle = handle, IsAcross = true, min = min.Object, max = max.Object, itemContainer = view.Content, buttonScrollSpeed = Speed },
            [handle], new Image { Piece = Kit.ScrollTrack, TakesFingers = true, Reach = 16 });
        Hold(min, -1, bar.OnMinPressed, bar.OnMinReleased);
        Hold(max, 1, bar.OnMaxPressed, bar.OnMaxReleased);
        return Ui.Row(20, Ui.Row(0, min).Size(ArrowSize, ArrowSize), bar.Height(18).Wide(), Ui.Row(0, max).Size(ArrowSize, ArrowSize));

        static Button Arrow() => Ui.RoundButton("nav-back", Look.Way, size: ArrowSize);

        // The first step comes by itself: a key lets go at once.
        void Hold(Button arrow, int way, Action pressed, Action released)
        {
            var held = RepeatButton.On(arrow);
            var step = new Vector2(way * Speed * held.initialTriggerDelay, 0);
            held.SetOnButtonActionCallback(isRepeat =>
            {
                if (!isRepeat) view.GlideTo(view.Position + step);
                else
                {
                    view.Halt();
                    pressed();
                }
            });
            held.SetOnButtonReleasedCallback(released);
        }
    }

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
