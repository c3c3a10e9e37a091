using BattleLib;
using static TinAndThread.ShooterBlessingAdditionalData;

namespace TinAndThread;

public enum BlessingRarity { Rare, Epic, Legendary }

/// <summary>A bonus for a whole battle: a skill for the units it concerns, and more loot.</summary>
public sealed class BlessingData : RegistryDataObject
{
    public enum TargetType { All, Self, Ennemies, SpecificTrait, SpecificClass, SpecificUnit }

    const WeaponModifierTarget OwnSide = WeaponModifierTarget.PlayerUnits | WeaponModifierTarget.PrimaryWeapon | WeaponModifierTarget.SecondaryWeapon;

    public BlessingRarity rarity;
    public SkillData? skillData;
    public TargetType targetType = TargetType.Self;
    public ClassEnum targetClass;
    public TraitEnum targetTrait;

    /// <summary>The name of the one unit concerned; also the tag of weighted draws.</summary>
    public string targetUnit = "";

    /// <summary>The power that it adds, in percent.</summary>
    public float powerValue;

    /// <summary>Shared by the levels of one blessing.</summary>
    public int blessingId;
    public bool isStackable = true;
    public bool cantTargetOwnedUnit;
    public bool cantTargetMercenary;
    public string scoreLoca = "";
    public string customName = "";
    public string customDescription = "";
    public PictureReference? customIcon;
    public List<BlessingBoost> lootBoosts = [];

    /// <summary>How often it can be bought; 0 is without end, always at the first cost.</summary>
    public int maxLevel = 1;
    public List<Cost> costs = [];

    /// <summary>What it does in the shooter mode.</summary>
    public ShooterBlessingAdditionalData? gunsAdditionalData;

    public SkillData? GetSkillData() => skillData;
    public BlessingRarity GetBlessingRarity() => rarity;
    public int GetBlessingId() => blessingId;
    public bool IsStackable() => isStackable;
    public string GetUnitNameReference() => targetUnit;
    public bool CantTargetOwnedUnit() => cantTargetOwnedUnit;
    public bool CantTargetMercenary() => cantTargetMercenary;
    public int GetMaxLevel() => maxLevel;
    public ShooterBlessingAdditionalData? GetAdditionaldata() => gunsAdditionalData;
    public string GetNameLoca() => customName != "" ? customName : skillData?.nameLoca ?? "";
    public PictureReference? GetIcon() => customIcon ?? skillData?.iconRef;
    public int GetPower(int basePower) => (int)(powerValue / 100 * basePower);

    /// <summary>Shooter blessings take their target from what they modify.</summary>
    public TargetType GetTargetType() => gunsAdditionalData?.target switch
    {
        null => targetType,
        OwnSide | WeaponModifierTarget.EnemyUnits => TargetType.All,
        OwnSide => TargetType.Self,
        WeaponModifierTarget.EnemyUnits => TargetType.Ennemies,
        _ => TargetType.SpecificTrait,
    };

    /// <summary>The traits or classes concerned; -1 for other targets.</summary>
    public int GetIntValue()
    {
        if (gunsAdditionalData is { target: var target } && target != WeaponModifierTarget.EnemyUnits && (target & OwnSide) != OwnSide)
            return (int)(Trait(WeaponModifierTarget.PrimaryWeapon, TraitEnum.Gunship_Main)
                | Trait(WeaponModifierTarget.SecondaryWeapon, TraitEnum.Gunship_Secondary)
                | Trait(WeaponModifierTarget.PlayerUnits, GameConstants.UNITS_CLASS_TRAITS));
        return targetType switch
        {
            TargetType.SpecificTrait => (int)targetTrait,
            TargetType.SpecificClass => (int)targetClass,
            _ => -1,
        };

        TraitEnum Trait(WeaponModifierTarget part, TraitEnum traits) => (gunsAdditionalData.target & part) != 0 ? traits : 0;
    }

