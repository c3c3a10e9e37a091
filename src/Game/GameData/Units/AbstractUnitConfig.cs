using BattleLib;

namespace TinAndThread;

/// <summary>A unit as it enters a battle or a menu: a definition with everything that makes one instance of it.</summary>
public abstract partial class AbstractUnitConfig : DataAsset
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
    public virtual UnitAIData? GetUnitAIData() => null;
    public virtual bool IsOwned() => true;
    public virtual bool IsMercenary() => false;

    public int GetPower() => UnitStatsHelpers.ComputeUnitPower(
        GetHealth(), GetAttack(), GetCritRate(), GetCritDamage(), GetBaseMagazineSize(), GetMagazineSize(), GetPowerReference());
}
