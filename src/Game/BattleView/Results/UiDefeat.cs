namespace TinAndThread;

/// <summary>What is left of a defeat: some loot, another try, or the way back to where the battle was chosen.</summary>
public sealed partial class UiDefeat : UiBehaviour
{
    public RetryButton retry = null!;
    public Label title = null!, currentRank = null!;
    public SceneObject doubleLoot = null!;
    public RewardCards rewards = null!;

    /// <summary>In the arena others are shown than elsewhere.</summary>
    public SceneObject[] defeatClassicObjects = [], defeatPvpObjects = [];

    /// <summary>With so many times the power of the foes nobody needs to grow.</summary>
    const int StrongEnough = 2;

    BattleResultScreen.NavigationData resultData = null!;
    BattleResultScreen container = null!;
    MenuSound? jingle;
    BattleForecast? forecast;
    bool goBackRegistered;

    BattleLaunchConfig Config => resultData.battleConfig;
    bool IsArena => Config.eventData?.GetEventType() == GameEventType.PVP;
    bool IsGivenUp => resultData.result == BattleResultScreen.NavigationData.Result.FORFEIT;

    public void Init(BattleResultScreen.NavigationData data, BattleResultScreen container)
    {
        (resultData, this.container) = (data, container);
        jingle = GameManager.GetJingle(false, Config.battle.mode);
        SoundManager.GetInstance()?.PlayJingle(jingle);
        foreach (var part in defeatClassicObjects) part.IsActive = !IsArena;
        foreach (var part in defeatPvpObjects) part.IsActive = IsArena;
        title.Key = data.result switch
        {
            BattleResultScreen.NavigationData.Result.TIMEOUT => "PVP_TIME_OUT",
            BattleResultScreen.NavigationData.Result.FORFEIT => "FORFEIT",
            _ => "DEFEAT",
        };
        stage.Text = Config.battle.GetNameLoca();
        // Who was only called back hasn't fallen.
        ResultToy.ShowTeam(Config, [left, right], toy => IsGivenUp || data.standing?.Contains(toy.internalId) == true);
        if (IsArena) currentRank.Text = $"{TextProvider.GetText("PVP_YOUR_RANK")} {Config.currentRank}";
        else RefreshRetry();
        if (Config.battle.mode == BattleModeEnum.CASTLE)
        {
            // Toys who fell are out for the whole run; the others can try again, from the castle's map.
            hint.Key = BattleRunner.instance?.GetPlayers()[0].GetUnits().Any(static unit => unit.IsDead()) == false ? "CASTLE_RETREAT_HINT" : AreFoesWounded ? "CASTLE_DEFEAT_HINT" : "CASTLE_DEFEAT_WHOLE_HINT";
            retry.Object.IsActive = false;
        }
        else if (!IsArena)
        {
            if (IsGivenUp) hint.Key = "FORFEIT_HINT";
            else if (data.lesson != "") hint.Key = data.lesson;
            if (!Config.battle.IsShooter && Config.playerWaveList is [var team, ..]) Advise(team.units);
        }
        advice.IsActive = !IsArena;
        doubleLoot.IsActive = data is { lastWave: >= 1, OffersDouble: true };
        ShowRewards(data.loots);
    }

    /// <summary>They may have healed each other to the end.</summary>
    static bool AreFoesWounded => UserInfo.Get()?.GetCastleHistoryManager() is { } castles && castles.GetLastCastleBattle(castles.GetCurrentCastleId()).mapEnemyHp.Values.Any(static health => health < 100);

    void Advise(IReadOnlyList<PlayableUnitConfig?> team)
    {
        if (!IsGivenUp && FindAdvice(team) is { } advice) hint.Key = advice;
        else forecast = new(Config.battle, team, Config.blessingToAdds);
    }

    /// <summary>What helps most comes first: more toys, then levels that can be had at once. Only whoever has done all that needs to aim better, or to come back later.</summary>
    string? FindAdvice(IReadOnlyList<PlayableUnitConfig?> team, BattleOutlook outlook = BattleOutlook.Unknown)
    {
        if (UserInfo.Get()?.GetUnitManager() is not { } owned) return null;
        if (team.Count(static toy => toy is not null) < Math.Min(GameConstants.maxUnitsPerTeam, owned.Toys.Count(toy => MayJoin(toy.unitData!)))) return "DEFEAT_EMPTY_PLACES";
        if (UnitStatsHelpers.ComputePlayerTeamPower(team) >= StrongEnough * Config.battle.GetBattlePower()) return null;
        if (team.Any(toy => toy is not null && owned.GetUnitConfig(toy.unitData!) is { IsLinkedLvl: false } own && own.CanIncreaseLevelWithCurrentResources())) return "DEFEAT_RAISE_NOW";
        return outlook == BattleOutlook.GrowFirst ? "DEFEAT_GROW_FIRST" : null;
    }

