namespace TinAndThread;

/// <summary>The team that guards the player's place in the arena while he is away.</summary>
public sealed class DefenseEditTeam : BaseEditTeam<DefenseEditTeam.NavigationData>
{
    public sealed class NavigationData : NavigationBase
    {
        public NavigationData(RulesEventData eventData) : base(ScreenType.PVP_DEFENSE, eventData) => boostConfig = new BoostConfig(eventData);
    }

    /// <summary>Whoever guards wins nothing, so it doesn't help him to win more.</summary>
    public sealed class BoostConfig(RulesEventData eventData) : IBoostConfig
    {
        public BattleModeEnum battleMode => eventData.battleMode;
        public List<ItemData> GetExclude() => [.. new[] { eventData.ScoreItem, eventData.GachaItem }.OfType<ItemData>()];
        public bool IsUnitBoosted(UnitData unit, int teamId) => BlessingsOf(unit, teamId).Any();

        public void GetStartingBoost(UnitData unitData, Dictionary<string, BoostData> boostDatas, int teamId)
        {
            foreach (var blessing in BlessingsOf(unitData, teamId)) blessing.GetBoostOfBlessingExcluding(boostDatas, GetExclude(), eventData);
        }

        IEnumerable<BlessingData> BlessingsOf(UnitData unit, int teamId) => eventData.GetStartingBlessings()
            .Where(blessing => blessing.IsBoostedByBlessing(unit, teamId, battleMode) && (blessing.skillData is not null || blessing.ContainsOther(GetExclude())));
    }

    const float ListHeight = 242, FilterHeight = 60, Side = 32;

    TeamConfig team = null!;

    protected override TeamConfig SavedTeam => team;

    [Screen(ScreenType.PVP_DEFENSE)]
    static SceneObject Template() => Ui.For<DefenseEditTeam>(menu =>
    {
        (menu.title, menu.musicConfig) = ("ARENA_GUARD_TITLE", MusicEnum.NONE);
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.TEAM_NUMBER, HeaderSide.LEFT)];
        var cards = Ui.Row(22).Pad(Side, 22, Side, 16);
        var list = Ui.ScrollAcross(cards);
        menu.unitList = new UnitMiniItemList { scroll = list, prefab = new(() => UnitMiniItem.Card()) };
        menu.validate = CostButton.Make("ARENA_GUARD_POST", Look.Go, menu.Confirm, height: 120);
        return Ui.Layers(
            Room.Of("world/arena-ring"),
            Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil).Height(620).Along(Align.Bottom),
            Ui.Safe(
                Ui.Layers((menu.teamViewer = UITeamViewer.Make()).Object.Get<LayerLayout>()!.At(Align.Bottom, 0, -14)).Fill((0, 110, 0, ListHeight + FilterHeight)),
                (menu.unitFilter = UnitFilter.Bar(GameConstants.UNITS_CLASS_TRAITS)).At(Align.BottomLeft, Side, -ListHeight),
                list.Height(ListHeight).Along(Align.Bottom, (0, 0, 420 + 2 * Side, 0)),
                menu.validate.Width(420).At(Align.BottomRight, -Side, -60))).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        teamId = 1;
        var guard = UserInfo.Get()!.GetTeamManager().GetDefenseTeam(editData.eventData!.internalId);
        team = new TeamConfig { id = -1, teamType = TeamType.PVP, teamUnitIds = [.. guard ?? []] };
        InitUI();
        if (guard is null) ChooseBest();
    }

    public void Confirm()
    {
        if (!teamViewer.IsTeamEdited)
        {
            OnReturnButton();
            return;
        }
        PvpNetworkHelper.SetDefenseTeam(editData.eventData!.internalId, [.. Team.Select(static unit => unit!.unitData!.internalId)], answer =>
        {
            if (answer?.error is { } reason) GenericErrorPopup.ShowError("PVP_SET_DEFENSE_ERROR", reason);
            else OnReturnButton();
        });
    }
}
