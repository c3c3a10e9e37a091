namespace TinAndThread;

/// <summary>An objective with a ladder of goals.</summary>
public sealed partial class MissionData
{
    public sealed class Step
    {
        public bool enabled = true;
        public int id;
        public int goal;
        public List<Loot> loots = [];
        public int unlockId;

        public int ID => id;
        public int Goal => goal;
        public bool Enabled => enabled;
        public List<Loot> Loots => loots;
        public int UnlockId => unlockId;
    }

    /// <summary>Objectives whose progress is read from the saved state; the others are counted from the list's start.</summary>
    public static readonly IReadOnlySet<MissionObjectiveType> playerSaveTypes = new HashSet<MissionObjectiveType>
    {
        MissionObjectiveType.COMPLETE_BATTLE_WITH_ID, MissionObjectiveType.GET_STARS_IN_MODE, MissionObjectiveType.UPGRADE_UNITS_TO_LEVEL,
        MissionObjectiveType.COLLECT_HEROES, MissionObjectiveType.TOTAL_CURRENCY, MissionObjectiveType.UP_PLAYER_LEVEL,
        MissionObjectiveType.BIND_SNS_ACCOUNT, MissionObjectiveType.COMPLETE_MINIGAMES, MissionObjectiveType.COMPLETE_CASTLE_TYPE,
        MissionObjectiveType.WEBSITE, MissionObjectiveType.HAS_UNIT, MissionObjectiveType.HAS_ITEM, MissionObjectiveType.IN_GUILD,
    };

    /// <summary>A pass without which the mission cannot be completed.</summary>
    public ItemData? passItem;
    public MissionGoScreenType goType;
    public bool resultScreen;
    public MissionObjectiveType stepType = MissionObjectiveType.NOTHING;

    /// <summary>Its one input is the goal.</summary>
    public string loca = "";
    public List<int> stepParams = [];
    public List<string> stepStrParams = [];
    public List<Step> steps = [];

    /// <summary>Set by the list.</summary>
    bool isAchievement;

    public MissionGoScreenType GoType => goType;
    public bool ShowResultScreen => resultScreen;
    public string Loca => loca;
    public PictureReference Icon => RecordPictures.OfMission(stepType);
    public MissionObjectiveType StepType => stepType;
    public List<Step> Steps => steps;
    public List<int> StepParams => stepParams;
    public void SetMissionListIsAchievement() => isAchievement = true;

    public bool IsSaveDependent() =>
        stepType is MissionObjectiveType.COMPLETE_CASTLE_TYPE or MissionObjectiveType.EQUIP_GEAR or MissionObjectiveType.CRUSH
            ? isAchievement
            : playerSaveTypes.Contains(stepType);

    public bool IsClientTrusted => stepType is MissionObjectiveType.WEBSITE or MissionObjectiveType.BIND_SNS_ACCOUNT;
}
