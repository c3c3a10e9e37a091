using System.Numerics;

namespace TinAndThread;

/// <summary>Keeps looking round, so that it is always about the right one.</summary>
public sealed class AIActionLookRound(AIDecisionDetectTargetRadius3DWithOptions detection) : AIAction
{
    public override void Initialization(AIBrain brain)
    {
        base.Initialization(brain);
        detection.Initialization(brain);
    }

    public override void OnEnterState() => detection.OnEnterState();
    public override void PerformAction(float time) => detection.Decide();
}

/// <summary>Keeps low, or stands up; only whoever has a box can hide.</summary>
public sealed class AIActionDuck(bool isDown) : AIAction
{
    public override void PerformAction(float time) => Owner.Duck(isDown);
}

/// <summary>Runs after its target until it is so near.</summary>
public sealed class AIActionChase(float reach) : AIAction
{
    const float Near = 3.2f, Aside = 1.1f;

    ShooterCharacter? chased;
    Vector2? detour;

    /// <summary>A pack comes from all sides, not in a row.</summary>
    public bool Surrounds { get; init; }

    public override void PerformAction(float time)
    {
        if (Brain.Target is not { } target) return;
        if (target != chased) (chased, detour) = (target, Surrounds ? Detour(target) : null);
        Owner.LookAt(target.At);
        if (detour is { } by && (Owner.DistanceTo(target) < Near || Vector2.Distance(Owner.At, by) < 0.5f)) detour = null;
        if (Owner.GapTo(target) > reach) Owner.Pathfinder.SetNewDestination(detour ?? target.At);
        else Owner.Pathfinder.Stop();
    }

    Vector2? Detour(ShooterCharacter target)
    {
        if (Owner.DistanceTo(target) < 2 * Near) return null;
        var away = Vector2.Normalize(Owner.At - target.At) * Near;
        return Level.Inside(target.At + Vector2.Transform(away, Matrix3x2.CreateRotation(Aside * (2 * Level.Dice.NextSingle() - 1))));
    }
}

/// <summary>Looks for a box at that distance from the toys, and keeps behind it while it is good for something.</summary>
public sealed class AIActionTakeCover(float nearest, float farthest) : AIAction
{
    /// <summary>So near come the last ones of a step, who have nobody left to hide with.</summary>
    const float Open = 5;

    float nextLook;
    bool hasPlace;

    public override void PerformAction(float time)
    {
        if (Level.Time < nextLook || Level.Nearest(Owner) is not { } toy) return;
        nextLook = Level.Time + 1 + Level.Dice.NextSingle() * 0.4f;
        var distance = Owner.DistanceTo(toy);
        if (Level.IsLate)
        {
            if (Owner.Sees(toy) && distance < Open) Owner.Pathfinder.Stop();
            else Owner.Pathfinder.SetNewDestination(toy.At);
        }
        else if (!hasPlace || distance < nearest - 1 || distance > farthest + 1.5f)
        {
            hasPlace = true;
            Owner.Pathfinder.SetNewDestination(Level.FreeCover(Owner, toy, nearest, farthest) ?? Level.Towards(Owner, toy, (nearest + farthest) / 2));
        }
    }
}

/// <summary>Whoever hides from it is gone round: to a box from which he can be seen, or else nearer.</summary>
public sealed class AIActionGoRound(float nearest, float farthest) : AIAction
{
    const float Step = 2, Closest = 1.5f;

    public override void OnEnterState()
    {
        if ((Brain.Target ?? Level.Nearest(Owner)) is not { } toy) return;
        Owner.Duck(false);
        Owner.Pathfinder.SetNewDestination(Level.FreeCover(Owner, toy, nearest, farthest, mustSee: true) ?? Level.Towards(Owner, toy, Math.Max(Closest, Math.Min(Owner.DistanceTo(toy), farthest) - Step)));
    }
}

/// <summary>Stays where the squad was sent; leaves a ring or a lane, mostly, and comes back when it is over.</summary>
public sealed class AIActionKeepPlace : AIAction
{
    /// <summary>Seconds until it notices a warning, and of three warnings it heeds two.</summary>
    const float Late = 0.6f, Heeds = 0.67f;

    object? heeded;
    bool heeds;
    Vector2? escape;

    public override void PerformAction(float time)
    {
        Escape();
        if (escape is { } to) Owner.Pathfinder.SetNewDestination(to);
        else if (Owner.Pathfinder.NextWaypointIndex < 0 && Vector2.Distance(Owner.At, Owner.Place) > 0.5f) Owner.Pathfinder.SetNewDestination(Owner.Place);
        if (Owner.IsWalking && Brain.Target is null && Owner.Pathfinder.Destination is { } way) Owner.LookAt(way);
    }

    void Escape()
    {
        var danger = Level.Dangers.FirstOrDefault(danger => danger.Covers(Owner.At, 0.25f) && danger.Age > Late);
        if (danger is not null && danger.Source != heeded) (heeded, heeds) = (danger.Source, Level.Dice.NextSingle() < Heeds);
        if (danger is not null && heeds) escape = danger.WayOut(Owner.At, 0.5f);
        else if (escape is not null && Level.Dangers.All(danger => !danger.Covers(Owner.Place, 0.25f)))
        {
            escape = null;
            Owner.Pathfinder.SetNewDestination(Owner.Place);
        }
    }
}

/// <summary>All at whom the player has pointed out.</summary>
public sealed class AIActionFollowMark : AIAction
{
    public override void PerformAction(float time)
    {
        if (Owner.MarkInSight is { } marked) Brain.Target = marked;
    }
}
