/*
 * Holds the visuals of an effect together with whom each is shown on. PreloadFx loads the
 * templates, PlayFx copies those that are there and starts them with the effect's result, and
 * UnloadFx gives them back.
 */
using BattleLib;

namespace TinAndThread;

public enum SkillEffectFxTarget { launcher, target }

public sealed partial class SkillEffectFxWithTarget : PreloadedTemplate<SkillEffectFx>
{
    public SkillEffectFxTarget target;
    public SkillEffectFxComponentReference prefabRef = null!;

    protected override void Load(AddressableAssetManager assets, AddressableAssetInstantiateCallback<SkillEffectFx> callback) => assets.PreloadSkillEffectFxAsync(prefabRef, callback);
    protected override void Release(AddressableAssetManager assets) => assets.ReleaseSkillEffectFx(prefabRef);
}

/// <summary>The visuals of one effect.</summary>
public sealed partial class SkillEffectFxList
{
    public List<SkillEffectFxWithTarget> fxList = [];

    /// <summary>
    /// Each call adds a user to the templates, so it needs its own UnloadFx before they can be
    /// released.
    /// </summary>
    public void PreloadFx() => fxList.ForEach(fx => fx.PreloadFx());
    public void UnloadFx() => fxList.ForEach(fx => fx.UnloadFx());
    /// <summary>
    /// True for an empty list, and also when loading ended without a template.
    /// </summary>
    public bool isFXPreloaded() => fxList.TrueForAll(fx => fx.IsPreloaded);

    public void PlayFx(SkillEffectResult skillEffectResult)
    {
        var sender = SlotSelecter.Of(skillEffectResult.source.senderSlot);
        var target = SlotSelecter.Of(skillEffectResult.source.targetSlot);
        foreach (var fx in fxList)
        {
            var slot = fx.target == SkillEffectFxTarget.launcher ? sender : target;
            // A template not loaded yet is skipped, not waited for.
            if (slot is null || fx.LoadedPrefab is not { } template) continue;
            var bearer = slot.unitOnSpot.OrNull();
            template.Copy((bearer?.GetFxAttachNodes(FxLayerEnum.MiddleFront) ?? slot.Transform).Object).Init(sender?.unitOnSpot.OrNull(), bearer, skillEffectResult);
        }
    }
}
