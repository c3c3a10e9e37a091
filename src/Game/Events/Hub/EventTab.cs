namespace TinAndThread;

/// <summary>A tab without events is dim, but can be looked at.</summary>
public sealed class EventTab : Tab
{
    public enum State { BASIC, LOCKED }

    const float Dim = 0.5f;

    /// <summary>None shows all.</summary>
    public IReadOnlyList<EventData.EventState>? States { get; set; }
    public EventList.Category? Category { get; set; }

    /// <summary>How far its tickets were left.</summary>
    public float Scrolled { get; set; }

    public void SetState(State state) => this.Group().Opacity = state == State.LOCKED ? Dim : 1;
}
