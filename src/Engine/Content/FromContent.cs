namespace Engine;

/// <summary>What is read from the content when it is first needed, and then shared by all games of the program until <see cref="Content.ReadAnew"/>.</summary>
public sealed class FromContent<T>
{
    readonly Func<T> read;
    volatile Lazy<T> value;

    public FromContent(Func<T> read)
    {
        (this.read, value) = (read, new(read));
        Content.HasChanged += () => value = value.IsValueCreated ? Renewed(value.Value) : new(read);
    }

    public T Value => value.Value;

    /// <summary>Games that run have to go on while a file is damaged.</summary>
    Lazy<T> Renewed(T last) => new(() =>
    {
        try { return read(); }
        catch (Exception fault)
        {
            Log.Error(fault.Message);
            return last;
        }
    });
}
