namespace TinAndThread;

/// <summary>Who does best where depends on the foes: a team tries its places before the battle, with auto battle.</summary>
public static class BestPlaces
{
    const int Fights = 12;

    /// <summary>The fights of the forecast have lower numbers: whatever places were chosen by wins them more often than others.</summary>
    const int FirstNumber = 1000;

    /// <summary>Two toys stay swapped when fewer fights are lost so.</summary>
    public static IReadOnlyList<PlayableUnitConfig?> Find(TrialBattle battle, IReadOnlyList<PlayableUnitConfig?> team)
    {
        var places = new PlayableUnitConfig?[GameConstants.maxUnitsPerTeam];
        for (var i = 0; i < team.Count; i++) places[i] = team[i];
        var fewest = battle.CanForesee ? CountDefeats(Fights) : 0;
        for (var i = 0; i < team.Count; i++)
            for (var other = i + 1; other < places.Length && fewest > 0; other++)
            {
                Swap(i, other);
                if (CountDefeats(fewest) is var defeats && defeats < fewest) fewest = defeats;
                else Swap(i, other);
            }
        return places;

        void Swap(int place, int other) => (places[place], places[other]) = (places[other], places[place]);

        int CountDefeats(int most)
        {
            var defeats = 0;
            for (var i = 0; i < Fights && defeats < most; i++)
                if (!battle.IsWon(places, FirstNumber + i, goesForTheStrongest: false, out _)) defeats++;
            return defeats;
        }
    }
}