    bool MayJoin(PlayableUnitData toy) => Config.eventData?.IsUnitAllowed(toy) != false && Config.battle.restrictions.Validate(toy);

    public void RefreshRetry()
    {
        var isLostForGood = Config.battle.mode == BattleModeEnum.CASTLE && resultData.result == BattleResultScreen.NavigationData.Result.DEFEAT;
        retry.Init(Config, isLostForGood ? TextProvider.GetText("RETRY_CASTLE_LOST") : Config.CanRetry() ? null : TextProvider.GetText("RETRY_NOT_AVAILABLE"));
    }

    /// <summary>The runner closes this screen when the battle begins again.</summary>
    public void RetryBattle()
    {
        if (!container.IsTappedBlindly) resultData.battleRunner?.StartBattle(RefreshRetry);
    }

    public void OnButtonMap()
    {
        if (goBackRegistered || MenuManager.GetInstance()?.ActivePopup != container || SceneFieldManager.GetInstance() is not { } scenes) return;
        goBackRegistered = true;
        var (destination, goesBack) = GetDestination(scenes);
        scenes.ForceBackScene(destination, goesBack);
    }

    public void OnDoubleLootEarned(BaseLootResponse response)
    {
        doubleLoot.IsActive = false;
        ShowRewards(OfflineHelper.FuseLoots(resultData.loots ?? [], response.loots));
    }

    /// <summary>The sad tune ends with this page, whether the player goes home or tries again.</summary>
    protected override void OnDestroyed()
    {
        if (jingle?.clip is not null) SoundManager.GetInstance()?.StopJingle();
    }

    /// <summary>The forecast plays one fight a frame. Whoever gave up what auto battle would have won needs no advice.</summary>
    protected override void OnFrame()
    {
        if (forecast?.PlayOne() != true) return;
        var outlook = forecast.Outlook;
        forecast = null;
        if (IsGivenUp && outlook is BattleOutlook.Unknown or BattleOutlook.AutoWillDo or BattleOutlook.AutoAtAPrice) return;
        if (FindAdvice(Config.playerWaveList[0].units, outlook) is { } advice) hint.Key = advice;
    }

    void ShowRewards(List<Receivable>? loots) => rewards.Object.IsActive = rewards.Show(loots ?? []);

    (NavigationLayerData Screen, bool GoesBack) GetDestination(SceneFieldManager scenes) => Config.battle.mode switch
    {
        BattleModeEnum.MIRROR => (Menu(ScreenType.MIRROR), true),
        BattleModeEnum.MAGIC_BEAN => (Menu(ScreenType.MAGIC_BEAN), true),
        BattleModeEnum.CASTLE when UserInfo.Get()?.GetCastleHistoryManager().GetCurrentCastleType() == CastleType.EVENT => (EventMenu(ScreenType.HERO_EVENT), true),
        BattleModeEnum.CASTLE => (Menu(ScreenType.CASTLE), false),
        BattleModeEnum.FARMING when Config.eventData is MiningEventData mine => (new MiningEventNavigationData(mine, false), false),
        BattleModeEnum.SPECIAL => (EventMenu(ScreenType.SPECIAL_EVENT), false),
        BattleModeEnum.FACTION_TOWER when Config.eventData is TowerEventData tower => (new TowerEventNavigationData(tower, false, -1), false),
        BattleModeEnum.PVP_ARENA => (EventMenu(ScreenType.PVP_MENU), false),
        _ => (Menu(scenes.CountNavigationRepetition(ScreenType.STORY_MAP) > 0 ? ScreenType.STORY_MAP : ScreenType.HOME), true),
    };

    NavigationLayerData EventMenu(ScreenType screen) => Config.eventData is { } shown ? new EventMenuNavigationData(screen, shown, false) : Menu(ScreenType.HOME);
    static NavigationLayerData Menu(ScreenType screen) => new(SceneType.MENU, screen);
}
