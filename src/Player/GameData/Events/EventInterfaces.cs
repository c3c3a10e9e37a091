namespace TinAndThread;

/// <summary>An event that is played for energy.</summary>
public interface IEnergyEvent
{
    EnergyConfig Energy { get; }
    AdsRefill? RefillAd { get; }
    GameEventType EventType { get; }
    bool IsEnding { get; }
    bool IsCurrentGameplayRunning();
    int GetInternalId();
}

/// <summary>One of several events of a kind that take turns.</summary>
public interface ICategorizedEvent
{
    GameEventType GetEventType();
    int Category { get; }
    int CategoryCount { get; }
}

/// <summary>An event that may have a number of tries.</summary>
public interface ITryEventData
{
    GameEventType GetEventType();
    ItemData? TryResource { get; }
    int TryCount { get; }

    /// <summary>With those that friends of the house get on top.</summary>
    int MostTries => TryCount + (UserInfo.Get()?.VipManager.GetTriesBoost(GetEventType()) ?? 0);
}
