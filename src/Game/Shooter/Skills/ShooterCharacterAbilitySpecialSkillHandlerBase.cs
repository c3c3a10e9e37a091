namespace TinAndThread;

/// <summary>The one special thing that a character can do, once it is ready.</summary>
public abstract class ShooterCharacterAbilitySpecialSkillHandlerBase
{
    protected readonly ShooterCharacter character;
    protected bool startActive;
    protected float cooldown, duration, power, currentTimer;

    protected ShooterCharacterAbilitySpecialSkillHandlerBase(ShooterCharacter character)
    {
        this.character = character;
        var data = character.Data;
        (startActive, cooldown, duration, power) = (data.skillStartActive, data.skillCooldown, data.skillDuration, data.skillPower);
        Begin();
    }

    public static ShooterCharacterAbilitySpecialSkillHandlerBase? Make(ShooterCharacter character) => character.Data.skill switch
    {
        ShooterSkillKind.Weapon => new ShooterCharacterAbilitySpecialSkillHandlerWeapon(character),
        ShooterSkillKind.SpawnEntity => new ShooterCharacterAbilitySpecialSkillHandlerSpawnEntity(character),
        ShooterSkillKind.Hacker => new ShooterCharacterAbilitySpecialSkillHandlerHacker(character),
        ShooterSkillKind.Healing => new ShooterCharacterAbilitySpecialSkillHandlerHealing(character),
        ShooterSkillKind.Invisibility => new ShooterCharacterAbilitySpecialSkillHandlerInvisibility(character),
        ShooterSkillKind.TargetTracking => new ShooterCharacterAbilitySpecialSkillHandlerTargetTracking(character),
        _ => null,
    };

    /// <summary>True while a skill that lasts runs.</summary>
    public bool IsSpecialAbilityActivated { get; private set; }

    /// <summary>From 0 to 1: how near it is to being ready, or how much of it is left.</summary>
    public float Gauge { get; private set; }
    public bool IsReady => CanActivateSpecialAbility();

    /// <summary>What a skill of the whole game says about itself here holds; all else is as usual for its trade.</summary>
    public void SetSkillData(SkillData? skillData)
    {
        if (skillData is null) return;
        // Whoever sets the pause also says whether it comes first.
        if (skillData.specialSkillCooldown > 0) (startActive, cooldown) = (skillData.specialSkillStartActive, skillData.specialSkillCooldown);
        else startActive |= skillData.specialSkillStartActive;
        if (skillData.specialSkillDuration > 0) duration = skillData.specialSkillDuration;
        if (skillData.specialSkillPower > 0) power = skillData.specialSkillPower;
        Begin();
    }

    /// <summary>Ready at once, or after its first pause. What lasts a while runs from the start instead.</summary>
    protected virtual void Begin()
    {
        EndSpecialAbility();
        currentTimer = startActive ? 0 : cooldown;
        if (startActive && Lasts) StartSpecialAbility();
    }

    protected virtual bool Lasts => false;

    public bool TryActivateSpecialAbility()
    {
        if (!CanActivateSpecialAbility()) return false;
        StartSpecialAbility();
        return true;
    }

    public virtual bool CanActivateSpecialAbility() => character.MayAct && !IsSpecialAbilityActivated && currentTimer <= 0;

    public virtual void StartSpecialAbility() => character.Level.News.SkillChanged?.Invoke(character, true);

    public virtual void EndSpecialAbility()
    {
        if (!IsSpecialAbilityActivated) return;
        (IsSpecialAbilityActivated, currentTimer) = (false, cooldown);
        character.Level.News.SkillChanged?.Invoke(character, false);
    }

    public virtual void Step(float time)
    {
        currentTimer = Math.Max(0, currentTimer - time);
        if (IsSpecialAbilityActivated && currentTimer <= 0) EndSpecialAbility();
        UpdateSpecialGauge(IsSpecialAbilityActivated ? duration : cooldown, IsSpecialAbilityActivated ? currentTimer : cooldown - currentTimer);
    }

    /// <summary>Hears of every hit on its owner.</summary>
    public virtual void OnDamaged(float damage) { }

    protected void UpdateSpecialGauge(float max, float current) => Gauge = max <= 0 ? 0 : Math.Clamp(current / max, 0, 1);

    /// <summary>What lasts a while.</summary>
    protected void Run() => (IsSpecialAbilityActivated, currentTimer) = (true, duration);
    protected void CoolDown() => currentTimer = cooldown;
}

