using System.Numerics;

namespace TinAndThread;

/// <summary>What characters ask about the place they are in.</summary>
public sealed partial class ShooterLevelManager
{
    const float LateAfter = 14, TiredAfter = 90, LonelyAfter = 40, MarksEvery = 0.5f, LaneLength = 8, LaneWide = 1;

    readonly List<ShooterDanger> dangers = [];
    float nextMarks;

    /// <summary>What will hit a part of the floor soon.</summary>
    public IReadOnlyList<ShooterDanger> Dangers => dangers;

    /// <summary>All entrances of the step lie behind: whoever is left comes out.</summary>
    public bool IsLate => CurrentRunner is { } runner && spawnTimer > runner.LastSpawnTime + LateAfter;

    /// <summary>Whoever hasn't found the squad by then has lost interest, the last ones sooner.</summary>
    void SendHome()
    {
        if (CurrentRunner is null || spawnTimer < CurrentRunner.LastSpawnTime + (enemies.Count <= 2 ? LonelyAfter : TiredAfter)) return;
        foreach (var foe in enemies.Where(static foe => foe.Data.brain != ShooterBrainKind.Lord).ToArray())
        {
            foe.Health.PointsWhenDestroyed = 0;
            foe.Health.Kill();
        }
    }

    public bool Controls(ShooterCharacter character) => character == Leader && Control.IsInHand;

    public Vector2 Inside(Vector2 at) => Vector2.Clamp(at, Map.corner + new Vector2(0.4f), Map.corner + Map.size - new Vector2(0.4f));

    /// <summary>The low box beside which somebody stands.</summary>
    public GroundBox? CoverNear(Vector2 at, float within)
    {
        var (nearest, distance) = ((GroundBox?)null, within);
        foreach (var box in lowBoxes)
            if (box.DistanceTo(at) is var apart && apart < distance) (nearest, distance) = (box, apart);
        return nearest;
    }

    /// <summary>Whom somebody can't overlook.</summary>
    public ShooterCharacter? Nearest(ShooterCharacter to) => CharactersOf(to.Opponents).Where(static one => one.invisibiltyRate <= 0).MinBy(to.DistanceTo);

    /// <summary>So far from another, on one's own side of him.</summary>
    public Vector2 Towards(ShooterCharacter who, ShooterCharacter other, float distance)
    {
        var away = who.At - other.At;
        return Inside(other.At + (away.LengthSquared() < 0.01f ? Vector2.UnitY : Vector2.Normalize(away)) * distance);
    }

    /// <summary>The nearest place behind a low box, seen from a toy, that nobody else has in mind.</summary>
    /// <param name="mustSee">Only where one looks behind the box of that toy.</param>
    public Vector2? FreeCover(ShooterCharacter who, ShooterCharacter from, float nearest, float farthest, bool mustSee = false)
    {
        var (best, shortest) = ((Vector2?)null, float.MaxValue);
        foreach (var box in lowBoxes)
            foreach (var at in PlacesBehind(box, from.At))
            {
                var (distance, way) = (Vector2.Distance(at, from.At), Vector2.Distance(at, who.At));
                if (distance < nearest || distance > farthest || way >= shortest || Inside(at) != at || IsTaken(at, who)) continue;
                if (mustSee && Ground.Cast(new Vector3(at.X, who.Muzzle.Y, at.Y), from.AimPoint, GroundLayers.Obstacle, ShooterProjectile.Thick, shape => shape == box) is not null) continue;
                (best, shortest) = (at, way);
            }
        return best;
    }

    /// <summary>Two, side by side along that side of the box which is turned away from the danger.</summary>
    static IEnumerable<Vector2> PlacesBehind(GroundBox box, Vector2 danger)
    {
        const float aside = 0.3f, gap = 0.4f;
        var away = box.Middle - danger;
        var (isAcross, behind) = (MathF.Abs(away.Y) >= MathF.Abs(away.X), box.Size / 2 + new Vector2(gap));
        foreach (var part in new[] { -aside, aside })
            yield return box.Middle + (isAcross ? new Vector2(part * box.Size.X, MathF.Sign(away.Y) * behind.Y) : new Vector2(MathF.Sign(away.X) * behind.X, part * box.Size.Y));
    }

