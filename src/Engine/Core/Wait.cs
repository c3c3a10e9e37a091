namespace Engine;

/// <summary>What routines wait for. A value is good for one wait.</summary>
public static class Wait
{
    public static IWait Seconds(float seconds)
    {
        var clock = World.Current.Clock;
        var end = clock.Time + seconds;
        return new Condition(() => clock.Time >= end);
    }

    /// <summary>Seconds that neither slow motion nor a pause of the game changes.</summary>
    public static IWait RealSeconds(float seconds)
    {
        var clock = World.Current.Clock;
        var end = clock.UnscaledTime + seconds;
        return new Condition(() => clock.UnscaledTime >= end);
    }

    public static IWait Until(Func<bool> condition) => new Condition(condition);
    public static IWait While(Func<bool> condition) => new Condition(() => !condition());

    sealed class Condition(Func<bool> isDone) : IWait
    {
        public bool IsDone => isDone();
    }
}
