using BattleLib;

namespace TinAndThread;

/// <summary>An effect as one skill uses it: how likely it lands, and under which conditions.</summary>
public sealed class SkillEffectDataWithChance
{
    public int hitChance = 100;
    public List<SkillEffectCondition> startConditions = [];
    public SkillEffectData skillEffectData = null!;
    public string simplifiedDescription = "";

    public BattleLib.SkillEffectData GenerateBattleLibSkillEffect()
    {
        var effect = skillEffectData.GenerateBattleLibSkillEffect();
        effect.probabilty = hitChance;
        if (startConditions.Count > 0) effect.startConditions = startConditions;
        effect.clientRef = skillEffectData;
        return effect;
    }

    /// <summary>Without a condition on the game mode an effect counts in every battle.</summary>
    public bool IsActiveForBattle(BattleModeEnum battleMode, int teamId) =>
        startConditions.Find(condition => condition.conditionType == SkillEffectConditionType.gameMode) is not { } mode
        || (mode.conditionValue & 1 << (int)battleMode) != 0 && mode.teamPos == teamId;
}
