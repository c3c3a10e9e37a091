namespace TinAndThread;

/// <summary>What the player wants to know before he fights: whom, how strong they are, what he gets and what it costs.</summary>
public sealed class MapBattleCard : Component
{
    public const float Width = 478, Height = 900;
    const float Inside = Width - 2 * Side, Side = 52, Gap = 12;
    const int MostFoes = 4, WideRewards = 3;
    const float FaceSize = (Inside - (MostFoes - 1) * Gap) / MostFoes, RewardHeight = 132;

    Label title = null!, power = null!, outlook = null!, region = null!, waves = null!, wins = null!;
    StackLayout foes = null!, rewards = null!;
    UIStarContainer stars = null!;
    BattleButton fight = null!;
    Label left = null!;
    QuickFightButton again = null!;
    SceneObject quick = null!;
    Label nothingLeft = null!;
    BattleData? battle;
    BattleForecast? forecast;

    public static MapBattleCard Make() => Ui.For<MapBattleCard>(card =>
    {
        card.fight = BattleButton.Make(width: Inside);
        card.again = QuickFightButton.Make(card.fight.OnInstantReplayButton, 62);
        return Ui.Panel(Ui.Column(11,
            (card.title = Ui.Text("", Style.Title.Sized(42))).Shrinks(),
            Ui.Column(0,
                Ui.Row(10, Ui.Icon("sign-battle", 44), (card.power = Ui.Text("", Style.Heading)).Wide(), card.region = Ui.Text("", Style.Note)),
                (card.outlook = Ui.Text("", Style.Note)).Shrinks(16)),
            Ui.Space(4),
            Ui.Row(10, Ui.Text("HEADER_FOES", Style.Label).Wide(), card.waves = Ui.Text("", Style.Note)),
            (card.foes = Ui.Row(Gap)).Height(FaceSize),
            Ui.Space(4),
            Ui.Row(10, Ui.Text("MAP_REWARDS", Style.Label).Wide(), card.wins = Ui.Text("", Style.Note)),
            Ui.Layers((card.rewards = Ui.Row(Gap)).Fill(), (card.nothingLeft = Ui.Paragraph("", Style.Note)).Fill()).Height(RewardHeight),
            card.stars = BattleStars.Row(50),
            Ui.Space().Tall(),
            card.quick = Ui.Row(10, (card.left = Ui.Text("", Style.Note.Sized(24))).Shrinks(16).Wide(), card.again).Object,
            card.fight)).Pad(Side, 44, Side, 48).Size(Width, Height);
    });

    /// <param name="eventData">The event that the battle belongs to, if any.</param>
    public void Show(BattleData battle, UiRegion where, EventData? eventData = null)
    {
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        var record = history.GetBattleHistorySummary(battle);
        var isWon = record is { count: > 0 };
        title.Say(battle.GetNameLoca);
        // A battle beside the way belongs to a list of its own, but lies in the region where it is seen.
        region.Object.IsActive = battle.mode == BattleModeEnum.NORMAL && where.RegionData is not null;
        if (where.RegionData is { } around) region.Says("HOME_REGION", $"{history.GetRegionIdIncludingLoops(around)}");
        waves.Says("MAP_WAVES", $"{battle.StageCount}");
        wins.Key = isWon ? "" : "MAP_FIRST_WIN";
        this.battle = battle;
        ShowPower();
        ShowFoes(battle);
        var isEmpty = isWon && (IsFoughtOnce(battle) || !battle.GetLoots().Exists(static loot => !loot.IsFirstLootOnly && !IsExperience(loot.lootData.GetFeatureItem())));
        if (isEmpty) Clear(rewards);
        else ShowRewards(battle, isFirst: !isWon);
        stars.Object.IsActive = battle.CountsStars();
        stars.SetStarLevel(record?.star ?? 0);
        fight.SelectBattle(battle, where, eventData);
        // A battle that was won and has nothing left to give can't be started again: it would only cost energy. Other battles may wait for its stars.
        var isDone = isEmpty && (IsFoughtOnce(battle) || !battle.CountsStars() || record!.star >= BattleStars.Most);
        nothingLeft.Object.IsActive = isEmpty;
        nothingLeft.Key = !isDone ? "MAP_STARS_LEFT" : where.RegionData?.EndBattleId == battle.internalId ? "MAP_NOTHING_LEFT_AT_THE_END" : "MAP_NOTHING_LEFT";
        fight.Object.IsActive = !isDone;
        ShowQuick();
    }

    static bool IsFoughtOnce(BattleData battle) =>
        GameDataManager.Current!.GetRegistryGameModeConfig().GetGameModeConfigData(battle.mode) is { IsFoughtOnce: true };

