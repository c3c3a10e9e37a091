namespace TinAndThread;

/// <summary>A game mode that is open for a while. When it runs is in the schedule; what it is, is here.</summary>
public abstract partial class EventData : RegistryDataObject, IBoostConfig
{
    public enum EventState { RUNNING, ENDING, NOT_STARTED, ENDED, HIDDEN }

    /// <summary>The schedule entries of tutorial events, by <see cref="GameEventType"/>.</summary>
    public static readonly IReadOnlyList<int> tutoId = [-3, -4];

    /// <summary>The schedule entry that opens the event.</summary>
    public int schedulerId = -1;
    public EventSharedData eventSharedData = new();
    public PictureReference? teamBg;

    /// <summary>Played when the player enters.</summary>
    public DialogSequence? startDialog;

    /// <summary>Its button shows the description while it runs, too.</summary>
    public bool showTextDescription;

    /// <summary>The stem of its text keys.</summary>
    public abstract string BaseLoca { get; }
    public virtual string EventName => BaseLoca + "_NAME";
    public virtual string TitleKey => BaseLoca + "_TITLE";
    public abstract BattleModeEnum battleMode { get; }

    /// <summary>Seconds for a battle; -1 is no limit.</summary>
    public virtual int BattleTimeLimit => -1;
    public virtual bool Efficiency => false;
    public abstract GameEventType GetEventType();

    /// <summary>Where it is fought.</summary>
    public virtual IEnumerable<RegionData> Regions => [];

    public MissionListData? MissionList => eventSharedData.missionList;
    public int MenuShopId => eventSharedData.menuShopID;
    public MenuShopData.ForceSection ForceSection => eventSharedData.forceSection;
    public Restriction Restrictions => eventSharedData.restrictions;
    public bool HasRestrictions => Restrictions.IsNotEmpty;
    public bool HasBoost => eventSharedData.eventScore.eventBoost.Count > 0;
    public PictureReference? TeamBg => teamBg;
    public DialogSequence? StartDialog => startDialog;
    public bool ShowTextDescription => showTextDescription;
    public int GetSchedulerId() => schedulerId;
    public EventSharedData GetEventSharedData() => eventSharedData;
    public bool IsUnitAllowed(UnitData unit) => eventSharedData.IsUnitAllowed(unit);

    public static bool IsTuto(int id) => tutoId.Contains(id);
}
