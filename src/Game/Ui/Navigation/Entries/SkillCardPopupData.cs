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
