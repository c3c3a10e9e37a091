using System.Collections;
using System.Numerics;

namespace TinAndThread;

/// <summary>Toys on their boards, the player's own first, with a filter over them. A tap opens one, or hands it to whoever asked for a choice.</summary>
public sealed class UnitShelf : Component
{
    const float AboveFirst = 28, Apart = 48, Side = 46;

    /// <summary>Where the cards touch the boards.</summary>
    const float BoardHeight = 228;

    static readonly List<UnitSortingOrders> orders =
        [UnitSortingOrders.ORDER_BY_POWER_DESCENDING, UnitSortingOrders.ORDER_BY_SHARDS_AVAILABLE_DESCENDING, UnitSortingOrders.ORDER_BY_INITIAL_STAR_DESCENDING];
    static readonly Notification.Type[] changes = [Notification.Type.UNIT_CONFIG_UPDATE, Notification.Type.UNIT_INVENTORY_UPDATE, Notification.Type.LINKED_LVL, Notification.Type.ITEM_UPDATE];

    readonly List<PlayableUnitData> filteredUnitList = [];
    UnitListMenuData? unitListMenuData;
    FilterList filters = new();
    bool hideNonPossessed, needsRedraw;
    Routine? reveal;

    public required UnitFilter unitFilter;
    public required UnitItemList unitList;
    public required GridLayout cards;

    /// <summary>What stands beside the toys, in front of the same boards.</summary>
    public float RoomAside { set => cards.Pad(Side + value, AboveFirst, Side, 40); }

    /// <summary>Seconds between two cards that appear.</summary>
    public float timeToWaitBetweenFadeIn = 0.03f;
    Action<PlayableUnitConfig?, PlayableUnitData>? callbackOnSelection;

    /// <param name="traits">Who stands here, and what the filter offers.</param>
    /// <param name="gap">Between two cards.</param>
    public static UnitShelf Make(TraitEnum traits, float gap = 26)
    {
        var cards = Ui.Make(new GridLayout { CellSize = new(UnitItem.CardWidth, UnitItem.CardHeight), Spacing = new Vector2(gap, Apart), Align = Align.Top }, [],
            new Shelves { First = AboveFirst + BoardHeight, Apart = UnitItem.CardHeight + Apart }).Pad(Side, AboveFirst, Side, 40);
        var scroll = Ui.Scroll(cards);
        return scroll.With(new UnitShelf { unitFilter = UnitFilter.Bar(traits, withRarities: true), unitList = new UnitItemList { scroll = scroll, prefab = new(static () => UnitItem.Card()) }, cards = cards });
    }

    /// <param name="chosen">What this shelf shows only, where another one has the usual filters.</param>
    public void Init(NavigationLayerData navigationData, FilterList? chosen = null)
    {
        if (navigationData is UnitListMenuData wishes)
        {
            (unitListMenuData, filters) = (wishes, chosen ?? wishes.filters);
            (callbackOnSelection, hideNonPossessed) = (wishes.callbackOnSelection, wishes.hideNonPossessed);
            unitFilter.Object.IsActive = !wishes.hideFilter;
            unitFilter.Restore(filters);
        }
        if (Object.IsActiveInTree) Redraw();
        else needsRedraw = true;
    }

    public void Redraw()
    {
        unitList.Clear();
        filteredUnitList.Clear();
        GameDataManager.Current!.InvalidateSortedPlayableUnitDataListOrder();
        unitList.ScrollValue = 1;
        foreach (var unit in Sort()) AddCard(unit);
        needsRedraw = false;
        ShowCards();
    }

    IReadOnlyList<PlayableUnitData> Sort() => GameDataManager.Current!.GetSortedPlayableUnitDataList(orders, filters, maskChange: true);

    void AddCard(PlayableUnitData unit)
    {
        var config = UserInfo.Get()!.GetUnitManager().GetUnitConfig(unit);
        // Whoever has no trade stands with the toys.
        var traits = unit.traitMask == 0 ? GameConstants.UNITS_CLASS_TRAITS : unit.traitMask;
        if ((traits & unitFilter.traitEnumRestrictions) == 0 || config is null && (hideNonPossessed || unit.hideInUnitList)) return;
        filteredUnitList.Add(unit);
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
        Redraw();
    }

    public void OnUnitItemClick(PlayableUnitConfig? unitConfig, PlayableUnitData unitData)
    {
        if (callbackOnSelection is null)
        {
            // At home the page knows by itself who stands beside the toy, also behind a filter.
            if (unitListMenuData is ShooterUnitListMenuData) MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(unitConfig, unitData, [.. filteredUnitList]));
            else UnitList.OpenUnitDetail(unitConfig, unitData);
            return;
        }
        callbackOnSelection(unitConfig, unitData);
        SceneFieldManager.GetInstance()!.NavigationGoBack();
    }

    /// <summary>Listens from the beginning: a list built anew beneath other menus starts only once it is seen.</summary>
    protected override void OnCreated() => this.Hears<Notification>(changes, OnChanged);

    protected override void OnStarted() => unitFilter.Init(FilterChange);

    protected override void OnEnabled()
    {
        unitList.Scroll = (FtueManager.GetInstance()?.isComplete == true || UserHelper.IsFtueFinished()) && TutorialStepHelper.GetInstance()?.IsStepRunning != true;
        if (needsRedraw)
        {
            Redraw();
            return;
        }
        // The page of a toy has looked along the whole shelf; the header counts those who stand here.
        Sort();
        if (reveal is not null) ShowCards();
    }

    void OnChanged(Notification notification) => needsRedraw |= notification is not ItemUpdateNotification item || item.itemType == ItemType.SHARD;
}
