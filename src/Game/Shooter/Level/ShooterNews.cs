using System.Numerics;

namespace TinAndThread;

/// <summary>All of a level that can be seen or heard. Whoever shows it adds himself to what he needs to know; nobody who listens changes the level.</summary>
public sealed class ShooterNews
{
    /// <param name="way">From where it was hit; nothing for a blast.</param>
    public delegate void HitHandler(ShooterCharacter character, ShooterCharacter? by, float damage, Vector2 way, bool isCritical, bool isWeakSpot);

    public Action<ShooterCharacter>? Spawned, ConditionChanged, Died, LeaderChanged;
    public HitHandler? Hit;

    /// <summary>By whom, and how much.</summary>
    public Action<ShooterCharacter, ShooterCharacter?, float>? Healed;

    /// <summary>Something else than health, by a hit: the picture that tells it, and for how many seconds.</summary>
    public Action<ShooterCharacter, string, float>? Changed;

    /// <summary>What was dropped lies on the floor.</summary>
    public Action<ShooterCharacter>? Arrived;

    /// <summary>Coins for a fallen foe.</summary>
    public Action<ShooterCharacter, int>? Gained;

    /// <summary>At a place in space.</summary>
    public Action<ShooterWeapon, Vector3>? Shot;
    public Action<ShooterWeapon>? Reloading, Reloaded;

    /// <summary>What it has met, if anything, and where.</summary>
    public Action<ShooterDamageOnTouch, GroundShape?, Vector3>? Landed;

    /// <summary>A thread shows where the shot will go.</summary>
    public Action<ShooterCharacter>? Aiming;

    /// <summary>It will strike in so many seconds.</summary>
    public Action<ShooterCharacter, float>? WindingUp;
    public Action<ShooterCharacter>? Struck;

    /// <summary>A lord has rolled to his end, or into a box.</summary>
    public Action<ShooterCharacter, bool>? Stopped;

    /// <summary>True when it begins, false when it ends.</summary>
    public Action<ShooterCharacter, bool>? SkillChanged, Hacked;
    public Action<ShooterLevelStructure.GameStep>? StepStarted, StepFinished;
    public Action<BlessingData>? Blessed;

    /// <summary>True when it is won.</summary>
    public Action<bool>? Ended;
}
