namespace TinAndThread;

/// <summary>What must hold between sound records for the game to work.</summary>
static class ContentRules
{
    public static IEnumerable<string> Faults(RecordSet records) =>
    [
        .. from skill in records.All<SkillData>()
           where Launches(skill, skill, [])
           select $"{records.PlaceOf(skill)}: it launches itself through its effects",

        .. from skill in records.All<SkillData>()
           from visual in skill.skillFxData.skillFxList
           where visual.prefabRef?.id.StartsWith(RecordVisuals.StatusFolder, StringComparison.Ordinal) == true
           select $"{records.PlaceOf(skill)}.skillFxData: \"{visual.prefabRef}\" lasts as long as an effect, and belongs to the skillFx of one",

        .. from tree in records.All<MetaLootGroupData>()
           where MetaLootGroupData.WeightOfAllLootGroup(tree.lootGroupDataPairs) <= 0
           select $"{records.PlaceOf(tree)}.lootGroupDataPairs: without a weight nothing can be drawn",

        .. from loot in records.All<MetaLootGroupData>()
           where Contains(loot, loot, [])
           select $"{records.PlaceOf(loot)}: the tree contains itself",

        .. from game in records.All<GameDataManager>()
           from offer in game.vipData.lvls.SelectMany(static level => level.shopUnlock)
           where !records.All<ShopSectionData>().Any(section => section.Contains(offer))
           select $"{records.PlaceOf(game)}.vipData.lvls.shopUnlock: no section lists \"{offer.AssetName}\", so that nobody can buy it",

        .. from unit in records.All<PlayableUnitData>()
           from curve in new (string Name, int Count)[]
           {
               ("healthSegments", unit.segments.healthSegments.Count), ("attackSegments", unit.segments.attackSegments.Count),
               ("defenseSegments", unit.segments.defenseSegments.Count), ("critRateSegments", unit.segments.critRateSegments.Count),
               ("critDamageSegments", unit.segments.critDamageSegments.Count), ("magazineSizeSegments", unit.segments.magazineSizeSegments.Count),
               ("reloadTimeSegments", unit.segments.reloadTimeSegments.Count),
           }
           where curve.Count != GameConstants.maxStarLevel
           select $"{records.PlaceOf(unit)}.segments.{curve.Name}: there are {curve.Count} stars instead of {GameConstants.maxStarLevel}",

        .. from toy in records.All<PlayableUnitData>()
           where !toy.hideInUnitList && !records.All<ShardItemData>().Any(pieces => pieces.playableUnitDataV2 == toy)
           select $"{records.PlaceOf(toy)}: no item is its pieces, so that nobody can ever put it together",

        .. from toy in records.All<PlayableUnitData>()
           from skills in new (string Name, int Count, int Most)[]
           {
               ("actionSkills", toy.skills.actionSkills.Count, SkillSlots.Actions.Length), ("passiveSkills", toy.skills.passiveSkills.Count, SkillSlots.Passives.Length),
           }
           where skills.Count > skills.Most
           select $"{records.PlaceOf(toy)}.skills.{skills.Name}: there are {skills.Count}, and a toy has at most {skills.Most}",

        .. from set in records.All<GearSetData>()
           from gears in set.gears
           where gears.slots.Count > gears.tier.slots.Count
           select $"{records.PlaceOf(set)}.gears: {gears.slots.Count} pieces are for the tier \"{gears.tier.AssetName}\", which has {gears.tier.slots.Count} levels",

        .. from set in records.All<GearSetData>()
           from gears in set.gears
           from pieces in gears.slots.GroupBy(static slot => slot.type)
           where pieces.Count() > 1
           select $"{records.PlaceOf(set)}.gears: in the tier \"{gears.tier.AssetName}\" {pieces.Count()} pieces are for {pieces.Key}",

        .. from mode in records.All<GameModeConfigData>()
           where records.All<GameModeConfigData>().Any(other => other != mode && other.modeEnum == mode.modeEnum)
           select $"{records.PlaceOf(mode)}.modeEnum: another record is {mode.modeEnum}, too",

        .. EventRules.Faults(records),

        .. from battle in records.All<BattleData>()
           where battle.levelStructure is not null
           from fault in ShooterLevelRules.Faults(battle.levelStructure!)
           select $"{records.PlaceOf(battle)}.levelStructure.{fault}",

        .. from kind in records.All<ShooterCharacterData>()
           where kind is { brain: ShooterBrainKind.Gunner or ShooterBrainKind.Marksman or ShooterBrainKind.Thrower, weapon: null }
           select $"{records.PlaceOf(kind)}.weapon: whoever fights as a {kind.brain} needs one",

        .. from kind in records.All<ShooterCharacterData>()
           where kind.entityToSpawn is { look: null }
           select $"{records.PlaceOf(kind)}.entityToSpawn: \"{kind.entityToSpawn!.AssetName}\" has no look",

        .. from battle in records.All<BattleData>().ExceptBy(records.All<RegionData>().SelectMany(BattlesOf), static battle => battle.internalId)
           where !records.All<TutorialBattleStepData>().Any(step => step.battle == battle)
           select $"{records.PlaceOf(battle)}.id: the battle stands in the battleDatasV2 of no region, so that nobody gets there",

        .. from region in records.All<RegionData>()
           join map in PlacesOnMaps on region.regionAssetReference?.id equals map.Region
           where BattlesOf(region).Count() > map.Places
           select $"{records.PlaceOf(region)}.battleDatasV2: there are {BattlesOf(region).Count()}, and its map has {map.Places} places",

        .. from region in records.All<RegionData>()
           from battle in region.sideBattles
           where !BattlesOf(region).Contains(battle.unlockConditions.FirstOrDefault()?.battleId ?? -1)
           select $"{records.PlaceOf(region)}.sideBattles: no battle of the region opens \"{battle.AssetName}\", so that it has no place on the map",

        .. from region in records.All<RegionData>()
           from battle in region.sideBattles
           where !records.All<RegionData>().Any(home => BattlesOf(home).Contains(battle.internalId))
           select $"{records.PlaceOf(region)}.sideBattles: \"{battle.AssetName}\" stands in the battleDatasV2 of no region, so that it never opens",

        .. from list in records.All<RegionListData>()
           from region in list.regionList
           where region.regionAssetReference is null
           select $"{records.PlaceOf(list)}.regionList: \"{region.AssetName}\" has no regionAssetReference, so that its map never opens",

        .. from shown in records.All<EventData>()
           where shown is SpecialEventData or TowerEventData
           from region in shown.Regions
           where region is { regionAssetReference: null }
           select $"{records.PlaceOf(shown)}.{(shown is TowerEventData ? "regionData" : "difficulties")}: \"{region.AssetName}\" has no regionAssetReference, so that its map never opens",

        .. from battle in records.All<BattleData>()
           from condition in battle.unlockConditions
           where !records.All<RegionData>().Any(home => BattlesOf(home).Contains(condition.battleId))
           select $"{records.PlaceOf(battle)}.unlockConditions: \"{condition.battleV2?.AssetName ?? $"{condition.battleId}"}\" stands in the battleDatasV2 of no region, so that it opens nothing",
    ];

