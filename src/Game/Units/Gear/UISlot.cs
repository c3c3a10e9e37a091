namespace TinAndThread;

/// <summary>A piece of gear where it belongs: whether it is there, and if not, how to come by it.</summary>
public sealed partial class UISlot : Component
{
    public enum SlotState { HIDDEN, EMPTY, LOCKED, EQUIPPED, AVAILABLE, GO, CRAFT_AVAILABLE, CANT_CRAFT }

    public required LoadedImage image;
    Action? onClick;

    public SlotState State { get; private set; }

    static InventoryManager Inventory => UserInfo.Get()!.GetInventoryManager();

    /// <param name="goPrio">A piece that is held can still be looked for: an ingredient is never enough.</param>
    /// <param name="needed">Fewer than that count as none.</param>
    public static SlotState GetSlotState(GearSetData.SlotConfig config, bool equipped, int lvl, bool goPrio, int needed = 1)
    {
        var gear = config.gear!;
        var (canBeFound, isHeld) = (gear.shortcuts.Count + gear.battleShortcutIds.Count > 0, Inventory.GetQuantityOfItem(gear) >= needed);
        if (equipped) return SlotState.EQUIPPED;
        if (!isHeld && !gear.recipe.IsEmpty) return gear.recipe.CanCraft(Inventory) ? SlotState.CRAFT_AVAILABLE : SlotState.CANT_CRAFT;
        if (canBeFound && (goPrio || !isHeld)) return SlotState.GO;
        return lvl < config.requiredLvl ? SlotState.LOCKED : isHeld ? SlotState.AVAILABLE : SlotState.EMPTY;
    }

    /// <summary>Without a piece there is nothing to see.</summary>
    public void Init(GearSetData.SlotConfig? config, bool equipped, int lvl, Action? clicked, bool goPrio = false, int needed = 1)
    {
        onClick = clicked;
        State = config?.gear is null ? SlotState.HIDDEN : GetSlotState(config, equipped, lvl, goPrio, needed);
        Show(config?.gear);
    }

    public void OnClick() => onClick?.Invoke();
}
