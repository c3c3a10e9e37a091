/*
 * Sits on a cost button, and Init decides whether that button shows the battle's price or the
 * reason why it can't be fought again.
 */
namespace TinAndThread;

/// <summary>Offers the same battle again, with its price or the reason against it.</summary>
public sealed class RetryButton : Component
{
    public CostButton? cost;

    public bool Interactable { set { if (cost is not null) cost.Interactable = value; } }

    public static RetryButton Make(Action retry, ButtonLook? look = null, float height = 84)
    {
        var cost = CostButton.Make("BATTLE_AGAIN", look ?? Look.Second, retry, height: height, sound: GenericButtonSfxEnum.Start_fight);
        return cost.With(new RetryButton { cost = cost });
    }

    /// <param name="blocked">Why there is no retry; none when there is one.</param>
    public void Init(BattleLaunchConfig config, string? blocked)
    {
        // The caller's reason goes first; the daily limit is looked up only when there is none.
        blocked ??= IsPlayedOutToday(config.battle) ? TextProvider.GetText("RETRY_MAX_BATTLE") : null;
        cost?.ButtonUpdateUI(blocked is null ? config.battle.costs : [], blocked);
    }

    /// <summary>
    /// True only if the last summary is no older than the server's start time, the battle has a
    /// limit above 0 and the count has reached it: 3 plays of 3 block, 2 of 3 don't. Without a
    /// summary or a limit it is false.
    /// </summary>
    static bool IsPlayedOutToday(BattleData battle) =>
        UserInfo.Get()?.GetBattleHistoryManager().GetBattleHistorySummaryIfBattleCompleted(battle.regionDataId, battle.internalId) is MirrorBattleHistorySummary today
        && today.startTime >= TimeSyncManager.GetServerMirrorStartTime()
        && battle.GetInstantModeConfig() is { NumPlaysPerDay: > 0 and var most } && today.dailyCount >= most;
}
