using System.Numerics;

namespace TinAndThread;

/// <summary>What the player's hands want, and how the led toy obeys. Whoever shows the level, or a scripted player, sets it before each step.</summary>
public sealed class ShooterControl(ShooterLevelManager level)
{
    /// <summary>The led toy hits harder and shoots straighter: it is the player who wins, and friends who help.</summary>
    const float Damage = 1.5f, Friends = 0.8f, Hand = 0.4f, Walking = 2.2f, Patience = 1.5f, SwapAfterDeath = 0.8f;

    /// <summary>Whoever is so near to where the squad was sent has come along.</summary>
    const float Near = 2;

    /// <summary>Whoever is so far from where he left the squad's way was led there; less is only a step aside, or a box that held him up.</summary>
    const float Astray = 1.5f;

    float idle = Patience, leaderless, nextSkill;
    bool wasUp;

    /// <summary>Where the player has led it off the squad's way; nothing while it goes by itself.</summary>
    Vector2? wayLeft;

    /// <summary>The trigger is held.</summary>
    public bool Fire { get; set; }

    /// <summary>It stands up to aim, and doesn't shoot yet.</summary>
    public bool StandsUp { get; set; }

    /// <summary>A place in space: the head of a foe, or a spot on the floor.</summary>
    public Vector3 AimAt { get; set; }

    /// <summary>A direction on the ground; nothing to stay.</summary>
    public Vector2 Walk { get; set; }

    /// <summary>Friends shoot at it first.</summary>
    public ShooterCharacter? Mark { get; set; }

    /// <summary>All by itself, skills included.</summary>
    public bool IsAuto
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (level.Map.view != ShooterMapData.View.Shelter) return;
            foreach (var toy in level.Players) toy.Stats.SetBrainMode(value ? ShooterBrains.AutoMode : ShooterBrains.Usual);
        }
    }

    /// <summary>The player leads; without an order for a while the led toy fights like the others.</summary>
    public bool IsInHand => !IsAuto && idle < Patience;

    public void Reload()
    {
        idle = 0;
        level.Leader?.CurrentWeapon?.Reload();
    }

    public void UseSkill(ShooterCharacter toy)
    {
        if (toy.Skill?.TryActivateSpecialAbility() == true && toy == level.Leader) idle = 0;
    }

    /// <summary>Sends the led toy to a place on the floor. Into a box it would run for ever, and the squad would never have arrived.</summary>
    public void GoTo(Vector2 place)
    {
        if (level.Leader is not { IsDead: false } led) return;
        idle = 0;
        (led.Errand, led.Place) = (null, level.Ways.Standing(level.Inside(place)));
        led.Pathfinder.SetNewDestination(led.Place);
    }

    internal void OnSwapped() => (idle, Fire, StandsUp, wasUp, wayLeft) = (0, false, false, false, null);

    internal void Step(float time)
    {
        idle = Fire || StandsUp || Walk != default ? 0 : idle + time;
        if (Mark is { IsDead: true } or { Side: GroundLayers.Player }) Mark = null;
        if (level.Leader is { IsDead: true }) FollowNext(time);
        if (level.Leader is { Pathfinder.NextWaypointIndex: >= 0 }) wayLeft = null;
        if (level.Gunship is { } ship && IsAuto) Help(ship, time);
        foreach (var toy in level.Players)
            if (toy.Weapon is { } gun) gun.HandDamage = level.Controls(toy) ? Damage : Friends;
        if (IsAuto && level.Time >= nextSkill) UseSkills();
    }

    internal void Lead(ShooterCharacter led, float time)
    {
        if (Walk != default)
        {
            wayLeft ??= led.At;
            led.Pathfinder.Stop();
            led.Pathfinder.Walk(Walk, time);
            // Whoever steps aside as the squad sets out isn't left behind: he goes on when nobody leads him any more.
            if (led.Errand is { } errand && Vector2.Distance(led.At, errand) < Near) led.Errand = null;
            led.Place = led.Errand ?? led.At;
            if (!Fire) led.LookAt(led.At + Walk);
        }
        // Led behind a box he stays, wherever the others go.
        else if (led is { Errand: not null, Pathfinder.NextWaypointIndex: < 0, IsSheltered: true } && wayLeft is { } left && Vector2.Distance(led.At, left) > Astray) (led.Errand, led.Place) = (null, led.At);
        if (led.CurrentWeapon is not { } gun) return;
        // Whoever let go for a moment only shoots on at once; an order to reload in between stands.
        if ((Fire || StandsUp) && !wasUp) gun.BreakReloadOff();
        wasUp = Fire || StandsUp;
        if (Fire)
        {
            led.Duck(false);
            led.LookAt(new Vector2(AimAt.X, AimAt.Z));
            gun.TryShoot(AimAt, Hand * (led.IsWalking ? Walking : 1));
        }
        else if (StandsUp)
        {
            led.Duck(false);
            led.LookAt(new Vector2(AimAt.X, AimAt.Z));
        }
        else if (led.Pathfinder.NextWaypointIndex < 0 && Walk == default)
        {
            led.Duck(true);
            if (led.IsDucking) gun.Reload();
        }
    }

    /// <summary>The strongest of those who are left; guests only when nobody else is.</summary>
    void FollowNext(float time)
    {
        if ((leaderless += time) < SwapAfterDeath) return;
        leaderless = 0;
        if (level.Players.Where(static toy => !toy.IsDead).MaxBy(static toy => (!toy.IsGuest, toy.Health.Part)) is { } next) level.SetControlledCharacter(next);
    }

    /// <summary>The airship by itself: follows the thickest crowd.</summary>
    void Help(Gunship ship, float time)
    {
        var foes = level.CharactersOf(GroundLayers.Enemy).ToList();
        var best = foes.MaxBy(foe => foes.Count(other => other.DistanceTo(foe) < 1.4f) - 0.08f * Vector2.Distance(foe.At, ship.Target));
        ship.Fires = best is not null && Vector2.Distance(best.At, ship.Target) < 1;
        if (best is null) return;
        var way = best.At + best.Facing * (best.IsWalking ? best.Stats.WalkSpeed * 0.6f : 0) - ship.Target;
        ship.ForceTargetPosition(ship.Target + way * Math.Min(1, time * 4));
        if (ship.Fires && foes.Count(other => other.DistanceTo(best) < 1.9f) >= 4) ship.HitShootButton();
    }

    void UseSkills()
    {
        nextSkill = level.Time + 1;
        var foes = level.CharactersOf(GroundLayers.Enemy).ToList();
        foreach (var toy in level.Players)
        {
            if (toy.Skill is not { IsReady: true }) continue;
            var isUseful = toy.Data.skill switch
            {
                ShooterSkillKind.Healing => level.Players.Exists(static friend => !friend.IsDead && friend.Health.Part < 0.6f),
                ShooterSkillKind.Weapon => foes.Count >= 4 || foes.Exists(static foe => foe.Data.brain == ShooterBrainKind.Lord),
                ShooterSkillKind.Hacker => foes.Count >= 3,
                ShooterSkillKind.Invisibility => toy.Health.Part < 0.45f,
                _ => foes.Count >= 2,
            };
            if (!isUseful) continue;
            UseSkill(toy);
            return;
        }
    }
}
