namespace TinAndThread;

/// <summary>What the player hears when a sponsor's card is over.</summary>
public static class AdOutcome
{
    /// <summary>Who left early gets nothing; a card that failed is not the player's fault.</summary>
    public static bool IsEarned(this AdsShowCompletionState state)
    {
        if (state == AdsShowCompletionState.SKIPPED)
        {
            GenericErrorPopup.ShowError("ADS_ERROR_TITLE", "ADS_ERROR_SKIPPED");
            return false;
        }
        if (state == AdsShowCompletionState.UNKNOWN)
        {
            Log.Warning("The ad did not finish due to an error.");
            PopupManager.NotifyUserLoca("NO_AD_ERROR");
        }
        return true;
    }
}
