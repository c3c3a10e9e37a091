using BattleLib;

namespace TinAndThread;

/// <summary>Turns what a unit is in the whole game into health, attack, defence, speed and guns here, and adds what blessings give.</summary>
public sealed class ShooterCharacterAbilityStatHandler(ShooterCharacter character) : IShooterAbility
{
    /// <param name="feedback">A picture that is wound round whoever was changed.</param>
    public sealed record FeedbackConfig(string tag, string feedback);

    public static readonly IReadOnlyList<FeedbackConfig> statModifiersFeedbackConfig = [new("thread", "shooter/wound")];

    readonly Dictionary<ShooterWeapon, ShooterWeaponStat> weaponStats = [];
    readonly List<(float Left, ShooterStatModifiers Modifiers)> timed = [];
    readonly ShooterWeaponStat currentModifiers = new();
    readonly ShooterDefenseStatDamageResistance damageResistance = new();

    float attack = -1, baseMaxHealth = -1;
    float dynamicHealthModifier = 1, staticHealthModifier;
    float dynamicMoveSpeedModifier = 1, staticMoveSpeedModifier;

    public bool CountForVictoryDefeat { get; set; } = true;

    /// <summary>A friend who was called has only a part of his caller's strength.</summary>
    public float SpecialSkillStatModifier { get; set; } = 1;
    public float Attack => attack;
    public float WalkSpeed { get; private set; } = character.Data.speed;
    public AbstractUnitConfig? UnitConfig { get; private set; }
    public ShooterDefenseStatDamageResistance Defense => damageResistance;

    public void Initialization()
    {
        character.Health.Resistances.Add(damageResistance);
        OnWeaponChange();
    }

    public void SetUnitConfig(AbstractUnitConfig? unitConfig)
    {
        if (unitConfig is null) return;
        UnitConfig = unitConfig;
        SetBaseMaxHealth(unitConfig.GetHealth());
        SetAttack(unitConfig.GetAttack());
        SetDefense(unitConfig.GetDefense());
        damageResistance.ResetBonus();
        character.Skill?.SetSkillData(unitConfig.GetSkillData(SkillType.ActionB));
    }

    /// <summary>Whoever was called along the way himself has no record that his friends could share.</summary>
    public void TakeAfter(ShooterCharacterAbilityStatHandler caller)
    {
        SetBaseMaxHealth(caller.GetMaxHealth());
        SetAttack(caller.Attack);
        SetDefense(caller.Defense.baseUnitDefense);
    }

    public void SetBaseMaxHealth(float health)
    {
        baseMaxHealth = character.Data.unitConfigHealthPercent * health * SpecialSkillStatModifier;
        UpdateCharacterHealth();
    }

    public void SetAttack(float newAttack)
    {
        attack = character.Data.unitConfigAttackPercent * newAttack * SpecialSkillStatModifier;
        weaponStats.Clear();
        OnWeaponChange();
    }

    public void SetDefense(float value) => damageResistance.SetBaseDefense(character.Data.unitConfigDefensePercent * value * SpecialSkillStatModifier);
    public void AddDamageReduction(float value) => damageResistance.IncreaseBonus(value);

    public void AddHealthModifier(float value)
    {
        dynamicHealthModifier += value;
        UpdateCharacterHealth();
    }

    public float GetMaxHealth() => baseMaxHealth < 0 ? baseMaxHealth = character.Health.MaximumHealth : baseMaxHealth;
    public void UpdateCharacterHealth() => character.Health.SetMaximum(GetMaxHealth() * dynamicHealthModifier + staticHealthModifier);
    public void UpdateCharacterWalkSpeed() => WalkSpeed = Math.Max(0.2f, character.Data.speed * dynamicMoveSpeedModifier + staticMoveSpeedModifier);

