namespace TinAndThread;

/// <summary>What an operation gave and took, for the analytics. Whoever applies the answer sends it.</summary>
public class TrackingTransactionData
{
    protected readonly GameEvent gameEvent;
    protected TrackingProduct? productsSpent, productsReceived;

    /// <summary>Belongs to the event whose screen is open, if any.</summary>
    public TrackingTransactionData(string transactionName, string transactionType, string gameMode)
        : this(transactionName, transactionType, gameMode, IScreens.Current?.AnEventMenuIsOpen() == true ? UserInfo.Get()?.GetEventHistoryManager().GetCurrentEventData() : null) { }

    public TrackingTransactionData(string transactionName, string transactionType, string gameMode, EventData? eventData)
    {
        gameEvent = TrackingManager.GetTransactionEvent(transactionName, gameMode, transactionType);
        TrackingManager.AddEventDataParameters(gameEvent, eventData);
    }

    /// <summary>All that an answer gave, and what it took.</summary>
    protected void SetupProducts(BaseLootResponse response)
    {
        (productsReceived, productsSpent) = (TrackingManager.ReceivedProduct(response), TrackingManager.ItemsProduct(response.paid));
        SetupProducts();
    }

    public void SetupProducts()
    {
        gameEvent.AddParam("productsReceived", productsReceived ?? new());
        gameEvent.AddParam("productsSpent", productsSpent ?? new());
    }

    public void RecordEvent() => TrackingManager.RecordEvent(gameEvent);
}
