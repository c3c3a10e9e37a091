using System.Numerics;

namespace TinAndThread;

/// <summary>What all foes know: whom they see, and where one stands well.</summary>
public abstract class FoeBrain(ShooterCharacter owner) : ShooterBrain(owner)
{
    float nextPlace;
    Vector2? place;

    protected IEnumerable<ShooterCharacter> Reachable => Level.CharactersOf(owner.Opponents).Where(static toy => toy.invisibiltyRate <= 0);

    protected ShooterCharacter? NearestToy() => Reachable.MinBy(owner.DistanceTo);

    protected ShooterCharacter? Visible(float range) =>
        Reachable.Where(toy => owner.DistanceTo(toy) < range && !toy.IsDucking && owner.Sees(toy)).MinBy(toy => owner.DistanceTo(toy) - (toy == Target ? 1 : 0));

    protected float Apart(ShooterCharacter other) => owner.DistanceTo(other) - owner.Body.Radius - other.Body.Radius;

    protected void Bite(ShooterCharacter toy, float part) => toy.Health.Damage(owner.Stats.Attack * part, owner, toy.At - owner.At);

    /// <summary>Goes behind a box at that distance from a toy, or just there when none is free.</summary>
    /// <param name="nearer">What it tries from here is in vain.</param>
    protected void KeepPlace(ShooterCharacter toy, float nearest, float farthest, bool nearer)
    {
        if (Level.Time < nextPlace) return;
        nextPlace = Level.Time + 1 + Level.Dice.NextSingle() * 0.4f;
        var distance = owner.DistanceTo(toy);
        if (Level.IsLate)
        {
            // The last ones of a step come out from behind whatever hides them.
            if (!owner.Sees(toy) || distance > 5) owner.Pathfinder.SetNewDestination(toy.At);
            else owner.Pathfinder.Stop();
            return;
        }
        if (!nearer && place is not null && distance > nearest - 1 && distance < farthest + 1.5f) return;
        place = nearer ? null : Level.FreeCover(owner, toy, nearest, farthest);
        var away = distance < 0.1f ? Vector2.UnitY : (owner.At - toy.At) / distance;
        owner.Pathfinder.SetNewDestination(place ??= Level.Inside(toy.At + away * Math.Max(1.5f, nearer ? Math.Min(distance, farthest) - 2 : (nearest + farthest) / 2)));
    }
}
