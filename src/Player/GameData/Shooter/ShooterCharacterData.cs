using System.Numerics;

namespace TinAndThread;

/// <summary>Who decides for a character of the shooter mode while no player does.</summary>
public enum ShooterBrainKind { Friend, Runner, Gunner, Marksman, Thrower, Healer, Shield, Lord, Parcel }

public enum CharacterConditions { Normal, ControlledMovement, Frozen, Paused, Dead, Stunned, Feared }

public enum ShooterSkillKind { None, Weapon, SpawnEntity, Hacker, Healing, Invisibility, TargetTracking }

/// <summary>A kind of character of the shooter mode: a foe, or all toys of a trade.</summary>
public sealed class ShooterCharacterData : DataAsset
{
    /// <summary>The figure that it wears; toys of the collection wear their own.</summary>
    public LookReference? look;
    public ShooterBrainKind brain;

    /// <summary>Units a second.</summary>
    public float speed = 2.4f;

    /// <summary>In units; a toy has 1.2.</summary>
    public float high = 1.2f;

    /// <summary>So much it has of what its level, or the collection, gives it.</summary>
    public float unitConfigHealthPercent = 1, unitConfigAttackPercent = 1, unitConfigDefensePercent = 1;

    /// <summary>The highest first. What isn't named here never comes over it.</summary>
    public List<CharacterConditions> temporaryConditionPriority =
        [CharacterConditions.Dead, CharacterConditions.Stunned, CharacterConditions.Frozen, CharacterConditions.Feared, CharacterConditions.Normal];

    /// <summary>They end as soon as it is hit.</summary>
    public List<CharacterConditions> cancelRules = [];
    public ShooterWeaponData? weapon;
    public ShooterWeaponData? secondaryWeapon;

    /// <summary>Who comes when it calls for a friend.</summary>
    public ShooterCharacterData? entityToSpawn;

    /// <summary>Where he appears: at a place of the level that is called so, if there is one, otherwise near his caller; and so far from there.</summary>
    public string spawnerName = "";
    public Vector2 spawnPositionShift;

    public ShooterSkillKind skill;
    public string skillLoca = "", skillArt = "";

    // What a skill has whose record says nothing else.
    public bool skillStartActive;
    public float skillCooldown = 20;
    public float skillDuration;
    public float skillPower;

    /// <summary>A healer gives each friend a part of his own attack in place of a part of the friend's health.</summary>
    public bool useUnitAttack;

    /// <summary>So many a scout can mark at once; -1 = all.</summary>
    public int maxTracked = -1;
}
