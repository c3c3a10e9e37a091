namespace TinAndThread;

/// <summary>A sponsor's card makes the toys gather twice as much for some hours.</summary>
public sealed partial class IdlePopup
{
    Label boostTimerText = null!;
    ProgressBar boostSlider = null!;
    Button adsButton = null!;
    SceneObject boostPart = null!;
    long boostEndTime;
    bool boost, boostAvailable = true;

    Image Boost()
    {
        boostTimerText = Ui.Text("", Style.PaperNote.Sized(26));
        boostSlider = Ui.Bar("orange", 0, isThin: true);
        adsButton = Ui.Button("IDLE_ADS_BUTTON", Look.Second, AdsButton, "mark-sponsor").Width(300);
        var promise = Ui.Text("IDLE_BOOST_TEXT", Style.Paper.Sized(28)).Shrinks();
        promise.Says("IDLE_BOOST_TEXT", $"{GameConstants.idleAdsBoostDurationInHours}");
        var part = Ui.Piece(Kit.Card, Ui.Row(24, Ui.Column(8, promise, boostTimerText, boostSlider).Wide(), adsButton).Pad(28, 18, 24, 26));
        boostPart = part.Object;
        return part;
    }

    /// <summary>Before that battle is won there are no boosts; -1 hides nothing.</summary>
    public void SetHideBattle(int battleId)
    {
        if (battleId != -1 && UserInfo.Get()?.GetBattleHistoryManager().IsBattleCompleted(battleId) != true) boostPart.IsActive = false;
    }

    void UpdateBoostEndTime()
    {
        var (left, beforeRenewal) = Idle.GetTimers();
        if (left <= 0)
        {
            SetBoost(false);
            boostAvailable = true;
            return;
        }
        SetBoost(true);
        boostEndTime = Idle.idleBoosts[^1].endTime;
        boostAvailable = beforeRenewal <= 0;
    }

    void SetBoost(bool runs)
    {
        if (boost == runs) return;
        boost = runs;
        InitRateDisplay();
    }

    void RefreshBoost()
    {
        UpdateBoostEndTime();
        var left = boost ? boostEndTime - TimeSyncManager.GetCurrentServerTime() : 0;
        boostTimerText.Text = boost ? TimeSyncManager.GetTimeString(left, upRounded: true) ?? "" : TextProvider.GetText("IDLE_NO_BOOST");
        boostSlider.Value = (float)left / (GameConstants.maxIdleBoostDuration * TimeUnit.HOUR_IN_MS);
        var isFree = Vip.IsBypassed(VipLevel.AdsBypass.IDLE);
        adsButton.Icon!.Object.IsActive = boostAvailable && !isFree;
        adsButton.Look = boostAvailable ? Look.Second : Look.Resting;
        adsButton.Label!.Text = boostAvailable ? TextProvider.GetText(isFree ? "FREE_AD" : "IDLE_ADS_BUTTON") : TimeSyncManager.GetTimeString(Idle.GetTimers().Item2, upRounded: true) ?? "";
    }

    public void AdsButton()
    {
        if (!canClickToClose) return;
        canClickToClose = false;
        if (!boostAvailable) ShowError("IDLE_BOOST_FULL_ERROR", canClickToClose: true);
        else if (Vip.IsBypassed(VipLevel.AdsBypass.IDLE)) AdFinished(AdsShowCompletionState.COMPLETED);
        else AdsManager.GetInstance()!.ShowRewarded(GameDataManager.Current!.IdleAdsTrackingName, GameDataManager.Current.IdleAdsPlacementId, null, AdFinished);
    }

    void AdFinished(AdsShowCompletionState state)
    {
        if (state == AdsShowCompletionState.SKIPPED)
        {
            ShowError("ADS_ERROR_SKIPPED");
            return;
        }
        IdleModeNetworkHelper.ActivateBoost(result =>
        {
            if (result is not { error: null, responseData: CollectIdleRewardsResponse response })
            {
                ShowError("ADS_ERROR_REWARDED");
                return;
            }
            if (state == AdsShowCompletionState.UNKNOWN)
            {
                Log.Warning("The ad did not finish due to an error.");
                PopupManager.NotifyUserLoca("NO_AD_ERROR");
            }
            UserInfo.Get()!.SetIdleManager(Idle);
            canClickToClose = true;
            NotificationManager.GetInstance()?.Notify(new AdWatchedNotification(EventAdType.IDLE, response.loots), forced: true);
            RefreshBoost();
        });
    }

    void ShowError(string text, bool canClickToClose = false)
    {
        var error = GenericErrorPopup.ShowError("ADS_ERROR_TITLE", text);
        error?.SetCanClickToClose(canClickToClose);
        if (error is null) GoOn();
        else error.AddOnPostCloseCallback(GoOn);

        void GoOn() => this.canClickToClose = true;
    }
}
