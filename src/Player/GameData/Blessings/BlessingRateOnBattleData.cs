namespace TinAndThread;

public sealed class BlessingRateOnBattleData
{
    public int[] rateOnBattle = [];

    public int[] GetRates() => rateOnBattle;
}
