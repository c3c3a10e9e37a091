/*
 * Gives each kind of foe its own way of fighting, as a Step that picks a Target, walks, and then
 * strikes, shoots or heals. Step returns early while one stage lasts, and a timer behind such a
 * return stands still meanwhile, so the order of the lines is part of the timing. Places come from
 * KeepPlace and bites from Bite in FoeBrain, shots from Shoot in ShooterBrain. Between steps a
 * brain remembers only its timers, its Target and what its fields hold.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>Bites whoever is near: one who is attacked by too many is left to the others.</summary>
public sealed class RunnerBrain(ShooterCharacter owner) : FoeBrain(owner)
{
    /// <summary>
    /// With this many runners on a toy already, Choose counts it as farther away.
    /// </summary>
    const int MostOnOne = 3;
    const float Reach = 0.55f, Wind = 0.45f, Pause = 1.1f;

    /// <summary>
    /// The first two count down in seconds; nextLook is a moment on Level.Time.
    /// </summary>
    float winding, pausing, nextLook;

    public override void Step(float time)
    {
        pausing -= time;
        // He neither walks nor chooses anew while winding up, so a toy can still get away from the
        // bite.
        if (winding > 0)
        {
            if ((winding -= time) > 0) return;
            Level.News.Struck?.Invoke(owner);
            // The wind-up is part of the pause: 1.1 - 0.45 leaves 0.65 seconds here, and with the
            // next 0.45 it is 1.1 from bite to bite.
            pausing = Pause - Wind;
            // Distance is measured again at the end: it starts within 0.55 and still bites below
            // 0.8.
            if (Target is { IsDead: false } bitten && Apart(bitten) < Reach + 0.25f) Bite(bitten, 1);
            return;
        }
        if (Level.Time >= nextLook || Target is null or { IsDead: true } or { invisibiltyRate: > 0 }) Choose();
        if (Target is not { } prey) return;
        owner.LookAt(prey.At);
        if (Apart(prey) > Reach) owner.Pathfinder.SetNewDestination(prey.At);
        else
        {
            owner.Pathfinder.Stop();
            if (pausing > 0) return;
            winding = Wind;
            Level.News.WindingUp?.Invoke(owner, Wind);
        }
    }

    void Choose()
    {
        nextLook = Level.Time + 0.5f + Level.Dice.NextSingle() * 0.3f;
        // The 8 is a handicap, not a ban: a crowded toy at 3 counts as 11 and loses to a free one
        // at 10, but is still taken when no other is reachable. With nobody reachable, Target
        // becomes null.
        Target = Reachable.OrderBy(toy => owner.DistanceTo(toy) + (Level.CountOn<RunnerBrain>(toy, owner) >= MostOnOne ? 8 : 0)).FirstOrDefault();
    }
}

/// <summary>Comes up behind a box, shoots a burst, and goes down again.</summary>
public sealed class GunnerBrain(ShooterCharacter owner) : FoeBrain(owner)
{
    const float Up = 2.4f, Down = 1.6f, Nearest = 4, Farthest = 7.5f, Patience = 1.5f;

    /// <summary>
    /// Starts somewhere in the first 1.6 seconds, which all lie in the upright part, so that
    /// gunners don't rise and duck together.
    /// </summary>
    float phase = Down * owner.Level.Dice.NextSingle(), unseen;

    public override void Step(float time)
    {
        Target = NearestToy();
        if (Target is not { } toy) return;
        // After 1.5 seconds of looking in vain he gives up his box and goes nearer.
        KeepPlace(toy, Nearest, Farthest, unseen > Patience);
        if (owner.Pathfinder.NextWaypointIndex >= 0)
        {
            owner.LookAt(owner.Pathfinder.Destination!.Value);
            return;
        }
        // Runs round every 4 seconds, but only while he stands: up below 2.4, down for the rest.
        // The first half second up passes without a shot, which leaves 1.9 for shooting.
        phase = (phase + time) % (Up + Down);
        var isUp = phase < Up;
        owner.Duck(!isUp);
        if (!isUp || phase < 0.5f) return;
        if (Level.Map.view == ShooterMapData.View.Shelter)
        {
            ShootAtShelter(time);
            return;
        }
        var seen = Visible(owner.Weapon!.Data.range);
        // Only time spent upright and ready counts as looking in vain; ducking neither adds to it
        // nor clears it.
        unseen = seen is null ? unseen + time : 0;
        if (seen is not null) Shoot(seen, seen.AimPoint);
    }

    /// <summary>Single heavy shots at whoever has been up for a while: the first second is free, the third is dear.</summary>
    void ShootAtShelter(float time)
    {
        const float notices = 1, pause = 1.5f, damage = 190 / 44f, first = 0.05f, more = 0.35f, most = 0.85f;
        // Runs on below 0 while nobody is exposed, so the first toy that stays up too long is shot
        // at without further delay.
        if ((waiting -= time) > 0) return;
        if (Reachable.Where(toy => toy.Exposed > notices && owner.Sees(toy)).MaxBy(static toy => toy.Exposed) is not { } toy) return;
        waiting = pause * (0.8f + 0.4f * Level.Dice.NextSingle());
        owner.Weapon!.HandDamage = damage;
        // Up for 2 seconds gives 0.05 + 0.35 * 1 = 0.4, for 3 seconds 0.75; from about 3.3 on it
        // stays at 0.85. A miss goes 0.7 to one side and 0.3 higher.
        var hits = Level.Dice.NextSingle() < Math.Min(most, first + more * (toy.Exposed - notices));
        Shoot(toy, hits ? toy.AimPoint : toy.AimPoint + new Vector3(Level.Dice.Next(2) * 1.4f - 0.7f, 0.3f, 0), 0.2f);
    }

    float waiting;
}

/// <summary>Aims long enough for everybody to see it, then hits. A knock on the head spoils his aim.</summary>
public sealed class MarksmanBrain(ShooterCharacter owner) : FoeBrain(owner)
{
    public const float Aim = 1.4f;
    const float Pause = 3, Nearest = 7, Farthest = 11;

    float pausing = 0.8f, unseen;

    /// <summary>Seconds that he has been aiming; 0 = he isn't.</summary>
    public float Aiming { get; private set; }

    public override void Step(float time)
    {
        pausing -= time;
        // The led toy comes first only within range of his weapon; otherwise it is the nearest
        // one.
        var toy = Level.Leader is { IsDead: false, invisibiltyRate: <= 0 } led && owner.DistanceTo(led) < owner.Weapon!.Data.range ? led : NearestToy();
        if (toy is null) return;
        // Not while he aims, or he would walk off in the middle of it.
        if (Aiming <= 0) KeepPlace(toy, Nearest, Farthest, unseen > 2.5f);
        if (owner.Pathfinder.NextWaypointIndex >= 0) return;
        // Another toy gets the whole warning again, from 0.
        if (toy != Target) (Target, Aiming) = (toy, 0);
        owner.LookAt(toy.At);
        var sees = owner.Sees(toy);
        unseen = sees || Aiming > 0 ? 0 : unseen + time;
        if (Aiming > 0)
        {
            // He keeps his aim on the edge behind which his toy has ducked, but not for long.
            if (!sees && (unseenAim += time) > 1.2f) (Aiming, pausing) = (0, 0.6f);
            else if ((Aiming += time) >= Aim && (sees || Aiming > Aim + 0.8f))
            {
                // Out of sight, the shot waits until 2.2 seconds of aiming. Who ducks at 0.5 is
                // given up at 1.7, after 1.2 hidden; who ducks at 1.1 has been hidden for only 1.1
                // by then and is shot at all the same.
                Shoot(toy, toy.AimPoint, 0.6f);
                (Aiming, pausing) = (0, Pause);
            }
        }
        else if (pausing <= 0 && sees) (Aiming, unseenAim) = (time, 0);
    }

    /// <summary>
    /// Adds up all hidden moments of one aim; coming into sight again doesn't clear it, only a new
    /// aim does.
    /// </summary>
    float unseenAim;

    public override void OnHit(ShooterCharacter? by, float damage, bool isWeakSpot)
    {
        // Not 0, which would mean that he isn't aiming and let him walk away: he goes on, but
        // needs nearly the full 1.4 seconds again.
        if (isWeakSpot && Aiming > 0) Aiming = 0.01f;
    }
}

/// <summary>Throws something where the led toy stands; a ring tells where it will land.</summary>
public sealed class ThrowerBrain(ShooterCharacter owner) : FoeBrain(owner)
{
    public const float Flight = 1.6f, Radius = 1.2f;
    const float Pause = 4.5f;

    float pausing = 1.5f;

    public override void Step(float time)
    {
        var toy = Level.Leader is { IsDead: false, invisibiltyRate: <= 0 } led ? led : NearestToy();
        Target = toy;
        if (toy is null) return;
        KeepPlace(toy, 5, 9, false);
        if (owner.Pathfinder.NextWaypointIndex >= 0) return;
        owner.LookAt(toy.At);
        // After a throw pausing falls from 4.5: up until 3.7, down until 0.6, then up again as a
        // sign of the next throw.
        owner.Duck(pausing > 0.6f && pausing < Pause - 0.8f);
        // Too far away, he stays ready and throws as soon as the toy is within 12.
        if ((pausing -= time) > 0 || owner.DistanceTo(toy) > 12) return;
        pausing = Pause;
        // One long step can take pausing from above 0.6 to 0, just after he was told to duck; he
        // must be up before Muzzle is read.
        owner.Duck(false);
        Level.News.Struck?.Invoke(owner);
        var touch = new ShooterDamageOnTouch(owner.Weapon!) { damage = owner.Weapon!.RollDamage(out _), Blast = Radius };
        // Aims at the ground where the toy stands now, without Lead, so walking on gets it out of
        // the ring.
        Level.Add(new HomingProjectile(Level, touch, owner.Muzzle, new Vector3(toy.At.X, 0, toy.At.Y), Flight, 3));
    }
}

/// <summary>Keeps the others going.</summary>
public sealed class HealerBrain(ShooterCharacter owner) : FoeBrain(owner)
{
    const float Reach = 4;

    readonly AIDecisionDetectTargetRadius3DWithOptions wounded = new(owner)
    {
        Radius = 14, TargetCheckFrequency = 0.7f, IgnoreFullHP = true, NeedsSight = false, TargetLayerMask = GroundLayers.Enemy,
        targetSelectionMode = AIDecisionDetectTargetRadius3DWithOptions.DecisionMode.LowestHP,
    };

    /// <summary>Whom it helps now.</summary>
    public ShooterCharacter? Patient { get; private set; }

    public override void Step(float time)
    {
        // Cleared first, so it names somebody only after a step that really healed.
        Patient = null;
        // Target is read only after Decide has said yes; nothing else here chooses the friend.
        if (!wounded.Decide() || Target is not { } friend)
        {
            if (NearestToy() is { } toy) KeepPlace(toy, 7, 11, false);
            return;
        }
        owner.LookAt(friend.At);
        if (owner.DistanceTo(friend) > Reach) owner.Pathfinder.SetNewDestination(friend.At);
        else
        {
            owner.Pathfinder.Stop();
            Patient = friend;
            // Scaled by the step time: one second gives Attack in all, however many steps it
            // takes.
            friend.Health.ReceiveHealth(owner.Stats.Attack * time, owner);
        }
    }
}

/// <summary>Comes on behind what nothing goes through, and is open only while he snaps.</summary>
public sealed class ShieldBrain : FoeBrain
{
    const float Reach = 0.75f, Wind = 0.5f, Open = 0.8f, Pause = 1.2f;

    readonly ShooterShieldResistance shield;
    float winding, open, pausing;

    /// <summary>
    /// Put at the front of the list, before the resistances already there.
    /// </summary>
    public ShieldBrain(ShooterCharacter owner) : base(owner) => owner.Health.Resistances.Insert(0, shield = new ShooterShieldResistance(owner));

    public override void Step(float time)
    {
        pausing -= time;
        // Open through the wind-up and for 0.8 seconds after the snap. It is set before the timers
        // below change, so a wind-up begun in this step opens the shield in the next.
        shield.IsOpen = (open -= time) > 0 || winding > 0;
        if (winding > 0)
        {
            if ((winding -= time) > 0) return;
            Level.News.Struck?.Invoke(owner);
            if (Target is { IsDead: false } bitten && Apart(bitten) < Reach + 0.3f) Bite(bitten, 1);
            (open, pausing) = (Open, Pause + Open);
            return;
        }
        // While open he stands where he snapped. Since pausing was set to 1.2 + 0.8 and runs
        // alongside, 1.2 seconds remain once he has closed.
        if (open > 0) return;
        Target = NearestToy();
        if (Target is not { } toy) return;
        owner.LookAt(toy.At);
        if (Apart(toy) > Reach) owner.Pathfinder.SetNewDestination(toy.At);
        else
        {
            owner.Pathfinder.Stop();
            if (pausing > 0) return;
            winding = Wind;
            Level.News.WindingUp?.Invoke(owner, Wind);
        }
    }
}
