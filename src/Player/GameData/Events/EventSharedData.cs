namespace TinAndThread;

/// <summary>What events of every kind have.</summary>
public sealed class EventSharedData
{
    public PictureReference? icon;
    public bool buttonBg = true;
    public bool isTutorial;
    public GlobalUnlockCondition unlockCondtion = new();
    public LeaderboardData? leaderBoardData;
    public LeaderboardData? guildLeaderBoardData;
    public bool heroBonusOnlyWhenInBattle;
    public EventScore eventScore = new();
    public MissionListData? missionList;
    public int menuShopID = -1;

    /// <summary>Where the event's shop opens.</summary>
    public MenuShopData.ForceSection forceSection = new();
    public Restriction restrictions = new();

    /// <summary>A tutorial's players are made up, and need no board.</summary>
    public bool HasPlayerRanking => isTutorial || leaderBoardData is not null;
    public bool HasRanking => HasPlayerRanking || guildLeaderBoardData is not null;

    public bool IsUnitAllowed(UnitData unit) => restrictions.Validate(unit);
}
