using System.Numerics;

namespace Engine;

/// <summary>Told when a finger goes down on it and when that finger leaves it in any way.</summary>
public interface IPressed
{
    void OnPressed(Finger finger);
    void OnReleased(Finger finger);

    /// <summary>The pressing finger slid off it, or came back.</summary>
    void OnSlid(Finger finger, bool isOver) { }
}

/// <summary>Told when a finger went down and up on it without dragging anything.</summary>
public interface IClicked
{
    void OnClicked(Finger finger);
}

/// <summary>Follows a finger that moves after it went down on it or on something inside it.</summary>
public interface IDragged
{
    /// <summary>Asked once the finger has moved far enough; false leaves the movement to what lies around it.</summary>
    bool WantsDrag(Vector2 moved);
    void OnDragBegan(Finger finger);
    void OnDragged(Finger finger);
    void OnDragEnded(Finger finger);
}

/// <summary>Told when the mouse comes and goes.</summary>
public interface IHovered
{
    void OnHovered(bool isOver);
}

/// <summary>Takes the wheel; false leaves it to what lies around it.</summary>
public interface IScrolled
{
    bool OnScrolled(Vector2 wheel);
}
