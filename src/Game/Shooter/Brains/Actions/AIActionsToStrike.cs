using System.Numerics;

namespace TinAndThread;

/// <summary>Draws back, so that everybody can see what comes.</summary>
public sealed class AIActionWindUp(float seconds) : AIAction
{
    public override void OnEnterState()
    {
        Owner.Pathfinder.Stop();
        Level.News.WindingUp?.Invoke(Owner, seconds);
    }
}

/// <summary>Bites whoever hasn't stepped back.</summary>
public sealed class AIActionBite(float reach) : AIAction
{
    public override void OnEnterState()
    {
        Level.News.Struck?.Invoke(Owner);
        if (Brain.Target is { } bitten && Owner.GapTo(bitten) < reach) Owner.Bite(bitten, 1);
    }
}

/// <summary>Throws something high over all boxes; a ring tells where it will land.</summary>
public sealed class AIActionThrow : AIAction
{
    public const float Flight = 1.6f, Radius = 1.2f;

    public override void OnEnterState()
    {
        if (Brain.Target is not { } toy || Owner.Weapon is not { } gun) return;
        Owner.LookAt(toy.At);
        Level.News.Struck?.Invoke(Owner);
        Level.Add(new HomingProjectile(Level, new ShooterDamageOnTouch(gun) { damage = gun.RollDamage(out _), Blast = Radius }, Owner.Muzzle, new Vector3(toy.At.X, 0, toy.At.Y), Flight, 3));
    }
}

/// <summary>Keeps its target going while it is near enough.</summary>
public sealed class AIActionHeal(float reach) : AIAction
{
    public override void PerformAction(float time)
    {
        if (Brain.Target is { } friend && Owner.DistanceTo(friend) <= reach) friend.Health.ReceiveHealth(Owner.Stats.Attack * time, Owner);
    }
}

/// <summary>Uses a quiet moment to fill a magazine that is half empty.</summary>
public sealed class AIActionReload : AIAction
{
    const float Quiet = 0.3f;

    public override void PerformAction(float time)
    {
        if (Brain.TimeInThisState > Quiet && Owner.CurrentWeapon is { } gun && gun.Ammo < gun.MagazineSize / 2) gun.Reload();
    }
}

/// <summary>Single heavy shots over an edge, at whoever has been up for a while: the first second is free, the third is dear.</summary>
public sealed class AIActionShootAtWhoIsUp : AIAction
{
    const float Notices = 1, Pause = 1.5f, Heavy = 190 / 44f, First = 0.05f, More = 0.35f, Most = 0.85f;

    float waiting;

    public override void PerformAction(float time)
    {
        if ((waiting -= time) > 0 || Owner.Weapon is not { } gun) return;
        if (Level.CharactersOf(Owner.Opponents).Where(toy => toy.Exposed > Notices && Owner.Sees(toy)).MaxBy(static toy => toy.Exposed) is not { } toy) return;
        (waiting, gun.HandDamage) = (Pause * (0.8f + 0.4f * Level.Dice.NextSingle()), Heavy);
        Owner.LookAt(toy.At);
        var hits = Level.Dice.NextSingle() < Math.Min(Most, First + More * (toy.Exposed - Notices));
        gun.TryShoot(hits ? toy.AimPoint : toy.AimPoint + new Vector3(Level.Dice.Next(2) * 1.4f - 0.7f, 0.3f, 0), 0.2f);
    }

    /// <summary>Whoever changes sides shoots on in bursts, and those aren't heavy.</summary>
    public override void OnExitState()
    {
        if (Owner.Weapon is { } gun) gun.HandDamage = 1;
    }
}

/// <summary>What protects it, or makes it weak, holds only in this state, or only in the others.</summary>
public sealed class AIActionSwitchResistance(ShooterDamageResistance resistance, bool isOn) : AIAction
{
    public override void OnEnterState() => resistance.IsActive = isOn;
    public override void OnExitState() => resistance.IsActive = !isOn;
}
