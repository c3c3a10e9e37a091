namespace TinAndThread;

/// <summary>What is thrown in, one kind after the other. The last one has no end.</summary>
public sealed class FireBallDropItemList
{
    public sealed record Entry(string Template, int Count, string Name = "", int Score = 0, float Defense = 0);

    static readonly Entry[] usual =
        [new("minigames/fire/soap-bubble", 2), new("minigames/fire/rubber-ball", 3), new("minigames/fire/tin-can", 4), new("minigames/fire/wind-up-mouse", 4), new("minigames/fire/night-moth", 0)];

    IReadOnlyList<Entry> list = usual;
    int curIndex, curCount;

    bool IsLastItem => curIndex + 1 == list.Count;

    /// <summary>A new kind has come. The very first one needs no introduction.</summary>
    public bool IsFirstItem { get; private set; }

    /// <summary>With the one that flies by now; the last kind has no end.</summary>
    public int? LeftOfThisKind => IsLastItem ? null : list[curIndex].Count - curCount + 1;

    public void Reset() => (curIndex, curCount, IsFirstItem) = (0, 0, false);

    /// <summary>A battle's own things. Without any it stays as it is.</summary>
    public void ApplyOverride(FireMinigameConfigOverride overrides)
    {
        Entry[] own = [.. overrides.list.Select(static item => new Entry(item.item?.id ?? "", item.count, item.name, item.score, item.defense)).Where(static entry => Exists(entry.Template))];
        if (own.Length > 0) list = own;
        Reset();
    }

    static bool Exists(string template)
    {
        var exists = World.Current.Assets.GetTemplate(template) is not null;
        if (!exists) Log.Error($"There is nothing to throw in called {template}.");
        return exists;
    }

    public FireMinigameDestructibleObject GetNextItem()
    {
        IsFirstItem = !IsLastItem && ++curCount > list[curIndex].Count;
        if (IsFirstItem) (curIndex, curCount) = (curIndex + 1, 1);
        var entry = list[curIndex];
        var made = World.Current.Assets.GetTemplate(entry.Template)!.Build().Get<FireMinigameDestructibleObject>()!;
        if (entry.Name != "") made.Name = entry.Name;
        if (entry.Score > 0) made.score = entry.Score;
        if (entry.Defense > 0) made.defense = entry.Defense;
        return made;
    }
}
