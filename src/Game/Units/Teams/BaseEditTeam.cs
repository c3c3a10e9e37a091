using System.Collections;

namespace TinAndThread;

/// <summary>Puts a team together: all toys below, the team above them. A tap on a toy takes it in or out.</summary>
public abstract class BaseEditTeam<T> : BaseMenu, IUnitList where T : BaseEditTeam<T>.NavigationBase
{
    public class NavigationBase(ScreenType screenType, EventData? eventData) : NavigationLayerData(SceneType.MENU, screenType)
    {
        /// <summary>Which units may join.</summary>
        public Restriction? restriction;

        /// <summary>Makes some of them stronger.</summary>
        public IBoostConfig? boostConfig;
        public EventData? eventData = eventData;
    }

    const float StickOut = 100;

    public UITeamViewer teamViewer = null!;
    public UnitMiniItemList unitList = null!;
    public UnitFilter unitFilter = null!;
    public CostButton validate = null!;

    /// <summary>Seconds between two cards that appear.</summary>
    public float timeToWaitBetweenFadeIn = 0.03f;
    public List<UnitSortingOrders> defaultSortingOrder = [UnitSortingOrders.ORDER_BY_POWER_DESCENDING];

    /// <summary>Fewer toys need no filter.</summary>
    public int minUnitsForFilter = 10;

    /// <summary>Which team of an event with several.</summary>
    protected int teamId;
    protected T editData = null!;
    readonly FilterList filters = new();
    IReadOnlyList<PlayableUnitConfig> allUnits = [];
    Routine? showUnits;
    bool wasSeen;

    protected IReadOnlyList<PlayableUnitConfig> AllUnits => allUnits;

    /// <summary>Whoever is in it now, without empty places.</summary>
    protected IReadOnlyList<PlayableUnitConfig?> Team => teamViewer.GetTeamUnitConfigs(numberMax: false);

    /// <summary>The saved one, which changes only when the player confirms.</summary>
    protected abstract TeamConfig SavedTeam { get; }

    /// <summary>What the button at the end takes.</summary>
    protected virtual IReadOnlyList<Cost>? Price => null;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        editData = (T)navigationData;
        unitList.BoostConfig = editData.boostConfig;
    }

    protected void InitUI()
    {
        LookAtToys();
        unitFilter.Init(UpdateMask);
        teamViewer.Init(SavedTeam, SelectUnit, editData.boostConfig, teamId);
        teamViewer.Rearranged += OnTeamChanged;
        Display(timeToWaitBetweenFadeIn);
        OnTeamChanged();
    }

    /// <summary>Also when the player comes back from another page, where his toys may have grown or become more.</summary>
    public override void InitHeader()
    {
        base.InitHeader();
        LookAtToys();
        teamViewer.Refresh();
        OnTeamChanged();
    }

    public Button? GetUnitButton(PlayableUnitData unitData) => unitList.GetUnitButton(unitData);

    /// <summary>When the team is full, its weakest toy makes room.</summary>
    public void SelectUnit(PlayableUnitConfig unit)
    {
        if (teamViewer.TeamContains(unit)) teamViewer.RemoveUnit(unit);
        else if (unit.Locked) PopupManager.NotifyUserLoca(unit.startingHpPercentage == 0 ? "CASTLE_LIES_DOWN" : "TEAM_NOT_ALLOWED");
        else
        {
            if (Team.Count >= GameConstants.maxUnitsPerTeam) teamViewer.RemoveUnit(Team.MinBy(member => member!.GetPower())!);
            teamViewer.AddUnit(unit);
        }
        OnTeamChanged();
    }

    /// <summary>In their natural order.</summary>
    public virtual void ChooseBest()
    {
        var best = AllUnits.Where(static unit => !unit.Locked).OrderByDescending(GetWorth).Take(GameConstants.maxUnitsPerTeam);
        if (teamViewer.Replace(best.OrderBy(static unit => unit.unitData!.positionPriority))) OnTeamChanged();
    }

    protected virtual float GetWorth(PlayableUnitConfig unit) => unit.GetPower();

    public virtual int ComputePower() => UnitStatsHelpers.ComputePlayerTeamPower(Team);

    /// <summary>Adds to a card what only this page knows.</summary>
    protected virtual void Complete(UnitMiniItem card, PlayableUnitConfig unit) { }

    protected virtual void OnTeamChanged()
    {
        for (var i = 0; i < unitList.Count; i++)
            if (unitList[i].UnitConfig is { Locked: false } unit) unitList[i].UpdateSelected(teamViewer.TeamContains(unit));
        headerInstance?.SetTeamNumber(Team.Count);
        headerInstance?.SetAllyTeamComponent(ComputePower(), Team.Count);
        ShowPrice();
    }

    protected override void OnDisabled()
    {
        headerInstance?.DeactivateTeamComponent();
        // The marks mean nothing on other pages.
        foreach (var unit in allUnits.Where(unit => !IsOffToBattle(unit))) unit.ResetBattleSpecificConfig();
    }

    protected override void OnStarted() => wasSeen = true;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.Hears([Notification.Type.CURRENCY_VISUAL_UPDATE, Notification.Type.ITEM_VISUAL_UPDATE], ShowPrice);
        if (wasSeen) Display(0);
        else if (showUnits is not null) Show(timeToWaitBetweenFadeIn);
    }

    /// <summary>Then it takes its marks along.</summary>
    protected virtual bool IsOffToBattle(PlayableUnitConfig unit) => false;

    void ShowPrice() => validate.ButtonUpdateUI(Price, Team.Count > 0 ? null : TextProvider.GetText("STORY_EDIT_TEAM_NOT_ENOUGH_UNIT"));

    /// <summary>Weapons of the gunship are no toys that could join.</summary>
    IReadOnlyList<PlayableUnitConfig> Find(FilterList? chosen) =>
        [.. UserInfo.Get()!.GetUnitManager().GetFilteredUnits(defaultSortingOrder, chosen).Where(unit => !unit.unitData!.IsGunshipWeapon)];

    void LookAtToys()
    {
        allUnits = Find(null);
        foreach (var unit in allUnits) Mark(unit);
        unitFilter.Object.IsActive = allUnits.Count >= minUnitsForFilter;
    }

    protected virtual void Mark(PlayableUnitConfig unit)
    {
        var data = unit.unitData!;
        unit.Boosted = editData.boostConfig?.IsUnitBoosted(data, teamId) == true;
        unit.Locked = editData.restriction?.Validate(data) == false;
    }

    void UpdateMask(Enum? filter)
    {
        filters.UpdateFilter(filter);
        Display(0);
    }

    void Display(float wait)
    {
        unitList.Clear();
        foreach (var unit in Find(filters))
        {
            var card = unitList.Create();
            card.Init(unit, teamViewer.TeamContains(unit), () => SelectUnit(unit));
            teamViewer.LetCome(unit, card, () => SelectUnit(unit));
            Complete(card, unit);
            card.Hide();
        }
        Show(wait);
    }

    void Show(float wait)
    {
        showUnits?.Stop();
        showUnits = StartRoutine(ShowUnits(wait));
    }

    IEnumerator ShowUnits(float wait)
    {
        yield return StartRoutine(unitList.ShowUnitItems(fade: true, wait));
        yield return StartRoutine(unitList.SetScrollIfStickOut(StickOut));
        showUnits = null;
    }
}
