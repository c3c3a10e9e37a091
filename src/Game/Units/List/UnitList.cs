using System.Collections;

namespace TinAndThread;

/// <summary>All toys in their cabinet, the player's own first. A tap opens one, or hands it to whoever asked for a choice.</summary>
public sealed partial class UnitList : BaseMenu, IUnitList
{
    static readonly List<UnitSortingOrders> orders =
        [UnitSortingOrders.ORDER_BY_POWER_DESCENDING, UnitSortingOrders.ORDER_BY_SHARDS_AVAILABLE_DESCENDING, UnitSortingOrders.ORDER_BY_INITIAL_STAR_DESCENDING];
    static readonly Notification.Type[] changes = [Notification.Type.UNIT_CONFIG_UPDATE, Notification.Type.UNIT_INVENTORY_UPDATE, Notification.Type.LINKED_LVL, Notification.Type.ITEM_UPDATE];

    public UnitFilter unitFilter = null!;
    public UnitItemList unitList = null!;

    /// <summary>Seconds between two cards that appear.</summary>
    public float timeToWaitBetweenFadeIn = 0.03f;

    /// <summary>To what can be done with toys and their pieces.</summary>
    (GameDataManager.LockedFeature.Feature Feature, Button Button)[] doors = [];
    UnitListMenuData? unitListMenuData;
    FilterList filters = new();
    Action<PlayableUnitConfig?, PlayableUnitData>? callbackOnSelection;
    bool hideNonPossessed, needsRedraw;
    Routine? reveal;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        if (navigationData is UnitListMenuData wishes)
        {
            (unitListMenuData, filters) = (wishes, wishes.filters);
            (callbackOnSelection, hideNonPossessed) = (wishes.callbackOnSelection, wishes.hideNonPossessed);
            unitFilter.Object.IsActive = !wishes.hideFilter;
            unitFilter.Restore(filters);
        }
        // Whoever looks for a toy to hand over has no time for them.
        foreach (var (feature, door) in doors)
            door.Object.IsActive = callbackOnSelection is null && UserInfo.Get()!.GetBattleHistoryManager().IsBattleFinished(GameDataManager.Current!.GetUnlockId(feature));
        Redraw();
    }

    public void Redraw()
    {
        unitList.Clear();
        var data = GameDataManager.Current!;
        data.InvalidateSortedPlayableUnitDataListOrder();
        unitList.ScrollValue = 1;
        foreach (var unit in data.GetSortedPlayableUnitDataList(orders, filters, maskChange: true)) AddCard(unit);
        needsRedraw = false;
        ShowCards();
    }

    void AddCard(PlayableUnitData unit)
    {
        var config = UserInfo.Get()!.GetUnitManager().GetUnitConfig(unit);
        if (config is null && (hideNonPossessed || unit.hideInUnitList)) return;
        var card = unitList.Create();
        card.Hide();
        card.Init(config, unit, () => OnUnitItemClick(config, unit));
        if (unitListMenuData?.noBadge == true) card.RemoveBadge();
    }

    void ShowCards()
    {
        reveal?.Stop();
        reveal = StartRoutine(Reveal());
    }

    IEnumerator Reveal()
    {
        unitList.RebuildLayout();
        if (unitList.FirstReadyToJoin is { } friend) unitList.scroll.Show((RectTransform)friend.Transform, atOnce: true);
        yield return StartRoutine(unitList.ShowUnitItems(fade: true, timeToWaitBetweenFadeIn));
        reveal = null;
    }

    public void FilterChange(Enum? filter)
    {
        filters.UpdateFilter(filter);
        if (unitListMenuData is not null) unitListMenuData.filters = filters;
        Redraw();
    }

    public void OnUnitItemClick(PlayableUnitConfig? unitConfig, PlayableUnitData unitData)
    {
        if (callbackOnSelection is null)
        {
            OpenUnitDetail(unitConfig, unitData);
            return;
        }
        callbackOnSelection(unitConfig, unitData);
        SceneFieldManager.GetInstance()?.NavigationGoBack();
    }

    public static void OpenUnitDetail(PlayableUnitConfig? unitConfig, PlayableUnitData unitData) =>
        MenuLoader.GetInstance()?.OpenMenu(new UnitDetailMenuData(unitConfig, unitData));

    public Button? GetUnitButton(PlayableUnitData unitData) => unitList.GetUnitButton(unitData);

    protected override void OnStarted()
    {
        foreach (var type in changes) NotificationManager.GetInstance()?.AddListener(type, OnChanged, ignorePreviousNotifications: true);
        unitList.Scroll = (FtueManager.GetInstance()?.isComplete == true || UserHelper.IsFtueFinished()) && TutorialStepHelper.GetInstance()?.IsStepRunning != true;
        unitFilter.Init(FilterChange);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (needsRedraw) Redraw();
        else if (reveal is not null) ShowCards();
    }

    protected override void OnDestroyed()
    {
        foreach (var type in changes) NotificationManager.GetInstance()?.RemoveListener(type, OnChanged);
    }

    void OnChanged(Notification notification) => needsRedraw |= notification is not ItemUpdateNotification item || item.itemType == ItemType.SHARD;
}
