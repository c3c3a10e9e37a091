namespace Engine;

/// <summary>A component that is stepped with the tweens: after routines, before late steps.</summary>
public abstract class MovingComponent : Component, IMoving
{
    protected abstract void OnMotion();

    /// <summary>Overriding methods call this one.</summary>
    protected override void OnEnabled() => MotionSystem.Current.Add(this);

    void IMoving.Move() => OnMotion();
}
