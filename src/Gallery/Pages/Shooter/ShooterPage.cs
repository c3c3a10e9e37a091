namespace TinAndThread.Gallery;

/// <summary>Two sides fight round boxes on the kitchen floor, all by themselves.</summary>
public sealed class ShooterPage : GalleryPage
{
    static readonly string[] toys = ["tin-soldier", "volt-robot", "old-bristle", "fern-thimble", "bear-medic"];

    ShooterLevelManager level = null!;

    public override void Open()
    {
        Player.Begin();
        level = Begin("shooter-3");
        World.Current.Scenes.Place(ShooterTheatre.Make(level));
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        for (var second = 4; second <= 28; second += 4)
        {
            visit.Host.Until(() => level.Time >= second, "the fight");
            visit.Picture($"{second:00}");
        }
    }

    public static ShooterLevelManager Begin(string battle)
    {
        var data = GameDataManager.Current!;
        var level = new ShooterLevelManager(data.GetBattleDataList().Values.First(one => one.AssetName == battle).levelStructure!, 5);
        level.InstantiatePlayableCharacters(Squad(data), Squad(data, "cork-cannon", "star-lamp"));
        level.StartGame();
        return level;
    }

    public static List<PlayableUnitConfig?> Squad(GameDataManager data, params string[] names) => [.. (names.Length > 0 ? names : toys).Select(name =>
    {
        var toy = new PlayableUnitConfig();
        toy.Init(data.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == name), 2, 28, 0, [], 0);
        return toy;
    })];
}
