using System.Collections;

namespace TinAndThread;

/// <summary>How everybody is, and the cup of tea that helps.</summary>
public sealed class CastlePotionPopup : BasePopup
{
    /// <param name="unitInventoryPosition">Where the list stood before a visit to one of the toys.</param>
    public sealed class NavigationData(MenuCastle sourceMenu, float unitInventoryPosition = Top) : NavigationLayerData(SceneType.MENU, ScreenType.CASTLE_POTION_POPUP)
    {
        public MenuCastle sourceMenu = sourceMenu;
        public float unitInventoryPosition = unitInventoryPosition;
    }

    const float Top = 1;

    const int Across = 8;
    const float Tile = 112, RowsInSight = 3.4f, durationAnimRegen = 0.9f, waitingTimeBeforeClose = 0.6f;

    UnitMiniItemList unitList = null!;
    GridLayout grid = null!;
    LoadedImage potion = null!;
    Label potionNumber = null!, timerText = null!;
    Button drinkButton = null!;
    UiTimer freePotionTimer = null!;
    readonly List<PlayableUnitConfig> units = [];
    MenuCastle sourceMenu = null!;
    CastleData castleData = null!;
    AccountCastle run = null!;
    bool isDrinking;

    /// <summary>Pours the free cups of an event, for whoever watches his film.</summary>
    AdsPotion? adPotion;

    bool IsFree => castleData.freeRegenTimer > 0 && run.IsFreePotionReady;
    long Held => castleData.regenUnitsItemData?.GetQuantity() ?? 0;
    bool IsUnitFullHP => units.TrueForAll(static unit => unit.startingHpPercentage >= 100);

    [Screen(ScreenType.CASTLE_POTION_POPUP)]
    static SceneObject Template() => Ui.For<CastlePotionPopup>(popup =>
    {
        popup.grid = Ui.Grid(Across, new(Tile, Tile), 18).Aligned(Align.TopLeft).Pad(6, 10, 6, 16);
        var list = Ui.Scroll(popup.grid);
        popup.unitList = new UnitMiniItemList { scroll = list, prefab = new(static () => UnitMiniItem.Tile(Tile, showsHealth: true)) };
        popup.potion = LoadedImage.Icon(110, 110);
        popup.timerText = Ui.Text("", Style.PaperNote);
        var clock = Ui.Row(8, Ui.Icon("mark-clock", 38), popup.timerText);
        popup.freePotionTimer = clock.With(new UiTimer { timerText = popup.timerText, container = clock });
        return Ui.Popup("CASTLE_TEA", 1160, Ui.Column(24,
            list,
            Ui.Piece(Kit.Card, Ui.Row(28,
                Ui.Layers(popup.potion, (popup.potionNumber = Ui.Text("", Style.Picture.Sized(34))).At(Align.BottomRight, 6, 4)).Size(110, 110),
                Ui.Column(6, Ui.Paragraph("CASTLE_TEA_DESC", Style.Paper.Sized(27)), clock).Wide(),
                popup.drinkButton = Ui.Button("CASTLE_DRINK", Look.Go, popup.DrinkButton, "mark-sponsor", 108).Width(320)).Pad(28, 18, 28, 28))), close: popup.OnReturnButton).Object;
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        sourceMenu = ((NavigationData)navigationData).sourceMenu;
        (castleData, run) = (sourceMenu.MapView.Castle, sourceMenu.MapView.Run);
        adPotion = UserInfo.Get()!.VipManager.IsBypassed(VipLevel.AdsBypass.HERO_POTION) ? null : (sourceMenu.CurrentEvent as HeroEventData)?.adPotion;
        if (adPotion is not null) AdsManager.GetInstance()?.Load(adPotion.GetIdForCurrentPlatform());
        potion.LoadIcon(castleData.regenUnitsItemData?.iconRef);
        IBoostConfig boosts = (IBoostConfig?)sourceMenu.CurrentEvent ?? castleData;
        foreach (var unit in UserInfo.Get()!.GetUnitManager().Toys.OrderByDescending(static unit => unit.GetPower()))
        {
            unit.startingHpPercentage = run.GetUnitHp(unit.unitData!.internalId);
            unit.Boosted = boosts.IsUnitBoosted(unit.unitData, 0);
            unitList.Create().Init(unit, selected: false, () => SelectUnit(unit));
            units.Add(unit);
        }
        unitList.scroll.Height((Tile + 18) * Math.Clamp((units.Count + Across - 1) / Across, 1, RowsInSight) + 10);
        drinkButton.Refused += DrinkButton;
        NullCheck.SetActive(freePotionTimer.Container, castleData.freeRegenTimer > 0);
        Repeat(0, 1, UpdateTimer);
    }

    public override void SecondInit()
    {
        base.SecondInit();
        unitList.RebuildLayout();
        unitList.ScrollValue = ((NavigationData)data!).unitInventoryPosition;
    }

    /// <summary>Leafs through all toys from that one on. Then the tea is still warm.</summary>
    void SelectUnit(PlayableUnitConfig unit)
    {
        if (isDrinking) return;
        sourceMenu.ReopenUnitInventoryOnEnable(unitList.ScrollValue);
        Close();
        MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(unit, customUnitList: [.. units.Select(static listed => listed.unitData!)]));
    }

