namespace TinAndThread;

/// <summary>Leads through the first steps of the game.</summary>
public partial class FtueManager : Singleton<FtueManager>
{
    public bool isRunning, isComplete;
}
