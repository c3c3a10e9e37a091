namespace TinAndThread;

public sealed class EnergyEventLayerData(IEnergyEvent eventData) : NavigationLayerData(SceneType.MENU, ScreenType.EVENT_POTION_POPUP)
{
    public IEnergyEvent eventData = eventData;
}

/// <summary>More energy for an event: out of a potion, for marbles, or from a sponsor. Whatever is used up says when it works again.</summary>
public sealed class EventPotionPopup : BasePopup
{
    const float CardWidth = 300;

    Label title = null!, nextTimer = null!, fullTimer = null!, held = null!, potionText = null!, refillText = null!, adText = null!;
    LoadedImage potionIcon = null!, energyIcon = null!, refillIcon = null!;

    /// <summary>How many potions to drink; there for whoever has several.</summary>
    TextSlider slider = null!;
    long potions;
    SceneObject potionCard = null!, refillCard = null!, adCard = null!;
    Button ad = null!;
    CostButton drink = null!, refill = null!;
    IEnergyEvent eventData = null!;
    bool isWaiting;

    EnergyConfig Energy => eventData.Energy;
    long Held => EventEnergy.Get(eventData);
    bool IsFull => Held >= Energy.Limit;
    bool IsWaived => eventData is EventData own && UserInfo.Get()!.GetEventHistoryManager().IsPatron(own) || UserInfo.Get()!.VipManager.IsBypassed(VipLevel.AdsBypass.SPECIAL_POTION);

    [Screen(ScreenType.EVENT_POTION_POPUP)]
    static EventPotionPopup Template() => Ui.For<EventPotionPopup>(popup =>
    {
        (popup.potionIcon, popup.energyIcon, popup.refillIcon) = (LoadedImage.Icon(150, 150), LoadedImage.Icon(84, 84), LoadedImage.Icon(150, 150));
        popup.drink = CostButton.Make("FAIR_DRINK", Look.Reward, popup.Drink, height: 80);
        popup.drink.customFreeState = true;
        popup.ad = Ui.Button("", Look.Second, popup.AdRefill, "mark-sponsor", 80);
        popup.refill = CostButton.Make(null, Look.Go, popup.Refill, height: 80);
        popup.slider = TextSlider.Make(948, marks: 0);
        var frame = Ui.Popup("ENERGY_POPUP_TITLE", 1080, Ui.Column(28,
            Ui.Piece(Kit.Chip, Ui.Row(16, popup.energyIcon, popup.held = Ui.Text("", Style.Title), Ui.Space(), popup.nextTimer = Ui.Text("", Style.Note), popup.fullTimer = Ui.Text("", Style.Note)).Pad(24, 6, 34, 6)).Height(100),
            Ui.Row(24,
                popup.potionCard = Card("orange", popup.potionIcon, "ENERGY_BY_POTION", popup.potionText = Note(), popup.drink),
                popup.refillCard = Card("blue", popup.refillIcon, "ENERGY_BY_MARBLES", popup.refillText = Note(), popup.refill),
                popup.adCard = Card("purple", Ui.Icon("mark-sponsor", 150), "ENERGY_BY_SPONSOR", popup.adText = Note(), popup.ad)).Aligned(Align.Centre),
            popup.slider.Object), close: popup.OnReturnButton);
        popup.title = ConfirmPopup.Ribbon(frame).Title;
        return frame;
    });

    static Label Note() => Ui.Paragraph("", Style.PaperNote.Sized(24)).Aligned(Align.Centre);

