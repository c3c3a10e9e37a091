using System.Collections;

namespace TinAndThread;

/// <summary>The climb of the week. It begins when the player first comes, and leads home when the gates close.</summary>
public partial class MenuCastle : BaseMenu
{
    protected readonly ResultScreenIncrement increment = new([ReceivableSourceEnum.CASTLE_CHEST, ReceivableSourceEnum.PLAYER_LEVEL_REWARD], true, [ScreenType.SHOP_RESULT_POPUP, ScreenType.LEVEL_UP_POPUP]);
    bool resetPopupAlreadyOpened, hasWelcomed, shouldReopenUnitInventory;
    float unitInventoryPosition;

    public CastleMapView MapView { get; private set; } = null!;

    /// <summary>The event around the castle; none for the one of the week.</summary>
    public virtual EventData? CurrentEvent => null;
    public virtual bool UserCanInteractWithCastle => true;
    public override bool CanInteract => MapView.UserCanInteract;
    public override bool CanOpenHeaderPopup => MapView.UserCanInteract;
    public override bool IsReadyForDisplay => MapView.IsReady || !IsOpen;

    protected static CastleHistoryManager Castles => UserInfo.Get()!.GetCastleHistoryManager();
    static bool IsOpen => Castles.castles.GetValueOrDefault(Castles.GetCurrentCastleId())?.IsActiveAndRunning() == true;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        TakeCastle();
        EnterCastle();
        MapView.CreateFloor();
        Refresh();
        FollowStall(stall);
    }

    public override void InitHeader()
    {
        TakeCastle();
        base.InitHeader();
    }

    /// <summary>Next door another castle may have been played meanwhile.</summary>
    void TakeCastle()
    {
        var ball = CurrentEvent as HeroEventData;
        Castles.SetCurrentCastleId(ball?.castleData.internalId ?? GameDataManager.Current!.GetCastleId());
        Castles.SetCastleType(ball is null ? CastleType.NORMAL : CastleType.EVENT);
        title = ball?.EventName ?? GameDataManager.Current!.GetRegistryCastleData().Get(Castles.GetCurrentCastleId())?.castleName ?? "HOME_CASTLE";
    }

    /// <summary>What the castle's own coins buy.</summary>
    protected virtual void FollowStall(OpenShopButton stall)
    {
        // Between two castles there is nothing to pay with.
        if (!IsOpen) stall.Object.IsActive = false;
        else if (MapView.Castle.gachaCoins is { } goods) stall.Follow(GameDataManager.Current!.shopMenuList.IndexOf(ShopManager.GetMenuShopBySectionId(goods.internalId)!), "CASTLE_STALL");
    }

    protected virtual void EnterCastle()
    {
        var castleId = GameDataManager.Current!.GetCastleId();
        Castles.StartCastle(castleId, static () => { });
        // Its rooms were drawn on entering, perhaps by the home page: what was seen once stays.
        if (Castles.castles.GetValueOrDefault(castleId) is { HasBegun: false }) User.GetInstance()!.SaveLocally();
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => currentScreen == ScreenType.PROMO_POPUP || increment.ShouldIncrement(currentScreen, isPopup);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.Hears([Notification.Type.CASTLE_UPDATE], VerifyReset);
        // Also after a visit to the toys, who may have grown, and to the shop, which sells tea.
        if (data is not null)
        {
            MapView.CreateFloor();
            Refresh();
        }
        if (shouldReopenUnitInventory && IsOpen) PopupManager.OpenPopup(new CastlePotionPopup.NavigationData(this, unitInventoryPosition));
        shouldReopenUnitInventory = false;
        StartRoutine(Welcome());
        Repeat(1, 1, () =>
        {
            if (MapView.Run is { } run) ShowSupplies(run, MapView.Castle);
        });
    }

    /// <summary>What has to be done first is offered as soon as the curtain is open.</summary>
    IEnumerator Welcome()
    {
        while (SceneFieldManager.GetInstance()!.IsFadingInOrActive || !IsReadyForDisplay) yield return null;
        VerifyReset();
        if (!IsOpen || hasWelcomed) yield break;
        hasWelcomed = true;
        if (MapView.Run.chooseOneBlessingList.Count > 0) MapView.ChooseBlessingPopup();
        else MapView.CheckForEndOfEvent();
    }

    /// <summary>Nobody leaves between two rooms: the gift of the next one is still to be seen.</summary>
    public override void Back()
    {
        if (MapView.UserCanInteract || !IsOpen) base.Back();
    }

    /// <summary>To another page: not from between two rooms, either.</summary>
    public void GoTo(NavigationLayerData page)
    {
        if (CanInteract) MenuLoader.GetInstance()!.OpenMenu(page);
    }

    /// <summary>A castle that has closed lets nobody stay.</summary>
    public virtual void VerifyReset()
    {
        if (IsOpen || resetPopupAlreadyOpened || !IsRunning) return;
        resetPopupAlreadyOpened = true;
        var word = GenericErrorPopup.ShowError("CASTLE_RESET_TITLE", "CASTLE_ENDING");
        word?.AddOnPostCloseCallback(() => StartRoutine(GoHome()));
    }

    static IEnumerator GoHome()
    {
        yield return null;
        SceneFieldManager.GetInstance()?.ClearNavigationReplacer();
        SceneFieldManager.GetInstance()!.ForceBackMenu(ScreenType.HOME, needTransition: true);
    }

    public void OnBlessingInventoryButton()
    {
        if (MapView.UserCanInteract) PopupManager.OpenPopup(new BlessingListPopup.NavigationData(MapView.Run.blessingList, CurrentEvent));
    }

    public void OnPotionButton()
    {
        if (MapView.UserCanInteract && UserCanInteractWithCastle) PopupManager.OpenPopup(new CastlePotionPopup.NavigationData(this));
        else PopupManager.NotifyUserLoca("PREVENT_POTION_USE");
    }

    /// <summary>The player looks at one of the toys from there, and comes back to it.</summary>
    public void ReopenUnitInventoryOnEnable(float position) => (shouldReopenUnitInventory, unitInventoryPosition) = (true, position);

    /// <summary>Up the stairs, behind a short veil.</summary>
    public void ChangeFloor(Action change) => StartRoutine(Climb(change));

    IEnumerator Climb(Action change)
    {
        veil.Object.IsActive = true;
        yield return Tween.Value(0, 1, VeilTime, SetVeil).Of(Object);
        change();
        Refresh();
        while (!MapView.IsReady) yield return null;
        yield return Tween.Value(1, 0, VeilTime * 1.5f, SetVeil).Of(Object);
        veil.Object.IsActive = false;
    }

    void SetVeil(float opacity) => veil.OwnMaterial.Opacity = opacity;
}
