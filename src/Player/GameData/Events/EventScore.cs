namespace TinAndThread;

/// <summary>Which units gain more in an event, and of what.</summary>
public sealed class EventScore
{
    public List<EventBoostScore> eventBoost = [];

    IEnumerable<EventBoostScore> BoostsOf(UnitData unit) => eventBoost.Where(boost => BoostData.UnitValidate(boost, unit));

    /// <summary>Rarities raise gains, but do not mark a unit as boosted.</summary>
    public bool IsUnitBoosted(UnitData unit) => BoostsOf(unit).Any(boost => boost.modificatorType != UnitSelecterEnum.RARITY);

    /// <summary>The boosts as they are shown: those of one item add up.</summary>
    public void GetEventBoost(UnitData unit, Dictionary<string, BoostData> boostDatas)
    {
        foreach (var boost in BoostsOf(unit)) AddInDictionnary(boostDatas, boost.itemData, boost.multiplier);
    }

    /// <summary>The factors on what the unit gains: those of one item multiply.</summary>
    public Dictionary<ItemData, float> GetEventBoostPerItem(UnitData unit)
    {
        var factors = new Dictionary<ItemData, float>();
        foreach (var boost in BoostsOf(unit)) factors[boost.itemData] = factors.GetValueOrDefault(boost.itemData, 1) * boost.multiplier;
        return factors;
    }

    public static void AddInDictionnary(Dictionary<string, BoostData> boostDatas, ItemData itemData, float multiplier) =>
        AddInDictionnary(boostDatas, "EFFECT_BONUS_" + itemData.nameLoca, multiplier);

    public static void AddInDictionnary(Dictionary<string, BoostData> boostDatas, string key, float multiplier)
    {
        if (boostDatas.TryGetValue(key, out var known)) known.value += known.percent ? multiplier * 100 : multiplier;
        else boostDatas[key] = new BoostData { valueType = BoostData.ValueType.ADD, percent = true, value = multiplier * 100 };
    }
}

public sealed class EventBoostScore
{
    public UnitSelecterEnum modificatorType;
    public ClassEnum classType;
    public TraitEnum traitType;
    public Rarity rarityType;
    public string unitNameReference = "";
    public float multiplier;
    public ItemData itemData = null!;
}
