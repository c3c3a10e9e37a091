using System.Numerics;

namespace TinAndThread;

/// <summary>The places where battles are fought.</summary>
public static class BattleFields
{
    /// <summary>Places in front first, then the back line; the other side mirrors them.</summary>
    static readonly Vector2[] team = [new(826, 860), new(722, 646), new(572, 780), new(338, 876), new(450, 650), new(190, 754)];

    /// <summary>Behind the first toy, for foes who have come as a troop.</summary>
    static readonly Vector2[] wedge = [new(858, 752), new(738, 648), new(640, 868), new(512, 756), new(396, 650), new(290, 872)];
    static readonly Vector2[] withBoss = [new(675, 806), new(880, 872), new(860, 644), new(435, 652), new(401, 886), new(265, 764)];
    static readonly Vector2 size = new(1920, 1080);

    /// <summary>How large units stand at the front edge of the field, and at its end.</summary>
    public const float Nearest = 0.86f, Farthest = 0.66f;

    /// <summary>A painted ground reaches from the sky to the grass before everybody's feet; other places of the house are no fields.</summary>
    const string Front = "5-*.svg";

    /// <summary>Every painted ground is a field at any hour; battles ask for "grounds/kitchen" or "grounds/kitchen/dawn".</summary>
    public static void Provide(World world)
    {
        foreach (var ground in world.Content.Files("art/grounds", Front).Select(path => path.Split('/')[2]))
        {
            world.Assets.Add(new Template(Scenes.TemplateId($"grounds/{ground}"), () => Place(ground)));
            foreach (var mood in GroundMood.Names)
                world.Assets.Add(new Template(Scenes.TemplateId($"grounds/{ground}/{mood}"), () => Place(ground, mood)));
        }
    }

    /// <summary>Only where everybody stands.</summary>
    public static BattleSceneManager Bare() => Place(null).Get<BattleSceneManager>()!;

    static SceneObject Place(string? ground, string? mood = null)
    {
        var left = Side(BattleSceneManager.TeamSide.Left, team);
        // A battle chooses by number.
        List<BattleTeamSlot> right = [.. new[] { team, wedge }.Select(static places => Side(BattleSceneManager.TeamSide.Right, places))];
        var camera = new Camera { LeastWidth = size.X };
        var placement = new SceneObject("MainCamera", new Transform { Position = size / 2 }, camera);
        var centre = new SceneObject("Centre", new Transform { Position = size / 2 });
        var far = Marker("Far", 640, Farthest);
        var near = Marker("Near", 880, Nearest);
        var scaler = new BattleUnitScaler { farPoint = far, nearPoint = near };
        var layout = new BattleSceneManager { leftTeamSlot = left, rightTeamSlots = right, mainCameraPlacement = camera, centerPoint = centre, battleUnitScaler = scaler };
        var place = new SceneObject("Field", layout, scaler) { placement, centre, far, near, left.Object };
        foreach (var foes in right) place.Add(foes.Object);
        if (ground is not null) place.Add(new SceneObject("Ground", new Transform { X = -240 }, new ParallaxGround(ground, mood) { CentreX = 790 }));
        return place;
    }

    static SceneObject Marker(string name, float y, float scale) => new(name, new Transform { Y = y, Scale = new Vector2(scale) });

    static BattleTeamSlot Side(BattleSceneManager.TeamSide side, Vector2[] places)
    {
        var slot = new BattleTeamSlot { side = side, placesWithBoss = [.. withBoss.Select(OnSide)] };
        var holder = new SceneObject($"{side}Team", slot);
        foreach (var place in places)
        {
            var position = OnSide(place);
            // The camera only leans towards whoever acts, and not up or down: the picture ends there.
            var unitSlot = new BattleUnitSlot { cameraPosition = Vector2.Lerp(size / 2, position with { Y = size.Y / 2 }, 0.06f) };
            holder.Add(new SceneObject($"Place {slot.unitSlotList.Count + 1}", new Transform { Position = position }, unitSlot));
            slot.unitSlotList.Add(unitSlot);
        }
        return slot;

        Vector2 OnSide(Vector2 place) => side == BattleSceneManager.TeamSide.Left ? place : place with { X = size.X - place.X };
    }
}
