namespace TinAndThread;

/// <summary>A castle around one unit.</summary>
public sealed partial class HeroEventData : RulesEventData, IDifficultyEvent
{
    public sealed class Difficulty : IDifficultyEvent.Difficulty
    {
        public int lvlDelta;

        /// <summary>Percent.</summary>
        public int scoreBoost;
        public int currencyBoost;

        public Difficulty() { }
        public Difficulty(int lvlDelta, int scoreBoost, int currencyBoost) => (this.lvlDelta, this.scoreBoost, this.currencyBoost) = (lvlDelta, scoreBoost, currencyBoost);
    }

    /// <summary>Waits for whoever has found so much of the score item in one run.</summary>
    public sealed class Gift
    {
        public int score;
        public List<Loot> loots = [];
    }

    public CastleData castleData = null!;

    /// <summary>The unit that the event is about.</summary>
    public UnitData? unit;
    public PictureReference? difficultyBg;
    public List<Difficulty> difficulties = [];
    public AdsPotion? adPotion;
    public List<Gift> gifts = [];

    public override string BaseLoca => "EVENT_HERO_" + eventKey;
    public override string TitleKey => "EVENT_HERO_TITLE";
    public override BattleModeEnum battleMode => BattleModeEnum.CASTLE;
    public override bool HeaderEventTimer => false;
    public override bool Efficiency => true;
    public override GameEventType GetEventType() => GameEventType.HERO;
    public override ItemData? ScoreItem => castleData.GetScoreCoin();

    /// <summary>Of the run: the castle of the week finds the same stars.</summary>
    public override long Score => GetAccountCastle()?.score ?? 0;
    public override ItemData? GachaItem => castleData.GetGachaCoin();
    public override List<BlessingData> StartingBlessings => castleData.GetStartingBlessings(internalId);
    public override List<BlessingData> GetStartingBlessings() => StartingBlessings;
    protected override AdsEvent? OtherAd => adPotion;

    /// <summary>Only the boost; the potion is offered elsewhere.</summary>
    public override List<int>? GetAdsIds() => boostAd.ID == -1 ? null : [boostAd.ID];
    public UnitData? EventUnit => unit;
    public PictureReference? DifficultyBg => difficultyBg;
    public AdsPotion? AdPotion => adPotion;
    public CastleData GetCastleData() => castleData;
    public IReadOnlyList<IDifficultyEvent.Difficulty> Difficulties => difficulties.Count > 0 ? difficulties : [new Difficulty()];
}
