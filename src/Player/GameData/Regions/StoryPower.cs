namespace TinAndThread;

/// <summary>What six toys together are worth when they are meant to meet a battle of the story. Other modes say for which battle they are made.</summary>
public static class StoryPower
{
    /// <summary>Beyond the story each further battle asks for so much more.</summary>
    const float After = 110;

    static readonly (float Battle, float Power)[] known =
        [(1, 1180), (5, 1420), (9, 1800), (13, 2300), (18, 2800), (22, 3160), (27, 3600), (31, 3980), (36, 4450), (45, 5300), (54, 6050)];

    /// <param name="battle">From 1; between two battles lies what is between their powers.</param>
    public static float MadeFor(float battle)
    {
        if (battle >= known[^1].Battle) return known[^1].Power + After * (battle - known[^1].Battle);
        var next = Math.Max(1, Array.FindIndex(known, row => row.Battle > battle));
        var (from, to) = (known[next - 1], known[next]);
        return from.Power + (to.Power - from.Power) * (battle - from.Battle) / (to.Battle - from.Battle);
    }
}
