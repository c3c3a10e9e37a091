namespace TinAndThread;

/// <summary>Something that happens in a battle, and when.</summary>
public sealed class BattleScriptData : DataAsset
{
    public List<BattleScriptConditionData> conditions = [];
    public List<BattleScriptActionData> actions = [];

    public List<BattleScriptConditionData> GetConditionDataList() => conditions;
    public List<BattleScriptActionData> GetActionDataList() => actions;
}
