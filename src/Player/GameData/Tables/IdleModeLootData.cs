namespace TinAndThread;

/// <summary>What idle towers produce: by their number, or by the battles that hold them.</summary>
public sealed class IdleModeLootData() : JsonGameData(JsonGameDataType.IDLE_MODE, 1)
{
    public bool perBattleFormat;
    public List<IdleModeLoot> list = [];

    public IdleModeLoot? GetIdleModeLoot(int towerId) => list.Find(loot => loot.id == towerId);
    public bool HasIdleForBattle(int battleId) => GetIdleModeLoot(battleId) is not null;
    public void SetIdleModeLoot(List<IdleModeLoot> loots) => list = loots;

    /// <summary>The production of all towers together.</summary>
    public IdleModeLoot? GetIdleModeLoot(List<int>? battleIds, int towerCount)
    {
        // Whoever holds more towers than the table knows has them all the same.
        if (!perBattleFormat) return list.Where(loot => loot.id <= towerCount).MaxBy(static loot => loot.id);
        if (battleIds is null) return null;
        var all = new IdleModeLoot();
        foreach (var tower in battleIds.Take(towerCount).Select(GetIdleModeLoot).OfType<IdleModeLoot>()) all.Add(tower);
        return all;
    }
}
