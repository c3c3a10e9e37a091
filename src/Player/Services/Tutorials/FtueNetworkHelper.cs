namespace TinAndThread;

public class TutorialSequenceRequest : BaseRequest
{
    public string tutorialSequenceName = "";
}

public sealed class TutorialStepRequest : TutorialSequenceRequest
{
    public string tutorialStepName = "";
}

/// <summary>Keeps how far the first steps and the tutorials are.</summary>
public static class FtueNetworkHelper
{
    public static void CompleteFtue(NetworkCallback callback)
    {
        UserHelper.FinishFtue(true);
        User.GetInstance()!.SaveLocally();
        OfflineService.Call(callback, null);
    }

    // The tutorials go on by themselves: these save and call nobody back.
    public static void CompleteTutorialSequence(TutorialSequenceRequest request, NetworkCallback callback) => User.GetInstance()!.SaveLocally();
    public static void SaveTutorialCurrentStep(TutorialStepRequest request, NetworkCallback callback) => User.GetInstance()!.SaveLocally();
}
