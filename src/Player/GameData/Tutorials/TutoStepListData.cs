/*
 * Holds the steps of a tutorial, which TutorialSequenceData carries as its stepListData.
 */
namespace TinAndThread;

public sealed class TutoStepListData : DataAsset
{
    public List<TutorialStepData> steps = [];

    public List<TutorialStepData> GetStepDatas() => steps;
}

public sealed record TutoStepListDataRef(string id) : AssetReference(id);
