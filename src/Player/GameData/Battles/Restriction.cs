/*
 * Checks units against limits on class, trait, rarity and name, where 0, false or an empty list
 * means no limit. Validate lets a unit pass only if it meets each of these that is set.
 * GetRestrictionsFilter turns the class, trait and rarity limits into entries of the current game
 * data, and Substract merges two restrictions into a new one with the help of both Common methods.
 */
namespace TinAndThread;

/// <summary>Which units may join a team. Whatever is not set allows all.</summary>
public sealed class Restriction
{
    public ClassEnum classes;
    public TraitEnum traits;
    public bool useRarity;
    public Rarity rarity;
    public List<string> names = [];
    public bool ignoreMercenary;

    public bool IsNotEmpty => classes != 0 || traits != 0 || useRarity || names.Count > 0;

    /// <summary>
    /// A unit may have no class outside the allowed ones; sharing one isn't enough. With 0b011
    /// allowed, 0b001 passes, but 0b101 fails because 0b100 is left over. Traits follow the same
    /// rule.
    /// </summary>
    public bool Validate(ClassEnum classMask, TraitEnum trait, Rarity unitRarity, string name) =>
        (classes == 0 || (classMask & ~classes) == 0)
        && (traits == 0 || (trait & ~traits) == 0)
        && (!useRarity || unitRarity == rarity)
        && (names.Count == 0 || names.Contains(name));

    /// <summary>
    /// A unit that isn't a PlayableUnitData is judged as if it had the default rarity.
    /// </summary>
    public bool Validate(UnitData unit) => Validate(unit.classMask, unit.traitMask, (unit as PlayableUnitData)?.rarity ?? default, unit.unitNameReference);

    /// <summary>The entries of the unit filters that say what is allowed.</summary>
    public List<FilterData> GetRestrictionsFilter()
    {
        var filters = new List<FilterData>();
        // Without loaded game data there are no entries to pick from, so the list is empty even if
        // limits are set.
        if (GameDataManager.Current is not { } data) return filters;
        if (classes != 0) filters.AddRange(data.classDatas.Where(entry => (entry.unitClass & ~classes) == 0));
        if (traits != 0) filters.AddRange(data.traitDatas.Where(entry => (entry.unitTrait & ~traits) == 0));
        if (useRarity) filters.AddRange(data.rarityDatas.Where(entry => entry.rarity == rarity));
        return filters;
    }

    /// <summary>What both restrictions allow. Classes or traits without a common one allow all again.</summary>
    public static Restriction Substract(Restriction restriction0, Restriction restriction1)
    {
        var rare = restriction0.useRarity ? restriction0 : restriction1;
        return new Restriction
        {
            classes = (ClassEnum)Common((int)restriction0.classes, (int)restriction1.classes),
            traits = (TraitEnum)Common((int)restriction0.traits, (int)restriction1.traits),
            useRarity = rare.useRarity,
            rarity = rare.useRarity ? rare.rarity : default,
            names = Common(restriction0.names, restriction1.names),
            ignoreMercenary = restriction0.ignoreMercenary || restriction1.ignoreMercenary,
        };
    }

    /// <summary>
    /// Two set masks give their shared bits: 0b011 and 0b110 make 0b010. If one is 0, the OR
    /// returns the other unchanged.
    /// </summary>
    static int Common(int mask0, int mask1) => mask0 != 0 && mask1 != 0 ? mask0 & mask1 : mask0 | mask1;

    /// <summary>
    /// If one list is empty, joining them gives the other. Either way the result is a new list, so
    /// changing it leaves both sources alone.
    /// </summary>
    static List<string> Common(List<string> names0, List<string> names1) =>
        names0.Count > 0 && names1.Count > 0 ? names0.FindAll(names1.Contains) : [.. names0, .. names1];
}
