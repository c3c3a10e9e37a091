using BattleLib;

namespace TinAndThread;

/// <summary>Shared calculations on units: power, skill levels and level limits.</summary>
public static class UnitStatsHelpers
{
    public enum UnitDetailSkillModel { Attack, Support, Ultimate, Passive, PassiveFamily }

    public const float ConstantK = 0.2f, ConstantS = 1.2f, ConstantBSP = 0.25f, ConstantPow = 0.5f;
    public const int ConstantDefaultSkillBudget = 3;

    public static int ComputeUnitPower(int hp, int attack, int critRate, int critDamage, int baseAmmo, int currentAmmo, float powerReference)
    {
        var crit = Math.Clamp(critRate, 0, 100) * critDamage;
        var power = ConstantK * (hp == 0 ? 1 : hp);
        power = (powerReference == 0 ? 1 : powerReference) * power;
        power *= Math.Abs(attack);
        power = (crit / 10000f + 1) * power;
        if (baseAmmo != 0 && currentAmmo != 0) power = currentAmmo * power / baseAmmo;
        power = MathF.Pow(power, ConstantPow);
        return float.IsNaN(power) ? 0 : (int)Math.Round((double)power, MidpointRounding.ToEven);
    }

    /// <summary>The number of thresholds passed, at most the number of levels that the skill has.</summary>
    public static int ComputeSkillLevel(int level, IReadOnlyList<int> skillUpgrading, IReadOnlyList<SkillData> skillDatas)
    {
        var reached = 0;
        for (var i = 0; i < Math.Min(skillUpgrading.Count, skillDatas.Count); i++)
            if (level >= skillUpgrading[i]) reached = i + 1;
        return reached;
    }

    public static int ComputePlayerTeamPower(IReadOnlyCollection<PlayableUnitConfig?> units) => TeamPower(units.OfType<PlayableUnitConfig>());

    public static int ComputeEnemyTeamPower(IReadOnlyCollection<BattleData.Enemy?> enemies) =>
        TeamPower(enemies.Where(enemy => enemy?.unitData is not null).Select(enemy =>
        {
            var config = new MobUnitConfig();
            config.SetEnnemyConfig(enemy!);
            return config;
        }));

    static int TeamPower(IEnumerable<AbstractUnitConfig> units)
    {
        int sum = 0, count = 0;
        foreach (var unit in units) (sum, count) = (sum + unit.GetPower(), count + 1);
        return (int)(sum * (100L + GetTeamBonus(count)) / 100);
    }

    /// <summary>How much more a team is worth than its units alone, in percent.</summary>
    public static int GetTeamBonus(int count) => 50 * (count - 1);

    /// <summary>A unit that has any health left starts with at least one hit point.</summary>
    public static int StartingHp(int hp, float percentage)
    {
        var starting = (int)(percentage * hp / 100);
        return starting == 0 && percentage > 0 ? 1 : starting;
    }

    public static bool IsSkillConsideredAsSupport(SkillData skill, SkillType type) =>
        skill.targetSide == UnitActionTargetSide.Self || skill.targetSide == UnitActionTargetSide.ActionDefault && type == SkillType.ActionB;

    public static UnitDetailSkillModel GetSkillModel(SkillType type, SkillData skill) => type switch
    {
        SkillType.Ultimate => UnitDetailSkillModel.Ultimate,
        SkillType.Passive1 or SkillType.Passive2 => UnitDetailSkillModel.Passive,
        SkillType.PassiveFamily => UnitDetailSkillModel.PassiveFamily,
        _ when type.ActionIndex() >= 0 && IsSkillConsideredAsSupport(skill, type) => UnitDetailSkillModel.Support,
        _ => UnitDetailSkillModel.Attack,
    };

    public static string GetTextOfSkill(UnitDetailSkillModel model, int passiveIndex) => model switch
    {
        UnitDetailSkillModel.Attack => TextProvider.GetText("UNIT_SKILLTYPE_ATTACK"),
        UnitDetailSkillModel.Support => TextProvider.GetText("UNIT_SKILLTYPE_SUPPORT"),
        UnitDetailSkillModel.Ultimate => TextProvider.GetText("UNIT_SKILLTYPE_ULTIMATE"),
        UnitDetailSkillModel.Passive => TextProvider.GetText("UNIT_SKILLTYPE_PASSIVE", passiveIndex.ToString()),
        UnitDetailSkillModel.PassiveFamily => TextProvider.GetText("UNIT_SKILLTYPE_FAMILY_PASSIVE"),
        _ => "",
    };

    public static IReadOnlyList<int>? GetSkillUnlockLevelList(SkillType type)
    {
        if (type == SkillType.Ultimate) return GameConstants.ultimateSkillUpgrading;
        if (type.ActionIndex() is >= 0 and var action) return GameConstants.actionsSkillUpgrading[action];
        return type.PassiveIndex() is >= 0 and var passive ? GameConstants.passiveSkillUpgrading[passive] : null;
    }

    public static int GetSkillUnlockLevel(SkillType type) => GetSkillUnlockLevelList(type) is [var first, ..] ? first : -1;

    public static int GetUnitMaxAllowedLevel(int unitStarLevel) =>
        unitStarLevel < GameConstants.maxStarLevel ? unitStarLevel * GameConstants.maxLevelPerStarLevel : GameConstants.maxUnitLevel;

    /// <summary>The later stars would allow more levels than there are.</summary>
    public static int GetHighestLevel(int unitStarLevel) => Math.Min(GetUnitMaxAllowedLevel(unitStarLevel), GameConstants.maxUnitLevel);
}
