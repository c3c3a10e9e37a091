using System.Collections;

namespace TinAndThread;

/// <summary>
/// Lets a component keep up with what happens elsewhere: <c>Hears</c> calls it with the news, <c>Follow</c> shows a value as it changes.
/// Begun in OnEnabled, both rest while the component is hidden. Begun anywhere else, <c>Hears</c> also hears while it is hidden, and
/// <c>Follow</c> ends as soon as it is. Nothing has to be taken back.
/// </summary>
public static class KeepingUp
{
    /// <summary>Seconds after which a value is looked at even without news: time itself tells nobody.</summary>
    const float LongestWait = 1;

    /// <summary>Calls with each such message that is still to come.</summary>
    /// <param name="alsoLast">And at once with the last one, for whoever may come too late.</param>
    public static void Hears<T>(this Component component, ReadOnlySpan<Notification.Type> types, Action<T> listener, bool alsoLast = false) where T : Notification
    {
        if (NotificationManager.GetInstance() is not { } bus) return;
        foreach (var type in types)
        {
            bus.AddListener(type, Hear, ignorePreviousNotifications: !alsoLast);
            component.AtEnd(() => bus.RemoveListener(type, Hear));
        }

        void Hear(Notification news)
        {
            if (news is T expected) NotificationManager.Tell(listener, expected, component);
        }
    }

    /// <summary>For whoever only wants to draw anew.</summary>
    public static void Hears(this Component component, ReadOnlySpan<Notification.Type> types, Action listener) => component.Hears(types, (Notification _) => listener());

    /// <summary>
    /// Shows a value now, and again when it has become another. It is looked at after any news, and once a second, so it should be at hand.
    /// A number, a text or a tuple of them will do; a list that has grown is still the same list.
    /// </summary>
    public static Routine Follow<T>(this Component component, Func<T> read, Action<T> show)
    {
        return component.StartRoutine(Steps());

        IEnumerator Steps()
        {
            var (pause, shown) = (new Pause(), read());
            show(shown);
            while (true)
            {
                yield return pause.Begin();
                var now = read();
                if (!EqualityComparer<T>.Default.Equals(now, shown)) show(shown = now);
            }
        }
    }

    /// <summary>Used again and again: it is asked every frame, on every page.</summary>
    sealed class Pause : IWait
    {
        int told;
        double end;

        static int Told => NotificationManager.GetInstance()?.Told ?? 0;
        static double Time => World.Current.Clock.Time;

        public bool IsDone => Told != told || Time >= end;

        public Pause Begin()
        {
            (told, end) = (Told, Time + LongestWait);
            return this;
        }
    }
}
