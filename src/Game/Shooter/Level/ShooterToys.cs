namespace TinAndThread;

/// <summary>What the toys of the collection are in the shooter mode.</summary>
public static class ShooterToys
{
    /// <summary>By the trade of a toy; nothing for those that have none here.</summary>
    public static ShooterCharacterData? DataOf(AbstractUnitConfig unit) =>
        unit.GetUnitData() is { } data ? GameDataManager.Current?.GetTraitDatas().FirstOrDefault(trait => data.traitMask.HasFlag(trait.unitTrait))?.shooterCharacter : null;
}
