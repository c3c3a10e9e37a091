namespace TinAndThread;

/// <summary>An event with rules, a score and a gacha of its own.</summary>
public abstract partial class RulesEventData : EventData
{
    /// <summary>The players of its tutorial's ranking.</summary>
    public FakeLeaderboardData? fakeLeaderboard;

    /// <summary>The end of the stem of its text keys.</summary>
    public string eventKey = "";
    public AdsBoostConfig boostAd = new();

    public abstract ItemData? ScoreItem { get; }
    public abstract ItemData? GachaItem { get; }

    /// <summary>The score that begins at nothing with each run. Coins are kept until the next.</summary>
    public ItemData? RunScoreItem => this is SpecialEventData or PvpEventData ? ScoreItem : null;
    public abstract List<BlessingData> StartingBlessings { get; }
    public abstract bool HeaderEventTimer { get; }

    public string RulesTitleKey => BaseLoca + "_RULES_TITLE";
    public string RulesSubtitleKey => BaseLoca + "_RULES_SUB_TITLE";
    public string RulesKey => BaseLoca + "_RULES";
    public FakeLeaderboardData? FakeLeaderboard => fakeLeaderboard;
    public AdsBoostConfig BoostAd => boostAd;

    public bool IsItemRelative(ItemData itemData) =>
        itemData.itemType == ItemType.EVENT && (itemData.Equals(GachaItem) || itemData.Equals(ScoreItem));

    protected override void OnLoaded()
    {
        if (eventKey == "") eventKey = AssetName.Replace('-', '_').ToUpperInvariant();
    }
}
