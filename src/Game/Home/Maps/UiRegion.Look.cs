using System.Numerics;

namespace TinAndThread;

public partial class UiRegion
{
    const string Way = "-way.svg";

    /// <summary>Every painted map with a way through it is a region; others ask for "regions/rug-meadows".</summary>
    public static void Provide(World world)
    {
        foreach (var name in world.Content.Files("art/maps", "*" + Way).Select(path => Path.GetFileName(path)[..^Way.Length]))
            world.Assets.Add(new Template($"regions/{name}", () => Make(name)));
    }

    static SceneObject Make(string name)
    {
        Vector2[] places = [.. Content.Current.Json<Dictionary<string, float[][]>>("art/maps/nodes.json")[name].Select(place => new Vector2(place[0], place[1]))];
        Image ground = Ui.Picture($"maps/{name}", Size.X, Size.Y).At(Align.TopLeft), beyond = Ui.Picture($"maps/{name}", Size.X, Size.Y).At(Align.TopLeft, Size.X);
        // What lies behind the panels at the end of the region.
        beyond.IsMirrored = true;
        var way = Ui.Picture($"maps/{name}-way", Size.X, Size.Y).At(Align.TopLeft);
        List<BattleNode> nodes = [.. places[..^1].Select(UiBattleNodeSpot.Make), UiBattleNodeCastle.Make(places[^1])];
        return Ui.Make(new UiRegion { way = way, battleNodes = nodes }, [ground, beyond, way, .. nodes.Select(node => node.Object)]).Size(Size.X, Size.Y).At(Align.TopLeft).Object;
    }
}
