namespace TinAndThread;

public sealed partial class BattleData
{
    /// <summary>A battle to beat first.</summary>
    public sealed class UnlockCondition
    {
        public int battleId = -1;
        public bool require3Stars;
        public BattleData? battleV2;

        public BattleData? GetBattle()
        {
            if (battleV2 is null && battleId > 0) battleV2 = GameDataManager.Current?.GetBattleDataList().GetValueOrDefault(battleId);
            return battleV2;
        }

        /// <summary>What the player has to do, for whoever stands before a lock.</summary>
        public string Explanation => TextProvider.GetText(require3Stars ? "BATTLE_LOCKED_PERFECT" : "BATTLE_LOCKED", GetBattle()?.GetNameLoca() ?? "");

        internal void Complete()
        {
            if (battleV2 is not null) battleId = battleV2.internalId;
        }
    }
}
