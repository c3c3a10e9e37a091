namespace TinAndThread;

/// <summary>The kinds of conditions under which a promotion is shown.</summary>
public static partial class PopupCondition
{
    public partial interface ICondition;

    public abstract partial class UserCondition : ICondition;

    public sealed partial class LevelCondition : UserCondition
    {
        public int lvl;

        /// <summary>The last level; -1 is none.</summary>
        public int until = -1;
    }

    /// <summary>The account is younger than this.</summary>
    public sealed partial class SeniorityCondition : UserCondition
    {
        public int minutes;
    }

    /// <summary>The player is in this event.</summary>
    public sealed partial class EventCondition : UserCondition
    {
        public int id = -1;
    }

    /// <summary>One battle is won, and another is not.</summary>
    public sealed partial class StageCondition : UserCondition
    {
        public int id;
        public int unitl;
    }

    public sealed partial class BattleResultCondition : UserCondition
    {
        public BattleModeEnum mode;
        public bool displayOnWin;
    }

    /// <summary>All of them.</summary>
    public sealed partial class CombinedCondition : UserCondition
    {
        public ICondition[] conditions = [];

        public T? GetCondition<T>() where T : class, ICondition => conditions.OfType<T>().FirstOrDefault();
    }

    public sealed partial class ScheduledCondition : ICondition
    {
        public int id = -1;

        /// <summary>Once for each time the schedule comes round.</summary>
        public bool onePerScheduler;
    }
}
