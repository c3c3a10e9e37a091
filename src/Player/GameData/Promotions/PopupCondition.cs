namespace TinAndThread;

/// <summary>The kinds of conditions under which a promotion is shown.</summary>
public static class PopupCondition
{
    static PromoPopupManager? Promotions => PromoPopupManager.GetInstance();

    public interface ICondition
    {
        bool IsValidated(string popupId);

        /// <summary>Called when the promotion was shown.</summary>
        void OnSeen();
    }

    /// <summary>A condition on the player's state. It doesn't hold before there is one.</summary>
    public abstract class UserCondition : ICondition
    {
        public bool IsValidated(string popupId) => UserInfo.Get() is { } userInfo && IsValidated(userInfo, popupId);
        protected abstract bool IsValidated(UserInfo userInfo, string popupId);
        public virtual void OnSeen() { }
    }

    public sealed class LevelCondition : UserCondition
    {
        public int lvl;

        /// <summary>The last level; -1 is none.</summary>
        public int until = -1;

        protected override bool IsValidated(UserInfo userInfo, string popupId) => userInfo.GetLevel() >= lvl && (until == -1 || userInfo.GetLevel() <= until);
    }

    /// <summary>The account is younger than this.</summary>
    public sealed class SeniorityCondition : UserCondition
    {
        public int minutes;

        protected override bool IsValidated(UserInfo userInfo, string popupId) => userInfo.CreationTime + minutes * TimeSpan.TicksPerMinute > TickSpan.Now;
    }

    /// <summary>The player is in this event.</summary>
    public sealed class EventCondition : UserCondition
    {
        public int id = -1;

        protected override bool IsValidated(UserInfo userInfo, string popupId) => userInfo.GetEventHistoryManager().currentEventId == id;
    }

    /// <summary>One battle is won, and another is not.</summary>
    public sealed class StageCondition : UserCondition
    {
        public int id;
        public int unitl;

        protected override bool IsValidated(UserInfo userInfo, string popupId) => IsWon(userInfo, id) && !IsWon(userInfo, unitl);

        static bool IsWon(UserInfo userInfo, int battleId) =>
            GameDataManager.Current?.GetBattleDataList().GetValueOrDefault(battleId) is { } battle
            && userInfo.GetBattleHistoryManager().battleHistorySummaries.GetValueOrDefault(battle.regionDataId)?.IsBattleCompleted(battleId) == true;
    }

    /// <summary>Holds once after each battle of the mode that ended so.</summary>
    public sealed class BattleResultCondition : UserCondition
    {
        public BattleModeEnum mode;
        public bool displayOnWin;

        protected override bool IsValidated(UserInfo userInfo, string popupId) => Promotions?.HasBattleResult(mode, displayOnWin) == true;
        public override void OnSeen() => Promotions?.RemoveBattleResult(mode);
    }

    /// <summary>All of them.</summary>
    public sealed class CombinedCondition : UserCondition
    {
        public ICondition[] conditions = [];

        public T? GetCondition<T>() where T : class, ICondition => conditions.OfType<T>().FirstOrDefault();
        protected override bool IsValidated(UserInfo userInfo, string popupId) => conditions.All(condition => condition.IsValidated(popupId));

        public override void OnSeen()
        {
            foreach (var condition in conditions) condition.OnSeen();
        }
    }

    public sealed class ScheduledCondition : ICondition
    {
        public int id = -1;

        /// <summary>Once for each time the schedule comes round.</summary>
        public bool onePerScheduler;

        public ScheduleEvent? GetScheduleEvent() => PromoPopupManager.GetPopupScheduler(id);

        public bool IsValidated(string popupId) => GetScheduleEvent() is { } scheduler
            && (!onePerScheduler || (scheduler.startTimeTicks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond > (Promotions?.GetPopupTime(popupId) ?? -1));

        public void OnSeen() { }
    }
}
