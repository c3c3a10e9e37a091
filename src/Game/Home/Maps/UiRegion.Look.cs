/*
 * Turns painted maps into region templates and builds a region's scene from them. Provide
 * registers a template for each map, with Make as its factory, so it has to run before a region is
 * asked for by name. Make reads the node places that Init later pairs with battles, calling
 * MakeNode for each pair.
 */
using System.Numerics;

namespace TinAndThread;

public partial class UiRegion
{
    const string Way = "/way.svg";
    const float EdgeHeight = 200;

    Vector2[] places = [];

    /// <summary>Every painted map with a way through it is a region; others ask for "regions/rug-meadows".</summary>
    public static void Provide(World world)
    {
        // Cuts both ends off the path, so "art/maps/rug-meadows/way.svg" gives "rug-meadows".
        foreach (var name in world.Content.Files("art/maps", "way.svg").Select(path => path["art/maps/".Length..^Way.Length]))
            world.Assets.Add(new Template($"regions/{name}", () => Make(name)));
    }

    static SceneObject Make(string name)
    {
        // A name missing from the file throws here. The order counts: Init gives the first place
        // to the first battle, and the door takes its height from it.
        Vector2[] places = [.. Content.Current.Json<Dictionary<string, float[][]>>("art/maps/nodes.json")[name].Select(place => new Vector2(place[0], place[1]))];
        Image ground = Wide($"maps/{name}"), way = Wide($"maps/{name}/way");
        // With Ahead at 0.25 it is 3000 wide over land of 2400. It is not made a child here;
        // AddDepth hangs it among the edges of all regions, so OnDestroyed must destroy it
        // separately.
        var edge = Ui.Make(new WideImage { Picture = Pictures.Get($"maps/{name}/edge") }, []).Size(Size.X * (1 + Ahead), EdgeHeight);
        return Ui.Make(new UiRegion { ground = ground, way = way, edge = edge, places = places, usedAtlases = [$"maps/{name}"] }, [ground, way, Door(places[0])]).Size(Size.X, Size.Y).At(Align.TopLeft).Object;
    }

    static WideImage Wide(string picture) => Ui.Make(new WideImage { Picture = Pictures.Get(picture) }, []).Size(Size.X, Size.Y).At(Align.TopLeft);

    /// <param name="side">1 behind it, -1 before it.</param>
    void Mirror(int side)
    {
        // Each copy moves by its own picture's width, 2400 for the ground and 3000 for the edge,
        // so that it joins without a gap.
        foreach (var picture in new[] { ground, edge }.OfType<Image>())
            picture.Object.Add(Ui.Make(new WideImage { Picture = picture.Picture, IsMirrored = true }, []).Size(picture.Rect.Width, picture.Rect.Height).At(Align.TopLeft, side * picture.Rect.Width).Object);
    }

    /// <summary>The way comes in through it, a little above the first battle.</summary>
    static Image Door(Vector2 first)
    {
        const float above = 60;
        var picture = Pictures.Get("maps/door");
        // Half its width lies left of the region, which centres it on the edge; with a first
        // battle at height 500 its middle is at 440.
        return Ui.Picture("maps/door", picture.Size.Width, picture.Size.Height).At(Align.TopLeft, -picture.Size.Width / 2, first.Y - above - picture.Size.Height / 2);
    }

    static BattleNode MakeNode(BattleNodeEnum.Type type, Vector2 place) => type switch
    {
        BattleNodeEnum.Type.CASTLE or BattleNodeEnum.Type.CASTLE_MAP => UiBattleNodeCastle.Make(place),
        BattleNodeEnum.Type.SPOT_STAR => UiBattleNodeSpotStar.Make(place),
        _ => UiBattleNodeSpot.Make(place),
    };
}
