using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>Somebody in a level of the shooter mode, toy or foe: a body on the ground with health, weapons, a skill and a brain.</summary>
public sealed partial class ShooterCharacter : Component
{
    /// <summary>So much of itself it shows when it ducks.</summary>
    const float Ducked = 0.42f, NearCover = 0.75f;

    readonly List<IShooterAbility> abilities = [];
    float ducking;
    Vector2 pushed;

    /// <param name="unit">Of the collection: its skills may bring guns of their own, and it wears its own look where its kind has none.</param>
    public ShooterCharacter(ShooterLevelManager level, ShooterCharacterData data, GroundLayers side, Vector2 at, AbstractUnitConfig? unit = null)
    {
        (Level, Data, Look) = (level, data, data.look?.id ?? ShooterToys.LookOf(unit!));
        Name = Look;
        Body = level.Ground.Add(new GroundCapsule { Layer = side, Owner = this, At = at, High = data.high, Radius = 0.3f * MathF.Sqrt(data.high / 1.2f) });
        Facing = side == GroundLayers.Player ? Vector2.UnitY : -Vector2.UnitY;
        Health = new ShooterHealthExtended(this);
        Stats = new ShooterCharacterAbilityStatHandler(this);
        Pathfinder = new CharacterPathfinder3DExtended(this);
        if ((unit?.GetSkillData(SkillType.ActionA)?.weaponPrefabReference ?? data.weapon) is { } gun) Weapon = ShooterWeapon.Make(this, gun);
        if ((unit?.GetSkillData(SkillType.ActionB)?.weaponPrefabReference ?? data.secondaryWeapon) is { } second) SecondaryWeapon = ShooterWeapon.Make(this, second);
        Stats.Initialization();
        Health.Resistances.Add(new ShooterDamageResistanceStateCancelationHandler(this, data.cancelRules));
        Brain = ShooterBrains.Make(this);
        Skill = ShooterCharacterAbilitySpecialSkillHandlerBase.Make(this);
        Place = at;
    }

    public ShooterLevelManager Level { get; }
    public ShooterCharacterData Data { get; }

    /// <summary>The figure that it wears.</summary>
    public string Look { get; }
    public string Name { get; set; }

    /// <summary>Called along the way: it fights by itself and has no card.</summary>
    public bool IsGuest => Side == GroundLayers.Player && Data.look is not null;

    /// <summary>Its number in the squad; foes have none.</summary>
    public int PlayerId { get; set; } = -1;
    public GroundCapsule Body { get; }
    public ShooterHealthExtended Health { get; }
    public ShooterCharacterAbilityStatHandler Stats { get; }
    public CharacterPathfinder3DExtended Pathfinder { get; }
    public ShooterWeapon? Weapon { get; }
    public ShooterWeapon? SecondaryWeapon { get; }
    public AIBrain Brain { get; set; }
    public ShooterCharacterAbilitySpecialSkillHandlerBase? Skill { get; }
    public HackingTarget Hacking => field ??= new HackingTarget(this);

    /// <summary>The one it shoots with now.</summary>
    public ShooterWeapon? CurrentWeapon => Skill is ShooterCharacterAbilitySpecialSkillHandlerWeapon { IsSpecialAbilityActivated: true } ? SecondaryWeapon : Weapon;

    /// <summary>Where it belongs until it is sent elsewhere.</summary>
    public Vector2 Place { get; set; }

    /// <summary>Where it was sent with the whole squad, until it has been near there or is led behind a box.</summary>
    public Vector2? Errand { get; set; }
    public Vector2 At => Body.At;

    /// <summary>Where it looks; of length 1.</summary>
    public Vector2 Facing { get; set; }

    /// <summary>Everything on this side is shot at by the others.</summary>
    public GroundLayers Side { get => Body.Layer; set => Body.Layer = value; }
    public GroundLayers Opponents => Side == GroundLayers.Player ? GroundLayers.Enemy : GroundLayers.Player;
    public bool IsDead => Condition == CharacterConditions.Dead;

    /// <summary>Nobody aims at it unless he is told to.</summary>
    public bool IsThing => Data.brain == ShooterBrainKind.Parcel;
    public bool IsLed => Level.Leader == this;

    /// <summary>Above 0 nobody aims at it.</summary>
    public float invisibiltyRate;

    /// <summary>Kept low behind its box.</summary>
    public bool IsDucking { get; private set; }
    public bool IsWalking { get; private set; }

