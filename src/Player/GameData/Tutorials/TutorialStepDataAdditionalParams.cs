namespace TinAndThread;

public class TutorialStepDataAdditionalParams;

/// <summary>What a step of the first run needs: content, a place, and perhaps an account.</summary>
public sealed class TutorialStepDataFtueParams : TutorialStepDataAdditionalParams
{
    public string dlcName = "";
    public FtueNavigationData navigationData = new();
    public bool isLoginRequired;
}

public sealed class FtueNavigationData
{
    public SceneType sceneType;
    public ScreenType menuType;
}
