/*
 * Fills a transaction in virtual currency from a loot response; the mission variant adds the
 * mission's id once the base constructor has run.
 */
namespace TinAndThread;

/// <summary>All that an answer gave, and what it took.</summary>
public class BaseTransactionData : TrackingTransactionData
{
    public BaseTransactionData(string transactionName, BaseLootResponse? baseLootResponse, string mode, EventData? eventData)
        : base(transactionName, nameof(ShopData.CurrencyMode.VIRTUAL), mode, eventData)
    {
        // The response may be null, as for a mission that gave nothing back; the products are then
        // set up without one.
        if (baseLootResponse is null) SetupProducts();
        else SetupProducts(baseLootResponse);
    }
}

public sealed class MissionTransactionData : BaseTransactionData
{
    public MissionTransactionData(string transactionName, string missionId, string gameMode, BaseLootResponse? baseLootResponse, EventData? eventData)
        : base(transactionName, baseLootResponse, gameMode, eventData) => gameEvent.AddParam("missionID", missionId);
}
