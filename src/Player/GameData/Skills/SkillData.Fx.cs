namespace TinAndThread;

public sealed partial class SkillData
{
    IEnumerable<SkillEffectData> Effects => skillEffectDatas.Select(effect => effect.skillEffectData);

    /// <summary>Loads what the skill and all that it brings into a battle need to be seen.</summary>
    public void PreloadFx()
    {
        skillFxData.PreloadFx();
        foreach (var effect in Effects)
        {
            effect.skillFx.PreloadFx();
            effect.linkedSkill?.PreloadFx();
            effect.linkedUnit?.PreloadSkillFxs();
        }
    }

    public bool IsFXPreloaded() => skillFxData.isFXPreloaded() && Effects.All(static effect =>
        effect.skillFx.isFXPreloaded() && effect.linkedSkill?.IsFXPreloaded() != false && effect.linkedUnit?.AreSkillFxsPreloaded() != false);

    public void UnloadFx()
    {
        skillFxData.UnloadFx();
        foreach (var effect in Effects)
        {
            effect.skillFx.UnloadFx();
            effect.linkedSkill?.UnloadFx();
            effect.linkedUnit?.UnloadPreloadedFx();
        }
    }
}
