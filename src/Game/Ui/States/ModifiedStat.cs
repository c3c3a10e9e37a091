namespace TinAndThread;

/// <summary>A value of a unit, marked while the shared level raises it.</summary>
public sealed class ModifiedStat : MultiStateUI
{
    public enum Type { BASIC, LINKED_LVL }

    /// <summary>By <see cref="Type"/>.</summary>
    public State[] states = [new(), new()];

    public void SetState(Type type) => ChangeState(states[(int)type]);
}
