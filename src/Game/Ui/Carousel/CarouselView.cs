using System.Numerics;

namespace TinAndThread;

/// <summary>Pages to swipe through, one at a time; left alone it turns them itself.</summary>
public sealed class CarouselView : Component, IDragged
{
    public required CarouselContainer container;
    public CarouselPoints? points;

    /// <summary>So much of a page the finger must move to turn it.</summary>
    public float swipeThrustHold = 0.1f;

    /// <summary>Seconds of rest before the next page comes by itself; 0 never.</summary>
    public float autoSwap = 4;
    public float speed = 0.2f;
    public Action? OnIndexChange, OnMoveEnded;

    Finger? finger;
    float pressPos, size, lerpTimer, endPos, pos, lastPos, startPos, autoTimer;
    bool dragged, moving;

    /// <summary>Shakes the end of a move, for so many seconds.</summary>
    (Func<float, float> At, float Length)? endingMovementCurve;
    float currentSpeed;
    int itemCount, currentId;

    public int CurrentId => currentId;
    public int ComputedEndPos => PlaceOf(currentId);
    int Along => (int)container.axis;

    /// <summary>To be called when pages came or went.</summary>
    public void Reset()
    {
        dragged = moving = false;
        autoTimer = autoSwap;
        container.Reset();
        if (container.Count != itemCount)
        {
            itemCount = container.Count;
            points?.Reset(itemCount, GoToSmooth);
        }
        GoTo(Math.Min(currentId, itemCount - 1));
    }

    /// <summary>At once.</summary>
    public void GoTo(int value)
    {
        currentId = value;
        lerpTimer = 0;
        endPos = pos = lastPos = startPos = PlaceOf(value);
        Show();
        Select();
        currentSpeed = speed;
    }

    public void GoToSmooth(int value)
    {
        (moving, currentId, lerpTimer, startPos, endPos) = (true, value, 0, pos, PlaceOf(value));
        Select();
    }

    public void GoToSmoothWithEnding(int value, Func<float, float> curve, float length, float speed)
    {
        GoToSmooth(value);
        (endingMovementCurve, currentSpeed) = ((curve, length), speed);
    }

    bool IDragged.WantsDrag(Vector2 moved) => MathF.Abs(moved[Along]) > MathF.Abs(moved[1 - Along]);

    void IDragged.OnDragBegan(Finger finger)
    {
        if (endingMovementCurve is not null) return;
        (this.finger, pressPos, size) = (finger, finger.Start[Along], MathF.Max(1, container.GetScreenSize()[Along]));
        dragged = moving = true;
        lerpTimer = 0;
    }

    void IDragged.OnDragged(Finger finger) { }

    void IDragged.OnDragEnded(Finger finger)
    {
        // A page that was not turned glides back from where the finger left it.
        if (dragged) (lastPos, lerpTimer) = (pos, 0);
        dragged = false;
    }

    protected override void OnCreated() => currentSpeed = speed;

    protected override void OnFrame()
    {
        if (itemCount < 2) return;
        if (moving) Move();
        else if (autoSwap > 0 && (autoTimer -= Clock.Delta) <= 0) GoToSmooth((currentId + 1) % itemCount);
    }

    void Move()
    {
        lerpTimer += Clock.Delta;
        var time = lerpTimer * currentSpeed;
        var progress = Math.Clamp(time, 0, 1);
        pos = lastPos = endingMovementCurve is { } ending
            ? startPos + progress * (endPos - startPos) + ending.At(time)
            : progress >= 1 ? endPos : lastPos + progress * (endPos - lastPos);
        if (dragged && finger is not null) Follow((finger.Position[Along] - pressPos) / size * (container.inversed ? -1 : 1));
        Show();
        if (endingMovementCurve is { } curve ? time >= curve.Length : pos == endPos && !dragged) End();
    }

    void Follow(float drag)
    {
        pos -= drag;
        if (MathF.Abs(drag) <= swipeThrustHold) return;
        lastPos = pos;
        if (currentId < itemCount || drag > 0) OnSwipeComplete(drag);
        else lerpTimer = 0;
    }

    void OnSwipeComplete(float drag)
    {
        dragged = false;
        lastPos = pos;
        if (drag != 0)
        {
            lerpTimer = 0;
            var next = Math.Clamp(currentId + (drag > 0 != container.inversed ? -1 : 1), 0, itemCount - 1);
            if (next != currentId) points?.SetSelected(next);
            currentId = next;
            endPos = PlaceOf(next);
        }
        OnIndexChange?.Invoke();
    }

    void End()
    {
        (pos, moving, autoTimer, endingMovementCurve) = (endPos, false, autoSwap, null);
        Show();
        OnMoveEnded?.Invoke();
        currentSpeed = speed;
    }

    void Select()
    {
        points?.SetSelected(currentId);
        OnIndexChange?.Invoke();
    }

    void Show() => container.MoveTo(-pos);
    int PlaceOf(int page) => container.inversed ? -page : page;
}
