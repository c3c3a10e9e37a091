namespace TinAndThread;

/// <summary>One line of a report on boosts.</summary>
public sealed class BoostData
{
    public enum ValueType { MUTLIPLIER, ADD }

    public ValueType valueType;
    public bool percent;
    public float value;

    public static bool UnitHasValidClass(UnitData unit, ClassEnum classes) => (unit.classMask & classes) != 0;
    public static bool UnitHasValidTrait(UnitData unit, TraitEnum traits) => (unit.traitMask & traits) != 0;
    public static bool UnitHasValideRarity(UnitData unit, Rarity rarity) => unit is PlayableUnitData playable && playable.rarity == rarity;

    public static bool UnitValidate(EventBoostScore boost, UnitData unit) => boost.modificatorType switch
    {
        UnitSelecterEnum.CLASS => UnitHasValidClass(unit, boost.classType),
        UnitSelecterEnum.TRAIT => UnitHasValidTrait(unit, boost.traitType),
        UnitSelecterEnum.UNIT => unit.unitNameReference == boost.unitNameReference,
        UnitSelecterEnum.RARITY => UnitHasValideRarity(unit, boost.rarityType),
        _ => false,
    };
}