    static SceneObject Card(string colour, SceneObject picture, string title, Label note, SceneObject button) => Ui.Piece(Kit.Card, Ui.Column(12,
        Ui.Piece(Kit.Window(colour), Ui.Row(0, picture).Aligned(Align.Centre)).Height(180),
        Ui.Text(title, Style.Paper).Aligned(Align.Centre).Shrinks(),
        note.Height(68),
        button).Pad(16, 16, 16, 24)).Width(CardWidth).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        eventData = ((EnergyEventLayerData)navigationData).eventData;
        energyIcon.LoadIcon(Energy.Item.iconRef);
        if (Energy.Potion is { } potion)
        {
            potionIcon.LoadIcon(potion.iconRef);
            slider.AddOnValueChangedCallback(_ => ShowPotion());
        }
        var own = Energy.Config;
        title.Says(Own(own.CustomPopupTitleLoca, "ENERGY_POPUP_TITLE"), NameOf(Energy.Item));
        refillIcon.LoadIcon(own.BuyIcon);
        refillCard.IsActive = own.BuyIcon is not null;
        potionCard.IsActive = Energy.Potion is not null;
        slider.Object.IsActive = false;
        adCard.IsActive = eventData.RefillAd?.GetIdForCurrentPlatform() is { Length: > 0 };
        if (eventData.RefillAd is { } sponsor) AdsManager.GetInstance()?.Load(sponsor.GetIdForCurrentPlatform());
        Repeat(0, 1, Refresh);
    }

    /// <summary>Some events say it in their own words.</summary>
    static string Own(string custom, string usual) => custom == "" ? usual : custom;

    static string NameOf(ItemData? item) => item is null ? "" : TextProvider.GetText(item.nameLoca);

    void Refresh()
    {
        var now = TimeSyncManager.GetCurrentServerTime();
        held.Text = Energy.Limit < 1 ? $"{Held}" : $"{Held}/{Energy.Limit}";
        var next = EventEnergy.GetNextTime(eventData);
        if (next is null) nextTimer.Says("ENERGY_FULL");
        else ShowWait(nextTimer, Energy.Config.CustomNextEnergyLoca, "ENERGY_NEXT", next.Value - now);
        fullTimer.Object.IsActive = next is not null;
        if (EventEnergy.GetFullTime(eventData) is { } full) ShowWait(fullTimer, Energy.Config.CustomFullEnergyLoca, "ENERGY_FULL_IN", full - now);
        ShowPotion();
        ShowRefill(now);
        ShowSponsor();
    }

    /// <summary>An event's own words speak of its energy; the time stands behind them.</summary>
    void ShowWait(Label text, string custom, string usual, long time)
    {
        if (custom == "") text.Says(usual, Span(time));
        else text.Text = $"{TextProvider.GetText(custom, NameOf(Energy.Item))} {Span(time)}";
    }

    void ShowPotion()
    {
        if (Energy.Potion is not { } potion) return;
        if (potions != potion.GetQuantity())
        {
            potions = potion.GetQuantity();
            slider.Init(1, Math.Max(1, potions), potions);
        }
        slider.Object.IsActive = potions > 1;
        if (Energy.Config.CustomUsePotionLoca is { Length: > 0 } custom) potionText.Says(custom, NameOf(potion), $"{potion.conversion.amount}", NameOf(potion.conversion.item));
        else potionText.Says("ENERGY_POTIONS", $"{potions}", $"{potion.conversion.amount}");
        drink.ButtonUpdateUI(EnergyNetworkHelper.GetPriceOf(potion), potions > 0 ? null : TextProvider.GetText("NOT_ENOUGH_ITEM", NameOf(potion)));
        drink.Get<Button>()!.Label!.Text = TextProvider.GetText(potion.conversion.convertButtonLoca) + (potions > 1 ? $" ×{slider.Value}" : "");
    }

    void ShowRefill(long now)
    {
        var price = EnergyNetworkHelper.GetPrice(eventData);
        if (EnergyNetworkHelper.GetPriceEnd(eventData) is { } cheaper) refillText.Says("ENERGY_CHEAPER_IN", Span(cheaper - now));
        else refillText.Says(Own(Energy.Config.CustomPaidRefillLoca, "ENERGY_FILLS_UP"), NameOf(Energy.Potion), NameOf(price.FirstOrDefault()?.item), NameOf(Energy.Item));
        refill.ButtonUpdateUI(price, IsFull ? TextProvider.GetText("SEASONAL_REFILL_BUY_FULL") : null);
    }

    void ShowSponsor()
    {
        if (eventData.RefillAd is not { } sponsor) return;
        var cooldown = AdsNetworkHelper.GetCooldown(sponsor);
        adText.Says("ENERGY_GAIN", $"{sponsor.loots.Select(loot => loot.lootData).OfType<SimpleLootData>().Sum(loot => loot.quantity)}");
        ad.Look = IsFull || cooldown > 0 ? Look.Resting : Look.Second;
        ad.Icon!.Object.IsActive = !IsFull && cooldown <= 0 && !IsWaived;
        ad.Label!.Text = IsFull ? TextProvider.GetText("ENERGY_FULL") : cooldown > 0 ? Span(cooldown) : TextProvider.GetText(IsWaived ? "FREE_AD" : "ENERGY_WATCH");
    }

    static string Span(long milliseconds) => TimeSyncManager.GetCountdown(TimeSpan.FromMilliseconds(Math.Max(0, milliseconds)));

    /// <summary>Nothing can be refilled for an event that is over, or twice at once.</summary>
    bool MayRefill()
    {
        if (!IsSettled || isWaiting) return false;
        if (!eventData.IsEnding) return true;
        PopupManager.NotifyUserLoca("EVENT_IS_ALREADY_ENDED");
        return false;
    }

    void Drink()
    {
        if (MayRefill()) EnergyNetworkHelper.Drink(new() { eventId = eventData.GetInternalId(), quantity = (int)slider.Value }, OnAnswer);
    }

    void Refill()
    {
        if (MayRefill()) EnergyNetworkHelper.Refill(new() { eventId = eventData.GetInternalId() }, OnAnswer);
    }

    void OnAnswer(NetworkResult? answer)
    {
        if (answer?.error is { } reason) PopupManager.NotifyUserLoca(reason);
        else if (answer?.GetResponse<BaseLootResponse>() is { } response) Record(response);
        Header.GetInstance()?.IncrementCurrencies();
        Refresh();
    }

    void Record(BaseLootResponse response) => new InstantReplayTransactionData(InstantReplayTransactionData.Refresh, response, ModeByEventType(eventData.EventType)).RecordEvent();

    static BattleModeEnum ModeByEventType(GameEventType type) => type switch
    {
        GameEventType.HERO => BattleModeEnum.CASTLE,
        GameEventType.MINING => BattleModeEnum.FARMING,
        GameEventType.FACTION_TOWER => BattleModeEnum.FACTION_TOWER,
        GameEventType.PVP => BattleModeEnum.PVP_ARENA,
        _ => BattleModeEnum.SPECIAL,
    };

    void AdRefill()
    {
        if (!MayRefill()) return;
        var sponsor = eventData.RefillAd!;
        if (IsFull)
        {
            PopupManager.NotifyUserLoca("SEASONAL_REFILL_BUY_FULL");
            return;
        }
        if (AdsNetworkHelper.GetCooldown(sponsor) > 0)
        {
            PopupManager.NotifyUserLoca("ENERGY_SPONSOR_LATER");
            return;
        }
        isWaiting = true;
        if (IsWaived) OnWatched(AdsShowCompletionState.COMPLETED);
        else AdsManager.GetInstance()!.ShowRewarded(sponsor.GetTrackingName(), sponsor.GetIdForCurrentPlatform(), null, OnWatched);
    }

    /// <summary>Whatever became of the card, the popup can be used again.</summary>
    void OnWatched(AdsShowCompletionState state)
    {
        isWaiting = false;
        if (!state.IsEarned()) return;
        AdsNetworkHelper.RequestBoost(eventData.RefillAd!.internalId, response =>
        {
            Record(response);
            Header.GetInstance()?.IncrementCurrencies();
            NotificationManager.GetInstance()?.Notify(new AdWatchedNotification(EventAdType.REFILL, response.loots), forced: true);
            Close();
        }, () => PopupManager.NotifyUserLoca("ACTION_NOT_AVAILABLE"));
    }
}
