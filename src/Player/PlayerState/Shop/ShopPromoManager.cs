namespace TinAndThread;

/// <summary>One time that something was offered: what (a section has its number below 0), what opened it, and which time it was.</summary>
public readonly record struct ShopItemSave(int shopDataId, int id, int subID);

/// <summary>Remembers which promotions the player has seen; all others are new.</summary>
public sealed class ShopPromoManager
{
    List<ShopItemSave> unlockSaves = [];

    /// <summary>The last time of each offer and section that comes again and again.</summary>
    Dictionary<int, ShopItemSave> scheduledSaves = [];

    /// <summary>What the loaded account has seen. A chance that is gone never comes back, so it is forgotten.</summary>
    public void LoadAllSeen()
    {
        scheduledSaves = UserHelper.GetScheduledItemSave();
        unlockSaves = UserHelper.GetUnlockItemSave().FindAll(save => ShopManager.GetUnlocked(save.id).Exists(chance => chance.id == save.subID));
    }

    public bool HasBeenSeen(ShopItemSave promotion) =>
        scheduledSaves.GetValueOrDefault(promotion.shopDataId) == promotion || unlockSaves.Contains(promotion);

    /// <summary>Answers whether any of them was new.</summary>
    public bool AddItemSaves(IReadOnlyCollection<ShopItemSave> unlockList, IReadOnlyCollection<ShopItemSave> scheduledList)
    {
        if (unlockList.Concat(scheduledList).All(HasBeenSeen)) return false;
        unlockSaves = [.. unlockSaves.Union(unlockList)];
        foreach (var save in scheduledList) scheduledSaves[save.shopDataId] = save;
        UserHelper.SetUnlockItemSave(unlockSaves);
        UserHelper.SetScheduledItemSave(scheduledSaves);
        return true;
    }
}
