namespace TinAndThread;

/// <summary>The team for a battle, and whom it will meet.</summary>
public sealed partial class EditTeam : BaseEditTeam<EditTeamMenuData>
{
    const float Noticeable = 0.01f, WorthOfASign = 0.1f;
    const int PlacingsAFrame = 4;

    public EnemyWidgetTeam enemyWidgetTeam = null!;
    Image somebodyWaits = null!;
    Button best = null!;
    Button dance = null!;
    TeamConfig team = null!;
    BattleForecast? forecast;

    /// <summary>While the best team looks for its places. Whatever the player changes ends that.</summary>
    BestPlaces? places;

    /// <summary>It stands as the last search has left it, and another one would find the same.</summary>
    bool isBest;
    bool startedBattle;

    static BattleConfigData Rules => GameDataManager.Current!.defaultBattleConfig;
    static TeamManager Teams => UserInfo.Get()!.GetTeamManager();

    protected override TeamConfig SavedTeam => team;

    bool IsCastle => editData.battleData.mode == BattleModeEnum.CASTLE;
    static CastleHistoryManager Castles => UserInfo.Get()!.GetCastleHistoryManager();
    protected override IReadOnlyList<Cost>? Price => editData.battleData.costs;

    /// <summary>While the first steps of the game lead, they start the battles.</summary>
    static bool IsGuided => FtueManager.GetInstance() is { isRunning: true, isComplete: false };

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        Unsettle();
        AwaitLook();
        team = FindTeam();
        ShowGround();
        validate.Event = editData.eventData as IEnergyEvent;
        validate.OverrideLackingEnergy = validate.Event is { } energetic ? () => PopupManager.OpenPopup(new EnergyEventLayerData(energetic)) : null;
        enemyWidgetTeam.Init(editData);
        teamViewer.Pulled += () => places = null;
        InitUI();
        if (Team.Count == 0) ChooseBest();
    }

    public override void InitHeader()
    {
        if (editData.eventData is { } played) EventItemComponent.Event = played;
        headers[^1] = new(FindPurse(), HeaderSide.RIGHT);
        var isSeeking = places is not null;
        base.InitHeader();
        if (isSeeking) ChooseBest();
        headerInstance?.SetTitle(editData.battleData.GetNameLoca());
    }

    public override int ComputePower() => ComputePowerWithBlessing(base.ComputePower(), 0);

    public override void Back()
    {
        KeepTeam();
        base.Back();
    }

    public void OnStartButton()
    {
        KeepTeam();
        if (!IsGuided) startedBattle = LaunchBattle(editData, [teamViewer.GetTeamUnitConfigs(numberMax: true)], isEventBattle: false, navigationPopBack: true);
    }

    /// <summary>Among toys that are about as strong, the signs on their cards decide.</summary>
    protected override float GetWorth(PlayableUnitConfig unit) => unit.GetPower() * unit.startingHpPercentage / 100 * (1 + WorthOfASign * GetSign(unit));

    public override void ChooseBest()
    {
        if (isBest) return;
        base.ChooseBest();
        SeekPlaces();
    }

    void SeekPlaces() => places = new(new(editData.battleData, editData.FightingBlessings), Team);

    /// <summary>In a castle everybody brings his wounds, and who fell stays at home.</summary>
    protected override void Mark(PlayableUnitConfig unit)
    {
        base.Mark(unit);
        if (!IsCastle) return;
        unit.startingHpPercentage = Castles.GetUnitHp(Castles.GetCurrentCastleId(), unit.unitData!.internalId);
        unit.Locked |= unit.startingHpPercentage == 0;
    }

    protected override void OnTeamChanged()
    {
        base.OnTeamChanged();
        headerInstance?.SetEnemyTeamComponent(ComputeEnemyPower());
        (places, isBest) = (null, false);
        dance.Object.IsActive = Team.Any(MusicBoxInvitation.IsFor);
        var hasRoom = Team.Count < Math.Min(GameConstants.maxUnitsPerTeam, AllUnits.Count(unit => !unit.Locked));
        somebodyWaits.Object.IsActive = hasRoom;
        (best.Label!.Key, best.Look) = hasRoom ? ("TEAM_ROOM", Look.Reward) : ("TEAM_FILL", Look.Second);
        // What was said of the other team is not true of this one.
        headerInstance?.SetOutlook(BattleOutlook.Unknown);
        // While somebody waits for a free place, there is no more to say than that. In a castle some stay at home to rest.
        forecast = Team.Count == 0 || hasRoom && !IsCastle ? null : new(editData.battleData, teamViewer.GetTeamUnitConfigs(numberMax: true), editData.FightingBlessings);
        LookAhead();
    }

    protected override void OnFrame()
    {
        AwaitLook();
        LookAhead();
    }

    /// <summary>The button lies where this page was asked for: a double click there doesn't pay for a team that nobody has seen.</summary>
    void AwaitLook() => validate.Group().BlocksInput = IsSettled;

    void LookAhead()
    {
        for (var i = 0; i < PlacingsAFrame && places is not null; i++)
            if (places.PlayOne()) TakePlaces();
        if (places is not null || forecast?.PlayOne() != true) return;
        headerInstance?.SetOutlook(forecast.Outlook);
        forecast = null;
    }

    void TakePlaces()
    {
        if (places?.Find() is not { } found) return;
        places = null;
        if (teamViewer.Replace(found)) OnTeamChanged();
        isBest = true;
    }

    /// <summary>The strength that blessings add. Of those that do not add up, the rarest of each kind counts.</summary>
    public int ComputePowerWithBlessing(int baseTeamPowerValue, int index)
    {
        var blessings = SideBlessings.Counted(editData.blessings, index, editData.blessings?.ElementAtOrDefault(index) ?? []);
        var counted = blessings.Where(blessing => blessing.isStackable)
            .Concat(blessings.Where(blessing => !blessing.isStackable).GroupBy(blessing => blessing.blessingId).Select(same => same.MaxBy(blessing => blessing.rarity)!));
        return baseTeamPowerValue + counted.Sum(blessing => blessing.GetPower(baseTeamPowerValue));
    }

    /// <summary>The signs are those of the battle.</summary>
    protected override void Complete(UnitMiniItem card, PlayableUnitConfig unit)
    {
        if (UserHelper.GetArrowEfficiencyWidget() && GetSign(unit) is not 0 and var sign) card.frame.Object.Add(Ui.Icon(sign > 0 ? "aim-advantage" : "aim-disadvantage", 40).At(Align.TopLeft, -9, 32).Object);
    }

    /// <summary>1 for who does more damage than usual to the foes here, -1 for who does less.</summary>
    int GetSign(PlayableUnitConfig unit)
    {
        var damage = editData.battleData.GetWaves().SelectMany(static wave => wave.GetClasses()).Select(foe => Rules.GetModifier(unit.unitData!.classMask, foe)).DefaultIfEmpty(1).Average();
        return MathF.Abs(damage - 1) > Noticeable ? MathF.Sign(damage - 1) : 0;
    }

    protected override bool IsOffToBattle(PlayableUnitConfig unit) => startedBattle && teamViewer.TeamContains(unit);

    int ComputeEnemyPower() => editData is EditTeamPVPMenuData arena
        ? ComputePowerWithBlessing(UnitStatsHelpers.ComputePlayerTeamPower(arena.opponent.GetUnitList()), 1)
        : editData.battleData.GetBattlePower();

    /// <summary>The counter of what the battle takes: the keys of the house, or what its event is played for.</summary>
    HeaderEnum FindPurse()
    {
        var paid = Price?.FirstOrDefault()?.item;
        return editData.eventData switch
        {
            IEnergyEvent { Energy: { config: not null } energy } when energy.Item == paid => HeaderEnum.EVENT_ENERGY,
            ITryEventData { TryResource: { } ticket } when ticket == paid => HeaderEnum.MINING_TRY,
            _ => HeaderEnum.ENERGY,
        };
    }

    /// <summary>Battles of events have teams of their own; all others are fought by the team of every day.</summary>
    static TeamType GetEventTeamType(BattleModeEnum mode) => mode switch
    {
        BattleModeEnum.FARMING => TeamType.MINING,
        BattleModeEnum.SPECIAL => TeamType.SPECIAL,
        BattleModeEnum.FACTION_TOWER => TeamType.FACTION_TOWER,
        BattleModeEnum.PVP_ARENA => TeamType.PVP,
        _ => TeamType.DEFAULT,
    };

    TeamConfig FindTeam()
    {
        if (IsCastle) return FindCastleTeam();
        var (type, slot) = (GetEventTeamType(editData.battleData.mode), editData.teamSlotId);
        return Teams.GetTeamWithSlot(slot, type) ?? Teams.CreateTeamConfig(type, slot);
    }

    /// <summary>Those who fought last; at first the team of every day.</summary>
    static TeamConfig FindCastleTeam()
    {
        LeaveOutTheFallen();
        var last = Castles.GetTeam(Castles.GetCurrentCastleId());
        return new TeamConfig { teamUnitIds = last.Exists(static unit => unit.id != 0) ? last.ConvertAll(static unit => unit.id) : [.. Teams.GetDefaultActiveTeam()?.teamUnitIds ?? []] };
    }

    /// <summary>As if the player had taken them out: in a team that he arranged the others stay where they are.</summary>
    static void LeaveOutTheFallen()
    {
        var (castleId, team) = (Castles.GetCurrentCastleId(), new TeamHandler());
        team.Init(new TeamConfig { teamUnitIds = Castles.GetAccountCastle(castleId)?.team.ConvertAll(static unit => unit.id) ?? [] }.GetUnits());
        foreach (var unit in team.GetTeamUnitConfigs(numberMax: false).OfType<PlayableUnitConfig>())
            if (Castles.GetUnitHp(castleId, unit.unitData!.internalId) == 0) team.RemoveUnit(unit);
        KeepCastleTeam(team.GetTeamUnitConfigs(numberMax: true));
    }

    static void KeepCastleTeam(IReadOnlyList<PlayableUnitConfig?> team) =>
        Castles.SetTeam(Castles.GetCurrentCastleId(), [.. team.Select(static unit => new UnitBattleData { id = unit?.unitData!.internalId ?? 0 })]);

    /// <summary>Nobody wants to come home to an empty team.</summary>
    void KeepTeam()
    {
        TakePlaces();
        if (!teamViewer.IsTeamEdited || Team.Count == 0) return;
        if (IsCastle) KeepCastleTeam(teamViewer.GetTeamUnitConfigs(numberMax: true));
        else Teams.UpdateTeam(teamViewer.CreateTeamConfig());
        User.GetInstance()!.SaveLocally();
    }
}
