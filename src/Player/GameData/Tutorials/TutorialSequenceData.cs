namespace TinAndThread;

/// <summary>A tutorial: where and when it starts, and its steps.</summary>
public sealed class TutorialSequenceData : DataAsset
{
    public ScreenType startTutorialScreen;
    public string sequenceName = "";
    public TutoStepListData stepListData = new();

    /// <summary>A battle to win first.</summary>
    public int requiredBattle;
    public List<TutorialLaunchCondition> conditions = [];
    public bool forceMaxedOutOnTuto;
    public bool stopShowGears;

    /// <summary>A tutorial after which this one is no longer needed.</summary>
    public string ignoreIfTutorialCompleted = "";

    public bool StopShowGears => stopShowGears;
    public int RequiredBattle => requiredBattle;
    public bool GetForceMaxedOutOnTuto() => forceMaxedOutOnTuto;

    protected override void OnLoaded()
    {
        if (sequenceName == "") sequenceName = AssetName;
    }
}

public sealed class TutorialSequenceListData : DataAsset
{
    public List<TutorialSequenceData> sequences = [];

    public List<TutorialSequenceData> GetSequences() => sequences;
}