    /// <summary>Another of the same side stands there or is on his way, or the squad is near.</summary>
    bool IsTaken(Vector2 at, ShooterCharacter who) =>
        characters.Exists(other => other != who && !other.IsDead && other.Side == who.Side && Vector2.Distance(other.Pathfinder.Destination ?? other.At, at) < 0.7f)
        || Players.Exists(toy => !toy.IsDead && Vector2.Distance(toy.Place, at) < 2);

    /// <summary>How many others of one's kind are after somebody.</summary>
    public int CountOn(ShooterCharacter target, ShooterCharacter one) =>
        characters.Count(other => other != one && !other.IsDead && other.Data.brain == one.Data.brain && other.Brain.Target == target);

    /// <summary>Whom the player has pointed out; not while a runner is close to somebody.</summary>
    public ShooterCharacter? MarkFor(ShooterCharacter friend)
    {
        if (friend.Side != GroundLayers.Player || Control.Mark is not { IsDead: false } marked) return null;
        var isInDanger = CharactersOf(GroundLayers.Enemy).Any(foe => foe.Data.brain == ShooterBrainKind.Runner && foe.DistanceTo(friend) < 5);
        return isInDanger ? null : marked;
    }

    void FindDangers()
    {
        dangers.Clear();
        foreach (var projectile in projectiles)
            if (projectile is HomingProjectile { Touch.Weapon.Targets: GroundLayers.Player } falling)
                dangers.Add(new ShooterDanger(falling, new Vector2(falling.Destination.X, falling.Destination.Z), default, falling.Radius, falling.Progress * AIActionThrow.Flight));
            else if (projectile is { IsLingering: true, Touch.Weapon.Targets: GroundLayers.Player })
                dangers.Add(new ShooterDanger(projectile, new Vector2(projectile.At.X, projectile.At.Z), default, projectile.Touch.Blast, AIActionThrow.Flight));
        foreach (var foe in characters)
            if (foe.Lane is { } lane) dangers.Add(new ShooterDanger(lane, foe.At, lane.Way * LaneLength, LaneWide, Math.Min(ShooterBrains.LaneTime, Time - lane.Since)));
    }

    /// <summary>Nobody stands in somebody else. Friends on their way slip past one another.</summary>
    void PartCrowd()
    {
        for (var i = 0; i < characters.Count; i++)
            for (var j = i + 1; j < characters.Count; j++)
            {
                var (one, other) = (characters[i], characters[j]);
                if (one.IsDead || other.IsDead || one.IsThing || other.IsThing || (one.Side == GroundLayers.Player && other.Side == GroundLayers.Player)) continue;
                var apart = other.At - one.At;
                var room = (one.Body.Radius + other.Body.Radius) * 0.9f;
                if (apart.LengthSquared() >= room * room) continue;
                var distance = apart.Length();
                var push = (distance < 1e-3f ? new Vector2(0.7f, 0.7f) : apart / distance) * ((room - distance) * 0.5f);
                // The squad holds its ground.
                var share = one.Side == GroundLayers.Player ? 0 : other.Side == GroundLayers.Player ? 2 : 1;
                one.Body.At = Ground.Slide(one.Body, Inside(one.At - push * share));
                other.Body.At = Ground.Slide(other.Body, Inside(other.At + push * (2 - share)));
            }
    }

    void MarkStanding()
    {
        nextMarks = Time + MarksEvery;
        SendHome();
        Ways.Mark(characters.Where(static one => !one.IsDead && one.Pathfinder.IsCarving).Select(static one => one.At));
    }
}

/// <summary>A ring, or a lane from a place, that is better left.</summary>
/// <param name="Lane">Its way and length; none for a ring.</param>
/// <param name="Age">Seconds since it can be seen.</param>
public sealed record ShooterDanger(object Source, Vector2 At, Vector2 Lane, float Radius, float Age)
{
    public bool Covers(Vector2 at, float margin) => Vector2.Distance(Nearest(at), at) < Radius + margin;

    public Vector2 WayOut(Vector2 at, float margin)
    {
        var middle = Nearest(at);
        var away = at - middle;
        if (away.LengthSquared() < 0.01f) away = Lane == default ? new Vector2(-1, -0.4f) : new Vector2(-Lane.Y, Lane.X);
        return middle + Vector2.Normalize(away) * (Radius + margin);
    }

    Vector2 Nearest(Vector2 at) => Lane == default ? At : At + Lane * Math.Clamp(Vector2.Dot(at - At, Lane) / Lane.LengthSquared(), 0, 1);
}
