namespace TinAndThread;

/// <summary>The cup that a castle's toys have drunk.</summary>
public sealed class CastlePotionTransactionData : TrackingTransactionData
{
    public CastlePotionTransactionData(string transactionName, BaseLootResponse response) : base(transactionName, nameof(ShopData.CurrencyMode.VIRTUAL), "CASTLE")
    {
        productsSpent = TrackingManager.ItemsProduct(response.paid);
        SetupProducts();
    }
}
