namespace TinAndThread;

/// <summary>Gear is put on for good, sewn from smaller pieces, and melts into the toy when a tier is full.</summary>
public static partial class UnitNetworkHelper
{
    public static void EquipGear(EquipGearRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Player.GetUnitManager().GetUnitConfig(request.unitId) is not { } unit || GameDataManager.Current!.GetItemData(request.gearId) is not GearData gear
            || unit.GearTier is not { } tier || !tier.Contains(gear) || unit.GetEquipped(gear)) return NetworkResult.Failure("GEAR_ERROR_NO_PLACE");
        if (unit.GetLevel() < tier[gear.slotType]!.requiredLvl) return NetworkResult.Failure("GEAR_ERROR_LEVEL");
        if (!Pay(new Cost(gear, 1))) return NetworkResult.Failure("GEAR_ERROR_MISSING");
        return Dressed(unit, unit.tier, [.. unit.equippedSlots, gear.slotType], MissionObjectiveType.EQUIP_GEAR);
    });

    public static void CraftGear(CraftGearRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (GameDataManager.Current!.GetItemData(request.itemId) is not GearData { recipe: { IsEmpty: false } recipe } gear) return NetworkResult.Failure("ERROR_ITEM_NOT_FOUND");
        if (!Pay([.. recipe.costs, .. recipe.ingredients.Select(part => new Cost(part.gear, part.quantity))])) return NetworkResult.Failure("GEAR_ERROR_MISSING");
        var response = new BaseLootResponse { baseSource = Source };
        OfflineHelper.GenerateAndHandleReward(response, Source, gear, 1);
        return new NetworkResult(response);
    });

    /// <summary>The toy keeps what the pieces gave, and begins the next tier with bare hands.</summary>
    public static void MergeGear(UnitBaseRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Player.GetUnitManager().GetUnitConfig(request.unitId) is not { CanReachNextTier: true } unit) return NetworkResult.Failure("GEAR_ERROR_LEVEL");
        if (!unit.IsTierFull) return NetworkResult.Failure("GEAR_FUSE_EQUIP_NOTIFICATION");
        if (!Pay([.. unit.GearTier!.costs])) return NetworkResult.Failure("GEAR_FUSE_ESSENCE_NOTIFICATION");
        return Dressed(unit, unit.tier + 1, []);
    });

    static NetworkResult Dressed(PlayableUnitConfig unit, int tier, List<SlotType> slots, MissionObjectiveType? counted = null)
    {
        unit.UpdateStats(unit.star, unit.level, tier, slots, unit.battleCount);
        return Grown(new GearResponse { accountPlayerUnit = UnitManager.ToSave(unit) }, counted);
    }
}
