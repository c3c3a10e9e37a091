namespace Engine;

/// <summary>A component that is stepped with the tweens: after routines, before late steps.</summary>
interface IMoving
{
    bool IsRunning { get; }
    void Move();
}
