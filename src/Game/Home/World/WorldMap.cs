using System.Numerics;

namespace TinAndThread;

/// <summary>The picture of the house: a thread runs through the rooms that are won, and the player's toy stands where he fights.</summary>
public sealed class WorldMap : Component
{
    static readonly Vector2 size = new(1400, 1080);

    List<WorldMapRegion> regions = [];
    readonly List<(Image Way, Image Gone)> ways = [];

    public IReadOnlyList<WorldMapRegion> Regions => regions;

    public static WorldMap Make()
    {
        var map = new WorldMap();
        var story = GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList;
        map.regions = [.. story.Take(WorldMapRegion.Rooms).Select((region, index) => WorldMapRegion.Make(region, index + 1))];
        for (var i = 1; i < map.regions.Count; i++) map.ways.Add((Part($"way-{i}"), Part($"gone-{i}")));
        var house = Room.Whole(size,
        [
            .. map.regions.Select(region => region.Object), Part("walls").Object,
            .. map.regions.Select(region => region.Frame.Object), .. map.ways.SelectMany(way => new[] { way.Way.Object, way.Gone.Object }),
            .. map.regions.Select(region => region.Label),
        ]);
        Ui.Layers(Room.Floor(Ui.Picture("grounds/house/1-sky", 2400, 1080).At(Align.TopLeft, -240), Part("garden")), house, Ui.Picture("world/house/grass", 2600, 238).At(Align.Bottom)).Fill().Object.Add(map);
        return map;
    }

    /// <summary>A part of the house lies where it was drawn.</summary>
    internal static Image Part(string name)
    {
        var box = Pictures.Get($"world/house/{name}").ViewBox;
        return Ui.Picture($"world/house/{name}", box.Width, box.Height).At(Align.TopLeft, box.Left, box.Top);
    }

    /// <summary>The first region that isn't won is the player's; when all are, the last one.</summary>
    public void Show()
    {
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        var won = regions.TakeWhile(region => history.IsRegionCompleted(region.Region)).Count();
        for (var i = 0; i < regions.Count; i++)
            regions[i].SetState(i < won ? i == regions.Count - 1 ? WorldMapRegion.State.COMPLETED_CURRENT : WorldMapRegion.State.COMPLETED : i == won ? WorldMapRegion.State.CURRENT : WorldMapRegion.State.BASIC);
        for (var i = 0; i < ways.Count; i++) (ways[i].Way.Object.IsActive, ways[i].Gone.Object.IsActive) = (i >= won, i < won);
    }
}