    static IEnumerable<(string Region, int Places)> PlacesOnMaps => Content.Current.Json<Dictionary<string, float[][]>>("art/maps/nodes.json").Select(static map => ("regions/" + map.Key, map.Value.Length));

    static IEnumerable<int> BattlesOf(RegionData region) => region.battleDatasV2?.OfType<BattleData>().Select(static battle => battle.internalId) ?? region.battleDataIds;

    static bool Launches(SkillData skill, SkillData sought, HashSet<SkillData> seen) => skill.skillEffectDatas
        .SelectMany(effect => LinkedSkills(effect.skillEffectData))
        .Any(linked => ReferenceEquals(linked, sought) || seen.Add(linked) && Launches(linked, sought, seen));

    static IEnumerable<SkillData> LinkedSkills(SkillEffectData effect)
    {
        var ownedByUnit = effect.linkedUnit is { } unit ? SkillSlots.Actions.Concat(SkillSlots.Passives).Append(BattleLib.SkillType.Ultimate).Select(unit.GetSkillData) : [];
        return ownedByUnit.Append(effect.linkedSkill).Concat(effect.linkedAI?.actionList.Select(action => action.skill) ?? []).OfType<SkillData>();
    }

    static bool Contains(MetaLootGroupData tree, MetaLootGroupData sought, HashSet<MetaLootGroupData> seen) => tree.lootGroupDataPairs
        .Select(pair => pair.lootGroupData).OfType<MetaLootGroupData>()
        .Any(branch => ReferenceEquals(branch, sought) || seen.Add(branch) && Contains(branch, sought, seen));
}