    public void DrinkButton()
    {
        if (isDrinking) return;
        if (IsUnitFullHP) Notify("CASTLE_ALL_WHOLE");
        else if (!IsFree && Held == 0) Notify("CASTLE_NO_POTION");
        else if (!IsFree || adPotion is null) Drink();
        else if (AdsManager.GetInstance() is { IsAdPlaying: false } ads) ads.ShowRewarded(adPotion.GetTrackingName(), adPotion.GetIdForCurrentPlatform(), null, OnWatched);
    }

    void OnWatched(AdsShowCompletionState state)
    {
        if (this.Exists() && state.IsEarned()) Drink(adWatched: true);
    }

    void Drink(bool adWatched = false) => CastleNetworkHelper.UsePotion(new() { castleId = run.castleId }, result =>
    {
        if (result?.GetResponse<CastlePotionResponse>() is not { } response)
        {
            Notify(result?.error ?? "ACTION_NOT_AVAILABLE");
            return;
        }
        new CastlePotionTransactionData("Castle_Potion_Transaction", response).RecordEvent();
        if (adWatched) AddOnPostCloseCallback(() => NotificationManager.GetInstance()?.Notify(new AdWatchedNotification(EventAdType.POTION, response.loots), forced: true));
        if (!this.Exists()) return;
        // The foes drank, too.
        sourceMenu.MapView.CreateFloor();
        sourceMenu.Refresh();
        StartRoutine(MakeChanges());
    });

    /// <summary>Everybody's bar rises; who fell gets up.</summary>
    IEnumerator MakeChanges()
    {
        isDrinking = true;
        for (var i = 0; i < units.Count; i++)
        {
            units[i].startingHpPercentage = run.GetUnitHp(units[i].unitData!.internalId);
            unitList[i].GetUpdater<UnitMiniItem.HPUpdater>()!.RegenUnit(units[i], durationAnimRegen);
        }
        UpdateTimer();
        yield return Wait.Seconds(durationAnimRegen + waitingTimeBeforeClose);
        Close();
    }

    void UpdateTimer()
    {
        potionNumber.Text = $"{Held}";
        drinkButton.IsInteractable = !isDrinking && !IsUnitFullHP && (IsFree || Held > 0);
        drinkButton.Icon!.Object.IsActive = IsFree && adPotion is not null;
        drinkButton.Label!.Key = IsFree ? "CASTLE_DRINK_FREE" : "CASTLE_DRINK";
        freePotionTimer.UpdateTimer(IsFree ? TextProvider.GetText("CASTLE_POTION_READY") : TimeSyncManager.GetTimeString(run.freePotionRefreshTime - TimeSyncManager.GetCurrentServerTime(), upRounded: true) ?? "");
    }

    /// <summary>Wounds of the castle are seen nowhere else.</summary>
    protected override void OnDestroyed()
    {
        foreach (var unit in units) unit.ResetBattleSpecificConfig();
    }
}