    /// <summary>Seconds since it has come up from behind its box.</summary>
    public float Exposed { get; private set; }

    /// <summary>The low box right beside it.</summary>
    public GroundBox? Cover { get; private set; }

    /// <summary>Beside any box: high ones hide it, too.</summary>
    public bool IsSheltered => Level.Ground.Shapes.Any(shape => shape is GroundBox box && box.DistanceTo(At) < NearCover);

    /// <summary>Where shots leave it and its eyes are.</summary>
    public Vector3 Muzzle => new(At.X, 0.7f * Data.high, At.Y);

    public AimTargetPoints AimPoints => field ??= new AimTargetPoints(this);
    public Vector3 AimPoint => AimPoints.TargetTransform;

    /// <summary>Along which it will roll.</summary>
    public ShooterLane? Lane { get; set; }

    public void Add(IShooterAbility ability) => abilities.Add(ability);

    /// <summary>Ducks or rises; only a box hides whoever ducks.</summary>
    public void Duck(bool isDown) => IsDucking = isDown && Cover is not null && !IsDead;

    /// <summary>Throws it back within a moment. Whoever has fallen takes no more steps: he is there at once.</summary>
    public void Push(Vector2 way)
    {
        if (IsDead) Shift(way);
        else if (pushed.Length() < 1.5f) pushed += way;
    }

    void Stagger(float time)
    {
        var part = pushed * Math.Min(1, time * 12);
        pushed -= part;
        Shift(part);
    }

    void Shift(Vector2 way) => Body.At = Level.Ground.Slide(Body, Level.Inside(At + way));

    public void Step(float time)
    {
        StepCondition(time);
        Health.Step(time);
        if (IsDead) return;
        if (pushed.LengthSquared() > 1e-3f) Stagger(time);
        Cover = Level.CoverNear(At, NearCover);
        var before = At;
        if (!Level.Controls(this)) Brain.Step(time);
        else if (MayAct) Level.Control.Lead(this, time);
        if (MayAct) Pathfinder.Step(time);
        IsWalking = Vector2.DistanceSquared(before, At) > 1e-7f;
        if (IsWalking) IsDucking = false;
        // Going down takes a quarter of a second; shots that come meanwhile may still hit.
        ducking = Math.Clamp(ducking + (IsDucking ? time : -time) / 0.22f, 0, 1);
        Exposed = ducking >= 1 ? 0 : Exposed + time;
        Body.High = Data.high * (1 - (1 - Ducked) * ducking);
        Weapon?.Step(time);
        SecondaryWeapon?.Step(time);
        Skill?.Step(time);
        Stats.Step(time);
        for (var i = 0; i < abilities.Count; i++) abilities[i].Step(time);
    }

    /// <summary>Its last step was taken.</summary>
    internal void Halt() => IsWalking = false;

    public void LookAt(Vector2 point)
    {
        var way = point - At;
        if (way.LengthSquared() > 1e-6f) Facing = Vector2.Normalize(way);
    }

    /// <summary>A shot would get there, and it isn't unseen.</summary>
    public bool Sees(ShooterCharacter other) =>
        other.invisibiltyRate <= 0 && Level.Ground.Cast(Muzzle, other.AimPoint, GroundLayers.Obstacle, ShooterProjectile.Thick, LeansOver) is null;

    /// <summary>Whoever shoots leans over the low box in front of him.</summary>
    public bool LeansOver(GroundShape shape) => shape == Cover && Cover!.Top < Muzzle.Y;

    /// <summary>Whom the player has pointed out to all, if it can do something about him.</summary>
    public ShooterCharacter? MarkInSight => Level.MarkFor(this) is { } marked && CurrentWeapon is { } gun && DistanceTo(marked) < gun.Data.range && Sees(marked) ? marked : null;

    /// <param name="part">Of its attack.</param>
    public void Bite(ShooterCharacter other, float part) => other.Health.Damage(Stats.Attack * part, this, other.At - At);

    public float DistanceTo(ShooterCharacter other) => Vector2.Distance(At, other.At);

    /// <summary>Between their bodies.</summary>
    public float GapTo(ShooterCharacter other) => DistanceTo(other) - Body.Radius - other.Body.Radius;
}

/// <summary>Something that a character does besides, again and again.</summary>
public interface IShooterAbility
{
    void Step(float time);
}
