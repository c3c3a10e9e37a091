using System.Globalization;

namespace TinAndThread;

public static partial class UserHelper
{
    /// <summary>How often the player followed a mission's link.</summary>
    public static int GetGenericMissionDone(int id) => GenericMissions().FirstOrDefault(entry => entry.Id == Text(id)).Count;

    public static void SetGenericMissionDone(int id)
    {
        var missions = GenericMissions();
        var index = missions.FindIndex(entry => entry.Id == Text(id));
        if (index < 0) missions.Add((Text(id), 1));
        else missions[index] = (Text(id), missions[index].Count + 1);
        SetUserKeyValue(OfAccount(GENERIC_MISSION), string.Join('|', missions.Select(entry => $"{entry.Id};{Text(entry.Count)}")));
    }

    /// <summary>Stored as "id;count|id;count".</summary>
    static List<(string Id, int Count)> GenericMissions() =>
    [
        .. from entry in GetUserKeyStringValue(OfAccount(GENERIC_MISSION)).Split('|')
           let parts = entry.Split(';')
           where parts.Length > 1
           select (parts[0], int.TryParse(parts[1], CultureInfo.InvariantCulture, out var count) ? count : 0)
    ];

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