    static bool IsExperience(ItemData? item) => item is CurrencyItemData { currencyType: CurrencyEnum.PLAYER_XP };

    void ShowQuick()
    {
        again.Show(battle!);
        quick.IsActive = again.Object.IsActive && fight.Object.IsActive;
        if (battle!.mode == BattleModeEnum.MIRROR && battle.PlaysPerDay < InstantModeConfig.NoLimit) left.Says("BATTLE_LEFT_TODAY", $"{Math.Max(0, InstantFightNetworkHelper.GetRemainingFights(battle))}");
        else left.Text = "";
    }

    /// <summary>The team may be another one since the card was last seen, and how often one may still fight tonight changes under it.</summary>
    protected override void OnEnabled()
    {
        if (battle is not null) ShowPower();
        Repeat(0, 1, () =>
        {
            if (battle is not null) ShowQuick();
        });
    }

    void ShowPower()
    {
        power.Text = TextProvider.BigNumbers(battle!.GetBattlePower());
        (forecast, outlook.Key, power.Colour) = (null, "", Palette.Cream);
        if (battle.IsShooter) power.Colour = HangarMenu.OutlookOf(HangarMenu.PowerOf(TeamType.SHOOTER, battle), battle).Colour();
        // Events, towers and battles for some toys only have teams of their own, of which only their team page knows.
        else if (!battle.IsEventMode() && !battle.HasRestrictions && UserInfo.Get()!.GetTeamManager().GetDefaultActiveTeam() is { } team)
            forecast = new(battle, WithNewcomers(team), new EditTeamMenuData(battle, null).FightingBlessings);
        // The first fight of an evening takes longest: it is over before the page is seen.
        LookAhead();
    }

    /// <summary>The team as it can be: the strongest of those who wait take its free places.</summary>
    static IReadOnlyList<PlayableUnitConfig?> WithNewcomers(TeamConfig saved)
    {
        var team = new TeamHandler();
        team.Init(saved.GetUnits());
        var free = GameConstants.maxUnitsPerTeam - team.GetTeamUnitConfigs(numberMax: false).Count;
        var waiting = UserInfo.Get()!.GetUnitManager().Toys.Where(unit => !unit.Locked && !team.Contains(unit));
        foreach (var newcomer in waiting.OrderByDescending(static unit => unit.GetPower()).Take(free).ToList()) team.AddUnit(newcomer);
        return team.GetTeamUnitConfigs(numberMax: true);
    }

    protected override void OnFrame() => LookAhead();

    void LookAhead()
    {
        if (forecast?.PlayOne() != true) return;
        (power.Colour, outlook.Colour, outlook.Key) = (forecast.Outlook.Colour(), forecast.Outlook.Colour(), forecast.Outlook.Key());
        forecast = null;
    }

    /// <summary>Each kind once with its number, the lord last.</summary>
    void ShowFoes(BattleData battle)
    {
        Clear(foes);
        foreach (var look in battle.levelStructure?.FoeLooks.TakeLast(MostFoes) ?? [])
            foes.Object.Add(Ui.Piece(Kit.Tile("foe"), Ui.Picture($"faces/{look}", FaceSize - 12, FaceSize - 12).At(Align.Centre)).Size(FaceSize, FaceSize).Object);
        var kinds = battle.GetWaves().SelectMany(wave => wave.enemies).OfType<BattleData.Enemy>().Where(enemy => enemy.unitData is not null).GroupBy(enemy => enemy.unitData)
            .OrderBy(kind => kind.First().ennemyType == EnemyTypeEnum.BOSS);
        foreach (var kind in kinds.TakeLast(MostFoes)) foes.Object.Add(EnemyWidgetTeam.Face(kind.First(), FaceSize, kind.Count()).Object);
    }

    void ShowRewards(BattleData battle, bool isFirst)
    {
        Clear(rewards);
        (ItemData Item, long Quantity)[] prizes = [.. battle.GetLoots().Where(loot => isFirst ? loot.IsFirstLoot : !loot.IsFirstLootOnly)
            .SelectMany(static loot => RewardUtils.GetPossible(loot.lootData)).Where(static prize => !prize.Item.IsHidden && !IsExperience(prize.Item))];
        var places = Math.Max(WideRewards, prizes.Length);
        rewards.Spacing = places > WideRewards ? Gap / 2 : Gap;
        foreach (var (item, quantity) in prizes)
        {
            var reward = UIReward.Card((Inside - (places - 1) * rewards.Spacing) / places, RewardHeight);
            rewards.Object.Add(reward.Object);
            reward.Init(item, quantity, popupAnim: false);
        }
    }

    static void Clear(StackLayout row)
    {
        foreach (var child in row.Object.Children.ToArray()) child.DestroyNow();
    }
}
