namespace TinAndThread;

/// <summary>Starts tutorials and remembers which are finished.</summary>
public partial class TutorialManager : Singleton<TutorialManager>
{
    SaveState tutorialState = new();

    public bool IsFinished(string sequenceName) => tutorialState.finishedSequences.Contains(sequenceName);
    public void SaveState(string stateName) => tutorialState.finishedSequences.Add(stateName);
}
