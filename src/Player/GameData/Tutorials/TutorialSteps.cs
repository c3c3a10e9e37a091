namespace TinAndThread;

public enum TutorialPopupType { RATING_POPUP, UNLOCK, TERMS }

public sealed class TutorialDialogStepData() : TutorialStepData(TutorialStepType.DIALOG)
{
    public DialogSequence dialogSequence = null!;

    public DialogSequence GetDialogSequence() => dialogSequence;
}

public sealed class TutorialTimelineStepData() : TutorialStepData(TutorialStepType.TIMELINE)
{
    /// <summary>The object of the scene that holds it.</summary>
    public string timelineName = "";

    public string GetTimelineObjectName() => timelineName;
}

public sealed class TutorialWaitStepData() : TutorialStepData(TutorialStepType.WAIT_GACHA)
{
    public ScreenType screenToWait;
    public ScreenType lastScreen;
}

public sealed class TutorialCinematicStepData() : TutorialStepData(TutorialStepType.CINEMATIC)
{
    public CinematicData cinematicData = null!;

    public CinematicConfig GetCinematicConfig() => new(cinematicData);
}

public sealed class TutorialPopupStepData() : TutorialStepData(TutorialStepType.POPUP)
{
    public TutorialPopupType popupType;
    public MonoAssetReference? unlockPrefab;
    public string unlockTitle = "";

    public TutorialPopupType GetPopupType() => popupType;
    public MonoAssetReference? UnlockPrefab => unlockPrefab;
    public string UnlockTitle => unlockTitle;
}

public sealed class TutorialUnitDetailStepData() : TutorialStepData(TutorialStepType.UNIT_DETAIL)
{
    public bool stopForceMaxedOutUnit;
    public bool stopShowGearUnit;
    public float delayToNextStep = 0.5f;
}

public sealed class TutorialFxStepData() : TutorialStepData(TutorialStepType.FX)
{
    public string[] uiNames = [];

    /// <summary>A template that goes by itself when it is over, as "star-burst".</summary>
    public MonoAssetReference? fxToDisplay;
    public bool fitScaleWithParent = true;
    public float timeToNextStep;
}

public sealed class TutorialScriptStepData() : TutorialStepData(TutorialStepType.SCRIPT)
{
    public string[] uiNames = [];
}

public sealed class TutorialMinigameStepData() : TutorialStepData(TutorialStepType.MINIGAME)
{
    public MinigameData minigameData = null!;
    public bool showVictoryScreen = true;

    public MinigameData GetMinigameData() => minigameData;
    public bool ShowVictoryScreen() => showVictoryScreen;
}
