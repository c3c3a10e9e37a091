/*
 * Gives the asset manager typed calls to load and release the visuals of skills and of skill
 * effects, which pass straight on to its general Load and Release; each load is meant to be paired
 * with the release for the same reference.
 */
namespace TinAndThread;

/// <summary>What is seen of skills and of their effects.</summary>
public static class SkillFxTemplates
{
    extension(AddressableAssetManager assets)
    {
        public void PreloadSkillFxAsync(SkillFxComponentReference assetReference, AddressableAssetInstantiateCallback<SkillFx>? callback = null) => assets.Load(assetReference, callback);
        public void ReleaseSkillFx(SkillFxComponentReference assetReference) => assets.Release<SkillFx>(assetReference, "ReleaseSkillFx");

        public void PreloadSkillEffectFxAsync(SkillEffectFxComponentReference assetReference, AddressableAssetInstantiateCallback<SkillEffectFx>? callback = null) => assets.Load(assetReference, callback);
        public void ReleaseSkillEffectFx(SkillEffectFxComponentReference assetReference) => assets.Release<SkillEffectFx>(assetReference, "ReleaseSkillEffectFx");
    }
}
