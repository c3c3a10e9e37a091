namespace BattleLib;

/// <summary>The ultimate gauge.</summary>
public partial class Unit
{
    /// <summary>A negative bonus drains the gauge.</summary>
    public void AddUltimateSkillEnergy(float superSkillBonus) =>
        ultimateSkillEnergy = Math.Clamp(ultimateSkillEnergy + ultimateEnergyMultiplier * superSkillBonus, 0, ultimateSkillGaugeSize);

    /// <summary>From now on, the action skills that aim at that side yield more energy, also once the unit has its own shape again. Answers which.</summary>
    public List<Skill> AddGaugeBuffValue(float addGauge, UnitActionTargetSide actionTargetType)
    {
        var skills = unitConfig.actionSkills.Union(baseUnitConfig.actionSkills).OfType<Skill>()
            .Where(skill => actionTargetType == UnitActionTargetSide.Both || skill.targetSide == actionTargetType || skill.GetSkillTargetSideNoDefault() == actionTargetType).ToList();
        skills.ForEach(skill => skill.AddUltimateSkillGain(addGauge));
        return skills;
    }

    public void AddMultiplierEnergy(float value) => ultimateEnergyMultiplier += value;
    public void RemoveMultiplierEnergy(float value) => ultimateEnergyMultiplier -= value;
    public float GetMultiplierEnergy() => ultimateEnergyMultiplier;
    public void SetUltimateGauge(float maxGaugeValue) => ultimateSkillGaugeSize = maxGaugeValue;
    public void SetRequiredUltimateSkillEnergy(float size) => ultimateSkillGaugeSize = size;
    public float GetRequiredUltimateSkillEnergy() => ultimateSkillGaugeSize;
    public float GetCurrentUltimateSkillEnergy() => ultimateSkillEnergy;
    public bool IsUltimateSkillReady() => ultimateSkillEnergy >= ultimateSkillGaugeSize;
}
