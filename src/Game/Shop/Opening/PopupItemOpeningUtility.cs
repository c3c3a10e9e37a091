namespace TinAndThread;

public static class PopupItemOpeningUtility
{
    /// <summary>How many of the rewards are toys or pieces of them.</summary>
    public static int ShouldDisplayItemOpening(List<Receivable>? loots) => loots?.Count(loot => (ItemType)loot.type is ItemType.SHARD or ItemType.UNIT) ?? 0;
}
