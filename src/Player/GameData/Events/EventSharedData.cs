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

    public bool IsUnitAllowed(UnitData unit) =>
        restrictions.Validate(unit.classMask, unit.traitMask, (unit as PlayableUnitData)?.rarity ?? default, unit.unitNameReference);
}
