/*
 * Joins the player's battle history to the screens that can be opened from home. Init picks the
 * battle to offer by walking a chain of fallbacks, and StartBattle later sends the player towards
 * the one held in battleData. Enabling the page runs the account, profile and inbox checks and
 * starts one waiting routine, which acts only when the page can really be seen; disabling the page
 * stops it. The page also decides whether newly earned currency may be counted up here, judging by
 * its source and by the screen that was reported before.
 */
using System.Collections;

namespace TinAndThread;

/// <summary>The home page: the team on its shelf, all ways into the game, and the next battle.</summary>
public sealed partial class Homepage : MenuWithUnlockButtons
{
    public MenuSound comebackSound = new() { clip = new SoundReference("interface/open-soft") };
    const int OpensIdleBoost = 11;
    /// <summary>
    /// OnIdleButton passes this value on, so changing it affects that button only; callers of
    /// OpenIdlePopup that give no argument still get the constant.
    /// </summary>
    public int battleIdToUnlockIdleBoost = OpensIdleBoost;
    /// <summary>
    /// Written on each call of ShouldIncrementCurrency, even one that returns false, so it holds
    /// the screen of the call before.
    /// </summary>
    ScreenType previousScreen;
    /// <summary>
    /// Not null while the wait is running; OnEnabled relies on that to avoid starting a second one.
    /// </summary>
    Routine? waitSoundRoutine;
    BattleData? battleData;

    static UserInfo Player => UserInfo.Get()!;
    static BattleHistoryManager History => Player.GetBattleHistoryManager();