    public bool IsBoostedByBlessing(UnitData unit, int teamId, BattleModeEnum mode) => targetType switch
    {
        TargetType.All => skillData?.skillEffectDatas.Exists(effect => effect.IsActiveForBattle(mode, teamId)) ?? false,
        TargetType.Self => teamId == 0,
        TargetType.Ennemies => teamId != 0,
        TargetType.SpecificTrait => BoostData.UnitHasValidTrait(unit, targetTrait),
        TargetType.SpecificClass => BoostData.UnitHasValidClass(unit, targetClass),
        TargetType.SpecificUnit => unit.unitNameReference == targetUnit,
        _ => false,
    };

    public string GetCustomDescriptionLoca() => TextProvider.GetText(customDescription);

    /// <summary>Adds what the blessing gives to a report, for a battle of the mode and the side.</summary>
    public void GetBoostOfBlessing(Dictionary<string, BoostData> boostDatas, int teamId, BattleModeEnum mode, RulesEventData? eventData) =>
        AddBoosts(boostDatas, lootBoosts.Where(boost => IsOfEvent(boost.itemData, eventData)), effect => effect.IsActiveForBattle(mode, teamId));

    public void GetBoostOfBlessingExcluding(Dictionary<string, BoostData> boostDatas, List<ItemData> exclude, RulesEventData? eventData) =>
        AddBoosts(boostDatas, lootBoosts.Where(boost => !exclude.Contains(boost.itemData)), _ => true);

    static bool IsOfEvent(ItemData item, RulesEventData? eventData) =>
        item.itemType != ItemType.EVENT || (eventData is null ? item.Equals(GameDataManager.Current?.castleItem) : eventData.IsItemRelative(item));

    void AddBoosts(Dictionary<string, BoostData> boostDatas, IEnumerable<BlessingBoost> boosts, Predicate<SkillEffectDataWithChance> isActive)
    {
        foreach (var boost in boosts) EventScore.AddInDictionnary(boostDatas, boost.itemData, boost.multiplier);
        foreach (var effect in skillData?.skillEffectDatas ?? [])
            if (effect.skillEffectData.BoostLabel is { } label && isActive(effect)) EventScore.AddInDictionnary(boostDatas, label, effect.skillEffectData.dynamicValue);
    }

    /// <summary>How much more of an item the blessing gives, and its label; null when none.</summary>
    public (float Multiplier, string Label)? GetBoostBlessingStr(ItemData? scoreItem) =>
        GetBoostMultBlessing(scoreItem) is > 0 and var sum ? (sum, TextProvider.GetText(scoreLoca)) : null;

    public float GetBoostMultBlessing(ItemData? scoreItem) => BoostsOf(scoreItem).Sum(boost => boost.multiplier);

    /// <summary>Extra items by chance, at the start of a run or on a death.</summary>
    public int GetBoostAddBlessing(ItemData? scoreItem, bool deathMode)
    {
        if (BoostsOf(scoreItem).FirstOrDefault() is not { } boost || RandomHelper.GetNext(100) >= boost.addChance) return 0;
        return deathMode ? boost.addOnDeath : boost.addOnStart;
    }

    IEnumerable<BlessingBoost> BoostsOf(ItemData? item) => lootBoosts.Where(boost => boost.itemData.internalId == item?.internalId);

    public bool ContainsOther(List<ItemData> exclude) => lootBoosts.Exists(boost => !exclude.Contains(boost.itemData));

    /// <summary>The cost of the next level after those already bought.</summary>
    public Cost? GetCost(int level) => costs.ElementAtOrDefault(maxLevel == 0 ? 0 : level);
    public bool CanPurchase(int level, bool checkCanPay)
    {
        if (maxLevel != 0 && level >= maxLevel) return false;
        return GetCost(level) is { } cost ? !checkCanPay || cost.CanPay() : maxLevel == 0;
    }

    /// <summary>Takes the cost of the next level, or nothing when the player has too little.</summary>
    public bool TakeCost(int level, ReceivableSourceEnum source) =>
        CanPurchase(level, checkCanPay: true) && (GetCost(level) is not { } cost || OfflineHelper.TakeCosts([cost], source, source));

    protected override void OnLoaded()
    {
        TextKeys.Complete(this, ref customName);
        TextKeys.Complete(this, ref customDescription, "_DESC");
        RecordPictures.Complete(this, "blessings", ref customIcon);
    }
}
