namespace TinAndThread;

public sealed partial class BattleResultScreen
{
    /// <summary>How the battle ended, and what it gave.</summary>
    public sealed class NavigationData(BattleLaunchConfig battleConfig, NavigationData.Result result, int numStars = 0, List<Receivable>? loots = null, int lastWave = -1, NavigationData.Score? score = null)
        : NavigationLayerData(SceneType.BATTLE, ScreenType.BATTLE_RESULT)
    {
        /// <summary>Marbles, as lords and hidden places give them. To a winner less isn't worth the one card of an evening.</summary>
        const int LargeGift = 10;

        public enum Result { VICTORY, DEFEAT, FORFEIT, TIMEOUT }

        public Result result = result;
        public int numStars = numStars;
        public BattleLaunchConfig battleConfig = battleConfig;
        public List<Receivable>? loots = loots;

        /// <summary>Who opens the screen; it is asked for another try.</summary>
        public AbstractBattleRunner? battleRunner;

        /// <summary>Who of the team is on his feet, by number; none when nobody has looked.</summary>
        public List<int>? standing;

        /// <summary>The way through the house goes on from here.</summary>
        public bool opensTheWay;

        /// <summary>None outside of event battles.</summary>
        public Score? score = score;

        /// <summary>The wave of a defeat; else -1.</summary>
        public int lastWave = lastWave;

        public bool OffersDouble => GameDataManager.Current is { } data && data.reviveAds.GetIdForCurrentPlatform() != "" && EveningCard.IsLeft(data.doubleLootOffer)
            && loots?.Exists(loot => result != Result.VICTORY || loot.quantity >= LargeGift && data.GetItemData(loot.instanceId) is CurrencyItemData { currencyType: CurrencyEnum.HARD }) == true;

        /// <summary>What a defeat has taught: a text key, if anything.</summary>
        public string lesson = "";

        /// <summary>How an event score was made up.</summary>
        /// <param name="heroBonus">A share of the score and the text key shown with it.</param>
        /// <param name="globalBoost">The factor on the whole score.</param>
        public sealed class Score(bool useEfficiency, int turns, int enemiesPower, List<(float Ratio, string Text)> heroBonus, float globalBoost = 1)
        {
            public bool efficiency = useEfficiency;
            public int turns = turns;
            public int enemiesPower = enemiesPower;
            public List<(float Ratio, string Text)> heroBonus = heroBonus;
            public float globalBoost = globalBoost;

            /// <summary>What the win is worth: the foes' power, raised by all that helps.</summary>
            public long Points => (long)(enemiesPower / 100f * (1 + Efficiency + heroBonus.Sum(static bonus => bonus.Ratio)) * globalBoost);

            /// <summary>Quick wins score more; after ten turns nothing is left of it.</summary>
            public float Efficiency => efficiency ? Math.Max(0.2f * (1 - (turns - 1) / 10f), 0) : 0;
        }
    }
}
