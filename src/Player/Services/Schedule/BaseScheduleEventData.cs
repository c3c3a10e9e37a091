namespace TinAndThread;

/// <summary>What an occurrence is about.</summary>
public abstract class BaseScheduleEventData
{
    public abstract bool Equals(BaseScheduleEventData? other);
}
