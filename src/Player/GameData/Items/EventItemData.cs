namespace TinAndThread;

public sealed class EventItemData() : ItemData(ItemType.EVENT)
{
    /// <summary>Pays for the gacha of an event.</summary>
    public bool isCoin;

    /// <summary>Counts the score of an event.</summary>
    public bool isScore;

    public bool IsCoin => isCoin;
    public bool IsScore => isScore;
}
