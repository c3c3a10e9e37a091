using System.Numerics;

namespace TinAndThread;

/// <summary>
/// The stats of a unit by star. Each entry holds the stat at unit level 1 and at the highest level of that star;
/// the levels between and beyond lie on the line through both.
/// </summary>
public sealed class Segments
{
    public List<IntPair> healthSegments = [];
    public List<IntPair> attackSegments = [];
    public List<IntPair> defenseSegments = [];
    public List<IntPair> critRateSegments = [];
    public List<IntPair> critDamageSegments = [];
    public List<IntPair> magazineSizeSegments = [];
    public List<Vector2> reloadTimeSegments = [];

    public int GetHP(int star, int level, int maxPerStar, string nameLoca) => At(healthSegments, "health", -1, star, level, maxPerStar, nameLoca);
    public int GetAtk(int star, int level, int maxPerStar, string nameLoca) => At(attackSegments, "attack", 0, star, level, maxPerStar, nameLoca);
    public int GetDefense(int star, int level, int maxPerStar, string nameLoca) => At(defenseSegments, "defense", 0, star, level, maxPerStar, nameLoca);
    public int GetCritRate(int star, int level, int maxPerStar, string nameLoca) => At(critRateSegments, "crit rate", 0, star, level, maxPerStar, nameLoca);
    public int GetCritDamage(int star, int level, int maxPerStar, string nameLoca) => At(critDamageSegments, "crit damage", 0, star, level, maxPerStar, nameLoca);
    public int GetStamina(int star, int level, int maxPerStar, string nameLoca) => GetHP(star, level, maxPerStar, nameLoca);
    public int GetMagazineSize(int star, int level, int maxPerStar, string nameLoca) => At(magazineSizeSegments, "magazine size", 0, star, level, maxPerStar, nameLoca);

    /// <summary>Changes in whole steps only.</summary>
    public float GetReloadTime(int star, int level, int maxPerStar, string nameLoca)
    {
        if (!Has(reloadTimeSegments, "reload time", star, nameLoca)) return 0;
        var (first, last) = (reloadTimeSegments[star - 1].X, reloadTimeSegments[star - 1].Y);
        var levels = maxPerStar * star - 1;
        return levels == 0 ? first : first + (int)((last - first) * (level - 1) / levels);
    }

    /// <summary>Reports health and attack curves that do not cover every star.</summary>
    public void Check(int stars, string nameLoca)
    {
        if (healthSegments.Count != stars) Log.Error($"{nameLoca}: Health Segments should have {GameConstants.maxStarLevel} items");
        if (attackSegments.Count != stars) Log.Error($"{nameLoca}: Attack Segments should have {GameConstants.maxStarLevel} items");
    }

    static int At(List<IntPair> segments, string stat, int missing, int star, int level, int maxPerStar, string nameLoca)
    {
        if (!Has(segments, stat, star, nameLoca)) return missing;
        var (first, last) = segments[star - 1];
        var levels = maxPerStar * star - 1;
        return levels == 0 ? first : unchecked(first + (last - first) * (level - 1) / levels);
    }

    static bool Has<T>(List<T> segments, string stat, int star, string nameLoca)
    {
        if (star >= 1 && star <= segments.Count) return true;
        Log.Error($"{nameLoca}: no {stat} segment definition for star level {star}");
        return false;
    }
}
