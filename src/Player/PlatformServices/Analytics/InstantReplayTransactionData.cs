namespace TinAndThread;

/// <summary>Rewards without a fight, and whatever lets the player fight on: fresh fights, energy for an event.</summary>
public sealed class InstantReplayTransactionData : TrackingTransactionData
{
    public const string Fight = "Instant_Replay_Transaction", Refresh = "Instant_Replay_Refresh_Transaction";

    public InstantReplayTransactionData(string transactionName, BaseLootResponse response, BattleData battleData) : this(transactionName, response, battleData.mode) =>
        gameEvent.AddParam("missionID", $"stage_{battleData.internalId}");

    public InstantReplayTransactionData(string transactionName, BaseLootResponse response, BattleModeEnum battleModeEnum)
        : base(transactionName, nameof(ShopData.CurrencyMode.VIRTUAL), battleModeEnum.ToString()) => SetupProducts(response);
}
