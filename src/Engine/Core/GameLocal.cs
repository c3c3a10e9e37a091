namespace Engine;

/// <summary>A static slot that holds one value per running game, so that games side by side (as in tests) share nothing.</summary>
public sealed class GameLocal<T>(Func<T> create)
{
    readonly int slot = GameLocalSlots.Next();

    public T Value
    {
        get => (T)(World.Current.Local(slot) ?? (Value = create()))!;
        set => World.Current.SetLocal(slot, value);
    }
}

static class GameLocalSlots
{
    static int used = -1;
    public static int Next() => Interlocked.Increment(ref used);
}
