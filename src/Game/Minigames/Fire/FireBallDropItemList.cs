namespace TinAndThread;

/// <summary>What is thrown in, one kind after the other. The last one has no end.</summary>
sealed class FireBallDropItemList
{
    public sealed record Entry(string Template, int Count, int Score = 0, float Defense = 0);

    static readonly Entry[] usual =
        [new("minigames/fire/soap-bubble", 3), new("minigames/fire/rubber-ball", 4), new("minigames/fire/tin-can", 5), new("minigames/fire/wind-up-mouse", 5), new("minigames/fire/night-moth", 0)];

    IReadOnlyList<Entry> list = usual;
    int curIndex, curCount;

    public bool IsLastItem => curIndex + 1 == list.Count;

    /// <summary>The next one is the first of its kind.</summary>
    public bool IsFirstItem => curCount == 1;
    public int LeftOfThisKind => list[curIndex].Count - curCount + 1;

    public void Reset() => (curIndex, curCount) = (0, 0);

    /// <summary>An empty one changes nothing.</summary>
    public void ApplyOverride(FireMinigameConfigOverride overrides)
    {
        if (overrides.list.Count > 0) list = [.. overrides.list.Select(static item => new Entry(item.item.id, item.count, item.score, item.defense))];
        Reset();
    }

    public FireMinigameDestructibleObject? GetNextItem()
    {
        curCount++;
        while (!IsLastItem && curCount > list[curIndex].Count) (curIndex, curCount) = (curIndex + 1, 1);
        var entry = list[curIndex];
        if (World.Current.Assets.GetTemplate(entry.Template)?.Build().Get<FireMinigameDestructibleObject>() is not { } made)
        {
            Log.Error($"There is nothing to throw in called {entry.Template}.");
            return null;
        }
        if (entry.Score > 0) made.score = entry.Score;
        if (entry.Defense > 0) made.defense = entry.Defense;
        return made;
    }
}
