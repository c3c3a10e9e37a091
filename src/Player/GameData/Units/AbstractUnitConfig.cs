using BattleLib;

namespace TinAndThread;

/// <summary>A unit as it enters a battle or a menu: a definition with everything that makes one instance of it.</summary>
public abstract class AbstractUnitConfig : DataAsset
{
    public abstract SkillData? GetSkillData(SkillType type);
    public abstract UnitStats GetBattleLibBaseStats();
    public abstract UnitData? GetUnitData();
    public abstract int GetOverallSkillLevel();
    public abstract int GetSkillBudget();
    public abstract int GetAttack();
    public abstract int GetHealth();
    public abstract int GetDefense();
    public abstract int GetCritRate();
    public abstract int GetCritDamage();
    public abstract int GetStamina();
    public abstract float GetReloadTime();
    public abstract int GetMagazineSize();
    public abstract int GetBaseMagazineSize();
    public abstract float GetPowerReference();
    public virtual UnitAI? CreateUnitAI() => null;
    public virtual UnitAIData? GetUnitAIData() => null;
    public virtual bool IsOwned() => true;
    public virtual bool IsMercenary() => false;

    /// <summary>The skills whose visuals the unit needs in a battle.</summary>
    public abstract IEnumerable<SkillData?> SkillsToSee { get; }

    public void PreloadSkillFxs()
    {
        foreach (var skill in SkillsToSee) skill?.PreloadFx();
    }

    public bool AreSkillFxsPreloaded() => SkillsToSee.All(skill => skill?.IsFXPreloaded() != false);

    public void UnloadPreloadedFx()
    {
        foreach (var skill in SkillsToSee) skill?.UnloadFx();
    }

    public int GetPower() => UnitStatsHelpers.ComputeUnitPower(
        GetHealth(), GetAttack(), GetCritRate(), GetCritDamage(), GetBaseMagazineSize(), GetMagazineSize(), GetPowerReference());

    /// <summary>The unit for the rules, with new skills.</summary>
    public UnitConfig GenerateBattleLibUnitConfig()
    {
        var data = GetUnitData() ?? throw new InvalidOperationException($"{this} has no unit.");
        var config = new UnitConfig
        {
            baseStats = GetBattleLibBaseStats(),
            // The first two always have their place; the others only when they exist.
            actionSkills = [CreateBattleLibSkill(SkillType.ActionA), CreateBattleLibSkill(SkillType.ActionB), .. SkillSlots.Actions[2..].Select(CreateBattleLibSkill).OfType<Skill>()],
            ultimateSkill = CreateBattleLibSkill(SkillType.Ultimate),
            passiveSkills = [.. SkillSlots.Passives.Select(CreateBattleLibSkill)],
            classMask = (uint)data.classMask,
            traitMask = (uint)data.traitMask,
            nameReference = data.unitNameReference,
            initialGaugeValue = data.initialGaugeValue,
            typeFlags = IsOwned() ? UnitTypeFlag.OWNED : IsMercenary() ? UnitTypeFlag.MERCENARY : 0,
        };
        if (config.typeFlags == 0) Log.Info($"Error : no type flag for {data.GetNameLoca()}");
        config.SortPassiveSkills();
        return config;
    }

    public Skill? CreateBattleLibSkill(SkillType type)
    {
        if (SkillFactory.CreateSkill(GetSkillData(type), forcePassive: type.PassiveIndex() >= 0) is not { } skill) return null;
        skill.skillType = type;
        skill.ultimateSkillEnergyGain = SkillFactory.GetDefaultUltimateSkillGaugeFillValueForType(type);
        return skill;
    }
}
