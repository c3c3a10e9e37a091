namespace TinAndThread;

/// <summary>Counts the moons that have opened and that the player hasn't looked at.</summary>
public sealed class EventDifficultyBadge : Badge
{
    public static int ComputeValue(EventData eventData)
    {
        var levels = ((IDifficultyEvent)eventData).Difficulties;
        return Enumerable.Range(0, levels.Count).Count(i => levels[i] is { Available: true, HasUnlockCondition: true } && !IDifficultyEvent.Difficulty.HasBeenSeen(eventData, i));
    }

    public void Show(EventData eventData) => UpdateText(ComputeValue(eventData));
}
