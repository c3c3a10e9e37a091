/*
 * Shows the battles of one mining event as a row of tunnels and starts a dig or a quick fight in
 * the one in the middle. Init registers the region, makes the entries and then scrolls to a
 * target; that order matters, as the scroll needs the entries and uses up the mark of a fresh win
 * that they are drawn by. After a first win the next tunnel is drawn locked, scrolled to and only
 * then opened. OnIndexChange brings both buttons in line with the chosen tunnel, on a move, on the
 * timer and after the reveal.
 */
namespace TinAndThread;

/// <summary>A mine: its tunnels side by side, each deeper than the one before. Every dig takes a ticket.</summary>
public sealed partial class MenuMiningEvent : BaseMenu
{
    /// <summary>
    /// Handed to the carousel as its inverse, 1 / 1.5 or about 0.67, so a larger number makes the
    /// move slower.
    /// </summary>
    const float RevealTime = 1.5f;

    readonly List<MiningEventBattleEntry> entries = [];
    MiningEventData eventData = null!;
    int targetEntryIndex = -1;

    static BattleHistoryManager History => UserInfo.Get()!.GetBattleHistoryManager();
    /// <summary>
    /// Only valid while the carousel's index lies within the battles; OnIndexChange checks that
    /// before it reads this.
    /// </summary>
    BattleData CurrentBattleData => eventData.Battles[carouselView.CurrentId]!;

    /// <summary>The player has just won a tunnel for the first time, and the next one is about to open.</summary>
    bool IsNewBattle => History.lastBeatenBattle is { } last && last.regionDataId == eventData.Region.internalId
        && last.internalId != eventData.Region.EndBattleId && History.IsLastBeatenBattleFirstTime(BattleModeEnum.FARMING);

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var entry = (MiningEventNavigationData)navigationData;
        eventData = entry.miningEventData;
        History.RegisterRegion(eventData.Region);
        carouselView.OnIndexChange += OnIndexChange;
        InitBattleEntries();
        // Asked for once, not on every way back to this screen.
        var target = entry.targetBattleId;
        (entry.targetBattleId, var justStarted, entry.justStarted) = (-1, entry.justStarted, false);
        InitScroll(target);
        EventMenuInterrupt.Watch(this, eventData, justStarted);
    }

    /// <summary>Tickets are bought elsewhere, and come by themselves at night.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Repeat(0, 1, OnIndexChange);
    }

    public override void InitHeader()
    {
        EventItemComponent.Event = eventData;
        base.InitHeader();
        headerInstance?.SetTitle(eventData.TitleKey);
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup)
    {
        if (isPopup || CurrencyIncrementManager.GetInstance() is not { } gains) return false;
        // Only gains from these two sources are counted up here. Others are dropped from the
        // manager, so they do not wait for a later call.
        if (gains.GetLatestIncrementSource() is ReceivableSourceEnum.SOURCE_PLAYER_EVENT or ReceivableSourceEnum.INSTANT_REPLAY) return true;
        gains.ResetIncrements();
        return false;
    }

    void InitBattleEntries()
    {
        // Read before InitScroll, which clears lastBeatenBattle and so makes IsNewBattle false.
        var isRevealing = IsNewBattle;
        for (var i = 0; i < eventData.Battles.Count; i++)
        {
            var battle = eventData.Battles[i]!;
            var isKnown = History.GetBattleHistorySummary(battle) is not null;
            // A tunnel that is unlocked is still drawn locked if it has no history while a win is
            // being revealed. After a first win in the third tunnel, the fourth starts out locked
            // and opens when the scroll gets there. Each entry also gets the banner index of the
            // one before it, the first gets -1.
            entries.Add(MiningEventBattleEntry.Make(i, battle, eventData, isLocked: !History.CheckUnlockedBattle(battle) || isRevealing && !isKnown, entries.LastOrDefault()?.BannerIndex ?? -1, carouselView.GoToSmooth));
            strip.Add(entries[i].Object);
        }
        carouselView.Reset();
    }

    void InitScroll(int targetBattleId)
    {
        if (entries.Count == 0) return;
        // FindIndex gives -1 when no battle has the id asked for; the next battle to play is then
        // taken instead.
        targetEntryIndex = eventData.Battles.FindIndex(battle => battle!.internalId == targetBattleId);
        if (targetEntryIndex < 0) targetEntryIndex = History.GetNextBattleIndex(eventData.Region);
        // The reveal starts from the tunnel before the target, and the first tunnel has none
        // before it.
        if (!IsNewBattle || targetEntryIndex == 0)
        {
            carouselView.GoTo(targetEntryIndex);
            return;
        }
        // Uses up the win, so the reveal is not played again when the menu is next opened.
        History.lastBeatenBattle = null;
        carouselView.GoTo(targetEntryIndex - 1);
        // Listens before the move is started, so its end cannot be missed.
        carouselView.OnMoveEnded += OnUnlockBattle;
        // Slowly off, slowly there.
        carouselView.GoToSmoothWithEnding(targetEntryIndex, static time => time * time * (3 - 2 * time) - time, 1, 1 / RevealTime);
    }

    void OnUnlockBattle()
    {
        // Stops listening at once: later moves by the player end here too and must not open the
        // target again.
        carouselView.OnMoveEnded -= OnUnlockBattle;
        entries[targetEntryIndex].DeActivateLockedBackground();
        OnIndexChange();
    }

    /// <summary>To be called again whenever what the player has may have changed.</summary>
    void OnIndexChange()
    {
        // With no entries, any index fails this check, so the timer may call in before there is
        // something to show.
        if (carouselView.CurrentId < 0 || carouselView.CurrentId >= entries.Count) return;
        var battle = CurrentBattleData;
        var isOpen = History.CheckUnlockedBattle(battle);
        cost.ButtonUpdateUI(battle.costs, isOpen ? null : TextProvider.GetText("MINING_BATTLE_START_LOCKED_ERROR_MESSAGE"));
        // Hidden for a locked tunnel and for a battle without an instant mode.
        instantFight.Object.IsActive = isOpen && battle.GetInstantModeConfig() is not null;
        // A missing history fails the pattern just as too few stars do; both block the button with
        // the same text.
        instantFight.ButtonUpdateUI(battle.costs, History.GetBattleHistorySummary(battle) is { star: >= BattleStars.Most } ? null : TextProvider.GetText("MINE_QUICK_LOCKED"));
    }

    void OnBattleButton()
    {
        // Asks again at the click whether the battle can start, whatever the button shows.
        if (History.CanStart(CurrentBattleData)) MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(CurrentBattleData, eventData));
    }

    /// <summary>
    /// The number of tickets is read at the click, and OnIndexChange goes along as the callback so
    /// the buttons here can follow what was spent.
    /// </summary>
    void OnInstantFightButton() =>
        PopupManager.OpenPopup(new MiningInstantFightData(CurrentBattleData, eventData.TryResource.GetQuantity(), OnIndexChange));
}