/// <summary>Change of heart: a foe fights for the other side.</summary>
public sealed class ShooterCharacterAbilitySpecialSkillHandlerHacker(ShooterCharacter character) : ShooterCharacterAbilitySpecialSkillHandlerBase(character)
{
    public override void StartSpecialAbility()
    {
        // Nobody there: it stays ready.
        if (character.Level.GetValidHackingTarget(character.Side) is not { } target) return;
        base.StartSpecialAbility();
        target.Hack(duration);
        CoolDown();
    }
}

/// <summary>A spoonful for the whole side.</summary>
public sealed class ShooterCharacterAbilitySpecialSkillHandlerHealing(ShooterCharacter character) : ShooterCharacterAbilitySpecialSkillHandlerBase(character)
{
    public override void StartSpecialAbility()
    {
        base.StartSpecialAbility();
        foreach (var friend in character.Level.CharactersOf(character.Side).ToArray())
            friend.Health.ReceiveHealth(power * (character.Data.useUnitAttack ? character.Stats.Attack : friend.Health.MaximumHealth), character);
        CoolDown();
    }
}

/// <summary>Calls a little friend, who stays.</summary>
public sealed class ShooterCharacterAbilitySpecialSkillHandlerSpawnEntity(ShooterCharacter character) : ShooterCharacterAbilitySpecialSkillHandlerBase(character)
{
    public override void StartSpecialAbility()
    {
        base.StartSpecialAbility();
        character.Level.SpawnCompanion(character, power);
        CoolDown();
    }
}

/// <summary>Nobody sees it, until it shoots or is hit.</summary>
public sealed class ShooterCharacterAbilitySpecialSkillHandlerInvisibility(ShooterCharacter character) : ShooterCharacterAbilitySpecialSkillHandlerBase(character)
{
    int ammoCount;

    protected override bool Lasts => true;

    public override void StartSpecialAbility()
    {
        base.StartSpecialAbility();
        Run();
        ammoCount = character.CurrentWeapon?.Ammo ?? 0;
        character.invisibiltyRate = 1;
    }

    public override void EndSpecialAbility()
    {
        base.EndSpecialAbility();
        character.invisibiltyRate = 0;
    }

    /// <summary>Ready at once.</summary>
    public void FillPower() => currentTimer = 0;

    public override void Step(float time)
    {
        if (IsSpecialAbilityActivated && character.CurrentWeapon is { } gun)
        {
            if (gun.Ammo < ammoCount) EndSpecialAbility();
            ammoCount = gun.Ammo;
        }
        base.Step(time);
    }

    public override void OnDamaged(float damage)
    {
        if (damage > 0 && IsSpecialAbilityActivated) EndSpecialAbility();
    }
}

/// <summary>Marks the foes wherever they hide.</summary>
public sealed class ShooterCharacterAbilitySpecialSkillHandlerTargetTracking(ShooterCharacter character) : ShooterCharacterAbilitySpecialSkillHandlerBase(character)
{
    protected override bool Lasts => true;

    public IEnumerable<ShooterCharacter> Tracked =>
        IsSpecialAbilityActivated ? character.Level.CharactersOf(character.Opponents).Where(static foe => !foe.IsThing).Take(character.Data.maxTracked < 0 ? int.MaxValue : character.Data.maxTracked) : [];

    public override void StartSpecialAbility()
    {
        base.StartSpecialAbility();
        Run();
    }
}

/// <summary>A second, heavier gun: as long as its magazine lasts. To fill it again is what the skill costs.</summary>
public sealed class ShooterCharacterAbilitySpecialSkillHandlerWeapon(ShooterCharacter character) : ShooterCharacterAbilitySpecialSkillHandlerBase(character)
{
    protected override void Begin()
    {
        if (startActive) character.SecondaryWeapon?.Fill();
        else character.SecondaryWeapon?.Empty(cooldown);
    }

    public override bool CanActivateSpecialAbility() => character.MayAct && !IsSpecialAbilityActivated && character.SecondaryWeapon is { Ammo: > 0, Reloading: <= 0 };

    public override void StartSpecialAbility()
    {
        base.StartSpecialAbility();
        Run();
    }

    public override void Step(float time)
    {
        if (character.SecondaryWeapon is not { } gun) return;
        if (IsSpecialAbilityActivated && gun.Ammo == 0)
        {
            EndSpecialAbility();
            gun.Empty(cooldown);
        }
        if (IsSpecialAbilityActivated) UpdateSpecialGauge(gun.MagazineSize, gun.Ammo);
        else UpdateSpecialGauge(cooldown, cooldown - gun.Reloading);
    }
}
