/*
 * Holds the actions of an AI and passes loading, the readiness check and unloading on to the
 * skills they name.
 */
namespace TinAndThread;

/// <summary>How a unit fights by itself: its actions, tried in order.</summary>
public sealed class UnitAIData : RegistryDataObject
{
    public List<UnitAIActionData> actionList = [];

    /// <summary>
    /// Actions with a null skill drop out, so an AI without skills counts as preloaded.
    /// </summary>
    IEnumerable<SkillData> OwnSkills => actionList.Select(action => action.skill).OfType<SkillData>();

    public void PreloadContent()
    {
        foreach (var skill in OwnSkills) skill.PreloadFx();
    }

    public bool IsContentPreloaded() => OwnSkills.All(skill => skill.IsFXPreloaded());

    public void UnloadPreloadedContent()
    {
        foreach (var skill in OwnSkills) skill.UnloadFx();
    }
}
