namespace Engine;

/// <summary>One state of an <see cref="Animator"/>: a clip and the ways that lead out of it.</summary>
public sealed class AnimatorState(string name, Clip? clip = null)
{
    public string Name => name;
    public Clip? Clip => clip;

    /// <summary>Free for the game, to recognise states in callbacks.</summary>
    public int Tag { get; init; }
    public float Speed { get; init; } = 1;
    public IReadOnlyList<Transition> Transitions { get; init; } = [];
}

/// <summary>
/// A way to another state. It is taken when its trigger is set, its condition holds and, if asked for, the clip has ended.
/// </summary>
public sealed record Transition(string To, string? Trigger = null, Func<Animator, bool>? When = null, bool AfterClip = false);
