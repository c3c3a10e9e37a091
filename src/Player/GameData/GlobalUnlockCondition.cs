namespace TinAndThread;

public enum GlobalUnlockType { None, UnitUnlock, BattleUnlock, ItemUnlock, VipLvl, ItemNotPossessed }

/// <summary>One thing that the player must have reached before some content opens.</summary>
public class GlobalUnlockCondition
{
    public GlobalUnlockType unlockType;
    public BattleData? battleToUnlock;
    public PlayableUnitData? unitUnlock;
    public ItemData? itemUnlock;
    public int vipLvl;

    public bool ConditionIsLocked()
    {
        var player = UserInfo.Get();
        return unlockType switch
        {
            GlobalUnlockType.UnitUnlock => player?.GetUnitManager().GetUnitConfig(unitUnlock!) is null,
            GlobalUnlockType.BattleUnlock => player?.GetBattleHistoryManager().battleHistorySummaries.GetValueOrDefault(battleToUnlock!.regionDataId)
                ?.IsBattleCompleted(battleToUnlock.internalId) != true,
            GlobalUnlockType.ItemUnlock => player?.GetInventoryManager().GetItemData(itemUnlock!.itemType, itemUnlock.internalId) is null,
            GlobalUnlockType.VipLvl => (player?.VipManager.lvl ?? 0) < vipLvl,
            GlobalUnlockType.ItemNotPossessed => player?.GetInventoryManager().GetQuantityOfItem(itemUnlock) > 0,
            _ => false,
        };
    }

    /// <summary>The record to name in the text that says what is missing.</summary>
    public RegistryDataObject? GetRegistryDataObject() => unlockType switch
    {
        GlobalUnlockType.UnitUnlock => unitUnlock,
        GlobalUnlockType.BattleUnlock => battleToUnlock,
        GlobalUnlockType.ItemUnlock => itemUnlock,
        _ => null,
    };

    /// <summary>What is missing, by its name.</summary>
    public string GetNameLoca() => GetRegistryDataObject() switch
    {
        BattleData battle => battle.GetNameLoca(),
        PlayableUnitData toy => toy.GetNameLoca(),
        ItemData item => TextProvider.GetText(item.nameLoca),
        _ => unlockType == GlobalUnlockType.VipLvl ? TextProvider.GetText("VIP_SEAT", $"{vipLvl}") : "",
    };
}

public sealed class MinigameUnlockCondition : GlobalUnlockCondition
{
    /// <summary>The text shown while the minigame is locked.</summary>
    public string unlockText = "";
}
