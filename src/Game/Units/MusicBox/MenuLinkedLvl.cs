/*
 * Runs the music box screen: unlocking places, putting toys in, taking them out and skipping a
 * rest. OnEnabled builds the stage and the slots anew, then Refresh gives each slot its state from
 * the player's own slots and the price list. A tap runs the action that came with the state,
 * mostly a popup, and LinkedLvlHelper does the change. Its callback ends in Refresh, so the
 * display follows the data and isn't changed ahead of it.
 */
namespace TinAndThread;

/// <summary>The music box: the four best toys set the level, and new friends dance at it.</summary>
public sealed partial class MenuLinkedLvl : BaseMenu
{
    readonly List<LinkedLvlSlot> slots = [];

    static LinkedLvlManager Box => UserInfo.Get()!.LinkedLvlManager;
    static LinkedLvlData Prices => GameDataManager.Current!.LinkedLvlData;
    /// <summary>
    /// Below zero stands for too few toys to set a level; ShowHighest and UseSlot both test for
    /// that.
    /// </summary>
    static int Level => Box.Highest.Count < GameConstants.linkedLvlCount ? -1 : PlayableUnitConfig.LinkedLvl;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // What costs nothing needs no tap.
        foreach (var gift in Prices.Slots.Where(price => price.costs.Count == 0 && !Box.Slots.ContainsKey(price.id)).ToArray()) LinkedLvlHelper.UnlockSlot(gift.id, useHard: false, static () => { });
        ShowHighest();
        foreach (var slot in slots) slot.Object.DestroyNow();
        slots.Clear();
        // Keeps the slots in the order of the price list, as Refresh pairs the two by position.
        foreach (var price in Prices.Slots) slots.Add(Place(price.id));
        // With eight places the gap grows to (1548 - 5.5 * 248) / 5 = 36.8, which leaves just half
        // of the sixth in view.
        SpreadPlaces(slots.Count);
        Refresh(newcomer: null);
    }

    /// <summary>Each slot after any change: a change of one often opens another.</summary>
    void Refresh(PlayableUnitConfig? newcomer)
    {
        // Only the first place not yet owned can be bought. With the first two of five owned, the
        // third is CAN_BUY and the last two are LOCKED; with all owned this is null.
        var next = Prices.Slots.FirstOrDefault(price => !Box.Slots.ContainsKey(price.id));
        // The checks go in order: not owned, then taken by a toy, then resting, and what is left
        // is free.
        foreach (var (slot, price) in slots.Zip(Prices.Slots))
        {
            if (!Box.Slots.TryGetValue(price.id, out var bought))
            {
                // A locked place gets BuySlot as well, so that a tap can say why it is locked.
                slot.Set(price == next ? LinkedLvlSlot.State.CAN_BUY : LinkedLvlSlot.State.LOCKED, () => BuySlot(slot, price));
                slot.cost.ButtonUpdateUI(price.costs);
            }
            else if (UserInfo.Get()!.GetUnitManager().GetUnitConfig(bought.unitId) is { } unit)
            {
                // A slot that already shows this toy is left alone, so its figure isn't built
                // again at each refresh.
                if (slot.UnitConfig != unit || slot.Current != LinkedLvlSlot.State.USED) slot.Set(unit, Level, () => FreeSlot(slot), isNew: unit == newcomer);
            }
            else if (bought.refreshEndTime > TimeSyncManager.GetCurrentServerTime()) slot.Set(bought.refreshEndTime, () => SlotCD(slot), () => RefreshCD(slot));
            else RefreshCD(slot);
        }
        // Places with a toy out of the places owned.
        countText.Text = $"{Box.Slots.Values.Count(slot => slot.unitId > 0)}/{Box.Slots.Count}";
    }

    /// <summary>
    /// Tries the ways to pay in turn: the normal costs at once, and the hard costs only after a
    /// confirmation. Without hard costs it offers a promotion, or has the price button notify if
    /// none covers the gap.
    /// </summary>
    public void BuySlot(LinkedLvlSlot slot, LinkedLvlData.SlotCost price)
    {
        if (slot.Current == LinkedLvlSlot.State.LOCKED) PopupManager.NotifyUserLoca("LINKED_LVL_UNLOCK_PREV");
        else if (Cost.CanPay(price.costs, 1)) Unlock(useHard: false);
        else if (price.hardCosts.Count == 0)
        {
            // What was bought in the promotion may change what can be paid, hence the refresh on
            // closing.
            if (GetPopup(price.costs) is { } promotion) PopupManager.OpenPopup(new PromoPopupNavigationData([promotion], seenNotIgnored: false), betweenInit: popup => popup.AddOnCloseCallback(() => Refresh(newcomer: null)));
            else slot.cost.Notify();
        }
        else
        {
            var text = TextProvider.GetText("LINKED_LVL_BUY_DESC", Cost.GetLoca(price.costs, TextProvider.NumberFormat), Cost.GetLoca(price.hardCosts, TextProvider.NumberFormat));
            PopupManager.OpenPopup(new ConfirmPopupData("LINKED_LVL_BUY_TITLE", text, () => Unlock(useHard: true), price.hardCosts));
        }

        void Unlock(bool useHard) => LinkedLvlHelper.UnlockSlot(slot.ID, useHard, () =>
        {
            headerInstance?.IncrementCurrencies();
            SoundManager.GetInstance()?.PlayMenuSound(new MenuSound { clip = new("interface/star") });
            Refresh(newcomer: null);
        });
    }

    /// <summary>The promotion that brings what is missing, with as little left over as possible.</summary>
    static ShopPromoPopupData? GetPopup(List<Cost> costs)
    {
        // Looks at the first cost alone, so the list must not be empty.
        var price = costs[0];
        var missing = price.quantity - price.item.GetQuantity();
        // With 30 missing and promotions that bring 25, 40 and 100, the one with 40 is taken. If
        // none brings enough, MinBy gives null.
        return PromoPopupManager.GetInstance()!.GetPopups<ShopPromoPopupData>(ScreenType.LINKED_LVL).Where(promotion => Gain(promotion) >= missing).MinBy(Gain);

        // Adds up only what is sure to bring the wanted item: simple loot that isn't tied to a
        // first purchase.
        int Gain(ShopPromoPopupData promotion) => promotion.shops.SelectMany(offer => offer.loots)
            .Where(loot => loot.LootType == LootDropEnum.SIMPLE && !loot.IsFirstLootOnly).Select(loot => loot.lootData).OfType<SimpleLootData>().Where(loot => loot.itemData == price.item).Sum(loot => loot.quantity);
    }

    public void UseSlot(LinkedLvlSlot slot)
    {
        List<PlayableUnitConfig> units = [.. UserInfo.Get()!.GetUnitManager().GetFilteredUnits([UnitSortingOrders.ORDER_BY_POWER_DESCENDING]).Where(Box.CanTake)];
        if (Level < 0) PopupManager.NotifyUserLoca("LINKED_LVL_FEW", $"{Box.Highest.Count}");
        else if (units.Count == 0) PopupManager.NotifyUserLoca("LINKED_LVL_NOBODY");
        else PopupManager.OpenPopup(new UnitSelectData(units, chosen =>
        {
            // An empty choice matches nothing and leaves the place as it is.
            if (chosen is [var unit, ..]) LinkedLvlHelper.UseSlot(slot.ID, unit.unitData!.internalId, () =>
            {
                SoundManager.GetInstance()?.PlayMenuSound(new MenuSound { clip = new("interface/level-up") });
                // Naming the newcomer makes its slot play the lift and the counting level.
                Refresh(newcomer: unit);
            });
        }));
    }

    /// <summary>
    /// Needs a toy in the slot; Refresh hands this out as the tap action only together with one.
    /// </summary>
    public void FreeSlot(LinkedLvlSlot slot) => PopupManager.OpenPopup(new ConfirmPopupData("LINKED_LVL_REMOVE_TITLE",
        TextProvider.GetText("LINKED_LVL_REMOVE_DESC", slot.UnitConfig!.unitData!.GetNameLoca()), () => LinkedLvlHelper.FreeSlot(slot.ID, () => Refresh(newcomer: null)), loss: "LINKED_LVL_REMOVE"));

    public void SlotCD(LinkedLvlSlot slot) => PopupManager.OpenPopup(new ConfirmPopupData("LINKED_LVL_SKIP_CD_TITLE",
        TextProvider.GetText("LINKED_LVL_SKIP_CD_DESC", Cost.GetLoca(Prices.refreshCost, TextProvider.NumberFormat)), () => LinkedLvlHelper.RefreshSlot(slot.ID, () =>
        {
            headerInstance?.IncrementCurrencies();
            Refresh(newcomer: null);
        }), Prices.refreshCost));

    /// <summary>
    /// Changes the display only. It is reached from Refresh for a free place and from the slot's
    /// own timer when a rest runs out.
    /// </summary>
    public void RefreshCD(LinkedLvlSlot slot) => slot.Set(LinkedLvlSlot.State.BASIC, () => UseSlot(slot));

    /// <summary>
    /// Without a manager the comparison with null is false.
    /// </summary>
    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => CurrencyIncrementManager.GetInstance()?.GetLatestIncrementSource() == ReceivableSourceEnum.SHOP;
}
