using System.Numerics;

namespace Engine;

public enum Key { Back, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, Space, F1, F2, F3, F4, D0, D1, D2, D3, D4, D5, D6, D7, D8, D9, P, W, A, S, D, Q, R, F, SecondButton }

/// <summary>
/// What the player's hands do. Hosts and scripted taps report to it the same way; the game reads one settled state a frame.
/// </summary>
public sealed class Input
{
    /// <summary>The mouse, with or without a pressed button.</summary>
    public const int Mouse = 0;

    readonly Queue<Report> reports = new();
    readonly List<Finger> fingers = [];
    readonly HashSet<Key> pressed = [], held = [];

    internal Input(World world)
    {
        world.Every(FramePhase.Input, Step);
        world.PauseChanged += isPaused =>
        {
            if (isPaused) LetGo();
        };
    }

    public IReadOnlyList<Finger> Fingers => fingers;

    /// <summary>Where the mouse is, or the finger that has been down for longest.</summary>
    public Vector2 Pointer { get; private set; }
    public Vector2 Scroll { get; private set; }

    /// <summary>Characters typed since the last frame.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>Asks the host for the on-screen keyboard or the input method while a text field has the focus.</summary>
    public bool WantsText { get; set; }

    /// <summary>When off, a second finger is ignored until the first one has left.</summary>
    public bool TakesSeveralFingers { get; set; } = true;

    /// <summary>It went down in this frame, or repeats itself.</summary>
    public bool IsPressed(Key key) => pressed.Contains(key);
    public bool IsHeld(Key key) => held.Contains(key);

    public void Press(int finger, Vector2 at) => Add(finger, FingerPhase.Began, () =>
    {
        if (!TakesSeveralFingers && fingers.Exists(static other => !other.HasEnded)) return;
        fingers.Add(new Finger(finger, at));
        Point(finger, at);
    });

    public void Move(int finger, Vector2 to) => Add(finger, FingerPhase.Held, () =>
    {
        Point(finger, to);
        // Where the mouse hurries after a click is no part of it.
        if (Find(finger) is { HasEnded: false } held) held.MoveTo(to);
    });

    public void Release(int finger, Vector2 at, bool cancelled = false) => Add(finger, FingerPhase.Ended, () =>
    {
        if (Find(finger) is not { } ended) return;
        ended.MoveTo(at);
        ended.Phase = cancelled ? FingerPhase.Cancelled : FingerPhase.Ended;
    });

    public void Press(Key key) => Add(-1, FingerPhase.Held, () =>
    {
        pressed.Add(key);
        held.Add(key);
    });

    public void Release(Key key) => Add(-1, FingerPhase.Held, () => held.Remove(key));
    public void Type(string text) => Add(-1, FingerPhase.Held, () => Typed += text);
    public void Turn(Vector2 wheel) => Add(-1, FingerPhase.Held, () => Scroll += wheel);

    /// <summary>Nobody will hear what is released: the window is hidden, or another pair of hands takes over.</summary>
    internal void LetGo() => Add(-1, FingerPhase.Held, () =>
    {
        foreach (var finger in fingers.Where(static finger => !finger.HasEnded)) finger.Phase = FingerPhase.Cancelled;
        held.Clear();
    });

    void Add(int finger, FingerPhase phase, Action apply) => reports.Enqueue(new Report(finger, phase, apply));

    void Point(int finger, Vector2 at)
    {
        if (finger == Mouse || finger == fingers.Find(static other => !other.HasEnded)?.Id) Pointer = at;
    }

    Finger? Find(int id) => fingers.Find(finger => finger.Id == id);

    void Step()
    {
        fingers.RemoveAll(static finger => finger.HasEnded);
        foreach (var finger in fingers) finger.Rest();
        pressed.Clear();
        Typed = "";
        Scroll = default;
        while (reports.TryPeek(out var report) && !MustWait(report)) reports.Dequeue().Apply();
    }

    /// <summary>A quick tap keeps one frame for its press and one for its release, or nobody would see it.</summary>
    bool MustWait(Report report) => (Find(report.Finger), report.Phase) switch
    {
        ({ Phase: FingerPhase.Began }, FingerPhase.Ended) => true,
        ({ HasEnded: true }, FingerPhase.Began) => true,
        _ => false,
    };

    readonly record struct Report(int Finger, FingerPhase Phase, Action Apply);
}
