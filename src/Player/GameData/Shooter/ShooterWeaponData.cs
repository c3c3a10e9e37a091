namespace TinAndThread;

/// <summary>A gun of the shooter mode: how it shoots, and what flies.</summary>
public sealed class ShooterWeaponData : DataAsset
{
    public enum DamageMode { standard, ProportionalToTargetMaxHealth, ProportionalToTargetCurrentHealth }

    /// <summary>Shots a second while the trigger is held.</summary>
    public float rate = 1;
    public int magazine = 1;

    /// <summary>Seconds; 0 = it is full again for the next shot.</summary>
    public float reload = 2;

    /// <summary>Of its owner's attack, for each thing that flies.</summary>
    public float damageScale = 1;

    /// <summary>Its own damage, whoever holds it; below 0 it heals.</summary>
    public bool damageLocked;
    public float minDamage = 10, maxDamage = 10;

    /// <summary>Of 100 hits so many are critical, and by so much harder; for whoever has no values of his own, as toys of the collection do.</summary>
    public float critRate, critDamage;

    /// <summary>So many of 100 hits stun, each when it is 0; and for so many seconds.</summary>
    public bool canStun;
    public int stunRate;
    public float stunDuration;

    /// <summary>Its damage may also be a part of what its target has.</summary>
    public DamageMode damageMode;
    public float range = 8;

    /// <summary>Units a second.</summary>
    public float speed = 15;

    /// <summary>Degrees to each side.</summary>
    public float spread;
    public int pellets = 1;

    /// <summary>What bursts hits everybody so near.</summary>
    public float blast;

    /// <summary>Seconds until it is down, for what falls from the airship.</summary>
    public float fall;

    /// <summary>Hits at once, along a ray; nobody can step out of its way.</summary>
    public bool isHitscan;

    /// <summary>Each shot flies after a foe of its own near the point that is aimed at.</summary>
    public bool isHoming;

    /// <summary>Of the dealt damage, as health for whoever dealt it.</summary>
    public float drainEffectPower;

    /// <summary>So far whoever is hit is thrown back, in units; lords and shields stand fast.</summary>
    public float knockback;

    /// <summary>Only whom the hit brings down.</summary>
    public bool knockBackOnlyOnDeath;

    /// <summary>Seconds for which what has burst stays on the floor and hurts whoever stands in it.</summary>
    public float lingers;

    /// <summary>Whoever is hit burns: the same damage again and again, until somebody helps him.</summary>
    public bool RepeatDamageOverTime;
    public int AmountOfRepeats = 3;
    public float DurationBetweenRepeats = 1;

    /// <summary>What a hit changes in whoever is hit, and for how many seconds.</summary>
    public ShooterStatModifiers? weaponStatModifiers;
    public float weaponStatModifiersDuration;

    /// <summary>How that is seen on whoever is hit: one of those that a character's stats know.</summary>
    public string weaponStatModifiersFeedbackTag = "";

    /// <summary>One shot for each press in a shelter: aim while the button is held, shoot when it is let go.</summary>
    public bool isSingle;

    /// <summary>What flies, as a block of content/art/effects, and its colour.</summary>
    public string thing = "thing-cork";
    public string colour = "fire";

    /// <summary>The battle sound of a shot.</summary>
    public string sound = "shot-cork";
}
