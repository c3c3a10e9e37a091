/*
 * Describes one condition for a tutorial as a type with named parameters, plus two flags that hold
 * the state of its check.
 */
namespace TinAndThread;

public enum TutorialLaunchConditionType
{
    /// <summary>
    /// Numbers follow the order, so a value inserted midway shifts all later ones.
    /// </summary>
    TUTORIAL_STEP_FINISHED, FTUE_STEP_FINISHED, DEPRECATED_1, UNIT_OWNED, UNIT_NOT_OWNED, HARD_CURRENCY_OWNED, SHARD_OWNED, SKILL_UNLOCKED,
    UNIT_DETAIL_STAR, CURRENT_ENTERED_EVENT, CASTLE_POSITION, EVENT_ITEM_OWNED, HERO_EVENT_LEADERBOARD_POSITION, UNIT_DETAIL_LEVEL,
    UNIT_DETAIL_HAVE_GEAR_SET, CASTLE_MODE_RUNNING, HERO_EVENT_NEVER_LAUNCHED, HERO_EVENT_EDIT_TEAM, CURRENT_EVENT_RUNNING, EVENT_RUNNING, EVENINGS_SINCE_BATTLE, UNIT_DETAIL_STAR_READY, NOBODY_HAS_GROWN,
}

public sealed class TutorialLaunchCondition
{
    public TutorialLaunchConditionType conditionType;
    public List<MultichoiceData> conditionParams = [];

    /// <summary>Kept by whoever checks the conditions.</summary>
    public bool NeedCheck { get; set; } = true;
    public bool Filled { get; set; }

    /// <summary>
    /// Null when no parameter has that name; of duplicates the first wins.
    /// </summary>
    public MultichoiceData? GetParams(string paramName) => conditionParams.Find(entry => entry.name == paramName);
}
