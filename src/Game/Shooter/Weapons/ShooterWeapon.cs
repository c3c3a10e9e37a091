using System.Numerics;

namespace TinAndThread;

/// <summary>A gun in somebody's hands: its magazine, its pace, and how hard it hits.</summary>
public abstract class ShooterWeapon(ShooterCharacter? owner, ShooterLevelManager level, ShooterWeaponData data, GroundLayers targets) : Component, IShooterEnhancedWeaponInterface
{
    float untilNext;

    public ShooterCharacter? Owner => owner;
    public ShooterLevelManager Level => level;
    public ShooterWeaponData Data => data;
    public GroundLayers Targets => owner?.Opponents ?? targets;

    /// <summary>A full one that grows stays full.</summary>
    public int MagazineSize
    {
        get;
        set
        {
            if (Ammo == field) Ammo = value;
            field = value;
        }
    } = data.magazine;
    public int Ammo { get; private set; } = data.magazine;

    /// <summary>A red thread tells where it points.</summary>
    public bool HasLaserSight { get; set; }

    /// <summary>Seconds until the magazine is full; 0 = it isn't being filled.</summary>
    public float Reloading { get; private set; }
    public float ReloadTime { get; set; } = data.reload;

    /// <summary>Shots a second.</summary>
    public float Rate { get; set; } = data.rate;
    public bool IsReady => Ammo > 0 && Reloading <= 0 && untilNext <= 0;

    public float MinDamage { get; private set; } = data.minDamage;
    public float MaxDamage { get; private set; } = data.maxDamage;
    public float CritRate { get; private set; } = data.critRate;
    public float CritDamage { get; private set; } = data.critDamage;

    /// <summary>1 = as the gun is; a steadier hand has less.</summary>
    public float SpreadFactor { get; set; } = 1;
    public bool CanStun { get; private set; } = data.canStun;
    public float StunDuration { get; private set; } = data.stunDuration;
    public int StunRate { get; private set; } = data.stunRate;

    public virtual void Step(float time)
    {
        untilNext = Math.Max(0, untilNext - time);
        // Where filling takes no time it is full for the next shot.
        if (Ammo == 0 && Reloading <= 0 && untilNext <= 0) Fill();
        if (Reloading <= 0 || (Reloading -= time) > 0) return;
        Fill();
        level.News.Reloaded?.Invoke(this);
    }

    public void Fill() => (Reloading, Ammo) = (0, MagazineSize);

    /// <summary>A special weapon is only filled once it is empty.</summary>
    public void Reload()
    {
        if (Reloading > 0 || Ammo >= MagazineSize || (Ammo > 0 && owner?.SecondaryWeapon == this)) return;
        Reloading = ReloadTime;
        if (Reloading > 0) level.News.Reloading?.Invoke(this);
    }

    /// <summary>What is left in the magazine will do for now.</summary>
    public void BreakReloadOff()
    {
        if (Ammo > 0) Reloading = 0;
    }

    /// <summary>A special weapon that has to be earned begins empty.</summary>
    public void Empty(float reloading) => (Ammo, Reloading) = (0, reloading);

    /// <summary>Shoots at a point if it can by now.</summary>
    /// <param name="hand">A factor on the spread.</param>
    public bool TryShoot(Vector3 at, float hand)
    {
        if (Ammo <= 0 && Reloading <= 0) Reload();
        if (!IsReady) return false;
        Ammo--;
        untilNext = 1 / Rate;
        WeaponUse(at, hand);
        if (Ammo == 0) Reload();
        return true;
    }

    protected abstract void WeaponUse(Vector3 at, float hand);

    /// <summary>What the hand that holds it adds: the led toy hits harder.</summary>
    public float HandDamage { get; set; } = 1;

    public static ShooterWeapon Make(ShooterCharacter owner, ShooterWeaponData data) => data.isHitscan ? new ShooterHitscanWeapon(owner, data) : new ShooterProjectileWeapon(owner, data);

    /// <summary>One roll for each thing that hits.</summary>
    public float RollDamage(out bool isCritical)
    {
        isCritical = CritRate > 0 && CritRate > level.Dice.Next(100);
        return (MinDamage + (MaxDamage - MinDamage) * level.Dice.NextSingle()) * data.damageScale * HandDamage * (isCritical ? 1 + CritDamage : 1);
    }

    protected ShooterDamageOnTouch MakeTouch()
    {
        var touch = new ShooterDamageOnTouch(this) { damage = RollDamage(out var isCritical), isCritical = isCritical };
        touch.canStun = CanStun && (StunRate < 1 || level.Dice.Next(100) < StunRate);
        return touch;
    }

    /// <summary>Whoever shoots leans over the low box in front of him.</summary>
    public bool LeansOver(GroundShape shape, float high) => shape is GroundBox box && box == owner?.Cover && box.Top < high;

    protected Vector3 Scattered(Vector3 from, Vector3 at, float hand)
    {
        var way = Vector3.Normalize(at - from);
        var spread = data.spread * SpreadFactor * (data.pellets > 1 ? MathF.Max(0.5f, hand) : hand) * MathF.PI / 180;
        var (aside, up) = (spread * Between(), spread * 0.45f * Between());
        var right = Vector3.Normalize(new Vector3(way.Z, 0, -way.X));
        return Vector3.Normalize(way + right * aside + Vector3.UnitY * up);

        float Between() => level.Dice.NextSingle() * 2 - 1;
    }

    public void SetDamage(float newMinDamage, float newMaxDamage)
    {
        if (!data.damageLocked) (MinDamage, MaxDamage) = (newMinDamage, newMaxDamage);
    }

    public void SetDamage(float newDamage) => SetDamage(newDamage, newDamage);
    public void SetCritRate(float value) => CritRate = value;
    public void SetCritDamage(float value) => CritDamage = value;
    public void EnableStun(bool enable, float duration, int proba) => (CanStun, StunDuration, StunRate) = (enable, duration, proba);
    public ShooterWeapon BaseWeapon() => this;
    public float GetBaseDamage() => MinDamage;
    public float GetCritRate() => CritRate;
    public float GetCritDamage() => CritDamage;
}
