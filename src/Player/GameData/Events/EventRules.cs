/*
 * Checks the loaded records for mistakes in events and castle floors, and describes each as a text
 * that starts with the record's place and field. Faults joins the results of independent queries,
 * so one mistake doesn't hide another. CanBeWalked judges the shape of a single castle map for it.
 */
using static TinAndThread.CastleCellType;

namespace TinAndThread;

/// <summary>What events and castles need so that their pages open and can be walked.</summary>
static class EventRules
{
    /// <summary>
    /// An empty result means that no rule was broken. Events that share a schedulerId are each
    /// reported, even if both kept the default -1, whereas a menuShopID of -1 passes as no shop.
    /// Zip pairs each piece of mapString with the parsed map at the same position, so the message
    /// can quote the text.
    /// </summary>
    public static IEnumerable<string> Faults(RecordSet records) =>
    [
        .. from opened in records.All<EventData>()
           where records.All<EventData>().Any(other => other != opened && other.schedulerId == opened.schedulerId)
           select $"{records.PlaceOf(opened)}.schedulerId: another event has {opened.schedulerId}, too, and only one of them would open",

        .. from opened in records.All<EventData>()
           where opened is IEnergyEvent { Energy.config.item: null } or IEnergyEvent { Energy.config: null }
           select $"{records.PlaceOf(opened)}.energyConfig: there is no energy for its fights",

        .. from game in records.All<GameDataManager>()
           from opened in records.All<EventData>()
           where opened.MenuShopId >= game.shopMenuList.Count
           select $"{records.PlaceOf(opened)}.eventSharedData.menuShopID: the game's shopMenuList has no shop {opened.MenuShopId}; the first is 0",

        .. from fair in records.All<SpecialEventData>()
           where fair.difficulties.Count == 0 || fair.difficulties.Exists(static difficulty => difficulty.region is null)
           select $"{records.PlaceOf(fair)}.difficulties: it needs at least one, and each a region",

        .. from floor in records.All<CastleFloorData>()
           from map in floor.mapString.Split('|').Zip(floor.Maps)
           where !CanBeWalked(map.Second)
           select $"{records.PlaceOf(floor)}.mapString: \"{map.First.Trim()}\" can't be walked: a map begins with S, ends with one room before K, and each column has one room more or less than the last",

        .. from floor in records.All<CastleFloorData>()
           from letter in floor.mapString.Where(static letter => letter is not (' ' or '|') && CastleFloorData.Room(letter) == EMPTY).Distinct()
           select $"{records.PlaceOf(floor)}.mapString: no room is called '{letter}'",

        .. from floor in records.All<CastleFloorData>()
           where floor.variousCastleBattles.FirstOrDefault()?.units is null
           select $"{records.PlaceOf(floor)}.variousCastleBattles: nobody waits in its rooms",
    ];

    /// <summary>
    /// The pattern wants at least three columns. SkipLast leaves out the step to the chest, where
    /// one room follows one room. Columns of 1, 2, 1 and 1 rooms pass: the steps checked are 1 to 2
    /// and 2 to 1. Columns of 1, 1 and 1 fail at the first step.
    /// </summary>
    static bool CanBeWalked(CastleCellType[][] map) => map is [[START_NODE], .., [_], [FLOOR_END_CHEST]]
        && map.Zip(map.Skip(1)).SkipLast(1).All(static pair => Math.Abs(pair.First.Length - pair.Second.Length) == 1);
}
