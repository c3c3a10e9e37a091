using System.Collections;

namespace TinAndThread;

/// <summary>One piece of gear: what it is good for, how to come by it, and who needs it.</summary>
public sealed partial class MenuGearOverview : BaseMenu
{
    /// <param name="unitConfig">Whose place was tapped.</param>
    /// <param name="gearSlotConfig">That place.</param>
    public sealed class NavigationData(PlayableUnitConfig unitConfig, GearSetData.SlotConfig gearSlotConfig) : NavigationLayerData(SceneType.MENU, ScreenType.GEAR_OVERVIEW)
    {
        public readonly PlayableUnitConfig unitConfig = unitConfig;
        public readonly GearSetData.SlotConfig gearSlotConfig = gearSlotConfig;
    }

    static readonly List<UnitSortingOrders> orders = [UnitSortingOrders.ORDER_BY_POWER_DESCENDING, UnitSortingOrders.ORDER_BY_INITIAL_STAR_DESCENDING];

    public UnitItemList unitList = null!;

    /// <summary>Seconds between two cards that appear.</summary>
    public float timeToWaitBetweenFadeIn = 0.1f;
    NavigationData navigationData = null!;
    bool firstDisplay = true;

    GearData Gear => navigationData.gearSlotConfig.gear!;
    PlayableUnitConfig Toy => navigationData.unitConfig;
    static UserInfo Player => UserInfo.Get()!;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        this.navigationData = (NavigationData)navigationData;
        ShowToy();
    }

    public override void InitHeader()
    {
        base.InitHeader();
        headerInstance?.SetTitle(Gear.nameLoca);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (navigationData is not null) UpdateDisplay();
    }

    protected override void OnDisabled() => firstDisplay = false;

    public void UpdateDisplay()
    {
        ShowPiece();
        unitList.Clear();
        foreach (var unit in WhoNeedsIt())
        {
            var card = unitList.Create();
            card.Init(Player.GetUnitManager().GetUnitConfig(unit), unit, null);
            card.RemoveBadge();
            card.Hide();
        }
        StartRoutine(unitList.ShowUnitItems(firstDisplay, firstDisplay ? timeToWaitBetweenFadeIn : 0));
    }

    /// <summary>The toy whose place was tapped comes first, whether it still needs the piece or not.</summary>
    IEnumerable<PlayableUnitData> WhoNeedsIt()
    {
        var data = GameDataManager.Current!;
        data.InvalidateSortedPlayableUnitDataListOrder();
        return data.GetSortedPlayableUnitDataList(orders, null, maskChange: true)
            .Where(unit => unit != Toy.unitData && !unit.hideInUnitList && unit.ContainsGearInSet(navigationData.gearSlotConfig)).Prepend(Toy.unitData!);
    }

    public void Equip() => UnitNetworkHelper.EquipGear(new EquipGearRequest(Toy.unitData!.internalId, Gear.internalId), result =>
    {
        if (Answer<GearResponse>(result, "GEAR_EQUIP_FAIL") is not { } response) return;
        new UnitTransactionData("Gear_Equip_Transaction", response.accountPlayerUnit, response).RecordEvent();
        ShowPiece();
        NotificationManager.GetInstance()?.Notify(new UnitConfigUpdateNotification(Toy.unitData.internalId, Notification.Type.UNIT_CONFIG_UPDATE), forced: true);
        ShowGain();
    });

    public void Craft() => Craft(Gear);

    void Craft(GearData piece) => UnitNetworkHelper.CraftGear(new CraftGearRequest(piece.internalId), result =>
    {
        if (Answer<BaseLootResponse>(result, "GEAR_CRAFT_FAIL") is not { } response) return;
        new BaseTransactionData("Gear_Craft_Transaction", response, "DEFAULT", null).RecordEvent();
        PopupManager.OpenPopup(new ResultRewardsData(SceneType.MENU, ScreenType.SHOP_RESULT_POPUP, response.loots, ReceivableSourceEnum.UNIT_DETAILS_SPENDING));
        ShowPiece();
    });

    /// <summary>Tells why there is none.</summary>
    static T? Answer<T>(NetworkResult? result, string title) where T : BaseLootResponse
    {
        var response = result?.GetResponse<T>();
        if (response is null) GenericErrorPopup.ShowError(title, result?.error ?? "");
        return response;
    }

    public void OnCantCraftButton() =>
        PopupManager.NotifyUserLoca(Gear.recipe.HasIngredients(Player.GetInventoryManager()) ? "GEAR_FUSE_ESSENCE_NOTIFICATION" : "GEAR_CRAFT_COMPONENT_NOTIFICATION");

    /// <summary>What can be sewn needn't be looked for, but has its price.</summary>
    void GetMore(GearData part, UISlot.SlotState state)
    {
        if (state != UISlot.SlotState.CRAFT_AVAILABLE) Find(part);
        else PopupManager.OpenPopup(new ConfirmPopupData(part.nameLoca, TextProvider.GetText("GEAR_CRAFT_PART", string.Join(", ", part.recipe.ingredients.Select(static piece => $"{piece.quantity} × {TextProvider.GetText(piece.gear.nameLoca)}"))),
            () => Craft(part), part.recipe.costs, confirmKey: "GEAR_CRAFT"));
    }

    /// <summary>Where the piece can be won or bought.</summary>
    void Find(GearData piece)
    {
        var wishes = new FindShortcutData(ScreenType.FIND_GEAR, piece.nameLoca, piece.iconRef, piece.shortcuts, piece.battleShortcutIds);
        wishes.path.AddRange([UnitList.Whole(), new UnitDetailMenuData(Toy), wishes]);
        MenuLoader.GetInstance()!.OpenMenu(wishes);
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => !isPopup;
}
