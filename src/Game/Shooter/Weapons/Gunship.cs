using System.Numerics;

namespace TinAndThread;

/// <summary>The airship over the level: its big gun drops corks where the sight is, its lamp a star into the crowd.</summary>
public sealed class Gunship
{
    public enum ActiveWeapon { A, B }

    readonly ShooterLevelManager level;
    readonly List<IShooterAbility> bonuses = [];
    readonly Dictionary<ActiveWeapon, ShooterWeaponStat> weaponModifiers = [];
    readonly Dictionary<ActiveWeapon, AbstractUnitConfig> weaponBaseUnitconfigs = [];

    /// <param name="guns">The big gun first, then the lamp. One alone is the big one, wherever it hung.</param>
    public Gunship(ShooterLevelManager level, IReadOnlyList<AbstractUnitConfig?> guns)
    {
        this.level = level;
        Target = level.Players.Count == 0 ? default : level.Players[0].At + new Vector2(0, 4);
        var there = guns.OfType<AbstractUnitConfig>().ToList();
        WeaponA = Mount(there.ElementAtOrDefault(0), ActiveWeapon.A);
        WeaponB = Mount(there.ElementAtOrDefault(1), ActiveWeapon.B);
        if (WeaponA is null) Log.Error("Gunship main prefab not found");
        else if (WeaponB is null) Log.Warning("Gunship subweapon prefab not found");
    }

    public ShooterProjectileWeapon? WeaponA { get; }
    public ShooterProjectileWeapon? WeaponB { get; }

    /// <summary>Who is behind a gun; nobody where none is mounted.</summary>
    public AbstractUnitConfig? UnitOf(ActiveWeapon weapon) => weaponBaseUnitconfigs.GetValueOrDefault(weapon);

    /// <summary>The place on the floor that the sight lies on.</summary>
    public Vector2 Target { get; private set; }

    /// <summary>The trigger of the big gun is held.</summary>
    public bool Fires { get; set; }

    public void ForceTargetPosition(Vector2 position) => Target = level.Inside(position);

    /// <summary>One star for each press.</summary>
    public bool HitShootButton() => WeaponB?.TryShoot(new Vector3(Target.X, 0, Target.Y), 1) == true;

    public void Step(float time)
    {
        WeaponA?.Step(time);
        WeaponB?.Step(time);
        foreach (var bonus in bonuses) bonus.Step(time);
        if (Fires) WeaponA?.TryShoot(new Vector3(Target.X, 0, Target.Y), 1);
    }

    public void AddGunModifier(ActiveWeapon weapon, ShooterStatModifiers modifiers)
    {
        if (!weaponModifiers.TryGetValue(weapon, out var stat)) return;
        stat.AddModifiers(modifiers);
        stat.ApplyToWeapon();
    }

    public void ApplySpecialEffect(ActiveWeapon weapon, ShooterBlessingSpecialEffect effect)
    {
        var gun = weapon == ActiveWeapon.A ? WeaponA : WeaponB;
        switch (effect.type)
        {
            case ShooterBlessingSpecialEffect.SpecialEffectType.doubleWeapon when gun is not null: gun.isSyncWeaponActive = true; break;
            case ShooterBlessingSpecialEffect.SpecialEffectType.stun:
                foreach (var barrel in new[] { gun, gun?.syncWeapon }) barrel?.EnableStun(true, effect.timer, (int)(effect.value * 100));
                break;
            case ShooterBlessingSpecialEffect.SpecialEffectType.damageBoostIfDead: bonuses.Add(new ShooterSpecialEffectBonusOnUnitDeath(level, effect, modifiers => AddGunModifier(weapon, modifiers))); break;
            default: Log.Error($"Special effect type not supported: {effect.type}"); break;
        }
    }

    ShooterProjectileWeapon? Mount(AbstractUnitConfig? unit, ActiveWeapon place)
    {
        if (unit is null || ShooterToys.GunOf(unit) is not { } data) return null;
        var (gun, second) = (new ShooterProjectileWeapon(level, data, GroundLayers.Enemy), new ShooterProjectileWeapon(level, data, GroundLayers.Enemy));
        (gun.syncWeapon, weaponBaseUnitconfigs[place]) = (second, unit);
        var stat = weaponModifiers[place] = new ShooterWeaponStat();
        stat.InitFromWeapon(gun, second);
        stat.SetBaseFromUnitConfig(unit, unit.GetAttack());
        stat.ApplyToWeapon();
        return gun;
    }
}