    public override bool IsReadyForDisplay => Player.GetDailyLoginManager() is not null;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        SelectBattle(FindNextBattle());
    }

    protected override void OnEnabled()
    {
        // The check is left out only when allowDLCUpdateCheck is set and a revision update is
        // known to be pending; without a DLCManager it runs.
        if (!allowDLCUpdateCheck || DLCManager.GetInstance()?.HasPendingDLCRevisionUpdate() != true) Player.GetDailyLoginManager().CheckUpdateAccount();
        RefreshPublicProfile();
        User.GetInstance()?.GetInbox().CheckUpdateStats();
        waitSoundRoutine ??= StartRoutine(WaitFadeToPlaySound());
        base.OnEnabled();
        ShowTeam();
    }

    /// <summary>At most once an hour.</summary>
    void RefreshPublicProfile()
    {
        if (UserGeneratedContentHelper.nextCheckUpdateTime > Clock.LocalNow) return;
        // Moved on before the upload starts, so another enabling within the hour returns early
        // however the upload ends.
        UserGeneratedContentHelper.nextCheckUpdateTime = Clock.LocalNow.AddHours(1);
        UserGeneratedContentHelper.UploadPublicProfile();
    }

    protected override void OnDisabled()
    {
        waitSoundRoutine?.Stop();
        // Without this reset the ??= in OnEnabled would keep the stopped routine, and the wait
        // would not start again.
        waitSoundRoutine = null;
    }

    IEnumerator WaitFadeToPlaySound()
    {
        while (!IsReadyForDisplay || SceneFieldManager.GetInstance()!.IsFadingInOrActive) yield return null;
        // Now he sees the page; it is also built under others, where the curtain stays closed.
        History.ForgetLastFight();
        // Silent when the level-up popup is next; with no interruption manager the comparison with
        // null is still unequal to true, so the sound plays.
        if (ScreenInterruptionManager.GetInstance()?.IsNext(ScreenInterruptionType.LEVEL_UP_POPUP) != true) SoundManager.GetInstance()?.PlayMenuSound(comebackSound);
        waitSoundRoutine = null;
    }

    /// <summary>At the root of all screens the back key asks whether to leave the game.</summary>
    public override void OnReturnButton()
    {
        var scenes = SceneFieldManager.GetInstance()!;
        if (AreActionsLocked) return;
        if (scenes.CanGoBack) base.OnReturnButton();
        else if (scenes.LastNavigationReplacer is not null)
            foreach (var entry in scenes.ReplacerNavigationScreen.ToArray()) MenuLoader.GetInstance()!.OpenMenu(entry);
        else GameManager.GetInstance()!.ShowQuitPopupIfSupported();
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup)
    {
        var before = previousScreen;
        previousScreen = currentScreen;
        // && binds before ||: a popup is refused unless the shop result came just before it, and a
        // missing manager refuses everything.
        if (isPopup && before != ScreenType.SHOP_RESULT_POPUP || CurrencyIncrementManager.GetInstance() is not { } increments) return false;
        switch (increments.GetLatestIncrementSource())
        {
            case ReceivableSourceEnum.BATTLE or ReceivableSourceEnum.PLAYER_LEVEL_REWARD or ReceivableSourceEnum.IDLE_MODE_REWARD or ReceivableSourceEnum.GIFT: return true;
            // Purchases count up only straight after their result popup: SHOP_RESULT_POPUP in one
            // call, then home in the next, gives true.
            case ReceivableSourceEnum.SHOP or ReceivableSourceEnum.IAP: return before == ScreenType.SHOP_RESULT_POPUP;
            case ReceivableSourceEnum.DAILY_LOGIN: return before == ScreenType.DAILY_LOGIN_POPUP;
            default:
                // Increments from other sources are discarded here, not kept for a later call.
                increments.ResetIncrements();
                return false;
        }
    }

    public void OnStoryMap() => MenuLoader.BasicMenuOpen(ScreenType.STORY_MAP);
    public void OnMenuEventButton() => MenuLoader.BasicMenuOpen(ScreenType.EVENTS);
    public void OnHeroesButton() => MenuLoader.GetInstance()!.OpenMenu(UnitList.Whole());

    /// <summary>To the first level that isn't won, or to the last one once more.</summary>
    public void OnHangar()
    {
        var levels = GameDataManager.Current!.GetBattleDataList().Values.Where(static battle => battle.IsShooter && History.CheckUnlockedBattle(battle)).OrderBy(static battle => battle.internalId).ToList();
        // With levels 1, 2 and 3 unlocked and 1 and 2 won, 3 opens; with all won, 3 opens again;
        // with none unlocked nothing happens.
        if ((levels.Find(static level => !History.IsBattleFinished(level)) ?? levels.LastOrDefault()) is { } level) MenuLoader.GetInstance()!.OpenMenu(new HangarMenuNavigationData(level, null));
    }

    public void OnIdleButton() => OpenIdlePopup(battleIdToUnlockIdleBoost);
    public static void OpenIdlePopup(int opensBoost = OpensIdleBoost) => PopupManager.OpenPopup<IdlePopup>(new NavigationLayerData(SceneType.MENU, ScreenType.IDLE_POPUP))?.SetHideBattle(opensBoost);
    public void OnSettingsButton() => MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
    public void OpenConcierge() => MenuLoader.BasicMenuOpen(ScreenType.CONCIERGE);

    protected override bool IsCurrentBattle(int battleId) => History.GetLastBeatenBattleId(GameDataManager.Current?.GetRegionList(BattleModeEnum.NORMAL)) == battleId;

    static RegionData Beanstalk => History.GetBeanstalk();

    /// <summary>Until the story map chooses: the first battle that is not won. When the story is over the way leads up the beanstalk.</summary>
    static BattleData? FindNextBattle()
    {
        if (GameDataManager.Current?.GetRegionList(BattleModeEnum.NORMAL) is not { } regions) return null;
        foreach (var region in regions.regionList) History.RegisterRegion(region);
        // Runs after every region is registered and before the progress is read, so that the
        // choice below rests on the recomputed unlocks.
        History.RecomputeLastUnlocks(BattleModeEnum.NORMAL, regions.regionList);
        var progress = History.GetBattleProgress<BattleProgress>(BattleModeEnum.NORMAL);
        // Tried in order: the unfinished story battle, the first unlocked and unwon beanstalk
        // battle, the best battle, then the first battle of the first region. The last step needs
        // a region list that isn't empty.
        return progress?.firstUnfinishedBattle ?? Beanstalk.GetBattleDatas().FirstOrDefault(static leaf => !History.IsBattleFinished(leaf!.internalId) && History.CheckUnlockedBattle(leaf)) ?? progress?.bestBattle ?? regions.regionList[0].GetBattleDatas().FirstOrDefault();
    }

    /// <summary>First the player sees whom he sends.</summary>
    public void StartBattle()
    {
        // Shooter battles go by way of the hangar, others by way of the team editor; with no
        // battle chosen the button does nothing.
        if (battleData is not null) RegionFilm.GoTo(battleData, battleData.IsShooter ? new HangarMenuNavigationData(battleData, null) : new EditTeamMenuData(battleData, null));
    }
}
