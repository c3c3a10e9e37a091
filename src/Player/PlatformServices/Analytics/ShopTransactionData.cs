/*
 * Builds the event for a purchase from the shop's entry and its response, in that entry's currency
 * mode.
 */
namespace TinAndThread;

/// <summary>What the shop gave, and the price.</summary>
public sealed class ShopTransactionData : TrackingTransactionData
{
    public ShopTransactionData(ShopData shopData, BaseLootResponse shopResponse, string transactionId, string mode)
        : base("Shop_Transaction", shopData.GetCurrencyMode().ToString(), mode)
    {
        gameEvent.AddParam("productID", $"{shopData.internalId}");
        // An empty id is left out rather than sent as a blank.
        if (transactionId != "") gameEvent.AddParam("transactionID", transactionId);
        SetupProducts(shopResponse);
    }
}
