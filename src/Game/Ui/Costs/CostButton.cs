namespace TinAndThread;

/// <summary>
/// A button with its price. It knows whether the player can pay, and says why not when it is tapped nevertheless.
/// </summary>
public partial class CostButton : UICostList
{
    public enum State { CAN_BUY, CAN_NOT_BUY, CUSTOM_FREE }

    /// <summary>Prices are filled in order; else each keeps its item and looks for its amount.</summary>
    public bool dynamic = true;

    /// <summary>Nothing to pay has a look of its own.</summary>
    public bool customFreeState;
    public bool hideCostIfCantBuy;
    public MultiStateButton? multiState;

    /// <summary>By <see cref="State"/>.</summary>
    public MultiStateButton.ButtonState[] states = [new(), new(), new()];
    string? blockNotif;
    TextProvider.LocaInfo? notif;
    State currentState;

    /// <summary>Why the player cannot pay; none when nothing is lacking.</summary>
    public TextProvider.LocaInfo? Notif => notif;
    public State CurrentState => currentState;
    public bool Interactable { set { if (multiState is not null) multiState.Interactable = value; } }

    /// <summary>To be called whenever the price, what the player has or the reason to block may have changed.</summary>
    public void ButtonUpdateUI<T>(IReadOnlyList<T>? costs, string? block = null) where T : ILongItemReward
    {
        StopChecking();
        blockNotif = block;
        UpdateState(costs, !string.IsNullOrEmpty(block));
        ShowPrices(costs);
    }

    void ShowPrices<T>(IReadOnlyList<T>? costs) where T : ILongItemReward
    {
        if (hideCostIfCantBuy && currentState == State.CAN_NOT_BUY)
        {
            foreach (var cost in uiCosts) cost.Object.IsActive = false;
            return;
        }
        if (dynamic) Show(costs);
        else UpdateUI(costs);
    }

    /// <summary>Leaves the prices as they are.</summary>
    public void Block(string block)
    {
        blockNotif = block;
        Show(State.CAN_NOT_BUY);
    }

    /// <summary>Says why the button does nothing.</summary>
    public void Notify()
    {
        if (OverrideLackingEnergy is not null && lackingEnergy) OverrideLackingEnergy();
        else if (blockNotif is not null) PopupManager.NotifyUser(blockNotif);
        else if (notif is not null) PopupManager.NotifyUserLoca(notif);
    }

    public void UpdateState<T>(IReadOnlyList<T>? costs, bool block = false) where T : ILongItemReward
    {
        if (!block && customFreeState && costs is not { Count: > 0 })
        {
            Show(State.CUSTOM_FREE);
            return;
        }
        var lacking = GetLacking(costs, block);
        notif = lacking switch
        {
            null => null,
            CurrencyItemData { itemType: ItemType.CURRENCY } money => "NOT_ENOUGH_RESOURCE_" + money.currencyType,
            _ => ("NOT_ENOUGH_ITEM", TextProvider.GetText(lacking.nameLoca)),
        };
        Show(lacking is not null || block ? State.CAN_NOT_BUY : State.CAN_BUY);
    }

    void Show(State state)
    {
        currentState = state;
        multiState?.ChangeState(states[(int)state]);
    }
}
