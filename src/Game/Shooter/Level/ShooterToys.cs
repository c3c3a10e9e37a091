using BattleLib;

namespace TinAndThread;

/// <summary>What the toys of the collection are in the shooter mode.</summary>
public static class ShooterToys
{
    /// <summary>By the trade of a toy; nothing for those that have none here.</summary>
    public static ShooterCharacterData? DataOf(AbstractUnitConfig unit) =>
        unit.GetUnitData() is { } data ? GameDataManager.Current?.GetTraitDatas().FirstOrDefault(trait => data.traitMask.HasFlag(trait.unitTrait))?.shooterCharacter : null;

    /// <summary>The figure that it wears there, as its record names it: "puppets/tin-soldier".</summary>
    public static string LookOf(AbstractUnitConfig unit)
    {
        var data = unit.GetUnitData()!;
        var puppet = data is PlayableUnitData toy ? toy.battlePrefab ?? (AssetReference?)toy.gunshipWeaponPrefabReference : null;
        return puppet?.id.Split('/')[^1] is { } look && FigureLibrary.Current.Has(look) ? look : data.Look;
    }

    /// <summary>Its own, or that of its trade.</summary>
    public static ShooterWeaponData? GunOf(AbstractUnitConfig unit) => unit.GetSkillData(SkillType.ActionA)?.weaponPrefabReference ?? DataOf(unit)?.weapon;
}
