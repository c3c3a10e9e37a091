namespace TinAndThread;

/// <summary>The player levels; their number is the highest.</summary>
public sealed class PlayerLevelData() : JsonGameData(JsonGameDataType.PLAYER_LEVEL, 1)
{
    public List<PlayerLevelConfig> list = [];

    public PlayerLevelConfig? Get(int id) => list.Find(level => level.id == id);
}

public sealed class PlayerLevelConfig
{
    public int id;
    public PlayerLevelUpgrade upgrade = new();

    /// <summary>The caps at this level, by <see cref="CurrencyEnum"/>.</summary>
    public Dictionary<int, int> currenciesMax = [];

    /// <summary>The power that the castle starts with.</summary>
    public int castleInitialPower;
}

public sealed class PlayerLevelUpgrade
{
    /// <summary>The experience from this level to the next.</summary>
    public int upgradePlayerXP;
    public BaseCost[] rewards = [];
}
