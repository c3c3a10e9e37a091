/*
 * Holds what all brains share: the character, its Target, and a shot that allows for walking. Make
 * picks the brain for a character's kind; after that Step drives it, and OnHit lets it react to
 * being hurt. Shoot passes its aim through Lead before the weapon gets it.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>Decides for a character while no player does.</summary>
public abstract class ShooterBrain(ShooterCharacter owner)
{
    protected readonly ShooterCharacter owner = owner;

    /// <summary>
    /// May be null, and may name somebody who has died since, so check IsDead before striking.
    /// </summary>
    public ShooterCharacter? Target { get; set; }
    protected ShooterLevelManager Level => owner.Level;

    /// <summary>
    /// Kinds without a line of their own get a FriendBrain.
    /// </summary>
    public static ShooterBrain Make(ShooterCharacter owner) => owner.Data.brain switch
    {
        ShooterBrainKind.Runner => new RunnerBrain(owner),
        ShooterBrainKind.Gunner => new GunnerBrain(owner),
        ShooterBrainKind.Marksman => new MarksmanBrain(owner),
        ShooterBrainKind.Thrower => new ThrowerBrain(owner),
        ShooterBrainKind.Healer => new HealerBrain(owner),
        ShooterBrainKind.Shield => new ShieldBrain(owner),
        ShooterBrainKind.Lord => new LordBrain(owner),
        _ => new FriendBrain(owner),
    };

    /// <summary>
    /// Time is in seconds; the brains' timers count by it.
    /// </summary>
    public abstract void Step(float time);

    /// <param name="isWeakSpot">On the head.</param>
    public virtual void OnHit(ShooterCharacter? by, float damage, bool isWeakSpot) { }

    /// <summary>Aims where somebody will be when the shot arrives.</summary>
    protected static Vector3 Lead(ShooterCharacter target, Vector3 at, float distance, float speed) =>
        target is { IsWalking: true, Pathfinder.Destination: { } to } && Vector2.Distance(to, target.At) > 0.1f
            ? at + new Vector3(target.Facing.X, 0, target.Facing.Y) * (target.Stats.WalkSpeed * distance / speed)
            : at;

    /// <summary>
    /// False without a weapon, otherwise whatever TryShoot says. Lead shifts the aim by walking
    /// speed times flight time: 3 at distance 6 with shot speed 12 gives 1.5 ahead. Walking
    /// multiplies hand by 2.2.
    /// </summary>
    protected bool Shoot(ShooterCharacter target, Vector3 at, float hand = 1)
    {
        if (owner.CurrentWeapon is not { } gun) return false;
        owner.LookAt(target.At);
        return gun.TryShoot(Lead(target, at, owner.DistanceTo(target), gun.Data.speed), hand * (owner.IsWalking ? 2.2f : 1));
    }
}
