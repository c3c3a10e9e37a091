namespace TinAndThread;

/// <summary>What a tutorial may wait for, and the news after which it is worth asking again.</summary>
static class TutorialLaunchConditions
{
    static UserInfo? Player => UserInfo.Get();
    static UnitDetail? ShownUnit => SceneFieldManager.GetInstance()?.GetCurrentMenu<UnitDetail>();

    static readonly Dictionary<TutorialLaunchConditionType, (Notification.Type? News, Func<TutorialLaunchCondition, bool> IsMet)> tests = new()
    {
        [TutorialLaunchConditionType.TUTORIAL_STEP_FINISHED] = (null, static condition => TutorialManager.GetInstance()!.IsFinished(Text(condition, "stepName"))),
        [TutorialLaunchConditionType.FTUE_STEP_FINISHED] = (null, static condition => FtueManager.GetInstance()?.IsFinished(Text(condition, "stepName")) == true),
        [TutorialLaunchConditionType.UNIT_OWNED] = (Notification.Type.UNIT_INVENTORY_UPDATE, static condition => Player?.GetUnitManager().HasUnit(Number(condition, "UnitId")) == true),
        [TutorialLaunchConditionType.UNIT_NOT_OWNED] = (Notification.Type.UNIT_INVENTORY_UPDATE, static condition => Player?.GetUnitManager().HasUnit(Number(condition, "UnitId")) == false),
        [TutorialLaunchConditionType.HARD_CURRENCY_OWNED] = (Notification.Type.CURRENCY_UPDATE,
            static condition => Player?.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD) >= Number(condition, "Amount")),
        [TutorialLaunchConditionType.SHARD_OWNED] = (Notification.Type.ITEM_UPDATE,
            static condition => Player?.GetInventoryManager().GetShardQuantity(Number(condition, "ShardId")) >= Number(condition, "Amount")),
        [TutorialLaunchConditionType.SKILL_UNLOCKED] = (Notification.Type.SKILL_UNLOCKED,
            static condition => condition.GetParams("Type") is { } type && Player?.GetUnitManager().UnitHaveReachSkillLevel(type.skillType, Number(condition, "Level")) == true),
        [TutorialLaunchConditionType.UNIT_DETAIL_STAR] = (Notification.Type.MENU_LOADED,
            static condition => ShownUnit is { } page ? page.StarLevel >= Number(condition, "StarLevel") : condition.Filled),
        [TutorialLaunchConditionType.UNIT_DETAIL_LEVEL] = (Notification.Type.MENU_LOADED,
            static condition => ShownUnit is { } page ? page.UnitLevel >= Number(condition, "UnitLevel") : condition.Filled),
    };

    public static Notification.Type? NewsFor(TutorialLaunchCondition condition) => tests.GetValueOrDefault(condition.conditionType).News;

    /// <summary>What was met once stays so, unless it is asked anew.</summary>
    public static bool IsMet(TutorialLaunchCondition condition, bool forceCheck)
    {
        if (condition.Filled && !forceCheck) return true;
        if (tests.TryGetValue(condition.conditionType, out var test)) return condition.Filled = test.IsMet(condition);
        Log.Error($"Tutorial condition {condition.conditionType} not managed");
        return false;
    }

    /// <summary>A missing number is larger than whatever the player has.</summary>
    static int Number(TutorialLaunchCondition condition, string name) => condition.GetParams(name)?.intData ?? int.MaxValue;
    static string Text(TutorialLaunchCondition condition, string name) => condition.GetParams(name)?.stringData ?? "";
}
