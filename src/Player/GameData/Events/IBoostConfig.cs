namespace TinAndThread;

/// <summary>Something that makes units or scores stronger in a battle mode.</summary>
public interface IBoostConfig
{
    BattleModeEnum battleMode { get; }
    bool IsUnitBoosted(UnitData unit, int teamId);

    /// <summary>Adds the boosts that apply to the unit.</summary>
    void GetStartingBoost(UnitData unitData, Dictionary<string, BoostData> boostDatas, int teamId);
}
