using System.Numerics;

namespace TinAndThread;

/// <summary>A toy of the squad that nobody leads: it shoots from behind its box, ducks to reload, and gets out of the way of what falls.</summary>
public sealed class FriendBrain : ShooterBrain
{
    /// <summary>Seconds until it notices a warning, and of three warnings it heeds two.</summary>
    const float Late = 0.6f, Heeds = 0.67f, Weak = 0.25f;

    readonly AIDecisionDetectTargetRadius3DWithOptions detection;
    object? heeded;
    bool heeds;
    Vector2? escape;

    public FriendBrain(ShooterCharacter owner) : base(owner) =>
        detection = new(owner) { Radius = owner.Weapon?.Data.range ?? 8, TargetCheckFrequency = 0.5f + owner.Level.Dice.NextSingle() * 0.5f };

    public override void Step(float time)
    {
        Escape();
        if (escape is { } to) owner.Pathfinder.SetNewDestination(to);
        else if (owner.Pathfinder.NextWaypointIndex < 0 && Vector2.Distance(owner.At, owner.Place) > 0.5f) owner.Pathfinder.SetNewDestination(owner.Place);
        if (owner.CurrentWeapon is not { } gun) return;
        var hides = owner.Health.Part < Weak && Level.Time % 4 < 2;
        var sees = detection.Decide();
        if (Level.MarkFor(owner) is { } marked && owner.Sees(marked) && owner.DistanceTo(marked) < gun.Data.range) (Target, sees) = (marked, true);
        // In a shelter whoever stays up is hit sooner or later.
        if (Level.Map.view == ShooterMapData.View.Shelter) hides |= (Level.Time + owner.PlayerId * 0.7f) % 4 > 2.8f;
        var isUp = sees && !hides && gun.Reloading <= 0;
        owner.Duck(!isUp);
        if (isUp && Target is { IsDead: false } target)
        {
            var high = Level.Dice.Next(8) == 0 && gun.Data.blast == 0 ? 0.88f : 0.7f;
            Shoot(target, target.AimPoint with { Y = high * target.Body.High });
        }
        else if (!sees && gun.Ammo < gun.MagazineSize / 2) gun.Reload();
        if (owner.IsWalking && Target is null && owner.Pathfinder.Destination is { } way) owner.LookAt(way);
    }

    /// <summary>Leaves a ring or a lane that it stands in, and comes back when it is over.</summary>
    void Escape()
    {
        var danger = Level.Dangers.FirstOrDefault(danger => danger.Covers(owner.At, 0.25f) && danger.Age > Late);
        if (danger is not null && danger.Source != heeded) (heeded, heeds) = (danger.Source, Level.Dice.NextSingle() < Heeds);
        if (danger is not null && heeds) escape = danger.WayOut(owner.At, 0.5f);
        else if (escape is not null && Level.Dangers.All(danger => !danger.Covers(owner.Place, 0.25f)))
        {
            escape = null;
            owner.Pathfinder.SetNewDestination(owner.Place);
        }
    }
}
