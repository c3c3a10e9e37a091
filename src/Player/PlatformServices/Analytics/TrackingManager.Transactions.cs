/*
 * Reports what a transaction gave and took, as one event each. The Track methods start from
 * GetTransactionEvent, add their own parameters, then set productsReceived and productsSpent and
 * end in RecordEvent. A side with nothing on it gets an empty TrackingProduct, so both keys are
 * set in each of these events. TrackingTransactionData also uses GetTransactionEvent and
 * AddEventDataParameters, so a change to them reaches both ways of reporting.
 */
namespace TinAndThread;

public static partial class TrackingManager
{
    const string Virtual = "VIRTUAL", Usual = "DEFAULT";

    public static void TrackTransaction(string transactionName, string mode, BaseLootResponse? lootResponse, string? source = null, EventData? eventData = null)
    {
        var gameEvent = GetTransactionEvent(transactionName, mode);
        if (source is not null) gameEvent.AddParam("transactionSource", source);
        AddEventDataParameters(gameEvent, eventData);
        // The type is set only when there is loot; with a null lootResponse the key is absent,
        // because GetTransactionEvent was called without a type.
        if (lootResponse is not null) gameEvent.AddParam("transactionType", Virtual);
        gameEvent.AddParam("productsReceived", lootResponse is null ? new TrackingProduct() : ReceivedProduct(lootResponse));
        gameEvent.AddParam("productsSpent", new TrackingProduct());
        RecordEvent(gameEvent);
    }

    public static void TrackTransactionWithUnitLevelUp(string transactionName, UnitLevelUpResponse unitLevelingResponse)
    {
        var gameEvent = GetTransactionEvent(transactionName, Usual, Virtual);
        // The keys are the same as in UnitTransactionData; without a unit they are left out and
        // the event is still sent.
        if (unitLevelingResponse.unit is { } unit)
        {
            gameEvent.AddParam("unit_0_id", unit.id);
            gameEvent.AddParam("unit_0_level", unit.level);
            gameEvent.AddParam("unit_0_star", unit.starLevel);
        }
        gameEvent.AddParam("productsReceived", new TrackingProduct());
        gameEvent.AddParam("productsSpent", ItemsProduct(unitLevelingResponse.paid));
        RecordEvent(gameEvent);
    }

    public static void TrackTransactionWithDailyLoginCollect(string transactionName, int dailyLoginDay, BaseLootResponse response)
    {
        var gameEvent = GetTransactionEvent(transactionName, Usual, Virtual);
        gameEvent.AddParam("transactionSource", "Daily_Login_Transaction");
        // Day 3 becomes "day_3".
        gameEvent.AddParam("missionID", $"day_{dailyLoginDay}");
        gameEvent.AddParam("productsReceived", ReceivedProduct(response));
        gameEvent.AddParam("productsSpent", new TrackingProduct());
        RecordEvent(gameEvent);
    }

    public static void TrackTransactionPlayerUp<T>(string transactionName, IEnumerable<T> rewards, int playerUp) where T : ILongItemReward
    {
        var gameEvent = GetTransactionEvent(transactionName, Usual, Virtual);
        // The level comes from the caller, not from the UserLevel property that other events use.
        gameEvent.AddParam("userLevel", playerUp);
        gameEvent.AddParam("productsReceived", ItemsProduct(rewards));
        gameEvent.AddParam("productsSpent", new TrackingProduct());
        RecordEvent(gameEvent);
    }

    /// <summary>
    /// The uiHistory is taken here, when the event is made, so an event that is kept and recorded
    /// later still names the screens of this moment.
    /// </summary>
    public static GameEvent GetTransactionEvent(string transactionName, string gameMode, string? transactionType = null)
    {
        var gameEvent = new GameEvent("transaction");
        gameEvent.AddParam("gameMode", gameMode);
        gameEvent.AddParam("uiHistory", History(removeLast: false));
        gameEvent.AddParam("transactionName", transactionName);
        if (transactionType is not null) gameEvent.AddParam("transactionType", transactionType);
        return gameEvent;
    }

    public static void AddEventDataParameters(GameEvent gameEvent, EventData? eventData)
    {
        if (eventData is null) return;
        gameEvent.AddParam("gameEventId", eventData.internalId);
        gameEvent.AddParam("gameEventName", eventData.EventName);
    }
}
