namespace TinAndThread;

/// <summary>The difficulties of events that the player chose and saw. They count for one run of the event.</summary>
public static partial class UserHelper
{
    /// <summary>(-1, -1) before a choice.</summary>
    public static (int Difficulty, int RunId) GetEventDifficulty(int eventId) =>
        GetJson<Dictionary<int, ChosenDifficulty>>(OfAccount(EVENT_DIFFICULTY))?.GetValueOrDefault(eventId) is { } chosen ? (chosen.x, chosen.y) : (-1, -1);

    public static void SetEventDifficulty(int eventId, int runId, int difficulty)
    {
        var all = GetJson<Dictionary<int, ChosenDifficulty>>(OfAccount(EVENT_DIFFICULTY)) ?? [];
        all[eventId] = new(difficulty, runId);
        SetJson(OfAccount(EVENT_DIFFICULTY), all);
        SetEventDifficultySeen(eventId, runId, difficulty);
        SetEventDifficultyPopupSeen(eventId, runId, difficulty);
    }

    public static (List<int> Difficulties, int RunId) GetEventDifficultySeen(int eventId) => GetSeen(EVENT_DIFFICULTY_SEEN, eventId);
    public static (List<int> Difficulties, int RunId) GetEventDifficultyPopupSeen(int eventId) => GetSeen(EVENT_DIFFICULTY_POPUP_SEEN, eventId);
    public static void SetEventDifficultySeen(int eventId, int runId, int difficulty) => AddSeen(EVENT_DIFFICULTY_SEEN, eventId, runId, difficulty);
    public static void SetEventDifficultyPopupSeen(int eventId, int runId, int difficulty) => AddSeen(EVENT_DIFFICULTY_POPUP_SEEN, eventId, runId, difficulty);

    public static void ClearEventDifficultySeen(int eventId)
    {
        foreach (var key in (string[])[EVENT_DIFFICULTY_SEEN, EVENT_DIFFICULTY_POPUP_SEEN])
        {
            var all = ReadSeen(key);
            if (!all.TryGetValue(eventId, out var seen)) continue;
            seen.Item1.Clear();
            SetJson(OfAccount(key), all);
        }
    }

    static (List<int>, int) GetSeen(string key, int eventId) => ReadSeen(key).GetValueOrDefault(eventId) is { } seen ? (seen.Item1, seen.Item2) : ([], -1);

    static void AddSeen(string key, int eventId, int runId, int difficulty)
    {
        var all = ReadSeen(key);
        if (!all.TryGetValue(eventId, out var seen) || seen.Item2 != runId) all[eventId] = seen = new([], runId);
        seen.Item1.Add(difficulty);
        SetJson(OfAccount(key), all);
    }

    static Dictionary<int, SeenDifficulties> ReadSeen(string key) => GetJson<Dictionary<int, SeenDifficulties>>(OfAccount(key)) ?? [];

    // Their members are named as in the stored preferences.
    sealed record ChosenDifficulty(int x, int y);
    sealed record SeenDifficulties(List<int> Item1, int Item2);
}
