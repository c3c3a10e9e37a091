namespace TinAndThread;

/// <summary>Keeps how far the first steps and the tutorials are.</summary>
public static class FtueNetworkHelper
{
    public static void CompleteFtue(NetworkCallback callback)
    {
        UserHelper.FinishFtue(true);
        User.GetInstance()?.SaveLocally();
        Service.Call(callback, null);
    }

    public static void CompleteTutorialSequence() => User.GetInstance()?.SaveLocally();
    public static void SaveTutorialCurrentStep() => User.GetInstance()?.SaveLocally();
}
