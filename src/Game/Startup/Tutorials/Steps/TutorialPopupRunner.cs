namespace TinAndThread;

/// <summary>The terms of the game, or the news that something has opened.</summary>
public sealed class TutorialPopupRunner : TutorialStepRunner
{
    const float SkipDelay = 0.1f;

    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        var popup = (TutorialPopupStepData)stepData;
        if (popup.popupType == TutorialPopupType.TERMS) TutorialStepHelper.GetInstance()!.WaitForPopupClose(ShowTerms);
        else if (SceneFieldManager.GetInstance()!.GetCurrentMenu<Homepage>() is null) TutorialStepHelper.GetInstance()!.EndDelay(SkipDelay);
        else if (popup.popupType == TutorialPopupType.UNLOCK)
            PopupManager.OpenPopup(new UnlockPopupNavigationData(popup.unlockTitle, popup.unlockPrefab), betweenInit: opened => opened.AddOnPostCloseCallback(End));
        else if (popup.popupType == TutorialPopupType.RATING_POPUP)
        {
            if (RatingPopup.IsDue && RatingPopup.Ask() is { } rating) rating.AddOnPostCloseCallback(End);
            else TutorialStepHelper.GetInstance()!.EndDelay(SkipDelay);
        }
        else GiveUp($"there is no popup {popup.popupType}.");
    }

    void ShowTerms()
    {
        var scenes = SceneFieldManager.GetInstance()!;
        scenes.ClearHistory();
        scenes.AddHistory(new NavigationLayerData(SceneType.SPLASH, ScreenType.NOTHING));
        if (UserHelper.GetFTUEValidateTerms() == 1 || UserHelper.GetSessionProvider() != "") End();
        else PopupManager.OpenPopup(new NavigationLayerData(SceneType.SPLASH, ScreenType.TERM_POPUP), betweenInit: opened => ((TermsPopup)opened).AddLeaveListener(End));
    }
}
