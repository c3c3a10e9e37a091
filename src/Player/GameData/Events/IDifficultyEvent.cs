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
    }
}
