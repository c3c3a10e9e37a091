using System.Collections;

namespace TinAndThread;

/// <summary>
/// Who does best where depends on the foes: a team tries its places before the battle, with auto battle. A page plays a few
/// fights a frame, so that nobody notices.
/// </summary>
public sealed class BestPlaces
{
    const int Fights = 12;

    /// <summary>The fights of the forecast have lower numbers: whatever places were chosen by wins them more often than others.</summary>
    const int FirstNumber = 1000;

    readonly TrialBattle battle;
    readonly int size;
    readonly PlayableUnitConfig?[] places = new PlayableUnitConfig?[GameConstants.maxUnitsPerTeam];
    readonly IEnumerator search;

    public BestPlaces(TrialBattle battle, IReadOnlyList<PlayableUnitConfig?> team)
    {
        (this.battle, size) = (battle, team.Count);
        for (var i = 0; i < size; i++) places[i] = team[i];
        search = Search();
    }

    /// <summary>Answers whether nothing better will be found.</summary>
    public bool PlayOne() => !search.MoveNext();

    public IReadOnlyList<PlayableUnitConfig?> Find()
    {
        while (!PlayOne()) { }
        return places;
    }

    /// <summary>First as they stand. Two toys stay swapped when fewer fights are lost so.</summary>
    IEnumerator Search()
    {
        var fewest = battle.CanForesee ? Fights : 0;
        foreach (var (place, other) in Swaps().Prepend((0, 0)))
        {
            if (fewest == 0) yield break;
            Swap(place, other);
            var defeats = 0;
            for (var i = 0; i < Fights && defeats < fewest; i++)
            {
                if (!battle.IsWon(places, FirstNumber + i, goesForTheStrongest: false, out _)) defeats++;
                yield return null;
            }
            if (defeats < fewest) fewest = defeats;
            else Swap(place, other);
        }
    }

    IEnumerable<(int Place, int Other)> Swaps() => Enumerable.Range(0, size).SelectMany(place => Enumerable.Range(place + 1, places.Length - place - 1), static (place, other) => (place, other));

    void Swap(int place, int other) => (places[place], places[other]) = (places[other], places[place]);
}
