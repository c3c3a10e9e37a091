namespace TinAndThread;

/// <summary>What the idle battle gives, and the blessings of both its sides.</summary>
public sealed class IdleBattleConfigData : DataAsset
{
    public MetaLootGroupData? idleLoot;
    public List<BlessingData> idleAllyBlessings = [];
    public List<BlessingData> idleEnemyBlessings = [];

    public MetaLootGroupData? IdleLoot => idleLoot;
    public List<BlessingData> IdleAllyBlessings => idleAllyBlessings;
    public List<BlessingData> IdleEnemyBlessings => idleEnemyBlessings;
}
