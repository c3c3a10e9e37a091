namespace Engine;

/// <summary>What is read from the content when it is first needed, and then shared by all games of the program until <see cref="Content.ReadAnew"/>.</summary>
public sealed class FromContent<T> where T : class
{
    readonly Func<T> read;
    volatile Lazy<T> value;
    T? last;

    public FromContent(Func<T> read)
    {
        (this.read, value) = (read, new(Read));
        Content.HasChanged += () => value = new(Read);
    }

    public T Value => value.Value;

    /// <summary>While a file is damaged, games go on with what they had.</summary>
    T Read()
    {
        try { return last = read(); }
        catch (Exception fault) when (last is not null)
        {
            Log.Error(fault.Message);
            return last;
        }
    }
}
