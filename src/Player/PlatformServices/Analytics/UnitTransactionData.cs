namespace TinAndThread;

/// <summary>What was done for a toy, and how far the toy has come.</summary>
public sealed class UnitTransactionData : BaseTransactionData
{
    public UnitTransactionData(string transactionName, AccountPlayerUnit accountPlayerUnit, BaseLootResponse? baseLootResponse) : base(transactionName, baseLootResponse, "DEFAULT", null)
    {
        gameEvent.AddParam("unit_0_id", accountPlayerUnit.id);
        gameEvent.AddParam("unit_0_level", accountPlayerUnit.level);
        gameEvent.AddParam("unit_0_star", accountPlayerUnit.starLevel);
    }
}