    /// <summary>Every gun shoots with the attack of its owner and with all that was added to it.</summary>
    public void OnWeaponChange()
    {
        foreach (var weapon in (ReadOnlySpan<ShooterWeapon?>)[character.Weapon, character.SecondaryWeapon])
        {
            if (weapon is null) continue;
            if (!weaponStats.TryGetValue(weapon, out var stat))
            {
                if (attack >= 0) weapon.SetDamage(attack);
                weaponStats[weapon] = stat = new ShooterWeaponStat();
                stat.InitFromWeapon(weapon, null);
                if (UnitConfig is not null) stat.SetBaseFromUnitConfig(UnitConfig, attack);
            }
            stat.SetModifiers(currentModifiers);
            stat.ApplyToWeapon();
        }
    }

    public void AddWeaponModifier(ShooterStatModifiers modifiers) => Change(modifiers, 1);
    public void RemoveWeaponModifier(ShooterStatModifiers modifiers) => Change(modifiers, -1);

    /// <param name="time">Seconds; 0 = for good.</param>
    public void AddWeaponModifier(ShooterStatModifiers modifiers, float time, string tag)
    {
        AddWeaponModifier(modifiers);
        if (time != 0) timed.Add((time, modifiers));
        if (statModifiersFeedbackConfig.FirstOrDefault(config => config.tag == tag) is { } config) character.Level.News.Changed?.Invoke(character, config.feedback, time);
    }

    void Change(ShooterStatModifiers modifiers, int sign)
    {
        if (sign > 0) currentModifiers.AddModifiers(modifiers);
        else currentModifiers.RemoveModifiers(modifiers);
        OnWeaponChange();
        var isFactor = modifiers.Mode == ShooterStatModifiers.StatModifierMode.Multiplicative;
        if (modifiers.hp != 0)
        {
            if (isFactor) dynamicHealthModifier += sign * modifiers.hp;
            else staticHealthModifier += sign * modifiers.hp;
            UpdateCharacterHealth();
        }
        if (modifiers.moveSpeed == 0) return;
        if (isFactor) dynamicMoveSpeedModifier += sign * modifiers.moveSpeed;
        else staticMoveSpeedModifier += sign * modifiers.moveSpeed;
        UpdateCharacterWalkSpeed();
    }

    public void ApplySpecialEffect(ShooterBlessingSpecialEffect effect)
    {
        switch (effect.type)
        {
            case ShooterBlessingSpecialEffect.SpecialEffectType.maxHpModifier: AddHealthModifier(effect.value); break;
            case ShooterBlessingSpecialEffect.SpecialEffectType.heal: character.Health.ReceiveHealth(effect.value * character.Health.MaximumHealth, null); break;
            case ShooterBlessingSpecialEffect.SpecialEffectType.healOverTime: character.Add(new ShooterBlessingHealOverTime(character, effect.value, effect.timer)); break;
            case ShooterBlessingSpecialEffect.SpecialEffectType.stun:
                foreach (var weapon in weaponStats.Keys) weapon.EnableStun(true, effect.timer, (int)(effect.value * 100));
                break;
            case ShooterBlessingSpecialEffect.SpecialEffectType.damageBoostIfDead: character.Add(new ShooterSpecialEffectBonusOnUnitDeath(character.Level, effect, AddWeaponModifier)); break;
            case ShooterBlessingSpecialEffect.SpecialEffectType.damageReduction: AddDamageReduction(effect.value); break;
            default: Log.Error($"Special effect type not supported: {effect.type}"); break;
        }
    }

    /// <summary>Another set of values for its brain.</summary>
    public void SetBrainMode(string name)
    {
        if (character.Brain.BehaviorConfig is { } behavior) behavior.SetDecitionConfig(name);
        else Log.Error($"No BrainBehaviorConfig found on {character.Name}");
    }

    public void Step(float time)
    {
        for (var i = timed.Count - 1; i >= 0; i--)
        {
            var (left, modifiers) = timed[i];
            timed[i] = (left -= time, modifiers);
            if (left > 0) continue;
            timed.RemoveAt(i);
            RemoveWeaponModifier(modifiers);
        }
    }

    public string GetUnitName() => UnitConfig?.GetUnitData() is { } unit ? unit.GetNameLoca() : character.Name;
    public TraitEnum GetTrait() => UnitConfig?.GetUnitData()?.traitMask ?? (TraitEnum)1;
}
