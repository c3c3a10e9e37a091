namespace TinAndThread;

/// <summary>A way to a mode of battles. Those that open by the schedule rest while they are closed.</summary>
public partial class UiHomeModeButton : UiHomeButton
{
    public ModeType mode;

    /// <summary>How far the player has come in this mode, where its door has room to say so.</summary>
    public Label? currentStage;
    ModeState given;

    public bool Is(ModeType type) => mode == type;

    public override void Init(ModeState state, string conditionText)
    {
        given = state;
        ShowStage();
        base.Init(Present, Present == ModeState.MISSING ? OpeningDays : conditionText);
    }

    void ShowStage()
    {
        if (currentStage is null) return;
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        var bean = history.GetBeanstalk();
        history.RegisterRegion(bean);
        history.RecomputeLastUnlocks(BattleModeEnum.MAGIC_BEAN, [bean]);
        var reached = history.GetBattleProgress<BattleProgress>(BattleModeEnum.MAGIC_BEAN)?.bestBattle;
        currentStage.Say(() => reached?.GetNameLoca() ?? "");
    }

    /// <summary>What the player's way has opened may still be closed tonight.</summary>
    ModeState Present => given == ModeState.BASIC && !IsScheduled ? ModeState.MISSING : given;

    static GameModeConfigData? Mirrors => GameDataManager.Current?.GetRegistryGameModeConfig().GetGameModeConfigData(BattleModeEnum.MIRROR);

    /// <summary>What sleeps tonight tells when it is awake, or at least its name.</summary>
    string OpeningDays => mode == ModeType.MIRROR && Mirrors is { weekdays.Count: > 0 } mirrors ? string.Join(", ", mirrors.weekdays.Select(TextProvider.ShortNameOf)) : TextProvider.GetText("EVENT_SOON");

    bool IsScheduled => mode switch
    {
        ModeType.CASTLE => IsCastleRunning(GameDataManager.Current?.castleId ?? 0),
        ModeType.PVP_ARENA => EventManager.GetInstance()?.GetCategory(GameEventType.PVP) is { } arenas
            && (arenas.In(EventData.EventState.RUNNING).Count > 0 || arenas.In(EventData.EventState.ENDING).Count > 0),
        ModeType.MIRROR => Mirrors?.IsOpen != false,
        _ => true,
    };

    protected override string WhenOpen => mode == ModeType.MIRROR && TimeSyncManager.GetTimeString(Mirrors?.GetMillisecondsBeforeChange() ?? -1, upRounded: true) is { } wait
        ? TextProvider.GetText("EVENT_OPENS_IN", wait) : TextProvider.GetText($"ERROR_NOT_AVAILABLE_{mode}");

    /// <summary>By the schedule, whether the player has been there or not.</summary>
    public static bool IsCastleRunning(int castleId) => ScheduleManager.GetInstance()?.eventList.Values.Any(scheduled =>
        scheduled.GetDataAsIfKindMatch<CastleScheduleEventData>(ScheduleManager.Kind.Castle)?.CastleId == castleId && scheduled.IsActiveAndRunning()) == true;

    public override void GoIn()
    {
        if (IsScheduled) base.GoIn();
        else MissingNotify();
    }

    public override void OpenMenu()
    {
        if (mode == ModeType.CASTLE) UserInfo.Get()!.GetCastleHistoryManager().StartCastle(GameDataManager.Current!.castleId, base.OpenMenu);
        else if (mode != ModeType.PVP_ARENA) base.OpenMenu();
        else if (EventManager.GetFirstAvailableEventData(EventManager.GetInstance()!.GetCategory(GameEventType.PVP)) is { Event: { } arena, Scheduled: { } scheduled })
            EventManager.GetInstance()!.OpenEvent(arena, scheduled);
        else PopupManager.NotifyUserLoca("EVENT_NOT_YET");
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.Hears([Notification.Type.EVENTS_REFRESH], OnStatusUpdate);
    }

    void OnStatusUpdate()
    {
        if (given == ModeState.BASIC) Init(given, "");
    }
}
