using BattleLib;

namespace TinAndThread;

/// <summary>Explains one or several skills of a unit.</summary>
/// <param name="skillTypeText">The key of the title.</param>
/// <param name="unitConfig">None for a unit that the player does not own.</param>
public sealed class SkillCardPopupData(SceneType sceneType, ScreenType screenType, string skillTypeText, PlayableUnitData? unitData, PlayableUnitConfig? unitConfig, List<SkillCardData> skillCardDatas)
    : NavigationLayerData(sceneType, screenType)
{
    public string skillTypeText = skillTypeText;
    public PlayableUnitData? unitData = unitData;
    public PlayableUnitConfig? unitConfig = unitConfig;
    public List<SkillCardData> skillCardDatas = skillCardDatas;

    /// <summary>A skill as the toy has it now, or as the toy will learn it.</summary>
    public static SkillCardPopupData AtHome(PlayableUnitData unitData, PlayableUnitConfig? unitConfig, SkillType kind)
    {
        var level = unitConfig?.GetSkillLevel(kind) ?? 0;
        var skill = unitData.GetSkill(kind, Math.Max(level, 1))!;
        var title = UnitStatsHelpers.GetTextOfSkill(UnitStatsHelpers.GetSkillModel(kind, skill), unitData.GetPassiveIndex(skill));
        return new(SceneType.MENU, ScreenType.SKILL_CARD_POPUP, title, unitData, unitConfig,
            [new() { skill = skill, tier = level, unlockLevel = level < 1 ? UnitStatsHelpers.GetSkillUnlockLevel(kind) : -1, skillType = kind }]);
    }
}

public sealed class SkillCardData
{
    public SkillData? skill;

    /// <summary>The level shown.</summary>
    public int tier;

    /// <summary>The unit level that unlocks it; -1 when the unit has it.</summary>
    public int unlockLevel = -1;
    public SkillType skillType;
}
