using SkiaSharp;

namespace TinAndThread;

/// <summary>Missions that run together, with the chest that they fill.</summary>
public sealed class MissionListData : RegistryDataObject
{
    public enum Type { CLASSIC, ACHIEVEMENT, SIDE_QUEST, SEASON_PASS }

    /// <summary>Whether collecting shows the result: never, always, or as each mission says.</summary>
    public enum ResultType { NONE, SCREEN, SCREEN_BY_MISSION }

    /// <summary>Where the missions screen opens.</summary>
    public sealed class ForceMission(int missionId, int missionListId)
    {
        public int missionId = missionId;
        public int missionListId = missionListId;
    }

    public string listName = "";
    public string trackingName = "";
    public Type type;

    /// <summary>It has no end, so no countdown is shown.</summary>
    public bool infinitScheduler;
    public ResultType resultType;
    public bool autoCollect = true;
    public List<MissionData> missions = [];
    public MissionChestData chestData = new();
    public PictureReference? inactiveIconSprite;
    public PictureReference? activeIconSprite;
    public List<GlobalUnlockCondition> unlockConditions = [];

    /// <summary>The offer that unlocks the extra rewards.</summary>
    public ShopData? shopUnlockShortcut;
    public string unlockHeaderDescription = "";
    public string unlockHeaderCatchText = "";
    public ReceivableSourceEnum lootSource = ReceivableSourceEnum.MISSION;

    /// <summary>When the device reminds the player of the list's end; -1 is never.</summary>
    public int minuteBeforeNotification = -1;
    public string titleLocalNotification = "";
    public string descriptionLocalNotification = "";
    public PictureReference? customBg;

    /// <summary>Of the veil over that background; without one it is the house's own.</summary>
    public SKColor? customBgFade;
    public PictureReference? customButtonBg;
    public bool sorted;

    public string GetName() => listName;
    public string GetTrackingName() => trackingName;
    public Type MissionListType => type;
    public bool InfinitScheduler => infinitScheduler;
    public ResultType ResultScreenType => resultType;
    public bool AutoCollect => autoCollect;
    public List<MissionData> GetMissions() => missions;
    public MissionChestData GetChestData() => chestData;
    public ShopData? GetShopUnlockShortcut() => shopUnlockShortcut;
    public void SetToSideQuest() => type = Type.SIDE_QUEST;
    public bool IsUnlocked() => unlockConditions.TrueForAll(condition => !condition.ConditionIsLocked());
    public bool IsSaveDependent() => missions.Exists(mission => mission.IsSaveDependent());
    public bool NeedToBeNotify() => minuteBeforeNotification != -1;
    public int GetTimeBeforeEnd() => minuteBeforeNotification;
    public string GetTitleNotification() => titleLocalNotification;
    public string GetDescriptionNotification() => descriptionLocalNotification;
    /// <summary>The text key of a step's mission and its goal.</summary>
    public (string? Key, string? Goal) GetDisplay(int missionId) =>
        missions.Find(mission => mission.steps.Exists(step => step.id == missionId)) is { } mission ? (mission.loca, mission.GetGoalText(GetStepWithId(missionId)!)) : (null, null);
    public MissionData.Step? GetStepWithId(int missionId) => missions.SelectMany(mission => mission.steps).FirstOrDefault(step => step.id == missionId);

    protected override void OnLoaded()
    {
        TextKeys.Complete(this, ref listName);
        if (trackingName == "") trackingName = AssetName;
        if (type == Type.ACHIEVEMENT) missions.ForEach(mission => mission.SetMissionListIsAchievement());
    }
}
