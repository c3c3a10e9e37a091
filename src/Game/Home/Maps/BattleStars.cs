namespace TinAndThread;

/// <summary>How well a battle was won.</summary>
public static class BattleStars
{
    public const int Most = 3;

    public static UIStarContainer Row(float size)
    {
        var row = UIStarContainer.Row(size);
        (row.useCustomMax, row.customMaxStars) = (true, Most);
        return row;
    }
}
