/*
 * Books loot responses and lists of changes into the managers that hold the player's state.
 * TakeLoots leads to Book, which applies energies, refresh states and changes before it adds
 * pending loot and raises the VIP level. UpdateChanges can also be called by itself; it passes
 * each change to Update, which chooses the manager by the kind of change, and sends the unlock
 * notifications after the loop. Sources travel with currency and item changes, and
 * ForceReceiveSource later releases by source.
 */
namespace TinAndThread;

/// <summary>Applies what services answer.</summary>
public sealed partial class UserInfo
{
    /// <summary>Books an answer once, whoever asks for it first and however often.</summary>
    public void TakeLoots(BaseLootResponse response, TrackingTransactionData? trackingTransactionData, bool boundingText)
    {
        // Only the booking is guarded: a second call with the same response changes no state, but
        // still records its own tracking data.
        if (!response.isTaken) Book(response, boundingText);
        trackingTransactionData?.RecordEvent();
    }

    void Book(BaseLootResponse response, bool boundingText)
    {
        // Set before anything is applied, so a listener that hands the same response in again
        // during the booking can't book it twice.
        response.isTaken = true;
        response.SortChanges();
        UpdateEnergies(response.energyMap);
        UpdateRefresh(response.refreshStates);
        UpdateChanges(response.changes, response.baseSource, boundingText);
        if (response.shopUnlockRecordList.Count > 0) ShopManager.GetInstance()!.CheckShops();
        foreach (var loot in response.loots.Where(loot => loot.pending)) inventoryManager.AddPendingItem(loot);
        // Has to follow the changes, because VipPoints is read from the inventory, which they may
        // just have raised.
        VipManager.Climb(VipPoints);
    }

    /// <summary>Changes of a kind that isn't known are passed over.</summary>
    public void UpdateChanges(List<ChangeTracer>? changes, ReceivableSourceEnum source, bool boudingText)
    {
        // Null ends here without touching the missions; an empty list goes on and still marks them
        // dirty.
        if (changes is null) return;
        var unlocked = new List<FeatureUnlockNotification>();
        foreach (var change in changes)
        {
            // A screen that fails on one change must not cost the player the others.
            try { Update(change, source, boudingText); }
            catch (Exception fault) { Log.Error(fault, "A change could not be shown"); }
            // Stands outside the try, so a feature is announced even when its change threw above.
            if (change is ItemChangeTracer { itemType: (int)ItemType.FEATURE_UNLOCK } item) unlocked.Add(new(item.itemId));
        }
        missionsStatusManager.SetSaveDependentDirty();
        // Only now, so that whoever listens sees all changes.
        foreach (var notification in unlocked) NotificationManager.GetInstance()?.Notify(notification);
    }

    void Update(ChangeTracer change, ReceivableSourceEnum source, bool boudingText)
    {
        // A change with source -1 takes the source of the whole list: in a DAILY_LOGIN response it
        // counts as DAILY_LOGIN, while a change with a source of its own keeps that. Currencies
        // and items receive both values.
        var sourceOfChange = change.source == -1 ? source : (ReceivableSourceEnum)change.source;
        // Tag and class must both fit. A change tagged Level that arrives as an ItemChangeTracer
        // matches no case and does nothing.
        switch (change.changeType, change)
        {
            case (ChangeType.Level, CurrencyChangeTracer level): TakeLevel((int)level.newValue, sourceOfChange); break;
            case (ChangeType.Currency, CurrencyChangeTracer amount):
                currencyManager.SetCurrency((CurrencyEnum)amount.currencyType, amount.oldValue, amount.newValue, source, sourceOfChange, boudingText, ignoreTotal: false);
                break;
            case (ChangeType.Item, ItemChangeTracer item):
                inventoryManager.UpdateItem((ItemType)item.itemType, item.itemId, item.newValue, false, source, sourceOfChange);
                break;
            // Nothing is read from the change itself; the player's own list is sorted again by the
            // order that the unit manager remembers.
            case (ChangeType.Units, UnitChangeTracer): unitManager.DoSortUnits(null); break;
            case (ChangeType.MaxCurrency, MaxCurrencyChangeTracer max):
                currencyManager.SetCurrencyMaxComponent((CurrencyEnum)max.currencyType, max.newValue, max.isBaseValue);
                break;
            case (ChangeType.MissionCriteria, MissionCriteriaChangeTracer criteria): missionsStatusManager.SetCriteriaNewValue(criteria); break;
            case (ChangeType.CastleUnit, CastleUnitChangeTracer unit):
                // A castle that isn't in the history is skipped.
                castleHistoryManager.castles.GetValueOrDefault(unit.castleId)?.RegenUnit(unit.unitId, unit.newValue, unit.unitType);
                break;
            case (ChangeType.VipLevel, QuantityChangeTracer vip): VipManager.UpdateLvl((int)vip.newValue); break;
        }
    }

    /// <summary>Old level, new level, and what brought it.</summary>
    public event Action<int, int, ReceivableSourceEnum>? LevelReached;

    /// <summary>What was held back shows now: counters may count up.</summary>
    public event Action? SourceReleased;

    /// <summary>The reward screens of a source are through: what they held back shows.</summary>
    public void ForceReceiveSource(ReceivableSourceEnum source)
    {
        // Both managers release first, so that listeners of SourceReleased read the amounts after
        // the release.
        currencyManager.OnForceReceivable(source);
        inventoryManager.OnForceReceivable(source);
        SourceReleased?.Invoke();
    }

    public void ClearPendings(ReceivableSourceEnum source) => inventoryManager.ClearPendingItems(source);
    public void UpdateBoost(int id, PlayerBoost boost) => BoostManager.UpdateBoost(id, boost);
    public PlayerBoost? GetBoost(int id) => BoostManager.GetBoost(id);
    public void RemoveBoosts(IEnumerable<int>? ids) => BoostManager.RemoveBoosts(ids ?? []);

    void TakeLevel(int newLevel, ReceivableSourceEnum source)
    {
        var oldLevel = level;
        SetLevel(newLevel);
        // An equal or lower level is stored, but goes no further. A rise from 3 to 5 raises
        // LevelReached once, with 3 and 5, and by then GetLevel already returns 5.
        if (newLevel <= oldLevel) return;
        UserGeneratedContentHelper.UploadPublicProfile();
        LevelReached?.Invoke(oldLevel, newLevel, source);
        if (newLevel == 5) TrackingManager.Level5Event();
    }

    void UpdateEnergies(Dictionary<int, Dictionary<int, AccountEventEnergy>>? energyMap)
    {
        // The energies of an entered event are replaced as a whole, not merged; events that the
        // player hasn't entered are skipped, and a null map changes nothing.
        foreach (var (eventId, energies) in energyMap ?? [])
            if (eventHistoryManager.enteredEvents.TryGetValue(eventId, out var entered)) entered.energyItemMap = energies;
    }

    void UpdateRefresh(Dictionary<int, RefreshItemManager.State>? refreshStates)
    {
        // An id that stateMap lacks is skipped, not added. For the others only start time and
        // count are taken over.
        foreach (var (id, state) in refreshStates ?? [])
            if (RefreshItemManager.stateMap.TryGetValue(id, out var known)) (known.startTime, known.count) = (state.startTime, state.count);
    }
}
