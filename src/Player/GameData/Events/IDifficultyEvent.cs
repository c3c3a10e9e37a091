namespace TinAndThread;

/// <summary>An event that offers several difficulties.</summary>
public interface IDifficultyEvent
{
    IReadOnlyList<Difficulty> Difficulties { get; }
    PictureReference? DifficultyBg { get; }
    (string Key, IReadOnlyList<PictureReference> Icons) GetHeaderIconList();

    public abstract class Difficulty
    {
        public virtual bool Available => true;
        public virtual bool HasUnlockCondition => false;

        /// <summary>In this run of the event.</summary>
        public static bool HasBeenSeen(EventData eventData, int difficulty) => UserHelper.GetEventDifficultySeen(eventData.internalId).Difficulties.Contains(difficulty);

        /// <summary>The news that it has opened.</summary>
        public static bool HasPopupBeenSeen(EventData eventData, int difficulty) => UserHelper.GetEventDifficultyPopupSeen(eventData.internalId).Difficulties.Contains(difficulty);
    }
}
