namespace TinAndThread;

/// <summary>How the power of a castle's enemies grows.</summary>
public sealed class CastlePowerCoefficient
{
    public int numberOfAverageUnitLevel = 4;
    public float startingPowerCoeff = 1.2f;
    public float standardBattleCoeff = 1;
    public float eliteBattleCoeff = 1.2f;
    public float bossBattleCoeff = 1.5f;
    public float finalBossBattleCoeff = 2;
    public float mercenaryHireCoeff = 1.2f;
    public float positionIncrementCoeff = 1;

    /// <summary>Percent by which the power varies up and down.</summary>
    public float powerRandomRangeCoeff = 3;

    public float GetStatingPowerCoeff() => startingPowerCoeff;
    public float GetStandardBattleCoeff() => standardBattleCoeff;
    public float GetEliteBattleCoeff() => eliteBattleCoeff;
    public float GetBossBattleCoeff() => bossBattleCoeff;
    public float GetFinalBossBattleCoeff() => finalBossBattleCoeff;
    public float GetMercenaryHireCoeff() => mercenaryHireCoeff;
    public float GetPositionIncrementCoeff() => positionIncrementCoeff;
    public float GetPowerRandomRange() => powerRandomRangeCoeff;
}
