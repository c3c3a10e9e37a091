using System.Collections;

namespace Engine;

/// <summary>Something that a routine can wait for; asked once a frame.</summary>
public interface IWait
{
    bool IsDone { get; }
}

/// <summary>
/// A method that goes on over several frames. It may wait for: null (the next frame), an <see cref="IWait"/>
/// (see <see cref="Wait"/>, loads, other routines) or another iterator, which it then runs as its own part.
/// </summary>
public sealed class Routine(Component owner, IEnumerator steps) : IWait
{
    readonly Stack<IEnumerator> running = new([steps]);
    IWait? wait;
    bool isStepping;

    public bool IsDone { get; private set; }

    internal void Begin()
    {
        World.Current.Life.Add(this);
        Advance();
    }

    internal void Step()
    {
        if (IsDone || isStepping || wait is { IsDone: false }) return;
        Advance();
    }

    /// <summary>Ends it, together with what it waits for. Finally blocks run.</summary>
    public void Stop()
    {
        if (IsDone) return;
        End();
        (wait as Routine)?.Stop();
        if (!isStepping) DisposeSteps();
    }

    void Advance()
    {
        isStepping = true;
        try
        {
            while (!IsDone)
            {
                if (!running.Peek().MoveNext())
                {
                    (running.Pop() as IDisposable)?.Dispose();
                    if (running.Count > 0) continue;
                    End();
                    return;
                }
                if (IsDone) break;
                switch (running.Peek().Current)
                {
                    case null: wait = null; return;
                    case IWait { IsDone: true }: continue;
                    case IWait next: wait = next; return;
                    case IEnumerator part: running.Push(part); continue;
                    case var other: throw new InvalidOperationException($"A routine cannot wait for {other}.");
                }
            }
            DisposeSteps();
        }
        catch (Exception fault)
        {
            End();
            Log.Error(fault, owner.ToString());
            DisposeSteps();
        }
        finally { isStepping = false; }
    }

    void End()
    {
        IsDone = true;
        owner.Ended(this);
    }

    void DisposeSteps()
    {
        while (running.TryPop(out var part)) (part as IDisposable)?.Dispose();
    }
}
