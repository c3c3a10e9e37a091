namespace TinAndThread;

public enum TutorialStepType
{
    NONE, IDLE_BUTTON, IDLE_COLLECT_BUTTON, DIALOG, TIMELINE, FORCE_ACTION, WAIT_GACHA, CINEMATIC, POPUP, UNIT_DETAIL, FX, SCRIPT, BATTLE,
    WAIT_SKILLUP, MINIGAME,
}

public enum TutorialStepNature { TUTORIAL, FTUE }

/// <summary>One step of the first run or of a later tutorial.</summary>
public abstract class TutorialStepData(TutorialStepType type) : DataAsset
{
    public TutorialStepType stepDataType = type;

    /// <summary>Its name in the saved progress and in messages.</summary>
    public string stepName = "";
    public List<MultichoiceData> additionalParams = [];
    public bool shouldBeSaved;
    public bool waitForTransitionComplete;

    /// <summary>Seconds before it starts.</summary>
    public float additionalDelay;
    public TutorialStepNature nature;
    public TutorialStepDataAdditionalParams ftueParams = new();

    public bool IsFTUE => nature == TutorialStepNature.FTUE;
    public string DlcName => (ftueParams as TutorialStepDataFtueParams)?.dlcName ?? "";
    public FtueNavigationData? NavData => (ftueParams as TutorialStepDataFtueParams)?.navigationData;
    public bool IsLoginRequired => ftueParams is TutorialStepDataFtueParams { isLoginRequired: true };
    public MultichoiceData? GetParams(string paramName) => additionalParams.Find(entry => entry.name == paramName);

    protected override void OnLoaded()
    {
        if (stepName == "") stepName = AssetName;
    }
}
