/*
 * Runs the popup through two faces, chosen by inRefresh: fights to buy, or a countdown with a
 * price for new ones. Init takes the request and picks the first face, and a repeating check then
 * redraws it or goes back to the fights once some are there again. Fight and Refresh each send one
 * request and set isWaiting until its answer comes, which holds back the timer and further clicks.
 * The answer decides whether the popup stays, changes its face or closes.
 */
namespace TinAndThread;

/// <summary>Offers the rewards of a battle that was won well without a fight. When none are left today it sells the day anew, where it can.</summary>
public partial class InstantReplayPopup : BasePopup
{
    protected InstantFightData asked = null!;
    bool inRefresh, isWaiting;

    /// <summary>The fights of the day can be bought anew.</summary>
    protected virtual bool CanBeRefresh => true;
    protected virtual long GetRemainingFights() => InstantFightNetworkHelper.GetRemainingFights(asked.data);

    /// <summary>The event has ended since the popup was opened.</summary>
    bool HasEnded => asked.energyEvent?.IsCurrentGameplayRunning() == false;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        asked = (InstantFightData)navigationData;
        title.Text = asked.data.GetNameLoca();
        // The first face follows the count the opener passed in; later changes go by
        // GetRemainingFights.
        inRefresh = CanBeRefresh && asked.remaining < 1;
        Show();
        Repeat(1, 1, EverySecond);
    }

    void Show()
    {
        var remaining = GetRemainingFights();
        (fights.IsActive, refresh.IsActive) = (!inRefresh, inRefresh);
        // Must come before the loop, which uses the text written here as the reason on blocked
        // buttons.
        SetRemaining(remaining);
        var offered = asked.data.GetInstantModeConfig()?.numInstantFightPossible ?? [];
        for (var i = 0; i < buttons.Count; i++)
        {
            buttons[i].Object.IsActive = i < offered.Count;
            // With 4 fights left and 1, 5 and 10 offered, only the first button is free; the
            // others show how many are left.
            if (i < offered.Count) buttons[i].Init(asked.data, offered[i], offered[i] > remaining ? remainingText.Text : null, asked.energyEvent);
        }
        if (!inRefresh) return;
        ShowTime();
        // Without a price there is nothing to sell: only the countdown stays.
        if (InstantFightNetworkHelper.GetRefreshPrice(asked.data) is { Count: > 0 } price) refreshButton.ButtonUpdateUI(price);
        else refreshButton.Object.IsActive = false;
    }

    /// <summary>A new day brings new fights.</summary>
    void EverySecond()
    {
        // An answer on its way may change the count, so the face is left alone until it is there.
        if (isWaiting) return;
        if (inRefresh && GetRemainingFights() > 0) SwitchTo(refresh: false);
        else Show();
    }

    void SwitchTo(bool refresh)
    {
        inRefresh = refresh;
        Unsettle();
        Show();
    }

    void ShowTime()
    {
        // With an interval of 24 hours and a start 20 hours ago, this shows 04:00:00. Below zero
        // it is held at 0, since this format writes no minus sign and 5 seconds too late would
        // read as 5 seconds left.
        var left = TimeSyncManager.GetServerMirrorStartTime() + GameConstants.mirrorModeRefreshInterval * TimeUnit.HOUR_IN_MS - TimeSyncManager.GetCurrentServerTime();
        time.Text = TimeSpan.FromMilliseconds(Math.Max(0, left)).ToString(@"hh\:mm\:ss");
    }

    /// <summary>Whatever the answer is, the buttons can be used again after it.</summary>
    void Fight(int number)
    {
        // TellEnd stands last because it does more than test: it gives a notice and closes the
        // popup. The checks before it keep that from happening while a request is out.
        if (!IsSettled || isWaiting || TellEnd()) return;
        isWaiting = true;
        InstantFightNetworkHelper.Fight(new() { battleId = asked.data.internalId, countReplayId = number }, answer =>
        {
            isWaiting = false;
            asked.refreshCallback?.Invoke();
            if (answer?.GetResponse<InstantFightRequestResponse>() is not { } response || answer.error is not null)
            {
                PopupManager.NotifyUserLoca(answer?.error ?? "ACTION_NOT_AVAILABLE");
                Show();
                return;
            }
            new InstantReplayTransactionData(InstantReplayTransactionData.Fight, response, asked.data).RecordEvent();
            // The count is read after the answer: with fights left the popup stays, with none it
            // turns to the sale or, where nothing can be sold, closes. The rewards open in each
            // case.
            if (GetRemainingFights() > 0) Show();
            else if (CanBeRefresh) SwitchTo(refresh: true);
            else Close();
            var rewards = new ResultRewardsData(SceneType.MENU, ScreenType.INSTANT_FIGHT_RESULT_POPUP, response.loots, ReceivableSourceEnum.INSTANT_REPLAY);
            PopupManager.OpenPopup(rewards, betweenInit: popup => popup.AddOnCloseCallback(() => Header.GetInstance()?.IncrementCurrencies()));
        });
    }

    void Refresh()
    {
        // Looks for a new day before anything is paid. If fights have come back, this clears
        // inRefresh and the next line returns without a purchase.
        EverySecond();
        if (!inRefresh || !IsSettled || isWaiting || TellEnd()) return;
        isWaiting = true;
        InstantFightNetworkHelper.Refresh(new(asked.data.internalId), answer =>
        {
            isWaiting = false;
            asked.refreshCallback?.Invoke();
            Header.GetInstance()?.IncrementCurrencies();
            if (answer?.GetResponse<BaseLootResponse>() is { } response) new InstantReplayTransactionData(InstantReplayTransactionData.Refresh, response, asked.data).RecordEvent();
            // After an error the face stays as it was, so the player can try again.
            if (answer?.error is { } reason) PopupManager.NotifyUserLoca(reason);
            else if (asked.instantAfterRefresh) SwitchTo(refresh: false);
            else Close();
        });
    }

    bool TellEnd()
    {
        // Without an energy event HasEnded is false, so such fights are not stopped here.
        if (!HasEnded) return false;
        PopupManager.NotifyUserLoca("RETRY_NOT_AVAILABLE");
        Close();
        return true;
    }
}
