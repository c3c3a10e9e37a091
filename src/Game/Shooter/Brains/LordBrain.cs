/*
 * Leads a lord through a round of fighting, warning, rolling and resting. Step looks at resting
 * first, then IsRolling, then warning, and calls Fight when none holds; Fight starts the warning,
 * its end starts Roll, and Roll ends in a rest. OnHit stands outside this round: it counts hurts
 * and calls help in any state.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>The last one of a region: throws lids, rolls along a lane, lies open when he runs into a box, and calls others when he is hurt.</summary>
public sealed class LordBrain(ShooterCharacter owner) : FoeBrain(owner)
{
    public const float Warning = 1.1f, Wide = 1;
    const float Distance = 6, Pause = 6.5f, RollSpeed = 8, RollLength = 7, Shaken = 2.6f, Tired = 1.6f, Patience = 8;

    /// <summary>
    /// Keeps a toy from being bitten in every step of one roll; emptied before the next.
    /// </summary>
    readonly HashSet<ShooterCharacter> rolledOver = [];
    readonly OpenResistance open = new();
    /// <summary>
    /// The first roll comes after 4 seconds of fighting, later ones after 6.5; pausing runs only in
    /// Fight.
    /// </summary>
    float pausing = 4, warning, rolled, resting, unhurt;
    int called;
    bool isPrepared;

    /// <summary>Where he will roll, from his place; none while he doesn't mean to.</summary>
    public Vector2? Lane { get; private set; }
    public float WarningLeft => warning;
    public bool IsOpen => resting > 0;
    public bool IsRolling { get; private set; }

    public override void Step(float time)
    {
        // The resistance joins the list at the first Step, once only.
        if (!isPrepared) Prepare();
        unhurt += time;
        open.IsOpen = resting > 0;
        if (resting > 0)
        {
            resting -= time;
            return;
        }
        if (IsRolling) Roll(time);
        else if (warning > 0)
        {
            if ((warning -= time) <= 0) (IsRolling, rolled) = (true, 0);
        }
        else Fight(time);
    }

    void Prepare()
    {
        isPrepared = true;
        owner.Health.Resistances.Add(open);
    }

    void Fight(float time)
    {
        var toy = Level.Leader is { IsDead: false, invisibiltyRate: <= 0 } led ? led : NearestToy();
        Target = toy;
        if (toy is null) return;
        // Whom nobody shoots at comes to see why.
        var wanted = unhurt > Patience ? 3 : Distance;
        // The small 0.01 gives Normalize a direction when both stand on the same spot; a zero
        // vector would yield NaN.
        if (MathF.Abs(owner.DistanceTo(toy) - wanted) > 1.2f) owner.Pathfinder.SetNewDestination(Level.Inside(toy.At + Vector2.Normalize(owner.At - toy.At + new Vector2(0.01f, 0)) * wanted));
        else owner.Pathfinder.Stop();
        owner.LookAt(toy.At);
        if ((pausing -= time) <= 0)
        {
            pausing = Pause;
            owner.Pathfinder.Stop();
            (warning, Lane) = (Warning, owner.Facing);
            // Lane was fixed just above from where he faces, so whoever steps aside during the 1.1
            // seconds isn't followed.
            rolledOver.Clear();
            Level.News.WindingUp?.Invoke(owner, Warning);
        }
        else if (owner.Sees(toy)) Shoot(toy, toy.AimPoint);
    }

    void Roll(float time)
    {
        // Makes him roll at 8 whatever his WalkSpeed: 2 needs a Haste of 4. It must go back to 1,
        // or he would walk as fast afterwards.
        owner.Pathfinder.Haste = RollSpeed / owner.Stats.WalkSpeed;
        var isFree = owner.Pathfinder.Walk(Lane!.Value, time);
        owner.Pathfinder.Haste = 1;
        rolled += RollSpeed * time;
        // A copy, since a bite may change who is reachable while the loop runs.
        foreach (var toy in Reachable.ToArray())
            if (Apart(toy) < 0.2f && rolledOver.Add(toy)) Bite(toy, 3);
        // A free lane ends after 7, in about 0.9 seconds, and costs him 1.6 of rest; a box ends it
        // at once and costs 2.6.
        if (isFree && rolled < RollLength) return;
        (IsRolling, Lane, resting) = (false, null, isFree ? Tired : Shaken);
        Level.News.Stopped?.Invoke(owner, !isFree);
    }

    public override void OnHit(ShooterCharacter? by, float damage, bool isWeakSpot)
    {
        unhurt = 0;
        // Help comes at two thirds and at one third of his health, one call for each hit: falling
        // from 0.7 to 0.2 calls once, and the next hit calls again.
        if (called >= 2 || owner.Health.Part > (called == 0 ? 2 / 3f : 1 / 3f)) return;
        called++;
        Level.CallHelp(owner, called);
    }

    sealed class OpenResistance : ShooterDamageResistance
    {
        public bool IsOpen;
        /// <summary>
        /// While he rests, 10 becomes 15.
        /// </summary>
        public override float ProcessDamage(float damage, bool damageApplied) => IsOpen ? damage * 1.5f : damage;
    }
}
