namespace TinAndThread;

/// <summary>An answer that gives or takes something: what to show of it, and how the player's state moves.</summary>
public class BaseLootResponse : BaseResponse
{
    /// <summary>Of the changes that name no source of their own.</summary>
    public ReceivableSourceEnum baseSource;
    public List<Receivable> loots = [];
    public List<ChangeTracer> changes = [];
    public List<UnlockExpireItems> shopUnlockRecordList = [];

    /// <summary>What the player gave for it.</summary>
    public List<Cost> paid = [];

    /// <summary>By event, then by energy item.</summary>
    public Dictionary<int, Dictionary<int, AccountEventEnergy>>? energyMap;
    public Dictionary<int, RefreshItemManager.State>? refreshStates;

    /// <summary>The player's state has moved already.</summary>
    public bool isTaken;

    /// <summary>
    /// Gains of one currency build on each other: they go last, the lowest first. What an event gives goes before everything.
    /// </summary>
    public void SortChanges()
    {
        var events = changes.FindAll(change => change.source == (int)ReceivableSourceEnum.SOURCE_PLAYER_EVENT);
        var others = changes.FindAll(change => change.source != (int)ReceivableSourceEnum.SOURCE_PLAYER_EVENT);
        var currencies = others.OfType<CurrencyChangeTracer>().ToList();
        var isRepeated = currencies.DistinctBy(change => change.currencyType).Count() < currencies.Count;
        if (!isRepeated && events.Count == 0) return;
        changes = [.. events, .. others.Where(change => change is not CurrencyChangeTracer), .. isRepeated ? currencies.OrderBy(change => change.oldValue) : currencies.AsEnumerable()];
    }
}
